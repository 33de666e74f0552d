import { colour, svg, words } from './kit';

/** The badge of an order, as wide as the name of its kind. */
export function orderCorner(kind: string) {
  const width = 28 + 24 * [...kind].length;
  return svg(
    width,
    44,
    `<rect width="${width}" height="44" rx="12" fill="${colour.deep}"/>`,
    words(kind, { x: width / 2, y: 31, size: 24, fill: colour.cream }),
  );
}
