/*
 * Holds ten finished scenes in the order of the cards, so the index is the card's number less one
 * and the order must not change. A scene is one string, painted from left to right: in the tenth
 * the sun is set at y 84 and the ground from y 84 down is laid over it. Rows of blades are
 * reckoned from steps balanced around 0, as in the sixth, where 2.5 gives x 90 and y 16, while 0.5
 * gives x 18 and y 8. A turn of 180 points a blade down, since the emblems are drawn with the
 * point up.
 */
import { at, disc, paper, path, repeated, rose, tint, wash } from './ink';
import { cloud, crescent, crown, flower, sparks, sun, waves } from './parts';
import { castle, cloth, clouds, ground, leafy, rays } from './scenery';
import { blade, heart, sword } from './suits';

/**
 * Takes the upper end of each drop. The small l makes the stroke relative, so a drop has the same
 * slant wherever it starts: 5 to the left and 16 down, as from -90 -62 to -95 -46. The drops are
 * joined into a single path and therefore share one stroke width. What a scene adds after the rain
 * is painted over it, as the swords and the heart are on the third card.
 */
const rain = (places: [number, number][]) =>
  path(places.map(([x, y]) => `M${x} ${y}l-5 16`).join(''), undefined, 2);

/** 宝剑一 to 宝剑十. */
export const swords = [
  // 一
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
  // 二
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
  // 三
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
  // 四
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
  // 五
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
  // 六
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
  // 七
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
  // 八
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
  // 九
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
  // 十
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
