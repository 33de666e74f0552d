/*
 * Composes the second half of the majors, eleven SVG strings that face.ts places directly after
 * the first eleven, so their order decides which card shows which picture. Each list is joined in
 * painting order: backgrounds first, then figures, then what lies in front of them. Symmetrical
 * pictures draw one side and reuse it through mirrored or flip. Positions that depend on each
 * other, such as a hand and what it holds, are plain numbers and must be changed together.
 */
import {
  at,
  circlePath,
  coloured,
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
  spark,
  sparks,
  standing,
  star8,
  sun,
  waves,
  wing,
} from './parts';
import { cup, sword } from './suits';

/**
 * The beam is painted over the sword, and the chains start at its ends, 80 -58. One chain and pan
 * are written for the right and mirrored to the left.
 */
const justice = [
  path('M-66 118C-100 70-104 20-84-24M66 118C100 70 104 20 84-24', undefined, 2),
  ...[0, 1, 2, 3, 4].flatMap((step) => {
    // The offsets bend the column of leaves along the branch: step 0 gives 74 104 and step 4 gives
    // 85 -8.
    const [x, y] = [70 + [4, 16, 23, 23, 15][step]!, 104 - step * 28];
    // Each step yields a right leaf and its flipped twin, and flatMap puts both into the list.
    return [
      at(x, y, path('M0 0C4-12 16-14 22-12C20-2 12 4 0 0z', leaf, 1.8)),
      at(-x, y, path('M0 0C4-12 16-14 22-12C20-2 12 4 0 0z', leaf, 1.8), { flip: true }),
    ];
  }),
  at(0, 28, sword, { scale: 2.05 }),
  path('M-80-58C-44-78 44-78 80-58', undefined, 6),
  disc(0, -73, 10, leaf),
  mirrored(
    path('M80-58L58 16M80-58L102 16', undefined, 1.8) +
      path('M52 16H108C106 44 54 44 52 16z', leaf),
  ),
].join('');

/**
 * Grows from the origin up and to the left, so it suits the left side of a post; the right side
 * needs the flip.
 */
const twig = path('M0 0c-14-4-18-14-16-22c10 2 16 10 16 22z', wash);

/**
 * The figure is drawn upright and then turned by 180 degrees, so read its inner numbers upside
 * down: the foot at y 90 lands at 16 - 90 * 1.14, about -87, just below the ropes that end at -92.
 * The hair is drawn rising for the same reason and hangs after the turn. The posts are 15 wide
 * round x 92, so twigs at 86 and 98 start on either edge.
 */
const hanged = [
  tube('M-92 176V-116', 15, '#E5D3A6'),
  tube('M92 176V-116', 15, '#E5D3A6'),
  tube('M-108-116H108', 15, '#E5D3A6'),
  ...[
    [-98, -60],
    [-98, 40],
    [86, 0],
    [86, 90],
    [-98, 120],
  ].map(([x, y]) => at(x!, y!, twig)),
  ...[
    [-86, -10],
    [98, -50],
    [98, 50],
    [-86, 84],
  ].map(([x, y]) => at(x!, y!, twig, { flip: true })),
  path('M-5-108V-92M5-108V-92', undefined, 3),
  at(
    0,
    16,
    [
      tube('M-10 24L-36 54L6 66', 14, wash),
      tube('M6 22V92', 14, wash),
      path('M-2 90H14', undefined, 7),
      tube('M-18-42C-50-36-48-6-20-2M18-42C50-36 48-6 20-2', 13, paper),
      path('M0-54C13-54 21-48 23-37L30 30C12 38-12 38-30 30L-23-37C-21-48-13-54 0-54z', rose),
      path('M-25 2C-10 9 10 9 25 2', undefined, 4),
      path('M0-50V34', undefined, 1.6),
      at(0, -72, path(star(24, 38, 29), leaf, 1.4)),
      path('M-14-64C-20-86-12-92-8-104C-2-96 4-98 8-106C14-94 20-84 14-64z', wash),
      disc(0, -69, 12.5),
      path(calm, undefined, 1.3),
    ].join(''),
    { turn: 180, scale: 1.14 },
  ),
].join('');

