import type { ArchiveProfile } from '#/api/profiles';
import { birthOfProfile } from './birth';
import { signIndex, signs } from './signs';
import { skyAt, tropical } from './sky';

const codes = { sun: '0', moon: '1' };

/** "双子". Nothing without a birth date. */
export function signOf(profile: ArchiveProfile, body: keyof typeof codes) {
  const birth = birthOfProfile(profile);
  const position = birth && skyAt(birth, tropical).points(codes[body]);
  return position && signs[signIndex(position.longitude)]?.chinese;
}
