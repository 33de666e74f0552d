import type { Id } from '#/api/calls';
import type {
  CachedProfileInfo,
  ChartAspectItem,
  ChartPointItem,
  ChartRequest,
  ChartSetting,
} from '#/api/charts';
import type { ArchiveProfile } from '#/api/profiles';

/** The part of a setting that a chart is asked for with. */
interface ChartSelection {
  planets: Id[];
  /** Left out when no angle and no sensitive point is wanted. */
  virtual?: Id[];
  planet_xs: Id[];
  planet_xf: Id[];
  planet_degree: Record<string, number>;
  phase: Record<string, number>;
  h_sys: string;
  ay: number;
  format: number;
}

const checked = <Item extends ChartPointItem | ChartAspectItem>(
  ...lists: (Item[] | null | undefined)[]
) => lists.flatMap((list) => list ?? []).filter((item) => item.checked);

/** What is switched on in a setting, with its orbs. */
export function onSet(setting: ChartSetting): ChartSelection {
  const { plants, plants1, plants2, plants3, plants4, h_sys, ay, format } = setting;
  const planets = checked(plants, plants1, plants2, plants3, plants4);
  const virtual = checked(setting.virtual);
  const planet_xs = checked(setting.planet_xs);
  const planet_xf = checked(setting.planet_xf);
  const points = [...planets, ...virtual, ...planet_xs, ...planet_xf];
  const values = (list: ChartPointItem[]) => list.map(({ value }) => value);
  return {
    planets: values(planets),
    ...(virtual.length > 0 && { virtual: values(virtual) }),
    planet_xs: values(planet_xs),
    planet_xf: values(planet_xf),
    planet_degree: Object.fromEntries(points.map(({ value, num }) => [value, num])),
    phase: Object.fromEntries(
      checked(setting.ph1, setting.ph2).map(({ name, num }) => [name, num]),
    ),
    h_sys,
    ay,
    format,
  };
}

/** A copy of a person that a question keeps: its fields may differ from the stored profile's. */
export type CachedProfile = Partial<ArchiveProfile> & { id: Id };

const cachedInfo = (profile: CachedProfile): CachedProfileInfo => ({
  birthday: profile.birthdayStr,
  birthTimeStr: profile.birthTimeStr,
  summerTimeState: profile.summerTimeState,
  longitude: profile.birthplaceLongitude,
  latitude: profile.birthplaceLatitude,
  tz: profile.birthplaceTz,
  residenceBirthday: profile.birthdayStr,
  residenceLongitude: profile.residenceLongitude ?? undefined,
  residenceLatitude: profile.residenceLatitude ?? undefined,
  residenceTz: profile.residenceTz ?? undefined,
});

interface ChartQuestion {
  /** The chart's type, like "natal". */
  type: string;
  profiles: CachedProfile[];
  /** The chart's moment, YYYY-MM-DD HH:mm. */
  transitday: string;
  setting: ChartSetting;
  /** Sends the people themselves, for those that are in nobody's list any more. */
  isUseCacheProfileList?: boolean;
}

export function chartRequestOf(question: ChartQuestion): ChartRequest {
  const { type, profiles, transitday, setting, isUseCacheProfileList } = question;
  const { virtual, ...selection } = onSet(setting);
  return {
    starChartName: type,
    profilesIds: profiles.map(({ id }) => id),
    hSys: selection.h_sys,
    transitday,
    planets: selection.planets,
    ...(virtual && { virtual }),
    phase: selection.phase,
    planetDegree: selection.planet_degree,
    planetXs: selection.planet_xs,
    planetXf: selection.planet_xf,
    format: selection.format,
    ay: selection.ay,
    ...(isUseCacheProfileList && { profilesInfos: profiles.map(cachedInfo) }),
  };
}
