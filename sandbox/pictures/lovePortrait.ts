/*
 * Draws what the love portrait needs: page and poster backdrops, the portrait in its open and
 * locked forms, tags, a frame, a badge and the foot of a poster. `scene` is the centre of it: a
 * sky, a star ring and a bust, used for the fixed portraits, for the blurred one and for the
 * partner that an address describes. `partnerPictureAddress` writes that address and `partner`
 * reads it back, so the two must keep the same order of numbers. Nothing is random, so an address
 * gives the same picture each time.
 */
import { spark } from './catalogue';
import { colour, starRing, svg, words } from './kit';
import { qrCode } from './payments';
import { bust } from './portraits';

const rose = '#F08FA6';

/** Scattered evenly, and the same every time. */
const stars = (width: number, height: number, count: number, fill: string = colour.cream) =>
  Array.from({ length: count }, (_, index) => {
    // The remainder by 1 keeps each place inside the box. At a width of 375 the first star falls
    // at 0.29, which is x 109, and the second at 0.0449, which is x 17.
    const x = Math.round(((index * 0.7549 + 0.29) % 1) * width);
    const y = Math.round(((index * 0.5698 + 0.11) % 1) * height);
    // Opacity goes round in four steps from .25 to .7, and size in five, with the first of each
    // five the large one.
    return `<g opacity="${0.25 + (index % 4) * 0.15}">${spark(x, y, index % 5 ? 2 : 4.5, fill)}</g>`;
  }).join('');

/**
 * Runs from top to bottom with the colours spaced evenly: four land at 0, 1/3, 2/3 and 1. It needs
 * at least two, since a single one would divide 0 by 0. The id must be unique within the picture.
 */
const wash = (id: string, ...stops: string[]) =>
  `<defs><linearGradient id="${id}" x2="0" y2="1">${stops.map((stop, place) => `<stop offset="${place / (stops.length - 1)}" stop-color="${stop}"/>`).join('')}</linearGradient></defs>`;

/**
 * Gives back a function, as the table wants. The stars keep to the top 480 at either height, and
 * the repeated last colour leaves the lowest third flat.
 */
const backdrop = (height: number) => () =>
  svg(
    375,
    height,
    wash('dusk', colour.violet, colour.deep, colour.night, colour.night),
    `<rect width="375" height="${height}" fill="url(#dusk)"/>`,
    starRing({ x: 187.5, y: 260, radius: 250, opacity: 0.16 }),
    stars(375, 480, 36),
  );

/** Skies for fire, earth, air and water. */
const skies = [
  ['#F6A58E', '#FDE8CF'],
  ['#9CCBB2', '#F7EED2'],
  ['#A9B4F2', '#F6E1F1'],
  ['#7FB5E3', '#E6DCFA'],
] as const;

/** 263 by 263, like the place that the application keeps for it. */
function scene(gender: number, number: number, element: number) {
  // Signs counted from Aries go through fire, earth, air and water in turn, so Virgo, number 5,
  // gets 5 % 4 = 1, earth.
  const [top, bottom] = skies[element % 4]!;
  // `starRing` takes no colour, so its gold is swapped for white in the finished text.
  return [
    wash('air', top, bottom),
    '<rect width="263" height="263" fill="url(#air)"/>',
    '<circle cx="131.5" cy="122" r="88" fill="#FFF" opacity=".45"/>',
    starRing({ x: 131.5, y: 122, radius: 124 }).replaceAll(colour.gold, '#FFF'),
    stars(263, 200, 16, '#FFF'),
    `<g transform="translate(15.5 26) scale(1.45)">${bust(2 * number, gender === 1 ? '男' : '女')}</g>`,
  ].join('');
}

/** The signs of the descendant, of Venus and of Mars, counted from Aries. */
export const partnerPictureAddress = (gender: number, signs: number[]) =>
  `/pictures/love-portrait/partner/${[gender, ...signs].join('-')}.svg`;

function partner(name: string) {
  // A part that is not a number becomes 0, and the defaults serve parts that are absent. Any
  // gender but 1 is drawn as a woman.
  const [gender = 2, descendant = 0, venus = 0, mars = 0] = name
    .split('-')
    .map((part) => Math.abs(Number.parseInt(part, 10)) || 0);
  // The three signs are read as digits in base twelve, so each combination has its own number: 6,
  // 0 and 11 give 6 * 144 + 0 * 12 + 11 = 875. The descendant also chooses the sky.
  return svg(263, 263, scene(gender, descendant * 144 + venus * 12 + mars, descendant));
}

/**
 * Fits around a portrait of 263 placed at 40 40: the portrait ends at 303 and the inner line at
 * 309, which leaves 6 between them.
 */
const frame = [
  `<rect x="28" y="28" width="287" height="287" rx="34" fill="${colour.night}" fill-opacity=".55" stroke="${colour.gold}" stroke-opacity=".8"/>`,
  `<rect x="34" y="34" width="275" height="275" rx="29" fill="none" stroke="${colour.gold}" stroke-opacity=".3"/>`,
  spark(171.5, 28, 10, colour.gold),
  spark(171.5, 315, 10, colour.gold),
].join('');

/**
 * The outline is 20 wide around its origin, so dividing by 20 makes `size` the width in the
 * picture's own units.
 */
const heart = (x: number, y: number, size: number, fill: string) =>
  `<path transform="translate(${x} ${y}) scale(${size / 20})" fill="${fill}" d="M0-4c-2-7-10-6-10 1C-10 3-3 7 0 10 3 7 10 3 10-3 10-10 2-11 0-4z"/>`;

