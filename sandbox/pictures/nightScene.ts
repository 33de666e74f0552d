import { colour, starRing, svg } from './kit';

// The landscape of the check-in: its animation and its poster show the same hills and stars.

const WIDTH = 375;

/** From the farthest to the nearest, each a closed outline that stands on `bottom`. */
export const hills = (bottom: number) =>
  [
    { height: 132, wave: 61, shift: 0.6, fill: '#4A3494', opacity: 0.42 },
    { height: 96, wave: 78, shift: 3.4, fill: colour.deep, opacity: 0.8 },
    { height: 52, wave: 96, shift: 0.2, fill: colour.ink, opacity: 0.95 },
  ].map(({ height, wave, shift, ...paint }) => {
    const ridge = Array.from({ length: 76 }, (_, step) => {
      const x = step * 5;
      const rise = 17 * Math.sin(x / wave + shift) + 6 * Math.sin((2.3 * x) / wave + 2 * shift);
      return [x, Number((bottom - height - rise).toFixed(1))];
    });
    return { ...paint, outline: [...ridge, [WIDTH, bottom], [0, bottom]] };
  });

/** Scattered evenly down to `depth`, but for a clearing around the words. */
export const stars = (depth: number, clearing: { y: number; radius: number }) =>
  Array.from({ length: 64 }, (_, index) => ({
    x: Math.round(((index * 0.7549 + 0.11 * Math.sin(index * index) + 1) % 1) * WIDTH),
    y: Math.round(((index * 0.5698 + 0.07) % 1) * depth),
    radius: [0.6, 0.9, 0.6, 1.3, 0.7][index % 5]!,
  })).filter(({ x, y }) => Math.hypot(x - WIDTH / 2, y - clearing.y) > clearing.radius);

/** The thought stands in the middle, the date above it on the left. */
export function checkInPoster() {
  const height = 542;
  const middle = { x: WIDTH / 2, y: height / 2 };
  return svg(
    WIDTH,
    height,
    `<defs><radialGradient id="night" r=".75"><stop stop-color="${colour.violet}"/><stop offset="1" stop-color="${colour.night}"/></radialGradient>`,
    '<radialGradient id="rim"><stop offset=".66" stop-color="#000"/><stop offset=".8" stop-color="#FFF"/></radialGradient>',
    `<mask id="hollow"><circle cx="${middle.x}" cy="${middle.y}" r="174" fill="url(#rim)"/></mask></defs>`,
    `<rect width="${WIDTH}" height="${height}" fill="url(#night)"/>`,
    ...stars(420, { y: middle.y, radius: 176 })
      .filter(({ x, y }) => x > 140 || y > 100)
      .map(
        ({ x, y, radius }) =>
          `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour.cream}" opacity=".7"/>`,
      ),
    `<path transform="translate(306 28) scale(.9)" d="M28 9a15 15 0 1 0 11 22A13 13 0 0 1 28 9z" fill="${colour.cream}"/>`,
    `<g mask="url(#hollow)">${starRing({ ...middle, radius: 164, opacity: 0.5 })}</g>`,
    ...hills(height + 24).map(
      ({ outline, fill, opacity }) =>
        `<polygon points="${outline.join(' ')}" fill="${fill}" opacity="${opacity}"/>`,
    ),
  );
}
