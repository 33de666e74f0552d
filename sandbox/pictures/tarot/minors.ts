/*
 * Builds forty pictures as strings of SVG markup, ten for each of four suits, and gathers them in
 * minors. Counted from one, the nth picture of a suit shows its sign n times. Everything is worked
 * out once, when the module loads, so the helpers and shared shapes must stand above the lists
 * that use them. Inside a picture the pieces are joined with +, and SVG paints in that order, so
 * what comes later lies on top. Coordinates run from -120 to 120 across, and y grows downwards.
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
  repeated,
  rose,
  tint,
  tube,
  wash,
} from './ink';
import { cloud, crescent, crown, flower, peaks, spark, sparks, sun, waves, wing } from './parts';
import { blade, coin, cup, heart, staff, sword, wand } from './suits';

/** Each suit has one soft colour of its own for the ground it stands on. */
export const cloth = { wand: '#F7DCCB', cup: '#D9E0F8', sword: wash, coin: '#F6E3B4' };

/**
 * The land a picture stands on. y is its height at the left and right edges and must stay above
 * the foot at 170. Pieces joined before it sink behind the land, pieces joined after it stand in
 * front.
 */
const ground = (y: number, fill: string) => {
  // Both control points lie 14 above the ends, but a cubic curve gets only three quarters of the
  // way to them at its middle. So ground(96) has its controls at 82 and its crest at 85.5, the
  // height that counts for anything placed on or behind it.
  const edge = `M-120 ${y}C-60 ${y - 14} 60 ${y - 14} 120 ${y}`;
  // Closed by way of V170 and H-120 the edge bounds the fill; left open it gives the line along
  // the top, with none down the sides. The line comes second, or the fill would cover part of its
  // width.
  return tint(`${edge}V170H-120z`, fill) + path(edge);
};

/**
 * A ring of rays, long and short by turns, round the point 0 y. from and to are distances from
 * that point, the smaller one first. The first picture of each suit begins with it, so the rays
 * lie behind the sign.
 */
const rays = (y: number, from: number, to: number) => {
  const inner = around(24, from);
  // The three rings ask for the same number of points, so one index means one direction in each. A
  // different count here would set the rays aslant.
  const outer = around(24, to);
  // Short rays stop halfway: for 84 and 118 that is 101, so they are 17 long beside 34 for the
  // long ones.
  const short = around(24, (from + to) / 2);
  // Even places reach the outer ring, odd ones the short ring. An odd number of rays would leave
  // two long ones side by side where the ring closes. Each ray has its own M, which keeps it apart
  // from the next.
  const lines = inner.map(
    ([x, top], index) => `M${x} ${top}L${(index % 2 ? short : outer)[index]!.join(' ')}`,
  );
  // The points were worked out round 0 0, so a transform does the shift to y. With a plain string
  // as pattern, replace changes just the first match, which is enough for the single path made
  // here.
  return path(lines.join(''), undefined, 1.8).replace(
    '<path',
    `<path transform="translate(0 ${y})" stroke="#D9A94A"`,
  );
};

/**
 * The larger middle cloud comes last and 12 lower, so it covers the place where the other two
 * meet. The first wand and the first sword are both drawn before this bank and go behind it.
 */
const clouds =
  at(-44, 136, cloud) + at(50, 136, cloud, { flip: true }) + at(0, 148, cloud, { scale: 1.15 });

/**
 * 0 0 is the middle of the deck: the hull goes down to 16 and the mast up to -40. In the second of
 * the wands the ship is at y 126, so the mast ends at 86, just under the crest of ground(96) at
 * 85.5.
 */
const ship =
  path('M-28 0H28L18 16H-18z', leaf, 2.2) +
  path('M0 0V-40M2-36C22-28 22-10 2-6zM-3-32L-20-6H-3z', paper, 2.2);
/**
 * The foot is at y 20, not 0, so a scale moves it too. In the fourth of the wands, at y 76 with
 * scale 1.2, it comes to 76 + 24 = 100, below the crest of ground(104) at 93.5, and no gap shows
 * under the walls.
 */
const castle =
  path(
    'M-30 20V-14H-22V-8H-14V-14H-6V-30H-10V-42H-4V-36H4V-42H10V-30H6V-14H14V-8H22V-14H30V20z',
    paper,
    2.2,
  ) + path('M-5 20V8C-5 0 5 0 5 8V20', ink, 1.6);
/**
 * 0 0 is the middle berry of the top row, and the stalk goes up from it. Berries in that row are 9
 * apart with a radius of 5, so they overlap by 1. As one path they are all filled before any
 * outline is drawn, which keeps the outlines whole; separate paths would cover parts of each
 * other.
 */
