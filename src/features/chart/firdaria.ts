import type { ChartData, FirdariaPeriod } from '#/api/charts';
import type { Anchors } from './drawing';
import { colorOf, deg2rad, type GlyphSizes, labelled, type Wheel } from './wheel';

const SECTORS = 51;
/** In degrees. */
const SECTOR = 360 / SECTORS;
/** The edges of both rings, from outside in. */
const [EDGE, MIDDLE, INNER] = [298, 270, 240];
const SIZES: GlyphSizes = [10, 12];
/** Of every period while nobody knows which is the present one. */
const UNKNOWN = '#E0F9FD';

/** A planet rules for seven minor periods, a node for one. */
interface Major {
  start: number;
  width: number;
  entry: FirdariaPeriod;
}

function majorPeriods(small: FirdariaPeriod[]) {
  const majors: Major[] = [];
  let end = 0;
  small.slice(0, SECTORS).forEach((entry, start) => {
    if (start < end) return;
    const width = isNode(entry) ? 1 : 7;
    majors.push({ start, width, entry });
    end = start + width;
  });
  return majors;
}

const isNode = ({ big }: FirdariaPeriod) => big === 'meanNode' || big === 'meanSouthNode';

/** The index of a sector's major period. Before the ring all are to come, after it all are past. */
const majorAt = (majors: Major[], sector: number) =>
  sector < 0 ? -1 : majors.filter(({ start, width }) => start + width <= sector).length;

function colorOfMajor(index: number, present: number) {
  if (index === present) return '#CCCCCC';
  return index < present ? '#E5E5E5' : '#fff';
}

/** Sectors count from twelve o'clock, and clockwise: against the signs. */
const at = (wheel: Wheel, radius: number, sector: number) => wheel.at(radius, -sector * SECTOR);

function fillSectors(
  { pen, chartCenter, getCNum }: Wheel,
  [outer, inner]: [number, number],
  start: number,
  width: number,
  color: string,
) {
  const from = deg2rad(start * SECTOR - 90);
  const to = deg2rad((start + width) * SECTOR - 90);
  pen.beginPath();
  pen.arc(chartCenter, chartCenter, getCNum(outer), from, to);
  pen.arc(chartCenter, chartCenter, getCNum(inner), to, from, true);
  pen.closePath();
  pen.fillStyle = color;
  pen.fill();
}

/** The periods of a life, clockwise from twelve o'clock, with a mark at the chart's moment. */
export function drawFirdaria(
  wheel: Wheel,
  developed: ChartData['developed'],
): Pick<Anchors, 'developed_big' | 'developed_small'> {
  if (!developed) return { developed_big: [], developed_small: [] };
  const { this_year, this_year_vole } = developed;
  const [allBig, allSmall] = [developed.big ?? [], developed.small ?? []];
  const small = allSmall.slice(0, SECTORS);
  const majors = majorPeriods(small);
  const present = Number.isFinite(this_year) ? majorAt(majors, this_year) : undefined;

  wheel.chartLongitude = 90;
  majors.forEach(({ start, width }, index) => {
    const color = present === undefined ? UNKNOWN : colorOfMajor(index, present);
    fillSectors(wheel, [MIDDLE, INNER], start, width, color);
  });
  const minorColor = present === undefined ? UNKNOWN : '#F1ECFD';
  fillSectors(wheel, [EDGE, MIDDLE], 0, small.length, minorColor);
  const white = { color: '#FFFFFF', width: 1 };
  wheel.lines(
    small.map((_, sector) => [at(wheel, EDGE, sector), at(wheel, MIDDLE, sector)]),
    white,
  );
  wheel.lines(
    majors.map(({ start }) => [at(wheel, MIDDLE, start), at(wheel, INNER, start)]),
    white,
  );

  const bigLabels = majors.map(({ start, width, entry }) => {
    const label = at(wheel, 255, start + width / 2);
    const color = colorOf(entry.big);
    wheel.glyph(entry.big_font, label, SIZES, color);
    if (!isNode(entry)) {
      // More would push the age of a large wheel into the period before.
      const back = Math.min(wheel.getCNum(30), 20) / SECTOR;
      wheel.write(`${entry.age}岁`, at(wheel, 255, start + width / 2 - back), '9px serif', color);
    }
    return label;
  });
  const smallLabels = small.map(({ planet, planet_font }, sector) => {
    const label = at(wheel, 285, sector + 0.5);
    wheel.glyph(planet_font, label, SIZES, colorOf(planet));
    return label;
  });
  // A moment outside the ring has no mark: it would come round to another age.
  if (present !== undefined && small[this_year]) {
    const moment = this_year + (this_year_vole || 0);
    const black = { color: '#000000', width: 1 };
    wheel.line(at(wheel, EDGE, moment), at(wheel, INNER, moment), black);
  }
  wheel.circles([EDGE, MIDDLE], white);
  return {
    developed_big: allBig.map((entry, index) => labelled(entry, bigLabels[index])),
    developed_small: allSmall.map((entry, index) => labelled(entry, smallLabels[index])),
  };
}