/**
 * The sun sits at y 58 and the ground, painted after it, begins at 62, which leaves a sun half
 * set. The towers stand on the horizon line at 60. One eye is drawn and mirrored, while nose and
 * teeth are centred already.
 */
const death = [
  path('M-120 60H120', undefined, 2),
  at(85, 58, sun(14, 12)),
  tint('M-120 62H120V170H-120z', wash),
  path('M56 60V24H66V60M104 60V24H114V60', paper, 2),
  tube('M-74 140L-30-116', 8, '#E5D3A6'),
  path('M-34-116C6-132 54-114 72-74C40-94 0-96-38-92z', wash),
  at(
    4,
    14,
    path(
      'M0-56C-36-56-46-28-42-4C-40 8-30 12-28 22C-26 34-20 42 0 42S26 34 28 22C30 12 40 8 42-4C46-28 36-56 0-56z',
      paper,
    ) +
      mirrored(path('M8-6C10-18 30-18 30-4C30 8 10 8 8-6z', ink)) +
      path('M0 6L-6 18H6z', ink) +
      path('M-14 42V30M-5 42V32M5 42V32M14 42V30M-20 30C-8 26 8 26 20 30', undefined, 2),
  ),
  at(-2, 106, flower(24, paper)),
  path(
    'M-26 108C-50 102-58 116-60 124C-44 130-30 124-22 114M22 110C44 104 54 116 56 126C42 132 28 126 18 116',
    wash,
  ),
].join('');

/**
 * The stream runs across the robe and is painted before the cups, so that they cover its ends. The
 * cups sit near the ends of the arms, 40 -14 and -34 10; a new pose means moving cups and stream
 * too.
 */
const temperance = [
  tint('M-120 116H120V170H-120z', wash),
  waves(116, 4),
  at(
    0,
    14,
    [
      at(0, -32, mirrored(wing), { scale: 0.98 }),
      standing({
        hair: 'long',
        hairFill: leaf,
        robe: paper,
        arms: ['M19-40C34-34 40-26 40-14', 'M-19-40C-38-28-40-4-34 10'],
        top: disc(0, -94, 6, leaf) + path('M0-36L12-16H-12z', leaf, 2),
      }),
      path('M36-18C14-12-12-2-30 14M40-12C20-4-6 6-24 18', undefined, 2),
      at(48, -24, cup, { scale: 0.5, turn: -64 }),
      at(-36, 34, cup, { scale: 0.5, turn: 8 }),
    ].join(''),
    { scale: 1.24 },
  ),
  ...[-98, 98].map((x) =>
    at(
      x,
      104,
      path(
        'M0 40V0M0 0C-14-8-10-24 0-28C10-24 14-8 0 0M0 30C-10 20-12 8-10 0M0 34C10 24 12 10 10 4',
        leaf,
        2,
      ),
    ),
  ),
].join('');

/**
 * Starting at 180 degrees turns the star point down, with its lowest tip at y 98. The inner radius
 * of 44 is about 0.38 of 116, the ratio at which the edges of a five-pointed star run on in
 * straight lines. The chain has dashes of length 0, which show as dots 8 wide every 11 units
 * thanks to the round caps inherited from face.ts. The rings come last and cover its ends.
 */
const devil = [
  at(0, -18, path(star(5, 116, 44, 180), undefined, 1.6)),
  at(
    0,
    -26,
    [
      path('M0-54C-18-66-10-84 0-104C10-84 18-66 0-54zM0-54C-8-62-4-70 0-80C4-70 8-62 0-54z', leaf),
      mirrored(
        path('M14-34C20-70 50-84 72-70C56-66 44-48 38-22z', leaf) +
          path('M34-62L40-50M46-70L50-58M26-52L38-42', undefined, 1.6) +
          path('M34-18C58-30 74-20 80-8C60 0 44 0 34-4z', wash),
      ),
      path(
        'M0 62C-14 56-18 40-22 22C-34 6-36-20-26-34C-12-44 12-44 26-34C36-20 34 6 22 22C18 40 14 56 0 62z',
        paper,
      ),
      mirrored(
        path('M10-8C16-14 24-12 26-6C20-2 14-2 10-8z', ink) +
          path('M8-18C16-24 24-22 28-16M6 24C8 30 4 34 0 34', undefined, 2.2),
      ),
      path('M-8 60C-6 76-2 84 0 90C2 84 6 76 8 60', wash),
      path('M-10 44C-4 48 4 48 10 44'),
    ].join(''),
    { scale: 1.14 },
  ),
  '<path d="M-66 128C-40 96 40 96 66 128" stroke-width="8" stroke-dasharray="0 11"/>',
  mirrored(tube(circlePath(78, 138, 16), 11, leaf)),
].join('');

