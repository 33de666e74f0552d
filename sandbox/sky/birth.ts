/*
 * Turns a birth date, a local clock time and a time zone into the instant and place that a chart
 * is drawn for; birthOfProfile only renames fields so that profiles take the same path.
 */
import { MakeTime } from 'astronomy-engine';
import type { CachedProfileInfo } from '#/api/charts';
import type { ArchiveProfile } from '#/api/profiles';
import type { Moment } from './sky';

/** Stands for a date or a time that nobody knows. */
const unknown = '99999';

/** Nothing without a birth date; without a time it is noon. */
export function birthOf(info: CachedProfileInfo): Moment | undefined {
  const { birthday, birthTimeStr, longitude, latitude, tz, summerTimeState } = info;
  const clock = !birthTimeStr || birthTimeStr === unknown ? '12:00' : birthTimeStr;
  // The local clock is read as if it were UTC and the zone is taken off below: 08:30 with tz 8
  // becomes 00:30 UTC, or 23:30 the day before in summer time.
  const local = Date.parse(`${birthday}T${clock}Z`);
  if (birthday === unknown || Number.isNaN(local)) return undefined;
  const ahead = (Number(tz) || 0) + (summerTimeState === 1 ? 1 : 0);
  return {
    time: MakeTime(new Date(local - ahead * 3_600_000)),
    latitude: Number(latitude) || 0,
    longitude: Number(longitude) || 0,
  };
}

export const birthOfProfile = (profile: ArchiveProfile) =>
  birthOf({
    birthday: profile.birthdayStr,
    birthTimeStr: profile.birthTimeStr,
    longitude: profile.birthplaceLongitude,
    latitude: profile.birthplaceLatitude,
    tz: profile.birthplaceTz,
    summerTimeState: profile.summerTimeState,
  });
