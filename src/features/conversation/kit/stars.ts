/*
 * Computes a Lottie document in which three four-pointed stars pulse, bob and differ in
 * brightness. `star` turns each entry of `three` into a shape layer inside an asset of its own,
 * and the document's layers show these assets by `refId`, so the ids in both lists must match. It
 * is built once, when the module loads.
 */
import type { LottieDocument } from '#/platform/lottie.types';

const SIDE = 24;
/** Frames of one pass. */
const PASS = 103.18;
const PURPLE = [0x76 / 255, 0x42 / 255, 0xeb / 255, 1];

const still = (k: unknown) => ({ a: 0, k });
const moving = (moments: [frame: number, value: unknown[]][]) => ({
  a: 1,
  k: moments.map(([t, s]) => ({ t, s, o: { x: 0.3, y: 0.3 }, i: { x: 0.7, y: 0.7 } })),
});

const polygon = (v: number[][]) => ({ c: true, v, i: v.map(() => [0, 0]), o: v.map(() => [0, 0]) });

const square = polygon([
  [0, 0],
  [SIDE, 0],
  [SIDE, SIDE],
  [0, SIDE],
]);

/** From one of a star's four tips to the next, as parts of its radius. */
const QUARTER = [1, 0.42, 0.34, 0.42];

/**
 * Sixteen steps of 22.5 degrees make a full turn, so the 17th point falls on the first. With
 * radius 8, point 0 is the upper tip (0, -8) and point 4 the right one (8, 0). The number of
 * points does not depend on the radius, so one outline can morph into another.
 */
const outline = (radius: number) =>
  polygon(
    Array.from({ length: 17 }, (_, point) => {
      const angle = (point * Math.PI) / 8;
      const reach = radius * QUARTER[point % 4]!;
      return [reach * Math.sin(angle), -reach * Math.cos(angle)];
    }),
  );

/**
 * `place` is spread last and so replaces parts of the resting transform.
 */
const layer = (ty: number, rest: object, place: object = {}) => ({
  ddd: 0,
  ty,
  sr: 1,
  ip: 0,
  op: PASS + 1,
  st: 0,
  ks: {
    o: still(100),
    r: still(0),
    p: still([0, 0, 0]),
    a: still([0, 0, 0]),
    s: still([100, 100, 100]),
    ...place,
  },
  ...rest,
});

/** Two stars change places in brightness, and change back before the pass ends. */
const exchanging = (from: number, to: number) =>
  moving([
    [48, [from]],
    [72, [to]],
    [88, [to]],
    [PASS, [from]],
  ]);

const three = [
  { x: 9.5, y: 13, radius: 8, phase: 0, opacity: exchanging(100, 50) },
  { x: 18.5, y: 6, radius: 4.5, phase: 0.5, opacity: exchanging(50, 100) },
  { x: 19, y: 19, radius: 3.5, phase: 0.25, opacity: still(20) },
];

function star({ x, y, radius, phase, opacity }: (typeof three)[number]) {
  /** Nine moments of a wave between -1 and 1 that takes one pass. */
  const waving = (value: (wave: number) => unknown[]) =>
    moving(
      Array.from({ length: 9 }, (_, moment) => {
        const frame = (151 * moment) / 8;
        // `phase` is a share of a pass: at frame 0 the wave is 1 for phase 0, -1 for 0.5 and 0 for
        // 0.25.
        return [frame, value(Math.cos(2 * Math.PI * (frame / PASS + phase)))];
      }),
    );
  // The radius swings between 0.7 and 1.1 of its value, for the first star between 5.6 and 8.8.
  const shapes = [
    { ty: 'sh', ks: waving((wave) => [outline(radius * (0.9 + 0.2 * wave))]) },
    { ty: 'fl', c: still(PURPLE), o: opacity, r: 1 },
  ];
  // Shifting the anchor moves the drawing the other way, by half a unit at most.
  return layer(4, { shapes }, { p: still([x, y, 0]), a: waving((wave) => [0, 0.5 * wave, 0]) });
}

/** Three stars that twinkle in turn. */
export const stars: LottieDocument = {
  v: '5.7.0',
  fr: 60,
  ip: 0,
  op: PASS,
  w: SIDE,
  h: SIDE,
  ddd: 0,
  assets: three.map((each, index) => ({
    id: `star${index}`,
    layers: [star(each), layer(4, { shapes: [{ ty: 'sh', ks: still(square) }] })],
  })),
  layers: three.map((_, index) =>
    layer(0, {
      ind: index + 1,
      refId: `star${index}`,
      w: SIDE,
      h: SIDE,
      hasMask: true,
      masksProperties: [{ mode: 'a', inv: false, pt: still(square), o: still(100), x: still(0) }],
    }),
  ),
};
