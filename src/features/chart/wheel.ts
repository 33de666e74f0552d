import type { ChartHouse, ChartPlanet, ChartSign } from '#/api/charts';
import type { Pen } from '#/lib/pen';
import { ASPECT_COLORS, ELEMENT_COLORS, GLYPH_CHARS, POINT_COLORS } from './tables';

export const deg2rad = (degrees: number) => (degrees * Math.PI) / 180;

/** The middle of an entry's label, in points from the picture's top left corner. */
export type Labelled<Entry> = Entry & { z_x?: number; z_y?: number };

interface Point {
  x: number;
  y: number;
}

export const labelled = <Entry>(entry: Entry, label?: Point): Labelled<Entry> => ({
  ...entry,
  z_x: label?.x,
  z_y: label?.y,
});

interface LineStyle {
  color: string;
  width: number;
  dash?: [number, number];
}

interface SignRing {
  /** The ring's edges, and where its glyphs stand. */
  outer: number;
  inner: number;
  label: number;
  sizes: GlyphSizes;
  line: LineStyle;
}

/** Letters in points, of a character and of a symbol. */
export type GlyphSizes = [number, number];

/** For points without a colour of their own, the fixed stars. Reads on every ground. */
const OTHER_POINT = '#8F8EA6';
export const colorOf = (name: string) => POINT_COLORS[name] ?? OTHER_POINT;

export const isAngular = (houseIndex: number) => houseIndex % 3 === 0;

/**
 * Where labels stand so that they don't cover each other: at least 7° apart, and never before the
 * point they belong to. Gives a longitude, which may exceed 360, for each `code_name`.
 */
export function evenSort(points: Pick<ChartPlanet, 'code_name' | 'longitude'>[]) {
  const GAP = 7;
  const sorted = points.map(({ code_name, longitude }) => ({ code_name, longitude }));
  sorted.sort((a, b) => a.longitude - b.longitude);
  const spread = () => {
    sorted.forEach((item, index) => {
      const before = sorted[index - 1];
      if (before) item.longitude = Math.max(item.longitude, before.longitude + GAP);
    });
  };

  spread();
  const first = sorted[0];
  const last = sorted.at(-1);
  if (first && last && first.longitude + 360 < last.longitude + GAP) {
    first.longitude = last.longitude + GAP - 360;
    spread();
  }
  return new Map(sorted.map(({ code_name, longitude }) => [code_name, longitude]));
}

/**
 * Draws on a square of 600 units, whatever its real side is. Places are given by their radius in
 * units and their ecliptic longitude: `chartLongitude` lies at nine o'clock, and longitudes grow
 * counter-clockwise. Widths, dots and letters are in points and never scale.
 */
export class Wheel {
  chartLongitude = 90;
  readonly chartCenter: number;

  constructor(
    readonly pen: Pen,
    readonly chartSide: number,
    /** Of the glyphs. */
    readonly font: { family: string; isLarge: boolean },
  ) {
    this.chartCenter = chartSide / 2;
    pen.textAlign = 'center';
    pen.textBaseline = 'middle';
  }

  /** Units to points. */
  getCNum = (units: number) => (this.chartSide * units) / 600;

  at(radius: number, longitude: number): Point {
    const angle = deg2rad(longitude - this.chartLongitude);
    const length = this.getCNum(radius);
    return {
      x: this.chartCenter - length * Math.cos(angle),
      y: this.chartCenter + length * Math.sin(angle),
    };
  }

  get center(): Point {
    return { x: this.chartCenter, y: this.chartCenter };
  }

  line(from: Point, to: Point, style: LineStyle) {
    this.lines([[from, to]], style);
  }

