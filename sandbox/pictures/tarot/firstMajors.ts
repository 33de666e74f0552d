/*
 * Composes eleven pictures as SVG strings when the module loads, each from a list of parts that is
 * painted in list order. The origin is the middle of the panel, and after the scale of 1.12 in
 * face.ts about 116 units to each side, 177 above and 166 below remain visible. Grounds that run
 * to 120 and 170 therefore end under the clip, and their edges don't show. A figure and the things
 * it holds usually share one inner group, so they move and scale together. The exported order is
 * the order of the deck.
 */
import {
  around,
  at,
  circlePath,
  disc,
  ink,
  leaf,
  mirrored,
  paper,
  path,
  rose,
  star,
  tint,
  tube,
  wash,
} from './ink';
import {
  calm,
  cloud,
  crescent,
  crown,
  flower,
  horseHead,
  infinity,
  peaks,
  pillar,
  seated,
  spark,
  sparks,
  standing,
  sun,
  throne,
  wing,
} from './parts';
import { coin, cup, heart, sword, wand } from './suits';

/**
 * The outline is closed, while the tail is a second, open stroke in the same path. The eye has
 * radius 1.2, but the inherited line of 2.6 adds 1.3 and makes it a dot of 2.5.
 */
const dog =
  path(
    'M22 34V8C28 4 30-2 28-8L36-10C38-14 34-18 28-20L18-26L12-20C4-18 4-8 6 0C-4 4-16 4-20 14V34H-12L-10 22H8L12 34zM-20 14C-30 10-32 0-28-8',
    paper,
    2.2,
  ) + disc(23, -14, 1.2, ink);

/**
 * The ground covers the feet of the peaks, and its edge is a separate line because a tint has no
 * stroke. The legs start at y 46 and come before the body, whose hem hangs to about 53 and hides
 * their tops. The staff too lies behind the figure.
 */
const fool = [
  at(66, -108, sun(20, 12)),
  at(-30, 52, peaks),
  tint('M-120 96H20L36 120L26 170H-120z', wash),
  path('M-120 96H18L34 118L22 134L30 170M18 96L10 124L16 150M-40 96l-8 18'),
  tube('M-38 46L-50 90M-22 46L0 88', 13, wash),
  path('M-54 91h14M-6 91h16', undefined, 7),
  tube('M-66-2L44-66', 7, '#F6E3B4'),
  path('M-66-6C-92-14-96 20-80 28C-62 32-50 14-62-4z', leaf),
  path('M-80 2l18-4M-84 16l8-2', undefined, 1.6),
  at(
    -30,
    12,
    [
      path('M0-54C13-54 20-48 22-37L32 34C12 44-12 44-32 34L-22-37C-20-48-13-54 0-54z', paper),
      path('M-24 6C-8 12 8 12 25 6', undefined, 4),
      path('M0-88C-17-88-17-70-14-62H14C17-70 17-88 0-88z', wash),
      disc(0, -69, 11.5),
      path(calm, undefined, 1.3),
      path('M-15-76C-8-84 8-84 15-76C12-96 30-96 26-110C8-104-16-100-15-76z', leaf),
      tube('M17-40C28-30 34-36 42-52', 13, paper),
      tube('M-17-40C-30-24-26-10-16-8', 13, paper),
    ].join(''),
  ),
  at(-88, 62, dog),
].join('');

/**
 * The figure stands 2 higher than its arm paths say, so the raised hand ends at 46 -86, on the
 * tube that runs from -78 to -118. Table and cloth come after the figure and hide its lower half;
 * the four objects come last, to lie on the table.
 */
const magician = [
  at(0, -122, infinity, { scale: 0.9 }),
  at(
    0,
    -2,
    standing({
      hair: 'short',
      robe: paper,
      arms: ['M18-42C36-44 44-60 46-84', 'M-18-42C-34-30-44-12-52 10'],
    }),
  ),
  tube('M46-78V-118', 7, leaf),
  at(46, -122, spark(9)),
  path('M-96 64H96V78H-96z', '#F6E3B4'),
  path('M-84 78V150M84 78V150'),
  tint('M-80 80H80V150H-80z', wash),
  path('M-60 80v70M-20 80v70M20 80v70M60 80v70', undefined, 1.4),
  at(-70, 38, cup, { scale: 0.45 }),
  at(-28, 54, wand, { scale: 0.5, turn: 90 }),
  at(30, 52, sword, { scale: 0.5, turn: 90 }),
  at(76, 46, coin, { scale: 0.52 }),
].join('');

/**
 * The pillars at 90 overlap the side edges of the backdrop, which ends at 84, so they must follow
 * it. The four places are inferred as plain number arrays, not pairs, hence the exclamation marks
 * on x and y.
 */
