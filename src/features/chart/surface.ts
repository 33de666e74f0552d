import { PixelRatio } from 'react-native';
import rerozezava from '#/assets/fonts/rerozezava.otf';
import vozovedo from '#/assets/fonts/vozovedo.otf';
import { useCanvas } from '#/platform/canvas';
import { type ChartToDraw, drawChart } from './draw';
import type { Anchors } from './drawing';

/** Texts may use them too: both show a symbol for each glyph letter of the chart data. */
const chartFonts = { vozovedo, rerozezava };

/** Finer pictures look the same on a phone, and take twice as long to draw and to export. */
const ENOUGH = 2;

export interface DrawnChart extends Anchors {
  /** A PNG data URL, as large as asked for. */
  picture: string;
}

/**
 * Where a chart is drawn. The component places `view` anywhere on its page. From the stored setting
 * to the picture it is four steps:
 *
 *     const { view, draw } = useChartSurface();
 *     const setting = await loadChartSetting(type, format);
 *     const request = chartRequestOf({ type, profiles, transitday, setting });
 *     const { content } = await getAstrolabeInfo(request);
 *     const drawn = await draw({ type, data: content.data, style: { pifu, iconType }, side });
 *
 * `drawn` has the picture, and copies of the chart's entries that know where their labels stand:
 * equal requests share one reply, which is nobody's to change.
 */
export function useChartSurface(ratio = Math.min(PixelRatio.get(), ENOUGH)) {
  const { view, paint } = useCanvas(chartFonts);
  return {
    view,
    async draw(chart: ChartToDraw): Promise<DrawnChart> {
      const { steps, anchors } = drawChart(chart);
      const { side } = chart;
      return { ...anchors, picture: await paint({ steps, width: side, height: side, ratio }) };
    },
  };
}
