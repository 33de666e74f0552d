/*
 * Draws the suit emblems as strings of SVG, put together once when the module loads. In each list
 * later pieces are painted over earlier ones, so the order matters. Scenes place and scale these
 * strings around 0 0, and a change here shows wherever an emblem is used.
 */
import { at, disc, leaf, paper, path, rose, star, tint, tube, wash } from './ink';

/** All four stand upright around 0 0 and are about 120 high. */

const sprout = 'M4 0c1-12 8-18 18-19c1 11-6 19-18 19z';

/** A wand without leaves, for a crowd of them. */
export const staff = [
  tube('M0 58V-50', 13, '#F6E3B4'),
  path('M-2 40v-14M2 16v-18M-2-12v-12', undefined, 1.4),
  path('M-6.5-50c-3-6 0-13 6.500-16c6 3 9 10 6.500 16z', leaf),
].join('');

/**
 * The left sprout is mirrored inside its own translate, so it flips about its foot at -2 8 and not
 * about the middle of the picture.
 */
export const wand = [
  staff,
  `<g transform="translate(2 -18)">${path(sprout, wash)}</g>`,
  `<g transform="translate(-2 8) scale(-1 1)">${path(sprout, wash)}</g>`,
  `<g transform="translate(2 36)">${path(sprout, wash)}</g>`,
].join('');

export const cup = [
  path('M-9 22h18l4 20c8 2 14 6 16 12h-58c2-6 8-10 16-12z', leaf),
  path('M-32-46H32C33-8 20 14 0 14S-33-8-32-46z', leaf),
  tint('M-24-38C-24-14-16 2-6 6C-12-8-14-24-13-38z', '#FBE9BD'),
  disc(0, 18, 7, rose),
  path('M-31-30H31', undefined, 1.6),
  at(0, -13, path(star(4, 9, 3), paper, 1.4)),
  path('M-15 46h30', undefined, 1.4),
].join('');

/**
 * The tint begins at x 0 and covers the right half of the blade, which gives it a shaded side. The
 * guard and pommel come after the grip and overlap its ends.
 */
export const sword = [
  path('M-7 24V-52L0-66L7-52V24z', paper),
  path('M0-50V18', undefined, 1.4),
  tint('M0-62L5.700-51V22H0z', wash),
  tube('M0 28V50', 10, wash),
  path('M-28 20c8 5 16 6 28 6s20-1 28-6c3 8-2 13-8 13h-40c-6 0-11-5-8-13z', leaf),
  disc(0, 55, 7, leaf),
].join('');

/** A sword with a narrow guard, for a crowd of them. */
export const blade = [
  path('M-7 24V-52L0-66L7-52V24z', paper),
  tint('M0-62L5.7-51V22H0z', wash),
  path('M0 28V48', undefined, 7),
  path('M-15 19H15V28H-15z', leaf),
  disc(0, 52, 6, leaf),
].join('');

export const coin = [
  disc(0, 0, 31, leaf),
  disc(0, 0, 24.5, '#FBE9BD', 1.4),
  path(star(5, 21, 8.5), paper, 2),
].join('');

export const heart = path(
  'M0 34C-40 6-42-14-34-26C-26-37-8-36 0-20C8-36 26-37 34-26C42-14 40 6 0 34z',
  rose,
);