const priestess = [
  tint('M-84-86H84V90H-84z', wash),
  path('M-72-100C-50-70-24-70 0-100C24-70 50-70 72-100', undefined, 2),
  ...[
    [-50, -44],
    [50, -44],
    [-52, 14],
    [52, 14],
  ].map(([x, y]) =>
    at(x!, y!, path('M0-11C12-8 12 10 0 12S-12-8 0-11zM-4-12L0-18L4-12', rose, 1.8)),
  ),
  at(-90, 26, pillar('M-5-10V12H2C8 12 8 1 2 1H-5M-5-10H1C7-10 7 1 1 1', true), { scale: 1.35 }),
  at(90, 26, pillar('M5-10V6C5 14-5 14-6 6', false), { scale: 1.35 }),
  at(
    0,
    42,
    seated({ robe: paper, arms: ['M20-40C32-20 26 4 12 12', 'M-20-40C-32-20-26 4-12 12'] }) +
      path('M-17 4H17V24H-17z', leaf, 2) +
      path('M-10 11H10M-10 17H10', undefined, 1.4) +
      at(
        0,
        -92,
        path('M-8 8C-24 2-24-18-16-26C-14-10-6-4 0-4S14-10 16-26C24-18 24 2 8 8z', leaf, 2.2) +
          disc(0, -12, 8, paper, 2.2),
      ),
    { scale: 1.2 },
  ),
].join('');

/**
 * Stem and ear are one path. The stem encloses no area, so the fill colours just the grains while
 * the line draws both.
 */
const wheat = path(
  'M0 30V-20M0-20C-6-26-6-34 0-40C6-34 6-26 0-20M0-8C-8-10-10-16-8-22C-2-20 0-14 0-8C0-14 2-20 8-22C10-16 8-10 0-8M0 4C-8 2-10-4-8-10C-2-8 0-2 0 4C0-2 2-8 8-10C10-4 8 2 0 4',
  leaf,
  1.8,
);

/**
 * Each at works out its line width from its own scale and knows nothing of the group around it.
 * The heart at 0.72 gets a width of 3.3, and inside the outer 1.22 it is drawn about 2.9 wide. The
 * ears of wheat come last, in front of the throne, and every second one stands 8 lower: y 124,
 * 132, 124, 132, 124.
 */
const empress = [
  tint('M-120 120C-60 106 60 106 120 120V170H-120z', wash),
  at(
    0,
    34,
    [
      throne('C-44-116 44-116 44-60'),
      at(0, -86, path(star(12, 30, 20), leaf, 1.4)),
      seated({
        robe: paper,
        arms: ['M20-40C36-26 44-16 44-34', 'M-20-40C-36-20-40 4-34 14'],
        top: at(0, -80, crown, { scale: 0.9 }),
      }),
      tube('M44-4V-62', 6, leaf),
      disc(44, -68, 8, leaf),
      at(0, 34, flower(8)),
      at(-22, 62, flower(8)),
      at(22, 62, flower(8)),
      at(-52, 62, heart + path('M0 8V22M-7 15H7', undefined, 2.4) + disc(0, 0, 8, leaf, 2.4), {
        scale: 0.72,
      }),
    ].join(''),
    { scale: 1.22 },
  ),
  ...[-106, -90, 74, 90, 106].map((x, index) =>
    at(x, 124 + (index % 2) * 8, wheat, { scale: 1.1 }),
  ),
].join('');

/**
 * The beard travels in top together with the crown. The sceptre and the orb follow the figure so
 * that they cover its hands: the arms end at 46 0 and -36 8, the staff runs along x 46 and the orb
 * is centred on -37 4. The circle on the staff reaches down to y -41, just above the crossbar at
 * -39.
 */
const emperor = [
  at(0, 10, peaks, { scale: 1.1 }),
  at(
    0,
    38,
    [
      throne('L-44-92H44L44-60'),
      ...[-44, 44].map((x) =>
        at(
          x,
          -84,
          mirrored(path('M0 4C12 8 22 0 18-10C16-18 4-16 7-8', leaf, 2.2)) +
            path('M-8-6H8L4 16H-4z', paper, 2.2),
        ),
      ),
      seated({
        robe: wash,
        hair: 'short',
        arms: ['M20-40C38-26 46-10 46 0', 'M-20-40C-36-24-40 0-36 8'],
        top:
          at(0, -80, crown) +
          path('M-11-66C-12-48-6-40 0-36C6-40 12-48 11-66C4-60-4-60-11-66z', paper, 2),
      }),
      tube('M46 36V-40', 6, leaf),
      path(circlePath(46, -50, 9), leaf),
      path('M36-39H56'),
      disc(-37, 4, 9, leaf),
      path('M-37-5v-8M-41-9h8', undefined, 2),
    ].join(''),
    { scale: 1.24 },
  ),
].join('');

