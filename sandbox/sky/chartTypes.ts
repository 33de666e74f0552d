import type { AstroTime } from 'astronomy-engine';
import { arc, middle } from './angles';
import {
  compose,
  direct,
  lastReturn,
  type Moment,
  month,
  type Sky,
  skyAt,
  year,
  type Zodiac,
} from './sky';

/** The houses are those of the first sky; a second one stands around it. */
type Skies = [inner: Sky, outer?: Sky];

/** What charts are made of, for one zodiac and up to the chart's moment. */
function observer(now: AstroTime, zodiac: Zodiac) {
  const sky = (moment: Moment) => skyAt(moment, zodiac);
  return {
    sky,
    /** The present sky over a birth place. */
    present: (birth: Moment) => sky({ ...birth, time: now }),
    /** One day after the birth for each `period` that was lived. */
    progressed: (birth: Moment, period: number) =>
      sky({ ...birth, time: birth.time.AddDays((now.ut - birth.time.ut) / period) }),
    returned: (birth: Moment, code: '0' | '1') =>
      sky({ ...birth, time: lastReturn(code, birth.time, now, zodiac) }),
  };
}

type Observer = ReturnType<typeof observer>;

/** Everything moved on by the way of the progressed Sun. */
function solarArc({ sky, progressed }: Observer, birth: Moment) {
  const natal = sky(birth);
  const sun = progressed(birth, year).points('0')!;
  return direct(natal, arc(natal.points('0')!.longitude, sun.longitude), sun.speed / year);
}

const forOne: Record<string, (see: Observer, birth: Moment) => Skies> = {
  natal: (see, birth) => [see.sky(birth)],
  current: (see, birth) => [see.present(birth)],
  transit: (see, birth) => [see.sky(birth), see.present(birth)],
  thirdProgressed: (see, birth) => [see.progressed(birth, month)],
  secondaryLimit: (see, birth) => [see.progressed(birth, year)],
  solararc: (see, birth) => [see.sky(birth), solarArc(see, birth)],
  solarreturn: (see, birth) => [see.returned(birth, '0')],
  lunarreturn: (see, birth) => [see.returned(birth, '1')],
  developed: (see, birth) => [see.sky(birth)],
};

/** The middle of two births, in time and in place. */
const between = (one: Moment, other: Moment): Moment => ({
  time: one.time.AddDays((other.time.ut - one.time.ut) / 2),
  latitude: (one.latitude + other.latitude) / 2,
  longitude: middle(one.longitude, other.longitude),
});

/** How one of two people stands to the middle of both. */
const towards = (own: Moment, other: Moment) => between(own, between(own, other));

const forTwo: Record<string, (see: Observer, a: Moment, b: Moment) => Skies> = {
  synastryA: (see, a, b) => [see.sky(b), see.sky(a)],
  synastryB: (see, a, b) => [see.sky(a), see.sky(b)],
  composite: (see, a, b) => [compose(see.sky(a), see.sky(b))],
  compositeThirprogr: (see, a, b) => [compose(see.progressed(a, month), see.progressed(b, month))],
  compositeSecondary: (see, a, b) => [compose(see.progressed(a, year), see.progressed(b, year))],
  marxA: (see, a, b) => [see.sky(towards(a, b))],
  marxB: (see, a, b) => [see.sky(towards(b, a))],
  draconicTertProgA: (see, a, b) => [see.progressed(towards(a, b), month)],
  draconicTertProgB: (see, a, b) => [see.progressed(towards(b, a), month)],
  draconicSecProgA: (see, a, b) => [see.progressed(towards(a, b), year)],
  draconicSecProgB: (see, a, b) => [see.progressed(towards(b, a), year)],
  timesMidPoint: (see, a, b) => [see.sky(between(a, b))],
  timesMidPointThirprogr: (see, a, b) => [see.progressed(between(a, b), month)],
  timesMidPointSecprogr: (see, a, b) => [see.progressed(between(a, b), year)],
  natalA: (see, a) => [see.sky(a)],
  natalB: (see, _, b) => [see.sky(b)],
};

export const isForOne = (type = '') => Object.hasOwn(forOne, type);

export const chartTypes = [...Object.keys(forOne), ...Object.keys(forTwo)];

/** Nothing for an unknown type, or when somebody is missing. */
export function skiesOf(
  type: string,
  [a, b]: Moment[],
  now: AstroTime,
  zodiac: Zodiac,
): Skies | undefined {
  if (!a || !chartTypes.includes(type)) return undefined;
  const see = observer(now, zodiac);
  return forOne[type]?.(see, a) ?? (b && forTwo[type]?.(see, a, b));
}
