/*
 * Checks the wheel without a canvas: `drawChart` returns its pen steps and the anchors of the
 * labels, and the tests read both. Helpers replay the steps to learn which colour or font was set
 * at a call. Unless a test says otherwise the side is 600, so the centre is at 300, 300 and y
 * grows downwards. Data comes from the shared test charts, changed through copies.
 */
import { describe, expect, it, test } from 'vitest';
import type { ChartData } from '#/api/charts';
import type { Step } from '#/lib/pen';
import { drawChart } from './draw';
import { AXIS_COLOR_BY_SKIN, type Skin } from './tables';
import { doubleChart, firdariaChart, firdariaOf, natalChart } from './testChart';
import { evenSort } from './wheel';

interface Options {
  pifu?: Skin;
  iconType?: boolean;
  side?: number;
}
const draw = (
  type: string,
  data: ChartData,
  { pifu = '经典深色', iconType = false, side = 600 }: Options = {},
) => drawChart({ type, data, style: { pifu, iconType }, side });

/** The calls of one name, each with what the pen was set to. */
function callsOf(steps: Step[], wanted: Step[0]) {
  const settings: Partial<Record<Step[0], unknown>> = {};
  const calls: { values: unknown[]; color: unknown; font: unknown }[] = [];
  for (const [name, ...values] of steps) {
    // The pen keeps a setting until the next one, so the last value under each name is what holds
    // at the call.
    settings[name] = values[0];
    if (name === wanted) calls.push({ values, color: settings.fillStyle, font: settings.font });
  }
  return calls;
}

const textsOf = (steps: Step[]) =>
  callsOf(steps, 'fillText').map(({ values, font }) => {
    const [text, x, y] = values as [string, number, number];
    return { text, x, y, font };
  });

/**
 * A copy of the Sun without aspects, so that a test sees just the lines it asks for. `changes`
 * come last and win, also over the empty list of aspects.
 */
const planetAt = (longitude: number, changes: object = {}) => ({
  ...natalChart.planet[0]!,
  longitude,
  planet_allow_degree: [],
  ...changes,
});
/** House 1 begins at `first`; every house is 30° wide. */
const evenHouses = (first: number) =>
  natalChart.house.map((house, index) => ({ ...house, longitude: (first + index * 30) % 360 }));

// Labels keep at least 7° between them and are pushed forwards: 12 moves to 17, and 15 then to 24.
// Across 0° the label of 359 goes to 364, which is 4°, so the one of 2 has to move on to 11.
// Points with enough room stay, in whatever order they come.
test.each([
  { at: [], labels: [] },
  { at: [10, 12, 15], labels: [10, 17, 24] },
  { at: [100, 100], labels: [100, 107] },
  { at: [357, 359, 2], labels: [357, 364, 11] },
  { at: [50, 20, 355], labels: [50, 20, 355] },
])('labels of points at $at stand at $labels', ({ at, labels }) => {
  const points = at.map((longitude, index) => ({ code_name: String(index), longitude }));
  const places = evenSort(points);
  expect(at.map((_, index) => places.get(String(index)))).toEqual(labels);
  // The points themselves keep their true longitudes; just the labels move.
  expect(points.map(({ longitude }) => longitude)).toEqual(at);
});