export const grapes =
  path(
    [
      [-9, 0],
      [0, 0],
      [9, 0],
      [-5, 8],
      [5, 8],
      [0, 16],
    ]
      .map(([x, y]) => circlePath(x!, y!, 5))
      .join(''),
    wash,
    1.8,
  ) + path('M0-6V-14M0-10C10-20 20-12 16-4', undefined, 1.8);
/**
 * The stem end is at 0 0 and the tip points right and a little up, so a turn swings the leaf round
 * the place where it is attached. In the ninth of the coins, turn 0 on the left post and 180 on
 * the right make the leaves grow inwards.
 */
const leafy = path('M0 0C4-14 18-18 28-14C26-2 14 6 0 0z', wash, 1.8);

/**
 * Signs that form a row are worked out from a step. In the ninth picture the steps leave out 0 and
 * Math.sign adds 4 outwards: step 1 gives x 29 and step 4 gives 104, so the wand in front has a
 * gap of 58 to itself. In the tenth, step -4.5 gives x -67.5, y 17 and turn -18, a fan whose outer
 * staffs sit lower; half steps keep an even number balanced about the middle. The seventh adds its
 * ground after the staffs, so the land covers what reaches below it.
 */
const wands = [
  rays(-20, 84, 118) +
    at(0, -8, wand, { scale: 1.9 }) +
    clouds +
    at(-62, -10, leafy, { turn: 20 }) +
    at(60, 40, leafy, { turn: 50 }) +
    at(-70, 70, leafy, { turn: -70 }),
  ground(96, cloth.wand) +
    at(
      0,
      -14,
      disc(0, 0, 38, '#D9E0F8') +
        path(
          'M-38 0H38M0-38C-22-18-22 18 0 38C22 18 22-18 0-38M-33-18C-14-10 14-10 33-18M-33 18C-14 10 14 10 33 18',
          undefined,
          1.8,
        ),
    ) +
    repeated(wand, [
      [-72, 12, { scale: 1.75 }],
      [72, 12, { scale: 1.75, flip: true }],
    ]) +
    at(0, -100, sun(13, 12)) +
    at(0, 126, ship),
  at(62, -96, sun(17, 12)) +
    tint('M-120 40H120V170H-120z', cloth.wand) +
    path('M-120 40H120') +
    waves(56, 3) +
    at(70, 34, ship) +
    at(20, 38, ship, { scale: 0.6 }) +
    repeated(wand, [
      [-82, 6, { scale: 1.7 }],
      [-34, 22, { scale: 1.7 }],
      [34, 72, { scale: 1.3 }],
    ]),
  ground(104, cloth.wand) +
    at(0, 76, castle, { scale: 1.2 }) +
    repeated(wand, [
      [-86, 24, { scale: 1.65 }],
      [-50, 34, { scale: 1.4 }],
      [50, 34, { scale: 1.4, flip: true }],
      [86, 24, { scale: 1.65, flip: true }],
    ]) +
    path('M-86-60C-50-20 50-20 86-60', undefined, 4) +
    [
      [-66, -46],
      [-36, -33],
      [0, -29],
      [36, -33],
      [66, -46],
    ]
      .map(([x, y]) => at(x!, y!, flower(13)))
      .join('') +
    sparks([0, -92, 10], [-34, -78, 6], [34, -78, 6]),
  repeated(wand, [
    [-34, 10, { scale: 1.8, turn: 38 }],
    [36, 12, { scale: 1.8, turn: -36 }],
    [0, -16, { scale: 1.8, turn: 84 }],
    [-62, 26, { scale: 1.7, turn: -10 }],
    [64, 22, { scale: 1.7, turn: 14 }],
  ]) + sparks([0, -110, 9], [-14, 120, 7], [24, 132, 6]),
  ground(128, cloth.wand) +
    repeated(staff, [
      [-90, 48, { scale: 1.25, turn: -18 }],
      [-60, 38, { scale: 1.35, turn: -11 }],
      [60, 38, { scale: 1.35, turn: 11 }],
      [90, 48, { scale: 1.25, turn: 18 }],
      [-30, 32, { scale: 1.4, turn: -5 }],
    ]) +
    at(8, 10, wand, { scale: 1.85 }) +
    around(14, 38)
      .map(([x, y], index) =>
        at(x + 8, y - 28, path('M-10 0C-4-8 6-8 12 0C6 6-4 6-10 0z', leaf, 1.8), {
          turn: (index * 360) / 14,
        }),
      )
      .join('') +
    path('M2 12L-12 40M14 12L28 40', undefined, 3),
  repeated(staff, [
    [-90, 74, { scale: 1.25, turn: -8 }],
    [-54, 64, { scale: 1.3, turn: -4 }],
    [-18, 60, { scale: 1.3 }],
    [18, 60, { scale: 1.3 }],
    [54, 64, { scale: 1.3, turn: 4 }],
    [90, 74, { scale: 1.25, turn: 8 }],
  ]) +
    at(0, -54, wand, { scale: 1.7, turn: 68 }) +
    ground(130, cloth.wand) +
    sparks([-70, -104, 8]),
  at(-84, -110, sun(14, 12)) +
    ground(124, cloth.wand) +
    path('M-120 138C-90 128-70 146-40 138S20 130 44 140', undefined, 2) +
    repeated(
      staff,
      [-3.5, -2.5, -1.5, -0.5, 0.5, 1.5, 2.5, 3.5].map((step) => [
        (Math.round(step * 2) % 4 ? 12 : -12) + step * 6,
        step * 24,
        { scale: 1.2, turn: 66 },
      ]),
    ),
  repeated(
    staff,
    [-4, -3, -2, -1, 1, 2, 3, 4].map((step) => [
      step * 25 + Math.sign(step) * 4,
      12 + Math.abs(step) * 5,
      { scale: 1.45 },
    ]),
  ) +
    path('M-120 46H120V62H-120z', '#F6E3B4') +
    ground(108, cloth.wand) +
    at(0, 18, wand, { scale: 1.95 }) +
    path('M-11 20L11 30M-11 30L11 40M-11 40L11 50', rose, 4),
  ground(132, cloth.wand) +
    repeated(
      staff,
      [-4.5, -3.5, -2.5, -1.5, -0.5, 0.5, 1.5, 2.5, 3.5, 4.5].map((step) => [
        step * 15,
        8 + Math.abs(step) * 2,
        { scale: 1.75, turn: step * 4 },
      ]),
    ) +
    path('M-74 18C-30 32 30 32 74 18L70 40C30 52-30 52-70 40z', rose) +
    path(
      'M-72 29C-30 42 30 42 72 29M10 48C30 66 26 84 40 98M6 48C0 70 14 84 8 104',
      undefined,
      2.4,
    ),
];

