/*
 * Builds the pictures of the ten number cards of this suit, as strings joined once on loading. The
 * place in the array is the card's number less one, and each picture shows as many coins as its
 * number, so the order and the lists of coins must be kept in step. Parts are drawn around 0 0 and
 * set in place with `at` or, for the coins, with `repeated`, whose entries give x, y and scale.
 * Later parts cover earlier ones: scenery mostly comes before the coins, while the snowy ground of
 * the fifth and the tools of the eighth come after them.
 */
import { at, disc, leaf, mirrored, paper, path, repeated, rose, tint, tube, wash } from './ink';
import { crown, flower, spark, waves } from './parts';
import { castle, cloth, dove, grapes, ground, leafy, rays, ship } from './scenery';
import { coin } from './suits';

/**
 * One path holds the stalk, the closed flower and two leaves, so they share fill and line width.
 * The leaves are left open, and filling joins their ends by a straight edge, which gives them a
 * narrow body. It is drawn around its own origin, with the foot at 40 and the petal tips at -20.
 * The first picture sets it at height 98 with scale 1.2, so the foot comes to 146 and the tips to
 * 74, in front of the garden's cloth; a longer stalk would need a higher place.
 */
const lily = path(
  'M0 40V6M0 6C-14 2-16-12-12-20C-4-18 0-10 0-6C0-10 4-18 12-20C16-12 14 2 0 6zM0 26C-10 24-14 16-14 10M0 32C10 30 14 22 14 16',
  paper,
  2.2,
);

/** 星币一 to 星币十. */
export const coins = [
  // 一
  rays(-36, 76, 104) +
    at(0, -36, coin, { scale: 2 }) +
    path('M-120 92C-90 74-70 100-44 84V130H44V84C70 100 90 74 120 92V170H-120z', cloth.coin) +
    path('M-44 130V84C-44 40 44 40 44 84V130M-32 130V86C-32 56 32 56 32 86V130', paper) +
    path('M-20 130L-6 100L6 112L16 96L32 126', wash, 2) +
    at(-84, 98, lily, { scale: 1.2 }) +
    at(84, 98, lily, { scale: 1.2 }) +
    [-44, -22, 22, 44].map((x) => at(x, 64 + Math.abs(x) / 3, flower(9))).join(''),
  // 二
  tint('M-120 76H120V170H-120z', cloth.coin) +
    path('M-120 76H120') +
    waves(94, 4) +
    at(-58, 70, ship, { scale: 1.1 }) +
    at(64, 72, ship, { scale: 0.7 }) +
    tube('M0-34C-30-96-104-92-104-34S-30 26 0-34S104-92 104-34S30 26 0-34z', 14, rose) +
    repeated(coin, [
      [-56, -34, { scale: 1.15 }],
      [56, -34, { scale: 1.15 }],
    ]),
  // 三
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
  // 四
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
  // 五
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
  // 六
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
  // 七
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
  // 八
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
  // 九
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
  // 十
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
