/*
 * Builds a Lottie animation in code instead of loading a file. Small helpers make shapes and
 * keyframes, `centred` joins them into layers, and the list at the end adds what all layers share.
 * Each movement has to end as it began, or the loop would jump: the beats return to rest and the
 * orbits make whole turns.
 */
import type { LottieDocument } from '#/platform/lottie.types';

/**
 * At 24 frames a second this gives six seconds.
 */
const FRAMES = 144;
/**
 * Half of the 840 by 828 canvas.
 */
const MIDDLE = [420, 414, 0];
const gold = [0.925, 0.745, 0.369];
const pink = [0.941, 0.561, 0.651];

/**
 * Lottie's form for a value that is not animated; `through` makes the animated one.
 */
const still = (k: unknown) => ({ a: 0, k });

/** Through these values at an even pace, once in a loop. */
const through = (...values: number[][]) => ({
  a: 1,
  k: values.map((s, step) => ({
    t: (FRAMES * step) / (values.length - 1),
    s,
    o: { x: 0.33, y: 0.33 },
    i: { x: 0.67, y: 0.67 },
  })),
});

const scale = (percent: number) => [percent, percent, 100];
/**
 * `disc(22, 235)` sits 235 to the right of its layer's centre, right on a ring 470 wide, so
 * turning the layer carries it round the ring.
 */
const disc = (width: number, x = 0) => ({ ty: 'el', p: still([x, 0]), s: still([width, width]) });
const filled = (color: number[], opacity = 100) => ({
  ty: 'fl',
  c: still(color),
  o: still(opacity),
});
const lined = { ty: 'st', c: still(gold), o: still(55), w: still(3) };

/**
 * The tangents in `i` and `o` are relative to the point in `v` with the same index, so the three
 * lists must keep the same length and order.
 */
const heart = {
  ty: 'sh',
  ks: still({
    c: true,
    v: [
      [0, -52],
      [-112, -34],
      [0, 104],
      [112, -34],
    ],
    i: [
      [22, -70],
      [0, -78],
      [-34, -22],
      [0, 62],
    ],
    o: [
      [-22, -70],
      [0, 62],
      [34, -22],
      [0, -78],
    ],
  }),
};

const atRest = {
  p: still(MIDDLE),
  a: still([0, 0, 0]),
  s: still(scale(100)),
  r: still(0),
  o: still(100),
};
/**
 * `moves` is spread last, so it replaces only the resting values it names.
 */
const centred = (shapes: object[], moves: object = {}) => ({ shapes, ks: { ...atRest, ...moves } });

/** A ring with a star that goes round it. */
const orbit = (width: number, from: number, turns: number) => [
  centred([disc(22, width / 2), filled(gold)], { r: through([from], [from + 360 * turns]) }),
  centred([disc(width), lined]),
];

/**
 * Nine values lie 144 / 8 = 18 frames apart; the odd steps are full, which makes four beats that
 * start and end at rest.
 */
const beats = (rest: number, full: number) => ({
  s: through(...Array.from({ length: 9 }, (_, step) => scale(step % 2 ? full : rest))),
});

/** A heart that beats while three stars circle it: six seconds, over and over. */
export const descending: LottieDocument = {
  v: '5.12.1',
  fr: 24,
  ip: 0,
  op: FRAMES,
  w: 840,
  h: 828,
  assets: [],
  layers: [
    centred([heart, filled(pink)], beats(92, 106)),
    centred([disc(340), filled(pink, 14)], beats(88, 112)),
    ...orbit(470, 200, 2),
    ...orbit(620, 40, -1),
    ...orbit(770, 300, 1),
  ].map((layer, place) => ({ ...layer, ty: 4, ind: place + 1, sr: 1, st: 0, ip: 0, op: FRAMES })),
};
