/*
 * Builds ten SVG fragments while the module loads, each one string glued together from shared
 * parts. What comes later in a string is painted over what came before, so backgrounds and ground
 * lead and the cups mostly follow. Face.ts spreads the array into the deck by position, so the
 * order and the count of ten must stay. Each picture calls repeated at most once, because that
 * helper gives its part the fixed id p and a second definition would clash. In the seventh, seven
 * places are listed once for the clouds and again for the cups, so move both together.
 */
import {
  at,
  coloured,
  disc,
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
import { castle, cloth, dove, grapes, ground, leafy, rays } from './scenery';
import { cup, heart } from './suits';

/**
 * Four open curves start near y -80 and fall to x 72 and 98 on either side; the left pair is the
 * right pair with the sign of x changed, written out by hand, so change both halves alike. The
 * undefined skips the fill attribute, and the curves then inherit fill none from the group that
 * face.ts puts round a drawing; outside such a group SVG would fill them black. The first picture
 * adds this string before its cup, so the cup is painted over whatever the curves share with it.
 */
const fountain = path(
  'M-20-80C-50-96-74-60-72-8M-10-82C-34-116-100-90-98 0M20-80C50-96 74-60 72-8M10-82C34-116 100-90 98 0',
  undefined,
  2.4,
);
/**
 * The base lies at 0 8 and one path holds two closed shapes: the middle petal up to y -22, then
 * both side petals in a single loop out to x 22 and -22. Its own line width of 2 wins over the one
 * that at writes on the group, so at scale 1.2 the line comes out 2.4 wide. Placed at 72 118 in
 * that scale, it spans x 45.6 to 98.4 and y 91.6 to 127.6, which stays inside the visible panel of
 * about 116 to each side.
 */
const lotus = path(
  'M0 8C-10 0-8-14 0-22C8-14 10 0 0 8zM0 8C-14 8-22-2-22-12C-12-12-4-4 0 8C4-4 12-12 22-12C22-2 14 8 0 8z',
  rose,
  2,
);

/** 圣杯一 to 圣杯十. */
export const cups = [
  // 一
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
  // 二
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
  // 三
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
  // 四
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
  // 五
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
  // 六
  ground(96, cloth.cup) +
    repeated(path('M0-46V-62', undefined, 2.4) + at(0, -68, flower(18, paper)) + cup, [
      [-74, -34, { scale: 0.8 }],
      [0, -44, { scale: 0.9 }],
      [74, -34, { scale: 0.8 }],
      [-74, 86, { scale: 0.8 }],
      [0, 96, { scale: 0.9 }],
      [74, 86, { scale: 0.8 }],
    ]),
  // 七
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
  // 八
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
  // 九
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
  // 十
  [114, 104, 94]
    .map((r, index) =>
      coloured(
        ['#F7C9C4', '#F6DD9A', '#CBD3F6'][index]!,
        path(`M${-r} 40A${r} ${r} 0 0 1 ${r} 40`, undefined, 10),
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