/**
 * The ground is a tint with no line and its ridge a separate path through the same points, so
 * change both. The last list draws one falling drop at each place: its curve uses relative
 * commands, so the start alone moves it.
 */
const tower = [
  tint('M-120 150L-66 126L-44 140L-30 122H36L56 138L82 124L120 146V170H-120z', wash),
  path('M-120 150L-66 126L-44 140L-30 122H36L56 138L82 124L120 146'),
  path('M-36 124L-28-60H28L36 124z', paper),
  path('M-36-60H36V-80H24V-70H12V-80H0V-70H-12V-80H-24V-70H-36z', '#F6E3B4'),
  path('M-10-20C-10-36 10-36 10-20V0H-10zM-10 40C-10 24 10 24 10 40V62H-10z', ink),
  path('M-30-30h10M18-44h10M-32 14h12M20 8h10M-34 80h14M14 92h20M-30 102h12', undefined, 1.6),
  path('M104-142L52-104L68-98L34-66L92-106L74-110z', leaf),
  at(-52, -104, crown, { scale: 1.5, turn: -32 }),
  path(
    'M-36-80C-52-90-50-104-42-112C-42-100-32-100-30-112C-20-104-20-90-26-80zM28-60C46-58 54-72 50-84C44-74 38-78 38-86C30-78 26-70 28-60z',
    rose,
  ),
  at(
    -74,
    16,
    disc(0, -14, 8) +
      path('M-10 20L-8-4H8L14 18zM-8-2L-24-16M8-2L24-10M-4 20L-14 36M8 18L20 32', wash),
  ),
  at(
    74,
    40,
    disc(0, 16, 8) +
      path('M-10-20L-8 4H8L14-18zM-8 2L-24 16M8 2L24 12M-4-20L-14-36M8-18L18-34', wash),
  ),
  ...[
    [-90, -40],
    [-70, -58],
    [70, -24],
    [92, -50],
    [84, -2],
    [-94, 60],
  ].map(([x, y]) => path(`M${x} ${y}c-6 8-4 12 0 12s6-4 0-12z`, leaf, 1.4)),
].join('');

/**
 * The handles come first so that the body hides where they join. The mouth is at y -42, which
 * matters once the jug is tipped.
 */
const jug =
  path('M8-36C26-40 30-20 20-12M-8-36C-26-40-30-20-20-12') +
  path('M-11-42H11L7-27C26-18 32 8 14 32C10 40-10 40-14 32C-32 8-26-18-7-27z', leaf) +
  path('M-23-6H23M-24 4H24', undefined, 1.8) +
  tint('M-4-22C-18-14-20 4-12 22C-14 4-12-12-4-22z', paper);

/**
 * Tipping the left jug by 112 degrees brings its mouth from 0 -42 to about -13 66, just where the
 * streams begin at -13 64 and -18 70. Moving or turning a jug means moving its streams as well.
 * The ripples come last, over the water.
 */