/**
 * The eye is at -18 -2, so an unturned dove looks left. It is added after the body, whose fill
 * would hide it.
 */
const dove =
  path(
    'M-30-4C-18-12-8-10 0-4C6-20 22-30 40-28C34-14 26-6 16 0C16 12 4 18-8 14L-26 22L-20 8C-26 6-30 2-30-4z',
    paper,
    2.4,
  ) + disc(-18, -2, 1.4, ink);
/**
 * The right pair of jets repeats the left with the sign of each x changed, so edit them together.
 * No call to at moves them: the numbers are places in the picture itself and must be changed by
 * hand if the cup is shifted or scaled.
 */
const fountain = path(
  'M-20-80C-50-96-74-60-72-8M-10-82C-34-116-100-90-98 0M20-80C50-96 74-60 72-8M10-82C34-116 100-90 98 0',
  undefined,
  2.4,
);
/**
 * The petals meet at the foot, 0 8. In the first of the cups, at y 118 with scale 1.2, the foot
 * comes to 127.6, level with the wave tops of waves(132, 2) at 127.5, so the flowers seem to
 * float.
 */
const lotus = path(
  'M0 8C-10 0-8-14 0-22C8-14 10 0 0 8zM0 8C-14 8-22-2-22-12C-12-12-4-4 0 8C4-4 12-12 22-12C22-2 14 8 0 8z',
  rose,
  2,
);

/**
 * In the seventh picture the clouds and the cups list the same seven places, and y + 26 sets each
 * cloud lower than its cup, so a place changed in one list must change in the other. In the tenth,
 * turn is an angle used for the place only, and the cups stay upright: 90 gives x 98, y 34, and 10
 * gives about 17 and -96. Its three arcs are 10 apart and 10 wide, so the colours touch without a
 * gap.
 */
