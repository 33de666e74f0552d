/*
 * Draws three wheels that write degree and minute beside each sign: for one set of points, for
 * two, and for the periods of a life. Each drawing turns its wheel to the ascendant, draws the
 * frame and then the points over it, and returns the places of its labels. The steps are shared,
 * and the drawings differ mainly in the radii and fonts they pass. The order matters, because the
 * frame fills its rings and would cover points drawn before it.
 */
import type { ChartData, ChartPlanet } from '#/api/charts';
import { type Drawing, noAnchors, turnToAscendant, wheelFor } from './drawing';
import { drawFirdaria } from './firdaria';
import { DEGREE_RING_FILLS, DEGREE_RING_STROKES, ELEMENT_COLORS } from './tables';
import {
  colorOf,
  evenSort,
  type GlyphSizes,
  isAngular,
  type Labelled,
  labelled,
  type Wheel,
} from './wheel';

const DEGREE = '#000000';
/**
 * What this character looks like depends on the font, so each column names one for it; a plain
 * text font would show the letter itself.
 */
const RETROGRADE = 'Ú';

interface Frame {
  /** From outside in: the cusps' signs, planets, house numbers, aspects. */
  rings: number[];
  /**
   * In the order of the rings, as with the five and five of `S_dushu`.
   */
  fills: string[];
  ringWidth: number;
  /**
   * For the cusps that are not angular; those are drawn 1 wide.
   */
  cuspWidth: number;
  houseLabel: number;
  houseFont: string;
  signLabel: number;
  signSizes: GlyphSizes;
  /** Degree and minute beside the sign. */
  numberLabel: number;
  degreeFont: string;
  minuteFont: string;
  minuteColor: string;
}

function drawFrame(wheel: Wheel, { house }: ChartData, frame: Frame) {
  const line = { color: DEGREE_RING_STROKES, width: frame.ringWidth };
  wheel.circles(frame.rings, line, frame.fills);
  // Cusp lines run from the innermost ring to the second from outside. With rings 295, 260, 140
  // and 115 that is from 115 to 260, which leaves the band of the signs free of lines.
  const from = frame.rings.at(-1) ?? 0;
  const to = frame.rings[1] ?? 0;

  house.forEach(({ longitude, sign }, index) => {
    wheel.line(wheel.at(from, longitude), wheel.at(to, longitude), {
      ...line,
      width: isAngular(index) ? 1 : frame.cuspWidth,
    });
    const { numberLabel, degreeFont, minuteFont, minuteColor } = frame;
    // Degree and minute stand 5 degrees to either side of the sign: 95 and 105 for a cusp at 100.
    // The result is not brought back into the circle, so a cusp at 2 asks for -3.
    wheel.write(sign.deg, wheel.at(numberLabel, longitude - 5), degreeFont, DEGREE);
    const middle = wheel.at(frame.signLabel, longitude);
    wheel.glyph(sign.sign_font, middle, frame.signSizes, colorOf(sign.sign_english));
    wheel.write(sign.min, wheel.at(numberLabel, longitude + 5), minuteFont, minuteColor);
  });
  return wheel.houseNumbers(house, frame.houseLabel, frame.houseFont);
}

/** A point's glyph, degree, sign and minute stand in a row towards the centre. */
interface Column {
  /** Where the points lie, and where their aspects meet. */
  circle: number;
  dot: number;
  /** Zero draws none. */
  aspectWidth: number;
  /** Of the planets' ring: from the true place there, dots lead to the column. */
  edge: number;
  leaderWidth: number;
  glyph: number;
  sizes: GlyphSizes;
  /**
   * `right` and `down` move the mark along x and y after its place on the radius is found, so the
   * shift is the same all around the wheel.
   */
  retrograde: { radius: number; right: number; down: number; font: string };
  degree: number;
  degreeFont: string;
  sign: number;
  minute: number;
  minuteFont: string;
  minuteColor: string;
}

/**
 * Two angles are at work for each point. The true longitude places the dot, the aspects and the
 * start of the leader; the place from `evenSort` holds the glyph and all the writing. Crowded
 * points can so be moved apart without a false position on the circle.
 */
function drawPoints(wheel: Wheel, points: ChartPlanet[], column: Column): Labelled<ChartPlanet>[] {
  const places = evenSort(points);
  const { retrograde, sizes } = column;
  return points.map((point) => {
    const { longitude, sign } = point;
    const color = colorOf(point.planet_english);
    // A point that has no entry under its `code_name` is written at its true longitude.
    const place = places.get(point.code_name) ?? longitude;

    wheel.dot(wheel.at(column.circle, longitude), column.dot, color);
    // The first points of `S_dushu` pass 0 here, which leaves the aspects to the second ones.
    if (column.aspectWidth) wheel.aspects(point, column.circle, column.aspectWidth);
    const label = wheel.at(column.glyph, place);
    wheel.leader(wheel.at(column.edge, longitude), label, sizes, {
      color: '#999999',
      width: column.leaderWidth,
    });
    wheel.glyph(point.planet_font, label, sizes, color);
    // Only a speed below zero gets the mark; a point that stands still at 0 does not.
    if (point.speed < 0) {
      const { x, y } = wheel.at(retrograde.radius, place);
      const mark = { x: x + retrograde.right, y: y + retrograde.down };
      wheel.write(RETROGRADE, mark, retrograde.font, '#E36B7C');
    }
    wheel.write(sign.deg, wheel.at(column.degree, place), column.degreeFont, DEGREE);
    // A sign without a colour in the table is drawn in the black of the degrees.
    const signColor = ELEMENT_COLORS[sign.sign_id] ?? DEGREE;
    wheel.glyph(sign.sign_font, wheel.at(column.sign, place), sizes, signColor);
    wheel.write(sign.min, wheel.at(column.minute, place), column.minuteFont, column.minuteColor);
    // The place returned is that of the glyph as drawn, not the true one on the circle.
    return labelled(point, label);
  });
}