const starCard = [
  at(0, -76, star8(50)),
  at(0, -76, path(star(8, 32, 11, 22.5), '#FBE9BD', 1.4)),
  sparks(
    [-78, -112, 11],
    [78, -112, 11],
    [-94, -54, 9],
    [94, -54, 9],
    [-54, -20, 8],
    [54, -20, 8],
    [0, 2, 8],
  ),
  tint('M-120 104C-60 88 60 88 120 104V170H-120z', wash),
  path('M-120 104C-60 88 60 88 120 104'),
  path(
    'M-98 100C-102 76-108 66-112 56M-98 100C-96 74-94 60-98 44M-98 100C-90 82-84 76-80 72M98 100C102 76 108 66 112 56M98 100C96 74 94 60 98 44M98 100C90 82 84 76 80 72',
    undefined,
    2.2,
  ),
  path(
    'M-13 64C-4 76-4 100-6 122M-18 70C-11 82-12 104-14 124M13 64C4 76 4 100 6 122M18 70C11 82 12 104 14 124',
    undefined,
    2,
  ),
  at(-52, 50, jug, { turn: 112 }),
  at(52, 50, jug, { turn: -112 }),
  path(
    'M-40 126C-20 116 20 116 40 126M-66 138C-26 122 26 122 66 138M-92 150C-30 130 30 130 92 150',
    undefined,
    2,
  ),
].join('');

/**
 * The muzzle points up and to the right, so the copy on the right of the moon is flipped to face
 * the middle.
 */
const howling = path(
  'M-30 62C-34 30-24 4-8-8L-24-26L-12-22L14-48L12-30C18-20 16-10 10-2C14 18 18 40 18 62zM-8 62V40M-30 62C-44 58-46 44-40 36',
  paper,
);

/**
 * The ground is painted over the feet of the towers, while the two animals follow it and stand in
 * front. The crescent is shifted 4 to the right of the disc, which leaves a pale rim beside it.
 */
const moon = [
  at(0, -72, path(star(20, 56, 44), leaf) + disc(0, 0, 40, '#FBE9BD')),
  at(4, -72, crescent(36, paper)),
  at(-12, -70, path('M-8-8c3 4 7 4 10 0M6-2C10 2 8 6 4 6M-8 12c5 4 9 4 12 0', undefined, 2)),
  ...[-92, 92].map((x) =>
    at(
      x,
      30,
      path('M-14 50V-40H14V50zM-18-40H18V-54H8V-48H-8V-54H-18z', paper) +
        path('M-4-10C-4-20 4-20 4-10V0H-4z', ink),
    ),
  ),
  tint('M-120 80C-60 70 60 70 120 80V170H-120z', wash),
  path('M-120 80C-60 70 60 70 120 80'),
  path('M-6 76C-20 96 24 106 4 126M8 76C0 96 44 106 22 130', undefined, 2),
  at(-46, 28, howling, { scale: 0.9 }),
  at(46, 28, howling, { scale: 0.9, flip: true }),
  waves(134, 2),
  path(
    'M-14 0c-5 8-3 11 0 11s5-3 0-11zM14 0c-5 8-3 11 0 11s5-3 0-11zM0 18c-5 8-3 11 0 11s5-3 0-11z',
    leaf,
    1.6,
  ),
].join('');

/**
 * Everything follows from r: with 23 the petals dip to about 15.2 and the dark centre has radius
 * 11.5.
 */
const sunflower = (r: number) => path(star(12, r, r * 0.66), leaf, 2) + disc(0, 0, r * 0.5, ink);

/**
 * The remainder by 3 is 0 for the first and last flower, which stand tall with their heads at y
 * 66; the two between have theirs at 84. Each stem begins inside the radius of 23 and is painted
 * before its head, so no gap shows.
 */
const sunCard = [
  at(0, -44, sun(52, 20)),
  path('M-120 74H120V108H-120z', '#F6E3B4'),
  path(
    'M-120 91H120M-80 74V91M-30 74V91M24 74V91M76 74V91M-56 91V108M0 91V108M52 91V108',
    undefined,
    1.6,
  ),
  tint('M-120 110H120V170H-120z', wash),
  ...[-84, -28, 28, 84].map(
    (x, index) =>
      path(
        `M${x} ${index % 3 ? 96 : 84}V150M${x} 130c-14 0-18-8-18-14c12 0 18 6 18 14c0-8 6-14 18-14c0 6-4 14-18 14`,
        wash,
      ) + at(x, index % 3 ? 84 : 66, sunflower(23)),
  ),
].join('');

