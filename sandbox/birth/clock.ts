import { Body, HourAngle, Observer } from 'astronomy-engine';
import { SolarTime } from 'tyme4ts';
import type { ArchiveProfile } from '#/api/profiles';

/** What a profile says about a birth. */
export type Birth = Pick<
  ArchiveProfile,
  | 'birthdayStr'
  | 'birthTimeStr'
  | 'birthplaceLongitude'
  | 'birthplaceTz'
  | 'summerTimeState'
  | 'gender'
>;

const hour = 3_600_000;
const china = 8;

/** What somebody did not know is "99999". */
export const hasDate = ({ birthdayStr }: Birth) => /^\d{4}-\d\d-\d\d$/.test(birthdayStr);
export const hasTime = ({ birthTimeStr }: Birth) => /^\d\d:\d\d$/.test(birthTimeStr);

/** A field that may be empty, which `Number` would take for Greenwich. */
const numberOr = (value: string | number | undefined, otherwise: number) =>
  value === undefined || value === '' || Number.isNaN(Number(value)) ? otherwise : Number(value);

/**
 * The two clocks of a birth. Solar terms are moments of the whole world, which the calendar counts
 * in China's time: they decide year and month. Day and hour follow the Sun or the clock at the place.
 */
export function clocksOf(birth: Birth, trueSolarTime: boolean) {
  const zone = numberOr(birth.birthplaceTz, china);
  // Without a time the chart has no hour; noon keeps the other pillars right wherever it was.
  const shown = Date.parse(
    `${birth.birthdayStr}T${hasTime(birth) ? birth.birthTimeStr : '12:00'}Z`,
  );
  const standard = hasTime(birth) && birth.summerTimeState === 1 ? shown - hour : shown;
  const moment = standard - zone * hour;
  const longitude = numberOr(birth.birthplaceLongitude, zone * 15);
  return {
    china: solarTime(moment + china * hour),
    local: solarTime(trueSolarTime ? standard + sunAhead(moment, standard, longitude) : standard),
  };
}

/** By how much the Sun is ahead of the clock on the wall. */
function sunAhead(moment: number, clock: number, longitude: number) {
  const sun = HourAngle(Body.Sun, new Date(moment), new Observer(0, longitude, 0)) + 12;
  const ahead = sun - ((clock / hour) % 24);
  // Never half a day: islands beyond the date line keep the date they live by.
  return (ahead - 24 * Math.round(ahead / 24)) * hour;
}

function solarTime(clock: number) {
  const date = new Date(Math.floor(clock / 1000) * 1000);
  return SolarTime.fromYmdHms(
    date.getUTCFullYear(),
    date.getUTCMonth() + 1,
    date.getUTCDate(),
    date.getUTCHours(),
    date.getUTCMinutes(),
    date.getUTCSeconds(),
  );
}
