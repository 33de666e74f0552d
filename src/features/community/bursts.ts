/*
 * Builds two Lottie animations as plain objects, 36 units square and 48.6 frames long, which is
 * 0.81 s at 60 frames a second. `shapeOf` turns SVG paths into Lottie outlines, `painted` groups
 * them with their paints, and `icon` puts a group on a layer whose size changes. `burst` sets two
 * such layers one after the other and adds the shared `dots`, which are computed once, when the
 * module loads.
 */
import type { LottieDocument } from '#/platform/lottie.types';
import { day } from '#/ui/tokens';
import { LIKE_LINE, likeShapes, TREE_HOLE_PINK } from './likeShapes';

const SIDE = 36;
const END = 48.6;
const HALF = END / 2;
const CENTRE = [SIDE / 2, SIDE / 2];
/** In percent: played on 52 units, an outline is then as large as its icon of 20. */
const ICON = ((20 / 24) * SIDE * 100) / 52;

const still = (k: unknown) => ({ a: 0, k });

/** Overshoots a little before it settles. */
const moving = (from: number[], to: number[], start: number, end: number) => ({
  a: 1,
  k: [
    { t: start, s: from, o: { x: 0.3, y: 1.4 }, i: { x: 0.6, y: 1 } },
    { t: end, s: to },
  ],
});

/**
 * Needs `#rrggbb`. Lottie takes channels from 0 to 1, so `#ff8000` gives 1, 0.502 and 0, with an
 * alpha of 1.
 */
const rgba = (colour: string) =>
  still([...[1, 3, 5].map((at) => Number.parseInt(colour.slice(at, at + 2), 16) / 255), 1]);
const fill = (colour: string) => ({ ty: 'fl', c: rgba(colour), o: still(100) });
const stroke = (colour: string) => ({
  ty: 'st',
  c: rgba(colour),
  o: still(100),
  w: still(LIKE_LINE),
  lc: 2,
  lj: 2,
});

/** A shape has its corners, and from each the ways to the handles before and behind it. */
function shapeOf(path: string) {
  // Letters are skipped and a minus would be lost, so a path has to be one M with C curves, in
  // absolute coordinates from 0 up.
  const numbers = path.match(/[\d.]+/g)!.map(Number);
  const point = (place: number) => numbers.slice(2 * place, 2 * place + 2);
  // A curve adds two handles and a corner: 14 numbers are two curves, and (14 + 4) / 6 = 3
  // corners, at points 0, 3 and 6.
  const corners = Array.from({ length: (numbers.length + 4) / 6 }, (_, place) => 3 * place);
  // Lottie wants handles relative to their corner. After the last corner there is no point, and
  // the fallback makes the way 0.
  const way = (from: number, to: number) =>
    point(from).map((value, axis) => (point(to)[axis] ?? value) - value);
  const outline = {
    c: path.endsWith('Z'),
    v: corners.map(point),
    i: corners.map((corner) => way(corner, Math.max(corner - 1, 0))),
    o: corners.map((corner) => way(corner, corner + 1)),
  };
  return { ty: 'sh', ks: still(outline) };
}

const placed = (own: object = {}) => ({
  a: still([0, 0]),
  p: still([0, 0]),
  s: still([100, 100]),
  r: still(0),
  o: still(100),
  ...own,
});

/**
 * Cut before each M, because `shapeOf` reads one outline. Paints must follow the outlines they
 * colour, and the transform ends the group.
 */
const painted = (paths: string, ...paints: object[]) => ({
  ty: 'gr',
  it: [...paths.split(/(?=M)/).map(shapeOf), ...paints, { ty: 'tr', ...placed() }],
});

const layer = (nm: string, [ip, op]: number[], ks: object, shapes: object[]) => ({
  ty: 4,
  nm,
  ip,
  op,
  st: 0,
  sr: 1,
  ks: placed(ks),
  shapes,
});

function icon(nm: string, [start, end]: [number, number], shares: number[], shapes: object[]) {
  // In percent, the first icon goes from 57.7 to 40.4 and the second from 28.8 to 57.7.
  const [from = [], to = []] = shares.map((share) => [ICON * share, ICON * share]);
  const ks = { a: still([12, 12]), p: still(CENTRE), s: moving(from, to, start, end) };
  return layer(nm, [start, end], ks, shapes);
}

const dots = Array.from({ length: 8 }, (_, place) => {
  const angle = (place * Math.PI) / 4;
  const away = (far: number) => [
    SIDE / 2 + far * Math.cos(angle),
    SIDE / 2 + far * Math.sin(angle),
  ];
  // A dot stays opaque until frame 36.3 and fades while it still moves outwards.
  const ks = {
    p: moving(away(8), away(14.5), HALF, END),
    s: moving([70, 70], [110, 110], HALF, END),
    o: moving([100], [0], HALF + 12, END),
  };
  const dot = { ty: 'el', p: still([0, 0]), s: still([2.4, 2.4]) };
  return layer(`Ellipse ${place + 1}`, [HALF, END], ks, [dot, fill(day.danger)]);
});

/** The plain icon shrinks away, then the red one grows among eight dots. */
const burst = (nm: string, off: object[], on: object[]): LottieDocument => ({
  v: '5.7.0',
  nm,
  fr: 60,
  ip: 0,
  op: END,
  w: SIDE,
  h: SIDE,
  assets: [],
  layers: [icon('Off', [0, HALF], [1, 0.7], off), icon('On', [HALF, END], [0.5, 1], on), ...dots],
});

const { heart, body, features } = likeShapes;

/** A like of an ordinary post. */
export const Flow2 = burst(
  'Flow 2',
  [painted(heart, stroke(day.second))],
  [painted(heart, stroke(day.danger), fill(day.danger))],
);

/** A like in the tree hole. */
export const Flow3 = burst(
  'Flow 3',
  [painted(features + body, stroke(day.second))],
  [painted(features, stroke(day.danger)), painted(body, stroke(day.danger), fill(TREE_HOLE_PINK))],
);
