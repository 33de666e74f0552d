import type { ArchiveProfile } from '#/api/profiles';
import { birthOf, birthOfProfile } from './birth';
import { signIndex, signs } from './signs';
import { type Moment, skyAt, tropical } from './sky';

const codes = { sun: '0', moon: '1' };

function signAt(birth: Moment | undefined, body: keyof typeof codes) {
  const position = birth && skyAt(birth, tropical).points(codes[body]);
  return position && signs[signIndex(position.longitude)]?.chinese;
}

/** "双子". Nothing without a birth date. */
export const signOf = (profile: ArchiveProfile, body: keyof typeof codes) =>
  signAt(birthOfProfile(profile), body);

/** "双子座", for somebody of whom only the day of birth is known. */
export function sunSignOn(birthday: string) {
  const sign = signAt(birthOf({ birthday, tz: '8' }), 'sun');
  return sign && `${sign}座`;
}
