import type { BaziHomePage } from '#/api/birthCalendar';
import type { Element } from '#/features/birthChart/fiveElements';

type ElementKey = 'huo' | 'tu' | 'jin' | 'mu' | 'shui';

/** Clockwise from the top, each brings forth the next. */
export const elements: { key: ElementKey; name: Element }[] = [
  { key: 'huo', name: '火' },
  { key: 'tu', name: '土' },
  { key: 'jin', name: '金' },
  { key: 'shui', name: '水' },
  { key: 'mu', name: '木' },
];

export type Shares = Pick<BaziHomePage, ElementKey>;

const getMaxProportion = (data: Shares) =>
  Math.max(...elements.map(({ key }) => data[key].proportion || 0));

const roundUpToFive = (value: number) => Math.ceil(value / 5) * 5;

/** How full an element's part of the ring is, in steps of 5: the largest share fills it. */
export function ringLevel(data: Shares, key: ElementKey) {
  const largest = getMaxProportion(data);
  return largest && roundUpToFive(Math.round(((data[key].proportion || 0) / largest) * 100));
}

/** In a box of 300 × 300. */
export const BOX = 300;
/** A little low: the first element has its words above it. */
export const CENTER = { x: 150, y: 160 };

/** Where the element at this place in the list stands, so far from the centre. */
export function spot(index: number, distance: number, shift = 0) {
  const angle = ((index * 72 + shift - 90) * Math.PI) / 180;
  return {
    x: Math.round((CENTER.x + distance * Math.cos(angle)) * 10) / 10,
    y: Math.round((CENTER.y + distance * Math.sin(angle)) * 10) / 10,
  };
}

/** An element's part of the ring between two distances from the centre, as an SVG path. */
export function sector(index: number, inner: number, outer: number) {
  const corner = (distance: number, shift: number) => {
    const { x, y } = spot(index, distance, shift);
    return `${x} ${y}`;
  };
  const half = 34.5;
  return [
    `M${corner(inner, -half)}`,
    `L${corner(outer, -half)}`,
    `A${outer} ${outer} 0 0 1 ${corner(outer, half)}`,
    `L${corner(inner, half)}`,
    `A${inner} ${inner} 0 0 0 ${corner(inner, -half)}Z`,
  ].join('');
}
