/*
 * Makes the figures and ornaments that pictures are put together from, as strings of SVG markup.
 * Fixed shapes are made once at load; those that vary in size, colour or dress are functions.
 * People are layered from back to front: head, robe, folds, belt, arms, and last the extra markup
 * passed as top. The order of joining is the order of painting, so it must be kept when a part is
 * added.
 */
import { around, coloured, disc, ink, leaf, paper, path, rose, star, tube, wash } from './ink';

/** Eyes half closed, as of somebody who knows: for the sun and the moon. */
const calmFace = (r: number) =>
  `<g transform="scale(${r / 30})">${path('M-14-4c3 4 7 4 10 0M4-4c3 4 7 4 10 0M0-2c2 5 2 8-2 9M-7 14c5 4 9 4 14 0', undefined, 2)}</g>`;

export function sun(r: number, rays = 16) {
  // 180 / rays is half the angle between two rays, 15 degrees for 12 of them, which moves the thin
  // lines off the points of the star and into the gaps.
  const short = around(rays, r * 1.32, 180 / rays);
  const long = around(rays, r * 1.66, 180 / rays);
  const lines = short.map(([x, y], index) => `M${x} ${y}L${long[index]!.join(' ')}`).join('');
  return (
    path(star(rays, r * 1.7, r * 1.14), leaf) +
    path(lines, undefined, 1.8) +
    disc(0, 0, r, '#FBE9BD') +
    calmFace(r)
  );
}

/** Open to the right. */
export const crescent = (r: number, fill = leaf) => {
  // 0.3 and 0.954 squared add up to 1, so both tips lie on the circle of radius r: for 22 they are
  // at x 6.6, y -21.0 and 21.0. r must be positive, as the path writes the minus sign itself.
  const [x, y] = [r * 0.3, r * 0.954].map((value) => value.toFixed(1));
  // The first arc takes the long way round by the left. The second has the same radius but a
  // centre at 0.6 r, so for 22 the moon is 13.2 thick at its middle.
  return path(`M${x}-${y}A${r} ${r} 0 1 0 ${x} ${y}A${r} ${r} 0 0 1 ${x}-${y}z`, fill);
};

export const spark = (r: number) => path(star(4, r, r * 0.3), leaf, 1.6);
export const star8 = (r: number) => path(star(8, r, r * 0.45), leaf);

/** Small stars here and there: x, y, r. */
export const sparks = (...places: [number, number, number][]) =>
  path(
    places
      .map(
        ([x, y, r]) =>
          `M${x} ${y - r}L${x + r * 0.3} ${y - r * 0.3}L${x + r} ${y}L${x + r * 0.3} ${y + r * 0.3}L${x} ${y + r}L${x - r * 0.3} ${y + r * 0.3}L${x - r} ${y}L${x - r * 0.3} ${y - r * 0.3}z`,
      )
      .join('')
      .replace(/(\.\d)\d+/g, '$1'),
    leaf,
    1.4,
  );

export const cloud = path(
  'M-40 14C-58 14-58-8-40-8C-40-26-16-30-8-18C2-32 28-28 26-10C46-14 52 14 32 14z',
  paper,
);

export const infinity = path(
  'M0 0C-10-14-32-14-32 0S-10 14 0 0S32-14 32 0S10 14 0 0z',
  undefined,
  4,
);

export const flower = (r: number, fill = rose) =>
  path(
    around(5, r)
      .map(([x, y], index, all) => {
        // The remainder leads the last petal back to the first point and closes the flower.
        const [nextX, nextY] = all[(index + 1) % 5]!;
        // Neighbouring points are about 1.18 r apart, so a radius of 0.62 r is just over half of
        // that and each petal is nearly a half circle.
        return `${index ? '' : `M${x} ${y}`}A${(r * 0.62).toFixed(1)} ${(r * 0.62).toFixed(1)} 0 0 1 ${nextX} ${nextY}`;
      })
      .join(''),
    fill,
    1.8,
  ) + disc(0, 0, r * 0.3, leaf, 1.4);

/** Three points with a gem between them; stands on 0 0. */
export const crown =
  path('M-15 0L-18-17L-8-8L0-21L8-8L18-17L15 0z', leaf) + disc(0, -21, 2.5, paper, 1.6);

export const peaks =
  path('M-112 60L-78 8L-58 32L-30-22L6 40L40-4L62 24L84 0L112 44', undefined, 2) +
  path('M-42-2l10 8 8-8 8 14M32 8l8 6 8-6M-86 20l8-2 6 6', undefined, 1.4);

/**
 * One repeat is 36 wide. The first row has six, from -108 to 108; later rows start 12 further
 * right each time and have five, so the second runs from -96 to 84.
 */
export const waves = (y: number, rows = 2) =>
  path(
    Array.from(
      { length: rows },
      (_, row) => `M${-108 + row * 12} ${y + row * 13}${'q9-9 18 0t18 0'.repeat(row ? 5 : 6)}`,
    ).join(''),
    undefined,
    2,
  );

