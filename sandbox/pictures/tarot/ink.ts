/** The few colours of a card's drawing: violet ink on cream, with gold leaf and a lilac wash. */
export const ink = '#43278F';
export const leaf = '#F2CB6C';
export const wash = '#DDD1F6';
export const paper = '#FFFBF0';
export const rose = '#F3C3C6';

/** How thick a line is when nothing else is said. */
export const stroke = 2.6;

const round = (value: number) => Number(value.toFixed(1));

export const path = (d: string, fill?: string, width?: number) =>
  `<path d="${d}"${fill ? ` fill="${fill}"` : ''}${width ? ` stroke-width="${width}"` : ''}/>`;

export const disc = (x: number, y: number, r: number, fill = paper, width?: number) =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(r)}" fill="${fill}"${width ? ` stroke-width="${width}"` : ''}/>`;

/** Only colour, no line. */
export const tint = (d: string, fill: string) => `<path d="${d}" fill="${fill}" stroke="none"/>`;

/** In another colour than the ink. */
export const coloured = (colour: string, part: string) => `<g stroke="${colour}">${part}</g>`;

/** A line with an outline of its own: arms, staffs, branches. */
export const tube = (d: string, width: number, fill = paper) =>
  path(d, undefined, width) +
  `<path d="${d}" stroke="${fill}" stroke-width="${round(width - 2 * stroke)}"/>`;

interface Place {
  turn?: number;
  scale?: number;
  /** Left and right change places. */
  flip?: boolean;
}

/** Moves a part. A smaller one keeps lines that can still be seen. */
export function at(x: number, y: number, part: string, { turn, scale = 1, flip }: Place = {}) {
  const move = `translate(${round(x)} ${round(y)})`;
  const rotate = turn ? `rotate(${turn})` : '';
  const size = scale !== 1 || flip ? `scale(${flip ? -scale : scale} ${scale})` : '';
  const line = scale === 1 ? '' : ` stroke-width="${round(stroke / scale ** 0.75)}"`;
  return `<g transform="${move}${rotate}${size}"${line}>${part}</g>`;
}

export const mirrored = (part: string) => `${part}<g transform="scale(-1 1)">${part}</g>`;

/** A part that is drawn several times is sent once. */
export const repeated = (part: string, places: [x: number, y: number, place?: Place][]) => {
  const [first, ...rest] = places;
  if (!first) return '';
  return (
    `<defs><g id="p">${part}</g></defs>` +
    [first, ...rest].map(([x, y, place]) => at(x, y, '<use href="#p"/>', place)).join('')
  );
};

/** Points on a circle; 0 is the top. */
export const around = (count: number, radius: number, from = 0) =>
  Array.from({ length: count }, (_, index) => {
    const turn = ((from + (360 / count) * index) * Math.PI) / 180;
    return [round(Math.sin(turn) * radius), round(-Math.cos(turn) * radius)] as const;
  });

/** A closed line through points that lie on two circles in turn. */
export function star(points: number, outer: number, inner: number, from = 0) {
  const tips = around(points, outer, from);
  const dents = around(points, inner, from + 180 / points);
  return `M${tips.map(([x, y], index) => `${x} ${y}L${dents[index]!.join(' ')}`).join('L')}z`;
}

export const circlePath = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;
