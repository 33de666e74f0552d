import type { ChartAspect, ChartPlanet } from '#/api/charts';

/** An aspect with the two points it joins. */
export interface AspectRow extends ChartAspect {
  plante1: string;
  code_name1: string;
  plante2: string;
}

/** Here the second point is one of another moment or person: A's Sun to B's Moon is not B's to A's. */
const chartsWithTwoRings = ['行运', '日弧', '比较盘A', '比较盘B'];

/** All aspects of a chart, those within one ring only once. */
export function aspectRowsOf(planets: ChartPlanet[], chartName: string): AspectRow[] {
  const rows = planets.flatMap(({ planet_allow_degree, planet_chinese, code_name }) =>
    (planet_allow_degree ?? []).map((aspect) => ({
      ...aspect,
      plante1: planet_chinese,
      code_name1: code_name,
      plante2: aspect.planet_chinese,
    })),
  );
  return chartsWithTwoRings.includes(chartName) ? rows : removeDuplicates(rows);
}

/** Keeps the first row of each pair. */
export function removeDuplicates(rows: AspectRow[]) {
  const seen = new Set<string>();
  return rows.filter(({ plante1, plante2 }) => {
    const pair = [plante1, plante2].sort().join('');
    return !seen.has(pair) && seen.add(pair);
  });
}

const names: Record<number, string> = {
  0: '合',
  30: '十二',
  36: '十分',
  45: '八分',
  60: '六合',
  72: '五分',
  90: '刑',
  120: '拱',
  135: '补八',
  144: '补五',
  150: '梅花',
  180: '冲',
};

/** What astrologers call an angle. */
export const house_init = (angle: number) => names[angle] ?? '其他';
