import { type HeavenStem, LunarSect2EightCharProvider, type SixtyCycle } from 'tyme4ts';
import type { BirthCalendarSettings, ByPillar } from '#/api/birthCalendar';
import { type Birth, clocksOf, hasTime } from './clock';
import { starsOf } from './stars';

export type Pillars = ByPillar<SixtyCycle, never>;
export type Reckoning = Pick<BirthCalendarSettings, 'trueSolarTime' | 'lateZiHour'>;

/** Keeps 23:00 to 24:00 in the day that ends. The library's own switch would count for everybody. */
const lateZi = new LunarSect2EightCharProvider();

export function pillarsOf(birth: Birth, { trueSolarTime, lateZiHour }: Reckoning): Pillars {
  const { china, local } = clocksOf(birth, trueSolarTime);
  const term = china.getSixtyCycleHour();
  const lunar = local.getLunarHour();
  const day = lateZiHour ? lateZi.getEightChar(lunar) : local.getSixtyCycleHour();
  return {
    year: term.getYear(),
    month: term.getMonth(),
    day: day.getDay(),
    ...(hasTime(birth) && { hour: lunar.getSixtyCycle() }),
  };
}

/** What a chart tells of any pillar, natal or flowing, as seen by the person. */
export function factsOf(pillar: SixtyCycle, natal: Pillars) {
  const self = natal.day.getHeavenStem();
  const stem = pillar.getHeavenStem();
  const branch = pillar.getEarthBranch();
  const hidden = branch.getHideHeavenStems().map((each) => each.getHeavenStem());
  return {
    stem: stem.getName(),
    branch: branch.getName(),
    god: pillar === natal.day ? '日主' : godOf(stem, self),
    hidden: hidden.map((each) => each.getName()),
    hiddenGods: hidden.map((each) => godOf(each, self)),
    /** 星运 and 自坐: how the person's stem, and the pillar's own, fare on the branch. */
    phase: self.getTerrain(branch).getName(),
    ownPhase: stem.getTerrain(branch).getName(),
    empty: pillar.getExtraEarthBranches().join(''),
    sound: pillar.getSound().getName(),
    stars: starsOf(pillar, natal).join(' '),
  };
}

export type PillarFacts = ReturnType<typeof factsOf>;

/** The ten-god that a stem is for a person. */
export const godOf = (stem: HeavenStem, self: HeavenStem) => self.getTenStar(stem).getName();

export const byPillar = <From, To>(
  { year, month, day, hour }: ByPillar<From, never>,
  convert: (value: From) => To,
): ByPillar<To, never> => ({
  year: convert(year),
  month: convert(month),
  day: convert(day),
  ...(hour !== undefined && { hour: convert(hour) }),
});

/** Year, month, day and, when it is known, hour. */
export const listed = <Value>({ year, month, day, hour }: ByPillar<Value, never>) =>
  hour === undefined ? [year, month, day] : [year, month, day, hour];