describe('A single wheel', () => {
  it('has its ascendant on the left, and longitudes grow counter-clockwise', () => {
    // These lie 90°, 180° and 270° past the ascendant at 123°. Counter-clockwise from the left
    // that is below, right and above.
    const planet = [213, 303, 33].map((longitude) =>
      planetAt(longitude, { code_name: String(longitude) }),
    );
    const { anchors } = draw('natal', { ...natalChart, house: evenHouses(123), planet });
    const [below, right, above] = anchors.planet.map(({ z_x, z_y }) => [
      Math.round(z_x!),
      Math.round(z_y!),
    ]);
    expect([below, right, above]).toEqual([
      [300, 495],
      [495, 300],
      [300, 105],
    ]);
  });

  // House 12 runs from 340° to 0°, so its middle is 350°, or −10° from the ascendant. A plain mean
  // of 340 and 0 would give 170° and put the number on the other side of the wheel.
  it('centres the number of a house across 0°', () => {
    const house = evenHouses(0).map((entry, index) =>
      index === 11 ? { ...entry, longitude: 340 } : entry,
    );
    const { z_x, z_y } = draw('natal', { ...natalChart, house }).anchors.house[11]!;
    // Measured from the left and growing downwards, the way longitudes run on the wheel.
    expect(Math.atan2(z_y! - 300, 300 - z_x!) * (180 / Math.PI)).toBeCloseTo(-10);
  });

  it('leaves the reply as it came', () => {
    const before = JSON.stringify(natalChart);
    draw('natal', natalChart);
    expect(JSON.stringify(natalChart)).toBe(before);
  });

  it('keeps the glyph of a sign in its sector on tablets too', () => {
    // Aries fills 0° to 30° from the left, so 15 is the middle of its sector. On the smallest side
    // the glyph stands at 12.6, a little off the middle but still inside.
    const angles = [344, 600, 900].map((side) => {
      const { steps } = draw('natal', { ...natalChart, house: evenHouses(0) }, { side });
      const { x, y } = textsOf(steps).find(({ text }) => text === '羊')!;
      return Math.atan2(y - side / 2, side / 2 - x) * (180 / Math.PI);
    });
    expect(angles[0]).toBeCloseTo(12.6, 1);
    expect(angles.slice(1).map(Math.round)).toEqual([15, 15]);
  });

  it('draws an exact aspect solid and a wide one sparse', () => {
    const aspect = { ...natalChart.planet[0]!.planet_allow_degree[0]!, current_longitude: 90 };
    const planet = [0, 8].map((deg) =>
      planetAt(30, { code_name: String(deg), planet_allow_degree: [{ ...aspect, deg }] }),
    );
    const { steps } = draw('natal', { ...natalChart, planet });
    const dashes = steps.filter(([name]) => name === 'setLineDash').map(([, dash]) => dash);
    // An empty pattern makes the pen solid again. It follows each dashed one, or later lines would
    // be dashed too.
    expect(dashes).toEqual([[1, 2], [], [2, 8], [], [1, 2], []]);
  });

  it('marks what moves backwards with degrees only', () => {
    const data = { ...natalChart, planet: [planetAt(10, { speed: -0.2 }), planetAt(50)] };
    const marks = (pifu: Skin) =>
      textsOf(draw('natal', data, { pifu }).steps).filter(({ text }) => text === 'Ú').length;
    // The second point has the Sun's forward speed, so one mark is right for the skin that shows
    // them.
    expect([marks('度数'), marks('经典深色')]).toEqual([1, 0]);
  });

  it('writes nothing for a letter that it does not know', () => {
    const planet = [planetAt(10, { planet_font: '?' })];
    const texts = textsOf(draw('natal', { ...natalChart, planet }).steps);
    // Twelve signs and twelve houses; the point with the unknown letter adds no text.
    expect(texts).toHaveLength(12 + 12);
  });
});

it.each(['经典深色', '度数'] as const)(
  'A double wheel places both lists, in the skin %s',
  (pifu) => {
    const { steps, anchors } = draw('transit', doubleChart, { pifu, iconType: true });
    const texts = textsOf(steps);
    const lists = [anchors.planet, anchors.planet_second];
    for (const { planet_font, z_x, z_y } of lists.flat()) {
      // A label is found by its exact place, so the anchors must be the very coordinates that were
      // drawn at, not rounded ones.
      const [label] = texts.filter(({ x, y }) => x === z_x && y === z_y);
      expect(label, planet_font).toMatchObject({ font: expect.stringMatching(/vozovedo$/) });
    }
    const [inner, outer] = lists.map(([first]) => Math.hypot(first!.z_x! - 300, first!.z_y! - 300));
    expect(outer).toBeGreaterThan(inner!);

    const { planet_second, ...single } = doubleChart;
    expect(draw('transit', single, { pifu }).anchors.planet_second).toEqual([]);
  },
);