/**
 * Tags are addressed by position in this list, so a new order would recolour saved layouts. The
 * labels on the locked portrait use the first three.
 */
const tints = ['#FFD9E2', colour.cream, '#E2D6FF', '#D3ECFA'];

/** Four shapes at the sizes that saved layouts count on: a ribbon, a seal, a bubble and a label. */
const tagShapes: [width: number, height: number, outline: string][] = [
  [108, 56, 'M3 10H105L97 28L105 46H3L11 28z'],
  [88, 88, 'M44 8a36 36 0 1 0 .01 0z'],
  [100, 58, 'M24 10H76a19 19 0 0 1 0 38H36L24 56V48a19 19 0 0 1 0-38z'],
  [100, 58, 'M16 11H84Q84 20 94 20V38Q84 38 84 47H16Q16 38 6 38V20Q16 20 16 11z'],
];

/**
 * Makes sixteen entries, from "love-portrait/tag/0-0" to "love-portrait/tag/3-3": the shape first,
 * then the tint. Odd tints carry a star and even ones a heart.
 */
const tagFrames = tagShapes.flatMap(([width, height, outline], group) =>
  tints.map((tint, variant): [string, () => string] => [
    `love-portrait/tag/${group}-${variant}`,
    () =>
      svg(
        width,
        height,
        `<path d="${outline}" transform="translate(0 2)" fill="${colour.night}" opacity=".25"/>`,
        `<path d="${outline}" fill="${tint}" stroke="#FFF" stroke-width="1.5" stroke-linejoin="round"/>`,
        variant % 2 ? spark(width - 20, 12, 8, colour.gold) : heart(width - 20, 12, 14, rose),
      ),
  ]),
);

/** Somebody behind frosted glass. */
const locked = (gender: number) => () =>
  svg(
    343,
    343,
    frame,
    '<defs><filter id="frost"><feGaussianBlur stdDeviation="7"/></filter><clipPath id="pane"><rect width="263" height="263" rx="24"/></clipPath></defs>',
    `<g transform="translate(40 40)" clip-path="url(#pane)"><rect width="263" height="263" fill="#D5C6F2"/><g filter="url(#frost)">${scene(gender, 0, 2)}</g><rect width="263" height="263" fill="${colour.violet}" opacity=".22"/></g>`,
    `<circle cx="171.5" cy="171" r="30" fill="${colour.deep}" fill-opacity=".8" stroke="${colour.gold}"/>`,
    `<path d="M164 168v-6a7.5 7.5 0 0 1 15 0v6" fill="none" stroke="${colour.cream}" stroke-width="2.5"/><rect x="159.5" y="167" width="24" height="19" rx="4" fill="${colour.cream}"/>`,
    heart(171.5, 176, 10, colour.deep),
    ...[
      ['TA的样子', 52, 96],
      ['何处相遇', 291, 62],
      ['怎样相处', 287, 256],
    ].map(
      ([text, x, y], place) =>
        `<g transform="translate(${x} ${y})"><rect x="-46" y="-17" width="92" height="34" rx="17" fill="${tints[place]}" stroke="#FFF"/>${words(String(text), { x: 0, y: 5, size: 14, fill: colour.ink })}</g>`,
    ),
  );

/**
 * The code is nested as an inner `svg`. Its opening tag is rewritten up to the `viewBox`, which is
 * kept so that the drawing scales to 68 and leaves a margin of 4 inside the white square.
 */
const posterFoot = () =>
  svg(
    360,
    140,
    `<path d="M16 34H344" stroke="${colour.gold}" stroke-opacity=".3"/>`,
    words('澄观璐米', { x: 24, y: 82, size: 22, fill: colour.cream, anchor: 'start', spacing: 4 }),
    words('扫码看看，你的TA是什么样子', {
      x: 24,
      y: 107,
      size: 13,
      fill: colour.mist,
      anchor: 'start',
    }),
    '<rect x="260" y="48" width="76" height="76" rx="8" fill="#FFF"/>',
    qrCode().replace(
      /^<svg [^>]*?(viewBox="[^"]*")/,
      '<svg x="264" y="52" width="68" height="68" $1',
    ),
  );

/**
 * The locked pictures show the partner, not the viewer: the one for him passes 2, a woman.
 * `partner` alone reads its name; the others are the same whatever they are given.
 */
export const lovePortraitPictures: Record<string, (name: string) => string> = {
  'love-portrait/page': backdrop(724),
  'love-portrait/poster': backdrop(812),
  'love-portrait/frame': () => svg(343, 343, frame),
  'love-portrait/locked-for-him': locked(2),
  'love-portrait/locked-for-her': locked(1),
  'love-portrait/her': () => svg(263, 263, scene(2, 0, 0)),
  'love-portrait/him': () => svg(263, 263, scene(1, 0, 3)),
  'love-portrait/partner': partner,
  'love-portrait/ai': () =>
    svg(
      26,
      16,
      `<rect width="26" height="16" rx="5" fill="${colour.night}" opacity=".55"/>`,
      words('AI', { x: 13, y: 12, size: 11, fill: '#FFF' }),
    ),
  'love-portrait/badge': () =>
    svg(
      92,
      32,
      `<rect x=".5" y="3.5" width="91" height="25" rx="12.5" fill="${rose}" fill-opacity=".2" stroke="${rose}"/>`,
      heart(16, 15.5, 11, rose),
      words('专属画像', { x: 54, y: 21, size: 13, fill: '#FFD9E2' }),
    ),
  ...Object.fromEntries(tagFrames),
  'tarot/img/31': posterFoot,
};
