/*
 * Draws the classic wheel in three variants, each of which gets a pen, a side, the chart's data
 * and a style. A variant builds its wheel, turns it to the ascendant, draws the frame and then the
 * points, so that the points lie on top. What these steps return is spread over `noAnchors`, which
 * supplies the rest of the result.
 */
import type { ChartData, ChartPlanet } from '#/api/charts';
import { type Drawing, noAnchors, turnToAscendant, type WheelStyle, wheelFor } from './drawing';
import { drawFirdaria } from './firdaria';
import {
  AXIS_COLOR_BY_SKIN,
  LINE_COLOR_BY_SKIN,
  RING_FILLS_BY_SKIN,
  RING_STROKES_BY_SKIN,
} from './tables';
import {
  colorOf,
  evenSort,
  type GlyphSizes,
  isAngular,
  type Labelled,
  labelled,
  type Wheel,
} from './wheel';

interface Frame {
  /** From outside in: signs, house numbers, planets, aspects. */
  rings: number[];
  ringWidth: number;
  signLabel: number;
  signSizes: GlyphSizes;
  signWidth: number;
  houseLabel: number;
  houseFont: string;
}

/** Everything but the planets: rings, signs and houses. */
function drawFrame(wheel: Wheel, { sign, house }: ChartData, { pifu }: WheelStyle, frame: Frame) {
  // Every skin but the light one uses the dark tables, so the lookups below meet just these two
  // keys.
  const skin = pifu === '经典浅色' ? pifu : '经典深色';
  const lineColor = LINE_COLOR_BY_SKIN[skin];
  // The zeros would only count for a list of fewer than two rings; the variants pass four or five.
  const [outer = 0, inner = 0] = frame.rings;

  const outline = { color: RING_STROKES_BY_SKIN[skin], width: frame.ringWidth };
  wheel.circles(frame.rings, outline, RING_FILLS_BY_SKIN[skin]);
  wheel.signs(sign, {
    outer,
    inner,
    label: frame.signLabel,
    sizes: frame.signSizes,
    line: { color: lineColor, width: frame.signWidth },
  });
  // After the signs: the angles' lines cross their ring, and lie on top.
  house.forEach(({ longitude }, index) => {
    // An angle's line runs through the ring of signs to the outer circle, the others stop at that
    // ring's inner edge: in `simple` at 295 and at 240.
    const [end, style] = isAngular(index)
      ? [outer, { color: AXIS_COLOR_BY_SKIN[skin], width: 1 }]
      : [inner, { color: lineColor, width: 0.7 }];
    wheel.line(wheel.center, wheel.at(end, longitude), style);
  });
  return wheel.houseNumbers(house, frame.houseLabel, frame.houseFont);
}

interface PointRing {
  /** The circle on which the points lie, and where their glyphs stand. */
  circle: number;
  label: number;
  sizes: GlyphSizes;
  hasAspects?: boolean;
}

/**
 * A dot lies at the point's own longitude, but its glyph at the one `evenSort` gives for its
 * `code_name`, or at the same longitude when there is none. The leader joins the two. The returned
 * label holds the glyph's place, not the dot's.
 */
function drawPoints(wheel: Wheel, points: ChartPlanet[], ring: PointRing): Labelled<ChartPlanet>[] {
  const places = evenSort(points);
  return points.map((point) => {
    const color = colorOf(point.planet_english);
    const dot = wheel.at(ring.circle, point.longitude);
    const label = wheel.at(ring.label, places.get(point.code_name) ?? point.longitude);
    wheel.dot(dot, 2, color);
    if (ring.hasAspects) wheel.aspects(point, ring.circle);
    wheel.leader(dot, label, ring.sizes, { color, width: 1 });
    wheel.glyph(point.planet_font, label, ring.sizes, color);
    return labelled(point, label);
  });
}

/** One person or one moment. */
export const simple: Drawing = (pen, side, data, style) => {
  const wheel = wheelFor(pen, side, style);
  turnToAscendant(wheel, data);
  const house = drawFrame(wheel, data, style, {
    rings: [295, 240, 215, 175],
    ringWidth: 0.7,
    signLabel: 270,
    signSizes: [14, 18],
    signWidth: 0.7,
    houseLabel: 228,
    houseFont: '10px serif',
  });
  const planet = drawPoints(wheel, data.planet, {
    circle: 175,
    label: 195,
    sizes: [14, 18],
    hasAspects: true,
  });
  return { ...noAnchors, house, planet };
};

/** The second points stand around the first ones, and all of them lie on the aspects' circle. */
export const S_simple: Drawing = (pen, side, data, style) => {
  const wheel = wheelFor(pen, side, style);
  turnToAscendant(wheel, data);
  const house = drawFrame(wheel, data, style, {
    rings: [295, 240, 215, 175, 135],
    ringWidth: 1,
    signLabel: 270,
    signSizes: [14, 18],
    signWidth: 1,
    houseLabel: 228,
    houseFont: '9px serif',
  });
  // Without second points the loop and `drawPoints` both get an empty list, and `planet_second` is
  // returned empty.
  const second = data.planet_second ?? [];
  for (const { longitude, planet_english } of second)
    wheel.dot(wheel.at(135, longitude), 2, colorOf(planet_english));
  // These points get their glyphs at 195 and a dot at 175. The loop above has marked them at 135
  // too, where the first planets have their dots and aspects.
  const planet_second = drawPoints(wheel, second, { circle: 175, label: 195, sizes: [14, 18] });
  const planet = drawPoints(wheel, data.planet, {
    circle: 135,
    label: 135 + 15 / wheel.getCNum(1),
    sizes: [14, 18],
    hasAspects: true,
  });
  return { ...noAnchors, house, planet, planet_second };
};

/** The periods of a life around a smaller wheel. */
export const Fsimple: Drawing = (pen, side, data, style) => {
  const wheel = wheelFor(pen, side, style);
  // Comes before the turn to the ascendant, which the frame and the planets follow; moved below
  // it, the periods would be drawn on a turned wheel.
  const periods = drawFirdaria(wheel, data.developed);
  turnToAscendant(wheel, data);
  const house = drawFrame(wheel, data, style, {
    rings: [240, 195, 175, 145],
    ringWidth: 0.7,
    signLabel: 215,
    signSizes: [12, 14],
    signWidth: 1,
    houseLabel: 185,
    houseFont: '9px serif',
  });
  const planet = drawPoints(wheel, data.planet, {
    circle: 145,
    label: 160,
    sizes: [12, 14],
    hasAspects: true,
  });
  return { ...noAnchors, ...periods, house, planet };
};