const cups = [
  rays(-60, 70, 92) +
    fountain +
    at(0, 18, cup, { scale: 1.75 }) +
    at(0, -104, dove, { turn: 80, scale: 0.9 }) +
    ground(122, cloth.cup) +
    waves(132, 2) +
    at(-72, 118, lotus, { scale: 1.2 }) +
    at(72, 118, lotus, { scale: 1.2 }) +
    [-86, -62, 62, 86]
      .map((x) => path(`M${x} 16c-6 9-4 13 0 13s6-4 0-13z`, cloth.cup, 1.8))
      .join(''),
  at(0, -74, mirrored(wing), { scale: 0.85 }) +
    at(0, -74, heart, { scale: 0.95 }) +
    repeated(cup, [
      [-56, 74, { scale: 1.35, turn: 8 }],
      [56, 74, { scale: 1.35, turn: -8 }],
    ]) +
    tube('M0-34V130', 8, leaf) +
    path(
      'M0-20C34-6 34 16 0 30C-24 42-24 60 0 70C16 78 16 92 0 100M0-20C-34-6-34 16 0 30C24 42 24 60 0 70C-16 78-16 92 0 100',
      undefined,
      4,
    ),
  repeated(cup, [
    [0, -58, { scale: 1.25 }],
    [-58, 44, { scale: 1.25, turn: -10 }],
    [58, 44, { scale: 1.25, turn: 10 }],
  ]) +
    at(0, 118, grapes, { scale: 1.3 }) +
    at(-46, 132, flower(15)) +
    at(46, 132, flower(15)) +
    at(-84, 128, leafy, { turn: 160 }) +
    at(82, 128, leafy) +
    sparks([-56, -100, 9], [56, -100, 9], [0, 26, 8], [-84, -46, 6], [84, -46, 6]),
  ground(104, cloth.cup) +
    tube('M-84 126C-74 60-92 20-78-30', 18, '#E5D3A6') +
    path(
      'M-126-30C-122-84-76-92-56-108C-30-120 4-100 2-78C24-66 8-40-14-44C-36-26-62-34-72-24C-90-16-114-12-126-30z',
      wash,
    ) +
    path('M-90-56c8-8 16-8 22 0M-50-80c8-8 16-8 22 0M-30-56c8-8 16-8 22 0', undefined, 1.8) +
    repeated(cup, [
      [-34, 96, { scale: 0.85 }],
      [26, 100, { scale: 0.85 }],
      [86, 96, { scale: 0.85 }],
      [70, -34, { scale: 0.95, turn: -12 }],
    ]) +
    at(78, 12, cloud, { scale: 0.9 }),
  at(0, -84, crescent(22), { turn: 200 }) +
    sparks([-60, -104, 6], [64, -108, 7], [46, -66, 5]) +
    path(
      'M-120 0C-90-16-70-16-50-2V24C-40 4-20 4-10 24V-2C0-14 14-14 24-2V24C34 4 54 4 64 24V-2C84-14 104-10 120-2',
      paper,
      2.2,
    ) +
    ground(30, cloth.cup) +
    path(
      'M-76 84C-104 92-110 112-84 116C-58 120-56 100-70 90M-8 122C-30 128-36 146-10 148C14 148 14 132 2 126',
      rose,
      2,
    ) +
    repeated(cup, [
      [-76, 60, { turn: -104, scale: 0.72 }],
      [-62, 128, { turn: 98, scale: 0.72 }],
      [-8, 92, { turn: -80, scale: 0.72 }],
      [50, 92, { scale: 0.95 }],
      [96, 104, { scale: 0.95 }],
    ]),
  ground(96, cloth.cup) +
    repeated(path('M0-46V-62', undefined, 2.4) + at(0, -68, flower(18, paper)) + cup, [
      [-74, -34, { scale: 0.8 }],
      [0, -44, { scale: 0.9 }],
      [74, -34, { scale: 0.8 }],
      [-74, 86, { scale: 0.8 }],
      [0, 96, { scale: 0.9 }],
      [74, 86, { scale: 0.8 }],
    ]),
  [
    [-76, -60],
    [0, -74],
    [76, -60],
    [-38, 34],
    [38, 34],
    [-80, 112],
    [80, 112],
  ]
    .map(([x, y]) => at(x!, y! + 26, cloud, { scale: 0.72 }))
    .join('') +
    repeated(cup, [
      [-76, -60, { scale: 0.66 }],
      [0, -74, { scale: 0.66 }],
      [76, -60, { scale: 0.66 }],
      [-38, 34, { scale: 0.66 }],
      [38, 34, { scale: 0.66 }],
      [-80, 112, { scale: 0.66 }],
      [80, 112, { scale: 0.66 }],
    ]) +
    at(-76, -106, crown) +
    at(0, -122, spark(13)) +
    at(76, -106, castle, { scale: 0.5 }) +
    at(-38, -12, sun(9, 10)) +
    at(38, -10, heart, { scale: 0.36 }) +
    at(-80, 66, path('M-12-4L-6-12H6L12-4L0 12zM-12-4H12', '#D9E0F8', 2)) +
    at(80, 66, crescent(12), { turn: 20 }) +
    at(0, 120, spark(9)),
  at(52, -92, disc(0, 0, 26, '#FBE9BD') + crescent(26)) +
    at(0, -12, peaks, { scale: 1.08 }) +
    ground(64, cloth.cup) +
    repeated(cup, [
      [-84, 116, { scale: 0.84 }],
      [-42, 116, { scale: 0.84 }],
      [0, 116, { scale: 0.84 }],
      [42, 116, { scale: 0.84 }],
      [84, 116, { scale: 0.84 }],
      [-63, 42, { scale: 0.84 }],
      [-21, 42, { scale: 0.84 }],
      [63, 42, { scale: 0.84 }],
    ]),
  path('M-120-132C-90-100-60-100-40-132C-20-100 20-100 40-132C60-100 90-100 120-132', cloth.cup) +
    path('M-120 6C-60-22 60-22 120 6V22C60-6-60-6-120 22z', '#F6E3B4') +
    tint('M-120 22C-60-6 60-6 120 22V170H-120z', cloth.cup) +
    repeated(cup, [
      [-88, -42, { scale: 0.72 }],
      [-44, -54, { scale: 0.72 }],
      [0, -58, { scale: 0.72 }],
      [44, -54, { scale: 0.72 }],
      [88, -42, { scale: 0.72 }],
      [-66, 60, { scale: 0.8 }],
      [-22, 52, { scale: 0.8 }],
      [22, 52, { scale: 0.8 }],
      [66, 60, { scale: 0.8 }],
    ]) +
    at(0, 128, spark(18)) +
    sparks([-40, 128, 8], [40, 128, 8]),
  [114, 104, 94]
    .map((r, index) =>
      path(`M${-r} 40A${r} ${r} 0 0 1 ${r} 40`, undefined, 10).replace(
        '<path',
        `<path stroke="${['#F7C9C4', '#F6DD9A', '#CBD3F6'][index]}"`,
      ),
    )
    .join('') +
    ground(92, cloth.cup) +
    at(
      0,
      76,
      path('M-30 24V-10L0-34L30-10V24z', paper) +
        path('M-40-2L0-36L40-2', undefined, 4) +
        path('M-7 24V6H7V24', leaf, 2) +
        disc(0, -10, 5, wash, 2),
    ) +
    [-68, 68]
      .map((x) => at(x, 98, path('M0 14V-10M0-52C-22-34-22-8 0-8S22-34 0-52z', wash, 2.2)))
      .join('') +
    repeated(
      cup,
      [-90, -70, -50, -30, -10, 10, 30, 50, 70, 90].map((turn) => [
        Math.sin((turn * Math.PI) / 180) * 98,
        34 - Math.cos((turn * Math.PI) / 180) * 132,
        { scale: 0.5 },
      ]),
    ) +
    path('M-16 116C-30 130 30 136 0 160', undefined, 2),
];