  /** Many lines in one stroke. */
  lines(ends: [Point, Point][], { color, width, dash }: LineStyle) {
    const { pen } = this;
    pen.beginPath();
    for (const [from, to] of ends) {
      pen.moveTo(from.x, from.y);
      pen.lineTo(to.x, to.y);
    }
    // A gap of nothing is a solid line, not a row of dots.
    if (dash?.[1]) pen.setLineDash(dash);
    pen.strokeStyle = color;
    pen.lineWidth = width;
    pen.stroke();
    if (dash?.[1]) pen.setLineDash([]);
  }

  /** Around the centre. With `fills` they are discs on top of each other, the outermost first. */
  circles(radii: number[], { color, width }: LineStyle, fills?: string[]) {
    const { pen, chartCenter } = this;
    radii.forEach((radius, index) => {
      pen.beginPath();
      pen.arc(chartCenter, chartCenter, this.getCNum(radius), 0, 2 * Math.PI);
      if (fills) {
        pen.fillStyle = fills[index] ?? '#fff';
        pen.fill();
      }
      pen.strokeStyle = color;
      pen.lineWidth = width;
      pen.stroke();
    });
  }

  dot({ x, y }: Point, radius: number, color: string) {
    const { pen } = this;
    pen.beginPath();
    pen.arc(x, y, radius, 0, 2 * Math.PI);
    pen.fillStyle = color;
    pen.fill();
  }

  write(text: string | number, { x, y }: Point, font: string, color: string) {
    this.pen.font = font;
    this.pen.fillStyle = color;
    this.pen.fillText(String(text), x, y);
  }

  glyph(letter: string, point: Point, sizes: GlyphSizes, color: string) {
    const character = GLYPH_CHARS[letter];
    const { family, isLarge } = this.font;
    if (character) this.write(character, point, `${sizes[isLarge ? 1 : 0]}px ${family}`, color);
  }

  /** The dots between a point's true place and its label. They stop short of the glyph. */
  leader(place: Point, label: Point, sizes: GlyphSizes, style: { color: string; width: number }) {
    const way = { x: place.x - label.x, y: place.y - label.y };
    const glyph = sizes[this.font.isLarge ? 1 : 0] * 0.4;
    const part = glyph / Math.hypot(way.x, way.y);
    const end = { x: label.x + way.x * part, y: label.y + way.y * part };
    if (part < 1) this.line(place, end, { ...style, dash: [1, 2] });
  }

  /** The twelve signs between two radii. */
  signs(signs: ChartSign[], { outer, inner, label, sizes, line }: SignRing) {
    const starts = signs.map((_, index) => index * 30);
    this.lines(
      starts.map((start) => [this.at(outer, start), this.at(inner, start)]),
      line,
    );
    // More would push the glyph of a large wheel into the next sign.
    const offset = Math.min(this.getCNum(22), 15);
    signs.forEach(({ sign_font }, index) => {
      const place = this.at(label, index * 30 + offset);
      this.glyph(sign_font, place, sizes, ELEMENT_COLORS[index] ?? OTHER_POINT);
    });
  }

  /** Writes each house's number in its middle and notes where. */
  houseNumbers(houses: ChartHouse[], radius: number, font: string): Labelled<ChartHouse>[] {
    return houses.map((house, index) => {
      const next = houses[(index + 1) % houses.length] ?? house;
      const apart = Math.abs(next.longitude - house.longitude);
      const span = apart > 180 ? 360 - apart : apart;
      const place = this.at(radius, house.longitude + span / 2);
      this.write(house.house_id, place, font, ELEMENT_COLORS[index] ?? OTHER_POINT);
      return labelled(house, place);
    });
  }

  /** The aspects of one point, as lines across the circle of this radius. The wider, the sparser. */
  aspects(point: ChartPlanet, radius: number, width = 1) {
    const from = this.at(radius, point.longitude);
    for (const { current_longitude, allow, deg } of point.planet_allow_degree ?? [])
      this.line(from, this.at(radius, current_longitude), {
        color: ASPECT_COLORS[allow] ?? OTHER_POINT,
        width,
        dash: [2, deg],
      });
  }
}
