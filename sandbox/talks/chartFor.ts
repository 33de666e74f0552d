import { MakeTime } from 'astronomy-engine';
import type { ArchiveProfile } from '#/api/profiles';
import { chartTypeTable } from '#/features/conversation/chartTypeTable';
import { orbs } from '../readings/natal';
import { birthOfProfile } from '../sky/birth';
import { chartOf } from '../sky/chart';
import { chartTypes, isForOne } from '../sky/chartTypes';

export const chartName = (type: string) =>
  chartTypeTable.find(([, key]) => key === type)?.[0] ?? '';

/** The type that was asked for, if there are the people for it. */
function typeFor(wanted: string, count: number) {
  if (!chartTypes.includes(wanted)) return count > 1 ? 'composite' : 'natal';
  return isForOne(wanted) || count > 1 ? wanted : 'natal';
}

/** The chart that a master reads and the conversation shows. Nothing without the birth dates. */
export function chartFor(wanted: string, profiles: ArchiveProfile[]) {
  const type = typeFor(wanted, profiles.length);
  const people = profiles.slice(0, isForOne(type) ? 1 : 2).map((profile) => {
    const birth = birthOfProfile(profile);
    return birth && { nickname: profile.nickname, birth };
  });
  if (!people.every((one) => one !== undefined)) return undefined;
  const chart = chartOf(
    {
      ...orbs,
      starChartName: type,
      hSys: 'P',
      planets: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9],
      planetXs: [],
      planetXf: [],
      format: 1,
      ay: -1,
    },
    people.map(({ birth }) => birth),
    MakeTime(new Date()),
  );
  return chart && { type, people, chart };
}
