import { colour, starRing, svg } from './kit';

/** Modules of a code's side. */
const side = 29;

const finders = [
  [0, 0],
  [side - 7, 0],
  [0, side - 7],
] as const;

/** Dark modules of the three corner marks; undefined outside them and their white edge. */
function inFinder(x: number, y: number) {
  const corner = finders.find(
    ([left, top]) => x >= left - 1 && x <= left + 7 && y >= top - 1 && y <= top + 7,
  );
  if (!corner) return undefined;
  const distance = Math.max(Math.abs(x - corner[0] - 3), Math.abs(y - corner[1] - 3));
  return distance <= 1 || distance === 3;
}

/** Looks like the service assistant's code; here is nobody to reach. */
export function qrCode() {
  const modules = Array.from({ length: side * side }, (_, index) => {
    const x = index % side;
    const y = Math.floor(index / side);
    const isDark = inFinder(x, y) ?? ((x * 7 + y * 13 + x * y * 5) ^ (x + 3 * y)) % 5 < 2;
    return isDark ? `M${x} ${y}h1v1h-1z` : '';
  });
  const scale = 336 / side;
  return svg(
    336,
    336,
    `<rect width="336" height="336" fill="#FFFFFF"/>`,
    `<path transform="scale(${scale})" fill="${colour.ink}" d="${modules.join('')}"/>`,
  );
}

/** On a day page as on a night one. */
export const emptyList = () =>
  svg(216, 216, starRing({ x: 108, y: 108, radius: 100, opacity: 0.7, line: 2 }));