/**
 * The box comes last and begins at y 10, above the end of the body at 14, so the figure rises out
 * of it. The fill colours body and arms; the head keeps the default paper.
 */
const risen = (fill: string) =>
  disc(0, -30, 8) +
  path('M-8 14L-10-14C-8-22 8-22 10-14L8 14z', fill) +
  tube('M-9-14L-24-38M9-14L24-38', 9, fill) +
  path('M-22 10H22L18 32H-18z', '#F6E3B4');

/**
 * The clouds hide the lower edge of the wings and bust, and the trumpet follows them to stay in
 * front. The cross takes its colour from the group around it, because path writes no stroke colour
 * of its own. The figure in the middle is last and largest, so it appears nearest.
 */
const judgement = [
  at(0, -64, mirrored(wing), { scale: 1.15 }),
  path('M-30-40C-28-72-16-80 0-80S28-72 30-40z', paper),
  path('M-17-94C-20-122 20-122 17-94C20-86 18-80 14-78H-14C-18-80-20-86-17-94z', leaf),
  disc(0, -94, 13),
  path('M-8-96c1 2 4 2 5 0M3-96c1 2 4 2 5 0', undefined, 1.4),
  at(-30, -40, cloud),
  at(36, -40, cloud),
  path('M-4-84L-5-18L-22 12H22L5-18L4-84z', leaf),
  path('M4-66H68L56-43L68-20H4z', paper),
  coloured('#D98A9A', path('M29-64V-22M6-43H54', undefined, 5)),
  tint('M-120 92H120V170H-120z', wash),
  waves(92, 5),
  at(-66, 84, risen(paper), { scale: 1.15 }),
  at(66, 84, risen(paper), { scale: 1.15 }),
  at(0, 108, risen(paper), { scale: 1.3 }),
].join('');

/**
 * Refers to a leaf with the id p that world defines, so the string works nowhere else.
 */
const laurel = Array.from({ length: 28 }, (_, index) => {
  // Index 28 would be a full circle again, so stopping at 27 keeps the leaves from doubling.
  const turn = (index / 28) * 2 * Math.PI;
  // An oval with half axes 82 and 120 round 0 12, clockwise from the top: index 0 is 0 -108 and
  // index 14 is 0 132.
  const [x, y] = [Math.sin(turn) * 82, 12 - Math.cos(turn) * 120];
  // The two halves lean as mirror images: index 7 on the right turns by 90 - 20 = 70, index 21 on
  // the left by 270 + 200 = 470, which is 110.
  return `<use href="#p" transform="translate(${x.toFixed(0)} ${y.toFixed(0)})rotate(${((turn * 180) / Math.PI + (index < 14 ? -20 : 200)).toFixed(0)})"/>`;
}).join('');

/**
 * The leaf is defined in the same string as its uses, under the id that repeated also takes, so
 * repeated must not be added to this picture. The flowers sit on the first and the fifteenth leaf
 * and cover them. The batons pass through the ends of the arms at 42 -54 and -42 -14.
 */
const world = [
  `<defs><path id="p" d="M-18 0C-8-13 8-13 20 0C8 11-8 11-18 0z" fill="${leaf}" stroke-width="1.8"/></defs>${laurel}`,
  at(0, -108, flower(15)),
  at(0, 132, flower(15)),
  at(
    0,
    12,
    [
      standing({
        hair: 'long',
        hairFill: leaf,
        robe: paper,
        arms: ['M19-40C32-36 38-44 42-54', 'M-19-40C-32-36-38-26-42-14'],
      }),
      path('M-42 30C-20 8 34 26 30-2C26-26 54-18 46 12C42 34 0 38-40 44z', rose, 2),
      tube('M42-72V-38M-42-32V2', 6, leaf),
    ].join(''),
  ),
  at(-94, -128, star8(17)),
  at(94, -128, spark(19)),
  at(-94, 146, crescent(16)),
  at(94, 146, sun(10, 10)),
].join('');

/** 正义 to 世界. */
export const lastMajors = [
  justice,
  hanged,
  death,
  temperance,
  devil,
  tower,
  starCard,
  moon,
  sunCard,
  judgement,
  world,
];