/**
 * Each pair is the upper end of a drop. The relative l takes it 5 left and 16 down from there, so
 * -90 -62 runs to -95 -46, and all drops slant alike.
 */
const rain = (places: [number, number][]) =>
  path(places.map(([x, y]) => `M${x} ${y}l-5 16`).join(''), undefined, 2);

/**
 * In the third picture the heart follows the swords, so it lies over the place where they cross.
 * In the sixth the boat comes after the blades and hides what reaches behind it. In the eighth the
 * middle blades hang lowest: step 0.5 gives y 45.5 and 3.5 gives 18.5. The ninth counts from 0 to
 * 8 and changes sides each time: 0 gives x -14, y -86, turn -90, and 1 gives 14, -68 and 90. In
 * the tenth the outer blades are at y 22 and the middle pair at 50.
 */
const swords = [
  rays(-60, 66, 100) +
    at(0, 6, sword, { scale: 1.95 }) +
    at(0, -70, crown, { scale: 2 }) +
    path('M-12-92C-50-86-70-60-72-30M12-92C50-86 70-60 72-30', undefined, 2.2) +
    [
      [-44, -82],
      [-62, -62],
      [-71, -38],
    ]
      .map(
        ([x, y]) =>
          at(x!, y!, leafy, { turn: 200, scale: 0.8 }) +
          at(-x!, y!, leafy, { turn: -20, scale: 0.8 }),
      )
      .join('') +
    clouds,
  at(0, -84, crescent(24), { turn: -30 }) +
    tint('M-120 62H120V170H-120z', cloth.sword) +
    path('M-120 62H120') +
    waves(78, 4) +
    repeated(sword, [
      [-22, 20, { scale: 1.7, turn: 38 }],
      [22, 20, { scale: 1.7, turn: -38 }],
    ]) +
    path('M-34 10C-12 0 12 0 34 10V28C12 18-12 18-34 28z', paper) +
    path('M34 14L58 30L52 44L34 26', paper),
  at(-62, -94, cloud) +
    at(58, -100, cloud, { flip: true }) +
    at(0, -104, cloud, { scale: 1.1 }) +
    rain([
      [-90, -62],
      [-62, -48],
      [94, -64],
      [66, -50],
      [-100, -6],
      [100, -10],
      [-94, 64],
      [94, 68],
      [-70, 112],
      [72, 116],
      [-30, 130],
      [34, 134],
    ]) +
    repeated(sword, [
      [0, 6, { scale: 1.6, turn: 180 }],
      [-32, 14, { scale: 1.6, turn: 150 }],
      [32, 14, { scale: 1.6, turn: 210 }],
    ]) +
    at(0, 44, heart, { scale: 1.8 }) +
    path('M0 8V18M-34 4l10 14M34 4l-10 14', undefined, 3),
  path('M50-20V-90C50-126 106-126 106-90V-20z', cloth.sword) +
    path('M78-118V-20M50-70H106M50-46H106M50-94H106', undefined, 1.8) +
    repeated(blade, [
      [-92, -44, { turn: 180, scale: 1.15 }],
      [-42, -44, { turn: 180, scale: 1.15 }],
      [8, -44, { turn: 180, scale: 1.1 }],
    ]) +
    path('M-112 42H112V62H-112zM-104 62V140H104V62', paper) +
    at(0, 100, sword, { turn: 90, scale: 1.35 }) +
    path('M-84 40C-88 20-60 14-50 26H70C84 26 88 34 88 42z', wash) +
    disc(-68, 24, 11),
  path(
    'M-120-84C-90-110-70-70-40-94S10-70 40-98S90-70 120-92M-120-60C-90-84-60-50-30-68S40-50 70-70S100-56 120-64',
    undefined,
    2.2,
  ) +
    ground(100, cloth.sword) +
    repeated(sword, [
      [-10, 6, { scale: 1.5 }],
      [-52, 14, { scale: 1.3, turn: -14 }],
      [34, 14, { scale: 1.3, turn: 14 }],
      [-48, 132, { scale: 0.95, turn: 78 }],
      [60, 128, { scale: 0.95, turn: -70 }],
    ]),
  at(64, -102, sun(15, 12)) +
    path('M-120 6L-84-14L-50 4L-20-8L20 8', wash, 2) +
    repeated(
      blade,
      [-2.5, -1.5, -0.5, 0.5, 1.5, 2.5].map((step) => [
        step * 36,
        6 + Math.abs(step) * 4,
        { scale: 1.35, turn: 180 },
      ]),
    ) +
    tint('M-120 108H120V170H-120z', cloth.sword) +
    path(
      'M-110 66C-60 82 60 82 110 66C104 100 80 118 56 120H-56C-80 118-104 100-110 66z',
      '#F6E3B4',
    ) +
    path('M-100 84C-60 98 60 98 100 84', undefined, 1.8) +
    waves(128, 3),
  ground(96, cloth.sword) +
    path('M-112 92L-72 20L-32 92zM-72 20V4L-56 10L-72 14M-72 20V92', paper) +
    path('M40 96L76 36L112 96zM76 36V22L90 28L76 32M76 36V96', wash) +
    repeated(blade, [
      [-44, -34, { scale: 1.4, turn: 28 }],
      [-20, -42, { scale: 1.4, turn: 34 }],
      [4, -46, { scale: 1.4, turn: 40 }],
      [28, -46, { scale: 1.4, turn: 46 }],
      [50, -40, { scale: 1.4, turn: 52 }],
      [-14, 92, { scale: 1.05, turn: 180 }],
      [26, 96, { scale: 1.05, turn: 180 }],
    ]),
  at(0, -84, castle, { scale: 1.1 }) +
    path('M-120-54C-60-84 60-84 120-54', undefined, 2) +
    ground(124, cloth.sword) +
    repeated(
      blade,
      [-3.5, -2.5, -1.5, -0.5, 0.5, 1.5, 2.5, 3.5].map((step) => [
        step * 29,
        50 - Math.abs(step) * 9,
        { scale: 1.45, turn: 180 },
      ]),
    ) +
    path(
      'M-116 14C-60 46 60 46 116 14V32C60 64-60 64-116 32zM-116 56C-60 88 60 88 116 56V74C60 106-60 106-116 74z',
      rose,
    ),
  tint('M-120-180H120V76H-120z', '#E3DBF7') +
    at(-84, -112, crescent(18), { turn: -20 }) +
    sparks([52, -118, 6], [88, -104, 8], [-40, -124, 5]) +
    repeated(
      blade,
      Array.from({ length: 9 }, (_, index) => [
        index % 2 ? 14 : -14,
        -86 + index * 18,
        { scale: 1.3, turn: index % 2 ? 90 : -90 },
      ]),
    ) +
    path('M-120 80H120V170H-120z', paper) +
    path('M-120 110H120M-120 140H120M-72 80V170M-24 80V170M24 80V170M72 80V170', undefined, 1.8) +
    [
      [-48, 95],
      [48, 95],
      [0, 125],
      [-96, 125],
      [96, 125],
      [-48, 155],
      [48, 155],
    ]
      .map(([x, y]) => at(x!, y!, flower(10)))
      .join(''),
  tint('M-120 44H120V84H-120z', '#FBE2A8') +
    at(0, 84, sun(24, 16)) +
    tint('M-120 84H120V170H-120z', cloth.sword) +
    path('M-120 84H120') +
    path('M-120-112C-90-88-70-126-40-104S20-130 50-104S100-120 120-100', undefined, 2.2) +
    repeated(
      blade,
      [-4.5, -3.5, -2.5, -1.5, -0.5, 0.5, 1.5, 2.5, 3.5, 4.5].map((step) => [
        step * 23,
        22 + (4.5 - Math.abs(step)) * 7,
        { scale: 1.4, turn: 180 - step * 2 },
      ]),
    ) +
    path('M-110 130C-60 112 60 112 110 130', undefined, 2),
];

