/** One part of a whole, in percent. */
export interface Share {
  value: number;
  /** What the share is counted by. */
  type: string;
  name: string;
}

/** Each segment's gradient. The first colour also draws its leader line, the second its number. */
const palette = [
  ['#a9d1d3', '#73afb4'],
  ['#fa6b3f', '#f7ab45'],
  ['#4b2f69', '#8c6ea4'],
  ['#edb2e0', '#934d8B'],
  ['#a872ee', '#665ec7'],
  ['#5194ae', '#356bab'],
  ['#b1295f', '#e484ac'],
  ['#ea7065', '#eca2c3'],
] as const;

/** The heights of a line of a label, and of a whole one. */
const LINE = 14.4;
const LABEL = 38.8;
export const MARGIN = 5;
const ELBOW = 10;

const offWhole = ({ value }: Share) => Math.abs(value - Math.round(value));

/**
 * Makes the shares add up to 100, one point at a time, where rounding has changed most. The list
 * itself changes, so that its owner shows the same numbers.
 */
export function adjustPercentages<Item extends Share>(items: Item[]): Item[] {
  const excess = items.reduce((sum, { value }) => sum + value, 0) - 100;
  for (let step = Math.abs(Math.round(excess)); step > 0 && items.length; step--) {
    items.sort((a, b) => offWhole(b) - offWhole(a));
    items[0]!.value -= Math.sign(excess);
  }
  return items;
}

interface Label extends Share {
  colors: (typeof palette)[number];
  /** Where the line starts, on the ring's outer edge. */
  anchor: [x: number, y: number];
  isRight: boolean;
  /** The line runs out between the label's two rows, at this height. */
  level: number;
}

/** The ring and its labels for a box of this size. */
export function pieLayout(items: Share[], colorOffset: number, width: number, height: number) {
  const [cx, cy] = [width / 2, height / 2];
  const outer = 0.7 * Math.min(cx, cy);
  const inner = (outer * 4) / 7;
  const at = (radius: number, angle: number): [number, number] => [
    cx + radius * Math.cos(angle),
    cy + radius * Math.sin(angle),
  ];
  const edge = MARGIN + LABEL / 2;

  let start = -Math.PI / 2;
  const labels: Label[] = [];
  const segments = adjustPercentages(items).map((item, index) => {
    const end = start + (item.value / 100) * 2 * Math.PI;
    const middle = (start + end) / 2;
    const colors = palette[(index + colorOffset) % palette.length]!;

    const top = cy + (1.1 * outer + ELBOW) * Math.sin(middle) - LABEL / 2;
    labels.push({
      ...item,
      colors,
      anchor: at(outer, middle),
      isRight: middle <= Math.PI / 2,
      level: Math.min(Math.max(top, edge), height - edge) + MARGIN,
    });

    // In two halves: an arc that ends where it starts would draw nothing.
    const arc = (radius: number, clockwise: 0 | 1, to: number) =>
      `A${radius} ${radius} 0 0 ${clockwise} ${at(radius, middle)}` +
      `A${radius} ${radius} 0 0 ${clockwise} ${at(radius, to)}`;
    const path = `M${at(outer, start)}${arc(outer, 1, end)}L${at(inner, end)}${arc(inner, 0, start)}Z`;
    start = end;
    return { path, colors };
  });

  // All segments share the way of their gradients: through the ring, from its upper left.
  const gradient = { x1: cx - outer, y1: cy - outer, x2: cx + outer, y2: cy + outer };
  return { segments, labels: spread(labels), gradient };
}

/** Moves labels down that would cover the one above them. */
function spread(labels: Label[]) {
  for (const isRight of [true, false]) {
    const side = labels.filter((label) => label.isRight === isRight);
    // Those at the upper or lower end share a level: then the ring's own order keeps lines apart.
    side.sort((a, b) => a.level - b.level || a.anchor[1] - b.anchor[1]);
    side.forEach((label, index) => {
      const next = side[index + 1];
      const room = 2 * LINE + 10;
      if (next && label.level + room > next.level) next.level = label.level + room + 5;
    });
  }
  return labels;
}

/** From the ring past an elbow to the outer end of the label. */
export function leaderLine({ anchor: [x, y], isRight, level }: Label, width: number) {
  const elbow = x + (isRight ? ELBOW : -ELBOW);
  return `M${x} ${y}L${elbow} ${level}H${isRight ? width - MARGIN : MARGIN}`;
}
