import { around, at, disc, leaf, path, repeated, rose, tint } from './ink';
import { flower, sparks, sun, waves } from './parts';
import { castle, cloth, clouds, ground, leafy, rays, ship } from './scenery';
import { staff, wand } from './suits';

/** 权杖一 to 权杖十. */
export const wands = [
  // 一
  rays(-20, 84, 118) +
    at(0, -8, wand, { scale: 1.9 }) +
    clouds +
    at(-62, -10, leafy, { turn: 20 }) +
    at(60, 40, leafy, { turn: 50 }) +
    at(-70, 70, leafy, { turn: -70 }),
  // 二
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
  // 三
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
  // 四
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
  // 五
  repeated(wand, [
    [-34, 10, { scale: 1.8, turn: 38 }],
    [36, 12, { scale: 1.8, turn: -36 }],
    [0, -16, { scale: 1.8, turn: 84 }],
    [-62, 26, { scale: 1.7, turn: -10 }],
    [64, 22, { scale: 1.7, turn: 14 }],
  ]) + sparks([0, -110, 9], [-14, 120, 7], [24, 132, 6]),
  // 六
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
  // 七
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
  // 八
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
  // 九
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
  // 十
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