/**
 * The ring has its centre at y 26 and radius 9, so the shaft starts at 17, on its edge. Both bits
 * point right, which makes the flip visible.
 */
const key = path(circlePath(0, 26, 9), leaf) + path('M0 17V-28M0-28H11M0-18H8', undefined, 4.5);

/**
 * The second key is flipped and turned by -62, which together give the exact mirror image of the
 * first at 62; changing one angle alone would break the symmetry. Their rings reach down to about
 * y 163, close to the lower end of the panel at 166. The staff passes x -44, where the left arm
 * ends.
 */
const hierophant = [
  at(-96, 14, pillar('', false), { scale: 1.4 }),
  at(96, 14, pillar('', false), { scale: 1.4 }),
  at(
    0,
    18,
    [
      throne('C-44-108 44-108 44-60'),
      seated({
        robe: paper,
        hair: 'short',
        arms: ['M20-40C36-30 44-34 46-52', 'M-20-40C-38-22-42 0-44 6'],
        top: path('M-13-78H13L11-90H-11zM-11-90H11L8-102H-8zM-8-102H8C8-112-8-112-8-102z', leaf),
      }),
      path('M-7-50V88H7V-50', wash, 1.8),
      path('M0-20V0M-6-13H6M0 20V40M-6 27H6', undefined, 2.2),
      tube('M-44 88V-58', 6, leaf),
      path('M-56-44H-32M-60-32H-28M-54-56H-34', undefined, 4),
    ].join(''),
    { scale: 1.16 },
  ),
  at(0, 142, at(0, 0, key, { turn: 62 }) + at(0, 0, key, { turn: -62, flip: true })),
].join('');

/**
 * The face strokes fit a head at y -69, as in the fool; this head is at -22, so they move down by
 * 47. The cloud follows the bust to hide its lower edge at y -20. The hands meet at -4 64 and 4
 * 64, and the heart at 0 62 is painted over them, so moving either figure opens a gap there.
 */
const lovers = [
  at(0, -104, sun(19, 14)),
  at(0, -52, mirrored(wing), { scale: 0.86 }),
  at(
    0,
    -40,
    disc(0, -22, 12) +
      at(0, 47, path(calm, undefined, 1.3)) +
      path('M-20 20C-18-4-10-10 0-10S18-4 20 20z', paper),
  ),
  at(0, -18, cloud, { scale: 1.1 }),
  at(
    -48,
    66,
    standing({ hair: 'long', hairFill: leaf, robe: paper, arms: ['M19-40C32-30 36-16 44-2'] }),
  ),
  at(48, 66, standing({ hair: 'short', robe: wash, arms: ['M-19-40C-32-30-36-16-44-2'] })),
  at(0, 62, heart, { scale: 0.5 }),
  path('M-110 152H110', undefined, 2),
].join('');

/**
 * The car is painted over the figure from y 36 down and over the posts, which end at 44. The posts
 * begin at -54, where the scallops of the canopy hang lowest. The horses come last, in front of
 * everything, and the left one is flipped.
 */
const chariot = [
  path(
    'M-76-62L-64-120H64L76-62C60-50 46-52 38-62C26-50 12-50 0-62C-12-50-26-50-38-62C-46-52-60-50-76-62z',
    wash,
  ),
  sparks([-44, -90, 9], [0, -96, 11], [44, -90, 9], [-22, -76, 5], [22, -76, 5]),
  path('M-66-54V44M66-54V44', undefined, 4),
  at(
    0,
    34,
    standing({
      hair: 'short',
      robe: paper,
      arms: ['M20-40C34-28 42-30 48-50', 'M-20-40C-34-24-34-8-24-4'],
      top: at(0, -80, crown),
    }),
  ),
  tube('M48-2V-44', 6, leaf),
  path('M-74 36H74L64 104H-64z', '#F6E3B4'),
  at(0, 66, mirrored(wing), { scale: 0.42 }),
  disc(0, 66, 11, leaf),
  at(-62, 112, horseHead(ink, wash), { flip: true, scale: 0.92 }),
  at(62, 112, horseHead(paper, wash), { scale: 0.92 }),
].join('');

/**
 * Eighteen tips stand 20 degrees apart, so starting the inner star at 10 puts its tips in line
 * with the dents of the outer one. Nine points from 100 degrees go in steps of 40, and the first
 * five, 100 to 260, form the lower arc on which the flowers lie; the middle one lands at 0 120.
 */