/**
 * The root is at y 40 and the flower rises to -20, so at y 98 with scale 1.2 it goes from 146 up
 * to 74. The leaves are open curves, yet they are filled: SVG closes an open shape with a straight
 * line for the fill alone.
 */
const lily = path(
  'M0 40V6M0 6C-14 2-16-12-12-20C-4-18 0-10 0-6C0-10 4-18 12-20C16-12 14 2 0 6zM0 26C-10 24-14 16-14 10M0 32C10 30 14 22 14 16',
  paper,
  2.2,
);

/**
 * In the first picture the flowers drop by a third of their distance from the middle: y is 71.3 at
 * x 22 and 78.7 at 44. The second draws one loop twice, 14 wide and then 8.5 wide in rose, so a
 * rim of 2.75 shows on either side; the two strings must stay the same. In the fifth a snowflake
 * is three strokes round its point: 10 134 gives a level one from x 3 to 17 and slanted ones that
 * start at 6 and 14.
 */
const coins = [
  rays(-36, 76, 104) +
    at(0, -36, coin, { scale: 2 }) +
    path('M-120 92C-90 74-70 100-44 84V130H44V84C70 100 90 74 120 92V170H-120z', cloth.coin) +
    path('M-44 130V84C-44 40 44 40 44 84V130M-32 130V86C-32 56 32 56 32 86V130', paper) +
    path('M-20 130L-6 100L6 112L16 96L32 126', wash, 2) +
    at(-84, 98, lily, { scale: 1.2 }) +
    at(84, 98, lily, { scale: 1.2 }) +
    [-44, -22, 22, 44].map((x) => at(x, 64 + Math.abs(x) / 3, flower(9))).join(''),
  tint('M-120 76H120V170H-120z', cloth.coin) +
    path('M-120 76H120') +
    waves(94, 4) +
    at(-58, 70, ship, { scale: 1.1 }) +
    at(64, 72, ship, { scale: 0.7 }) +
    path('M0-34C-30-96-104-92-104-34S-30 26 0-34S104-92 104-34S30 26 0-34z', undefined, 14) +
    path(
      'M0-34C-30-96-104-92-104-34S-30 26 0-34S104-92 104-34S30 26 0-34z',
      undefined,
      8.5,
    ).replace('<path', `<path stroke="${rose}"`) +
    repeated(coin, [
      [-56, -34, { scale: 1.15 }],
      [56, -34, { scale: 1.15 }],
    ]),
  path('M-108 160V-20C-108-84-40-124 0-136C40-124 108-84 108-20V160', cloth.coin) +
    path('M-92 160V-16C-92-70-34-106 0-118C34-106 92-70 92-16V160', paper) +
    path('M-92 34C-70 4-30 4 0 34C30 4 70 4 92 34M0 34V160M-46 160V60M46 160V60', undefined, 2.2) +
    repeated(coin, [
      [0, -66, { scale: 1.05 }],
      [-42, -8, { scale: 1.05 }],
      [42, -8, { scale: 1.05 }],
    ]) +
    at(-46, 104, flower(16)) +
    at(46, 104, flower(16)) +
    at(0, 70, spark(12)),
  ground(112, cloth.coin) +
    at(-76, 94, castle, { scale: 1.1 }) +
    at(76, 94, castle, { scale: 1.1 }) +
    path('M-46 116V-40H46V116z', paper) +
    path('M-46-24H46M-34-24V116M34-24V116', undefined, 1.8) +
    repeated(coin, [
      [0, -62, { scale: 1 }],
      [0, 30, { scale: 1.35 }],
      [-46, 128, { scale: 0.95 }],
      [46, 128, { scale: 0.95 }],
    ]) +
    at(0, -94, crown, { scale: 1.5 }),
  path('M-78 108V-50C-78-110-30-134 0-142C30-134 78-110 78-50V108z', cloth.sword) +
    path(
      'M-66 108V-48C-66-98-28-120 0-128C28-120 66-98 66-48V108M0-128V108M-66 36H66M-66-36H66',
      undefined,
      2,
    ) +
    repeated(coin, [
      [0, -78, { scale: 0.95 }],
      [-33, 0, { scale: 0.9 }],
      [33, 0, { scale: 0.9 }],
      [-33, 72, { scale: 0.9 }],
      [33, 72, { scale: 0.9 }],
    ]) +
    path('M-120 124C-80 106-60 118-30 112S60 104 120 122V170H-120z', paper) +
    path(
      [
        [-98, -90],
        [98, -70],
        [-96, -10],
        [100, 10],
        [-100, 64],
        [98, 82],
        [-60, 140],
        [10, 134],
        [64, 146],
      ]
        .map(([x, y]) => `M${x! - 7} ${y}h14M${x! - 4} ${y! - 6}l8 12M${x! + 4} ${y! - 6}l-8 12`)
        .join(''),
      undefined,
      1.8,
    ),
  path('M-84-76C-44-96 44-96 84-76', undefined, 6) +
    path('M0-118V130M-26 140H26L18 126H-18z', leaf, 5) +
    disc(0, -98, 9, leaf) +
    mirrored(
      path('M84-76L52 10M84-76L112 10', undefined, 1.8) +
        path('M46 10H116C112 44 50 44 46 10z', cloth.coin),
    ) +
    repeated(coin, [
      [-82, -12, { scale: 0.62 }],
      [82, -12, { scale: 0.62 }],
      [-66, 66, { scale: 0.8 }],
      [66, 66, { scale: 0.8 }],
      [-52, 126, { scale: 0.8 }],
      [52, 126, { scale: 0.8 }],
    ]),
  ground(124, cloth.coin) +
    tube('M0 134C-10 90 14 60 0 20S10-60 0-100', 10, '#E5D3A6') +
    path(
      'M0 70C-30 60-40 40-60 44M0 50C30 40 40 24 60 28M0 0C-30-8-44-28-56-26M0-24C26-34 40-50 56-48',
      undefined,
      3,
    ) +
    [
      [-30, 62, 150],
      [28, 42, 0],
      [-30, -6, 160],
      [26, -34, -10],
      [-8, 96, 170],
      [8, 86, 10],
      [4, -76, 20],
      [-4, -62, 180],
    ]
      .map(([x, y, turn]) => at(x!, y!, leafy, { turn }))
      .join('') +
    repeated(coin, [
      [0, -106, { scale: 0.85 }],
      [-66, -36, { scale: 0.85 }],
      [66, -58, { scale: 0.85 }],
      [-74, 38, { scale: 0.85 }],
      [72, 20, { scale: 0.85 }],
      [-58, 112, { scale: 0.85 }],
      [56, 96, { scale: 0.85 }],
    ]),
  path('M-16 150V-128H16V150z', '#E5D3A6') +
    path('M-6-118V140M6-118V140', undefined, 1.4) +
    repeated(coin, [
      [0, -96, { scale: 0.98 }],
      [0, -30, { scale: 0.98 }],
      [0, 36, { scale: 0.98 }],
      [0, 102, { scale: 0.98 }],
      [-76, -62, { scale: 0.98 }],
      [-76, 6, { scale: 0.98 }],
      [76, -62, { scale: 0.98 }],
      [76, 6, { scale: 0.98 }],
    ]) +
    at(
      -74,
      100,
      tube('M0 40V-14', 10, '#E5D3A6') + path('M-24-30H16C24-30 26-22 26-14H-24z', wash),
      { turn: -24 },
    ) +
    at(74, 104, tube('M0 4V38', 12, leaf) + path('M-5 4V-30L5-38V4z', paper), { turn: 24 }),
  path('M-104 150V-120M104 150V-120M-104-120C-60-140 60-140 104-120', undefined, 4) +
    [
      [-104, -70],
      [-104, 0],
      [-104, 70],
      [104, -36],
      [104, 36],
      [104, 106],
    ]
      .map(([x, y]) => at(x!, y!, leafy, { turn: x! < 0 ? 0 : 180 }))
      .join('') +
    [-60, 0, 60].map((x) => at(x, -112, grapes)).join('') +
    repeated(coin, [
      [-58, -54, { scale: 0.86 }],
      [0, -54, { scale: 0.86 }],
      [58, -54, { scale: 0.86 }],
      [-58, 8, { scale: 0.86 }],
      [0, 8, { scale: 0.86 }],
      [58, 8, { scale: 0.86 }],
      [-58, 70, { scale: 0.86 }],
      [0, 70, { scale: 0.86 }],
      [58, 70, { scale: 0.86 }],
    ]) +
    at(4, 132, dove, { scale: 0.95 }),
  path(
    'M0-106L-62-62V8L0 52L62 8V-62zM-62-62H62M-62 8H62M0-106L-62-62L0-30L62-62zM0-30V130M-62 8L0-30L62 8L0 52L-62 8L0 92L62 8',
    undefined,
    2.2,
  ) +
    repeated(coin, [
      [0, -106, { scale: 0.8 }],
      [-64, -64, { scale: 0.8 }],
      [64, -64, { scale: 0.8 }],
      [-64, 4, { scale: 0.8 }],
      [64, 4, { scale: 0.8 }],
      [0, -30, { scale: 0.8 }],
      [-64, 72, { scale: 0.8 }],
      [64, 72, { scale: 0.8 }],
      [0, 48, { scale: 0.8 }],
      [0, 126, { scale: 0.8 }],
    ]),
];

/** One to ten of each suit. */
export const minors = { wand: wands, cup: cups, sword: swords, coin: coins };