const arm = (d: string, fill: string) => {
  // The hand goes where the arm ends, read from the last two numbers in d. The path must therefore
  // end in an absolute x and y, not in H, V or a relative step.
  const [x, y] = d
    .match(/-?[\d.]+/g)!
    .slice(-2)
    .map(Number);
  return disc(x!, y!, 4.5, paper, 2) + tube(d, 14, fill);
};

const hairs = {
  long: 'M0-88C-18-88-20-70-19-58C-18-46-24-42-22-34C-14-30 14-30 22-34C24-42 18-46 19-58C20-70 18-88 0-88z',
  short: 'M0-87C-17-87-17-70-14-62H14C17-70 17-87 0-87z',
};

/** A face as small as a person's. */
export const calm = 'M-7-68c1 2 4 2 5 0M2-68c1 2 4 2 5 0M-2-62c1 1 3 1 4 0';

/**
 * The hair goes behind the face, and the last path lays a fringe of the same colour over the
 * forehead.
 */
const head = (hair: keyof typeof hairs, fill: string) =>
  path(hairs[hair], fill) +
  disc(0, -69, 11.5) +
  path(calm, undefined, 1.3) +
  path('M-11-71C-8-77-3-80 2-81C6-79 10-76 11-71C12-84-12-84-11-71z', fill, 1.8);

interface Person {
  robe?: string;
  hair?: keyof typeof hairs;
  hairFill?: string;
  top?: string;
  arms?: string[];
}

/** Stands on y 84, the top of the head at -88. */
export const standing = ({
  robe = paper,
  hair = 'long',
  hairFill = wash,
  top = '',
  arms = [],
}: Person) =>
  head(hair, hairFill) +
  path(
    'M0-54C13-54 21-48 23-37C25-10 30 40 42 80C20 88-20 88-42 80C-30 40-25-10-23-37C-21-48-13-54 0-54z',
    robe,
  ) +
  path(
    'M-9 12C-10 40-14 62-18 82M9 12C10 40 14 62 18 82M0 20V84M-8-54C-4-44 4-44 8-54',
    undefined,
    1.6,
  ) +
  path('M-25 0C-10 7 10 7 25 0', undefined, 4) +
  arms.map((d) => arm(d, robe)).join('') +
  top;

/** Sits with the feet on y 92. */
export const seated = ({
  robe = paper,
  hair = 'long',
  hairFill = wash,
  top = '',
  arms = [],
}: Person) =>
  head(hair, hairFill) +
  path(
    'M0-54C14-54 22-47 24-36L27 6C44 10 48 20 46 36L54 88C24 96-24 96-54 88L-46 36C-48 20-44 10-27 6L-24-36C-22-47-14-54 0-54z',
    robe,
  ) +
  path(
    'M-30 24C-26 48-28 70-32 90M30 24C26 48 28 70 32 90M-10 30C-4 38 4 38 10 30M0 42V92M-8-54C-4-42 4-42 8-54',
    undefined,
    1.6,
  ) +
  path('M-26 2C-10 9 10 9 26 2', undefined, 4) +
  arms.map((d) => arm(d, robe)).join('') +
  top;

/** Behind somebody who sits. */
export const throne = (top: string) =>
  path(`M-44 92V-60${top}V92`, '#F6E3B4') + path('M-36 92V-50M36 92V-50', undefined, 1.4);

export const horseHead = (fill: string, mane: string) =>
  path(
    'M-30 44C-30 10-22-24 0-42L3-58L13-44C28-38 38-20 48-4C52 4 47 12 38 11C30 10 24 4 15 4C12 16 16 30 24 44z',
    fill,
  ) +
  path(
    'M3-56C-14-50-26-38-24-28C-36-24-38-10-34-2C-42 6-42 20-36 26C-40 34-38 40-34 46C-22 30-22-16 2-40z',
    mane,
  ) +
  disc(16, -23, 2, ink) +
  disc(41, 1, 1, ink);

/**
 * letter is path data, not text, and takes the opposite colour to the shaft so that it shows.
 */
export const pillar = (letter: string, dark: boolean) =>
  path('M-13 84V-70H13V84z', dark ? ink : paper) +
  path('M-19-70h38l-4-12h-30zM-19 84h38v10h-38z', leaf) +
  coloured(dark ? paper : ink, path(letter, undefined, 2.4));

/** Of an angel, to the right. */
export const wing =
  path(
    'M0 0C14-34 52-52 96-46C92-34 86-28 78-24C82-22 78-12 66-10C68-6 60 4 48 4C46 10 30 16 14 12z',
    paper,
  ) + path('M14-4C34-24 58-30 78-24M16 4C32-10 48-14 66-10M18 10C28 2 38 0 48 4', undefined, 1.6);
