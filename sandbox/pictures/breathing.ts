import { colour } from './kit';
import { hills, stars } from './nightScene';

/** One breath, in and out: eight seconds. */
const FRAMES = 240;
const MIDDLE = [187.5, 365];

const fixed = (k: unknown) => ({ a: 0, k });

/** From one value to the other and back, once in a breath. */
function swelling(from: number[], to: number[]) {
  const ease = { i: { x: 0.6, y: 1 }, o: { x: 0.4, y: 0 } };
  const k = [
    { t: 0, s: from, ...ease },
    { t: FRAMES / 2, s: to, ...ease },
    { t: FRAMES, s: from },
  ];
  return { a: 1, k };
}

const rgb = (hex: string) =>
  [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16) / 255);
const fill = (hex: string, opacity = 1) => ({
  ty: 'fl',
  c: fixed(rgb(hex)),
  o: fixed(opacity * 100),
});
const circle = (size: number, at = [0, 0]) => ({ ty: 'el', p: fixed(at), s: fixed([size, size]) });

const layer = (shapes: object[], moves: object = {}) => ({
  ty: 4,
  sr: 1,
  ip: 0,
  op: FRAMES,
  st: 0,
  shapes,
  ks: {
    o: fixed(100),
    r: fixed(0),
    p: fixed([0, 0, 0]),
    a: fixed([0, 0, 0]),
    s: fixed([100, 100, 100]),
    ...moves,
  },
});

/** The outer ones are fainter and go further. */
function ring(size: number, index: number) {
  const widest = 112 + 5 * index;
  const brightest = 70 - 22 * index;
  const line = { ty: 'st', c: fixed(rgb(colour.gold)), o: fixed(100), w: fixed(0.8), lc: 2, lj: 2 };
  return layer([circle(size), line, fill('#C9B6FF', 0.07)], {
    p: fixed([...MIDDLE, 0]),
    o: swelling([brightest / 2], [brightest]),
    s: swelling([100, 100, 100], [widest, widest, 100]),
  });
}

/** Half of the stars brighten while the others fade. */
function twinkling(half: number) {
  const dots = stars(640, { y: MIDDLE[1]!, radius: 160 })
    .filter(({ y }, index) => y > 96 && index % 2 === half)
    .map(({ x, y, radius }) => circle(2 * radius, [x, y]));
  return layer([...dots, fill(colour.cream)], {
    o: half ? swelling([20], [85]) : swelling([85], [20]),
  });
}

function hill({ outline, fill: hex, opacity }: ReturnType<typeof hills>[number]) {
  const straight = outline.map(() => [0, 0]);
  const path = { ty: 'sh', ks: fixed({ c: true, v: outline, i: straight, o: straight }) };
  return layer([path, fill(hex, opacity)]);
}

/** A Lottie animation without a sky: rings that widen at the pace of a slow breath, over hills. */
export function breathing() {
  // The first layer lies on top.
  const layers = [
    ...hills(812).reverse().map(hill),
    ...[268, 304, 340].map(ring),
    ...[0, 1].map(twinkling),
  ];
  return JSON.stringify({
    v: '5.7.0',
    fr: 30,
    ip: 0,
    op: FRAMES,
    w: 375,
    h: 812,
    nm: 'breathing',
    ddd: 0,
    assets: [],
    layers: layers.map((each, index) => ({ ...each, ind: index + 1 })),
  });
}
