import type { MasterInfo } from '#/api/masters';
import { birthMasters } from './birthMasters';
import { chartMasters } from './chartMasters';
import { healers } from './healers';
import { tarotMasters } from './masters';

/** The masters beside a reading, by the number of its skill. */
const bySkill: Record<string, MasterInfo[]> = {
  1: [tarotMasters.junior, tarotMasters.senior],
  2: [chartMasters.single, chartMasters.pair],
  3: [chartMasters.pair, tarotMasters.senior],
  4: Object.values(healers),
  10: [birthMasters.junior, birthMasters.senior],
};

const inks = [
  { color: '#7642EB', backgroundColor: '#F1EAFD' },
  { color: '#B5701C', backgroundColor: '#FCF1E2' },
  { color: '#2F8A5B', backgroundColor: '#E6F6EE' },
];

/** A master as the lists of people to ask show them. */
const presented = (master: MasterInfo): MasterInfo => ({
  ...master,
  featureListWithColor: master.featureList?.map((name, index) => ({
    name,
    ...inks[index % inks.length]!,
  })),
  numberOfPeople: master.usedCount ?? 2000 + 317 * master.masterId,
  score: 4.9,
  counselorUserId: `ai${master.masterId}`,
});

/** The master whose public page has this id. */
export const consultantById = (userId: unknown) =>
  Object.values(bySkill)
    .flat()
    .map(presented)
    .find(({ counselorUserId }) => counselorUserId === userId);

export const consultantsFor = (skill = '1') => (bySkill[skill] ?? []).map(presented);
