export interface Shape {
  /** An SVG path. */
  d: string;
  opacity?: number;
  /** A line when absent. */
  filled?: boolean;
}

export interface DrawingProps {
  size: number;
  /** Side of the square that the paths are written for. */
  box: number;
  /** Of the lines, in the box's own units. */
  width: number;
  color: string;
  shapes: Shape[];
}

/** The few signs that the first page and every title bar need; all others come from the icon library. */
export const glyphs = {
  back: 'm15 18-6-6 6-6',
  forward: 'm9 18 6-6-6-6',
  check: 'M20 6 9 17l-5-5',
  close: 'M18 6 6 18M6 6l12 12',
};

const round = (value: number) => Math.round(value * 100) / 100;

/** A point around the centre of a 200 × 200 box. */
const point = (distance: number, degrees: number) => {
  const angle = (degrees * Math.PI) / 180;
  return `${round(100 + distance * Math.cos(angle))} ${round(100 + distance * Math.sin(angle))}`;
};
const circle = (x: number, y: number, r: number) =>
  `M${round(x - r)} ${round(y)}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0`;

const planets = [8, 75, 128, 190, 247, 310];
const aspects = [
  [8, 128],
  [128, 247],
  [247, 8],
  [75, 190],
  [190, 310],
  [75, 247],
] as const;

const ring = [
  ...[98, 90, 72, 40].map((r) => circle(100, 100, r)),
  ...Array.from({ length: 72 }, (_, n) => `M${point(90, n * 5)}L${point(n % 6 ? 87 : 72, n * 5)}`),
].join('');
const lines = aspects.map(([from, to]) => `M${point(72, from)}L${point(72, to)}`).join('');

/** The star ring: a chart wheel of hairlines, with dots that stay visible when it is small. */
export function starRing(size: number): Shape[] {
  const dot = round(1.6 + 200 / size);
  const dots = planets.map((at) => {
    const [x, y] = point(72, at).split(' ').map(Number) as [number, number];
    return circle(x, y, dot);
  });
  return [{ d: ring }, { d: lines, opacity: 0.7 }, { d: dots.join(''), filled: true }];
}