describe('The ring of periods', () => {
  const shades: Record<string, string> = { '#E5E5E5': 'past', '#CCCCCC': 'now', '#fff': 'next' };
  const shadesOf = (birth: 'day' | 'night', this_year: number) => {
    const developed = { ...firdariaOf(birth), this_year };
    const { steps } = draw('developed', { ...firdariaChart, developed });
    // The first nine fills are the grounds of the nine big periods, in their order; later fills
    // belong to other parts.
    const grounds = callsOf(steps, 'fill').slice(0, 9);
    return grounds.map(({ color }) => shades[color as string] ?? color).join(' ');
  };

  // The number is an index into the 51 minor periods. By day 20 ends the third big period, and 50
  // is the last node. By night four planets take 0 to 27, so 28 is the first node and 31 lies in
  // the seventh period. `NaN` is neither before, in nor after a period, which leaves the fallback
  // colour.
  it.each([
    ['day', 0, 'now next next next next next next next next'],
    ['day', 20, 'past past now next next next next next next'],
    ['day', 50, 'past past past past past past past past now'],
    ['day', 51, Array(9).fill('past').join(' ')],
    ['day', -1, Array(9).fill('next').join(' ')],
    ['night', 28, 'past past past past now next next next next'],
    ['night', 31, 'past past past past past past now next next'],
    ['night', Number.NaN, Array(9).fill('#E0F9FD').join(' ')],
  ] as const)('born by %s, minor period %s', (birth, thisYear, expected) => {
    expect(shadesOf(birth, thisYear)).toBe(expected);
  });

  it('marks the moment only while it lies on the ring', () => {
    const isMarked = (this_year: number) => {
      const developed = { ...firdariaOf('day'), this_year };
      const { steps } = draw('developed', { ...firdariaChart, developed });
      return steps.some(([name, color]) => name === 'strokeStyle' && color === '#000000');
    };
    // Both ends of the ring count: 0 is the first minor period and 50 the last, while 51 is
    // already past it.
    expect([-1, 0, 50, 51].map(isMarked)).toEqual([false, true, true, false]);
  });

  it('labels every period, clockwise from the top', () => {
    const { developed_big, developed_small } = draw('developed', firdariaChart).anchors;
    expect([developed_big.length, developed_small.length]).toEqual([9, 51]);
    // Clockwise from the top, the first period lies on the right half and the ninth on the left.
    expect(developed_big[0]!.z_x).toBeGreaterThan(300);
    expect(developed_big[8]!.z_x).toBeLessThan(300);
    expect(developed_small.every(({ z_x, z_y }) => z_x && z_y)).toBe(true);
  });

  it('is left out of a chart without periods', () => {
    // The type asks for periods but the data has none; the points must still be placed.
    const { anchors } = draw('developed', natalChart);
    expect(anchors.developed_small).toEqual([]);
    expect(anchors.planet).toHaveLength(natalChart.planet.length);
  });
});

it.each([
  ['natal', natalChart],
  ['transit', doubleChart],
  ['developed', firdariaChart],
])('draws the angles of a %s chart over its sign lines', (type, data) => {
  // One entry for each stroke, in painting order, with its colour and the number of lines in its
  // path. A later stroke covers an earlier one.
  const strokes: { color: unknown; lines: number }[] = [];
  let stroke = { color: undefined as unknown, lines: 0 };
  for (const [name, value] of draw(type, data).steps) {
    // A new path starts its count at 0 but keeps the colour, as the pen does.
    if (name === 'beginPath') stroke = { ...stroke, lines: 0 };
    if (name === 'strokeStyle') stroke = { ...stroke, color: value };
    if (name === 'lineTo') stroke = { ...stroke, lines: stroke.lines + 1 };
    if (name === 'stroke') strokes.push(stroke);
  }
  // The sign lines are one path of twelve lines, while an angle is a single line in the axis
  // colour.
  const signLines = strokes.findIndex(({ lines }) => lines === 12);
  const firstAngle = strokes.findIndex(
    ({ color, lines }) => lines === 1 && color === AXIS_COLOR_BY_SKIN.经典深色,
  );
  // Without this, sign lines that were not found would give −1, and any angle would pass the next
  // check.
  expect(signLines).toBeGreaterThan(-1);
  expect(firstAngle).toBeGreaterThan(signLines);
});