/** One person or one moment, with degrees and minutes. */
export const onDushu: Drawing = (pen, side, data, style) => {
  const wheel = wheelFor(pen, side, style);
  turnToAscendant(wheel, data);
  const house = drawFrame(wheel, data, {
    rings: [295, 260, 140, 115],
    fills: DEGREE_RING_FILLS,
    ringWidth: 1,
    cuspWidth: 0.5,
    houseLabel: 126,
    houseFont: '9px serif',
    signLabel: 277,
    signSizes: [14, 16],
    numberLabel: 277,
    degreeFont: '12px serif',
    minuteFont: '9px serif',
    minuteColor: '#666666',
  });
  // The dots sit on the innermost ring, 115. The column steps inwards through 242, 215, 190 and
  // 165, all between the rings 260 and 140.
  const planet = drawPoints(wheel, data.planet, {
    circle: 115,
    dot: 1.5,
    aspectWidth: 1,
    edge: 260,
    leaderWidth: 1,
    glyph: 242,
    sizes: [14, 16],
    retrograde: {
      radius: 242,
      right: wheel.getCNum(16),
      down: 0,
      font: `11px ${wheel.font.family}`,
    },
    degree: 215,
    degreeFont: '12px serif',
    sign: 190,
    minute: 165,
    minuteFont: '9px serif',
    minuteColor: '#666666',
  });
  // `noAnchors` comes first, so what this drawing makes replaces the defaults and the rest keep
  // theirs.
  return { ...noAnchors, house, planet };
};

/** The second points stand around the first ones; the aspects are theirs. */
export const S_dushu: Drawing = (pen, side, data, style) => {
  const wheel = wheelFor(pen, side, style);
  turnToAscendant(wheel, data);
  // Five rings instead of four: the one at 180 parts the second points outside it from the first
  // ones inside.
  const house = drawFrame(wheel, data, {
    rings: [295, 260, 180, 90, 70],
    fills: ['#F4F4F4', '#FFFFFF', '#F4F4F6', '#F4F4F6', '#FFFFFF'],
    ringWidth: 0.7,
    cuspWidth: 0.7,
    houseLabel: 80,
    houseFont: '9px rerozezava',
    signLabel: 277,
    signSizes: [13, 16],
    numberLabel: 281,
    degreeFont: '12px rerozezava',
    minuteFont: '12px rerozezava',
    minuteColor: '#999999',
  });
  // Shared by both columns, so that the two sets of points are lettered alike.
  const letters = {
    sizes: [13, 16] satisfies GlyphSizes,
    degreeFont: '12px rerozezava',
    minuteFont: '10px rerozezava',
    minuteColor: '#999999',
  };
  // This column runs from 163 to 105, between the rings 180 and 90.
  const planet = drawPoints(wheel, data.planet, {
    ...letters,
    circle: 70,
    dot: 2,
    aspectWidth: 0,
    edge: 180,
    leaderWidth: 0.7,
    glyph: 163,
    retrograde: {
      radius: 162,
      right: wheel.getCNum(13),
      down: wheel.getCNum(2),
      font: '11px rerozezava',
    },
    degree: 145,
    sign: 125,
    minute: 105,
  });
  // This column runs from 240 to 187, between the rings 260 and 180. Its dots lie on the same
  // circle as the first points', but smaller, 1.5 against 2. Without second points the list is
  // empty, and nothing is drawn or returned for them.
  const planet_second = drawPoints(wheel, data.planet_second ?? [], {
    ...letters,
    circle: 70,
    dot: 1.5,
    aspectWidth: 0.7,
    edge: 260,
    leaderWidth: 0.7,
    glyph: 240,
    retrograde: { radius: 240, right: 13, down: 2, font: '9px rerozezava' },
    degree: 222,
    sign: 205,
    minute: 187,
  });
  return { ...noAnchors, house, planet, planet_second };
};

/** The periods of a life around a smaller wheel. */
export const Fondushu: Drawing = (pen, side, data, style) => {
  const wheel = wheelFor(pen, side, style);
  // Comes before `turnToAscendant`, so the periods are drawn on a wheel that has not been turned
  // yet; keep this order.
  const periods = drawFirdaria(wheel, data.developed);
  turnToAscendant(wheel, data);
  // The outer ring is at 240, not 295 as in the other two, which leaves the room beyond it to the
  // periods.
  const house = drawFrame(wheel, data, {
    rings: [240, 215, 100, 80],
    fills: DEGREE_RING_FILLS,
    ringWidth: 1,
    cuspWidth: 0.5,
    houseLabel: 90,
    houseFont: '9px serif',
    signLabel: 228,
    signSizes: [12, 14],
    numberLabel: 228,
    degreeFont: '9px serif',
    minuteFont: '9px serif',
    minuteColor: '#999999',
  });
  // The steps are 197, 167, 140 and 115, between the rings 215 and 100.
  const planet = drawPoints(wheel, data.planet, {
    circle: 80,
    dot: 1.5,
    aspectWidth: 1,
    edge: 215,
    leaderWidth: 1,
    glyph: 197,
    sizes: [12, 14],
    retrograde: {
      radius: 197,
      right: wheel.getCNum(13),
      down: wheel.getCNum(2),
      font: `11px ${wheel.font.family}`,
    },
    degree: 167,
    degreeFont: '9px serif',
    sign: 140,
    minute: 115,
    minuteFont: '9px serif',
    minuteColor: '#999999',
  });
  // The later entries win: the periods replace defaults, and `house` and `planet` would replace
  // entries of the same name in the periods.
  return { ...noAnchors, ...periods, house, planet };
};
