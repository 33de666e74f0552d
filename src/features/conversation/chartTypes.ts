import { getAstroListText } from '#/api/readings';
import { logger } from '#/shell/logger';
import { chartTypeTable } from './chartTypeTable';
import type { ChartType } from './types';

/** The charts that a master reads: of one person, then of two. */
const chartTypes: readonly ChartType[] = chartTypeTable.map(([name, englishName]) => ({
  name,
  englishName,
}));
export default chartTypes;

export const astro_type_info: Readonly<Record<string, string>> = Object.fromEntries(
  chartTypeTable.flatMap(([name, , description]) => (description ? [[name, description]] : [])),
);

export const chartTypeOf = (key?: string | null) =>
  chartTypes.find(({ englishName }) => englishName === key);

let fetched: Record<string, string> | undefined;

/** The AI service has descriptions of its own, which go before ours. Never fails. */
export async function fetchChartDescriptions() {
  if (fetched) return;
  try {
    fetched = (await getAstroListText()).data?.data?.astro_type_info ?? undefined;
  } catch (error) {
    logger.info('[getAstroListText]', error);
  }
}

export const hasChartDescriptions = () => fetched !== undefined;

export const describeChart = (name: string) => fetched?.[name] ?? astro_type_info[name] ?? '';
