import type { ArchiveProfile } from '#/api/profiles';
import { getGenderStr, StringUtils } from '#/lib/texts';

/** "小满 女 1998-06-21", with at most so many characters of the name. */
export const whoAndDay = (profile: ArchiveProfile, nameLength = Number.POSITIVE_INFINITY) =>
  [
    StringUtils.truncate(profile.nickname, nameLength),
    getGenderStr(profile.gender),
    profile.birthdayStr,
  ].join(' ');

/** "小满 女 1998-06-21 08:30 [公历]" */
export const whoAndTime = (profile: ArchiveProfile, nameLength?: number) =>
  [whoAndDay(profile, nameLength), profile.birthTimeStr, '[公历]'].join(' ');