const strength = [
  at(0, -118, infinity),
  at(
    0,
    20,
    [
      path(star(18, 92, 72), leaf),
      path(star(18, 74, 58, 10), '#FBE9BD', 1.6),
      mirrored(disc(36, -38, 13, paper)),
      path('M0 56C-24 56-34 38-36 12C-44-18-24-42 0-42S44-18 36 12C34 38 24 56 0 56z', paper),
      mirrored(
        path('M11-18C20-24 28-20 32-12M13-2C18 3 25 2 28-3M9-14L9 16', undefined, 2.2) +
          path('M22 24L58 18M22 30L56 34', undefined, 1.2),
      ),
      path('M-12 16H12C12 24 4 28 0 30C-4 28-12 24-12 16z', ink),
      path('M0 30V36C-5 45-16 42-19 34M0 36C5 45 16 42 19 34'),
    ].join(''),
  ),
  ...around(9, 98, 100)
    .slice(0, 5)
    .map(([x, y]) => at(x, y + 22, flower(12))),
].join('');

/**
 * The ridge is listed twice, once as a line and once as a closed tint, so change both together.
 * The staff precedes the cloak so that the left sleeve, ending at -42 12, lies over it. The right
 * sleeve ends at 64 -36, beside the lantern.
 */
const hermit = [
  path('M-120 150L-60 92L-34 108L0 84L40 112L70 90L120 140'),
  tint('M-120 150L-60 92L-34 108L0 84L40 112L70 90L120 140V170H-120z', wash),
  tube('M-44 100V-86', 8, '#F6E3B4'),
  at(
    4,
    16,
    [
      path(
        'M2-104C-24-100-30-70-26-48C-44-20-50 50-54 84C-20 94 26 94 50 84C46 40 42-16 28-46C32-76 24-100 2-104z',
        '#E8E0F8',
      ),
      path('M4-90C-14-84-18-62-8-46C4-42 14-46 18-54C22-74 16-86 4-90z', ink),
      path('M-4-50C-6-30 2-10 8-4C16-14 20-34 17-52C10-46 2-46-4-50z', paper, 2),
      path(
        'M-22 0C-26 36-30 60-34 86M10 20C12 46 14 66 14 90M28 0C32 40 34 60 36 86',
        undefined,
        1.6,
      ),
      tube('M20-36C38-34 50-40 60-52', 16, '#E8E0F8'),
      tube('M-22-32C-34-20-42-10-46-4', 15, '#E8E0F8'),
    ].join(''),
  ),
  at(
    72,
    -36,
    path('M0-22V-10M-14-2L0-12L14-2zM-14-2H14L10 36H-10zM-14 36H14', '#FBE9BD') +
      at(0, 17, path(star(6, 12, 6), leaf, 1.6)),
  ),
  path('M72-76V-90M100-50L112-58M104-14H118M44-50L36-56', undefined, 1.6),
  sparks([-84, -110, 7], [-14, -124, 5], [34, -112, 6], [96, -116, 5]),
].join('');

/**
 * Spokes stand every 45 degrees, so a start of 22.5 falls in the middle between two. The four
 * signs take 22.5, 112.5, 202.5 and 292.5, and the dots from 67.5 on fill the sectors between
 * them. The signs are picked by index from a list of four, so the count given to around must match
 * it. The hub follows the spokes and covers the point where they meet.
 */
const wheel = [
  ...[
    [-82, -112],
    [82, -112],
    [-82, 142],
    [82, 142],
  ].map(([x, y]) => at(x!, y!, cloud, { scale: 0.72 })),
  at(
    0,
    14,
    [
      disc(0, 0, 100, leaf),
      disc(0, 0, 84, paper),
      disc(0, 0, 48, '#FBE9BD'),
      path(
        around(8, 84)
          .map(([x, y]) => `M0 0L${x} ${y}`)
          .join(''),
        undefined,
        2,
      ),
      disc(0, 0, 14, leaf),
      ...around(8, 92, 22.5).map(([x, y]) => disc(x, y, 3, ink)),
      ...around(4, 66, 22.5).map(([x, y], index) =>
        at(x, y, [sun(6, 8), spark(13), crescent(10), path('M0-10L10 8H-10z', leaf)][index]!),
      ),
      ...around(4, 66, 67.5).map(([x, y]) => disc(x, y, 2.5, ink)),
    ].join(''),
  ),
  at(
    0,
    -108,
    path('M-34 22C-30 2-14 2-10-6C-18-22 18-22 10-6C14 2 30 2 34 22z', wash) +
      disc(0, -16, 9) +
      at(0, 37, path(calm, undefined, 1.6), { scale: 0.8 }) +
      path('M-9-16C-16-4-14 2-14 6M9-16C16-4 14 2 14 6M-9-18C-6-30 6-30 9-18', leaf),
  ),
].join('');

/** 愚者 to 命运之轮. */
export const firstMajors = [
  fool,
  magician,
  priestess,
  empress,
  emperor,
  hierophant,
  lovers,
  chariot,
  strength,
  hermit,
  wheel,
];
