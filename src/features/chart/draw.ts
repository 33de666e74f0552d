import type { ChartData } from '#/api/charts';
import { recordingPen } from '#/lib/pen';
import { Fsimple, S_simple, simple } from './classic';
import { Fondushu, onDushu, S_dushu } from './degrees';
import type { WheelStyle } from './drawing';
import { DOUBLE_WHEEL_TYPES } from './tables';

export interface ChartToDraw {
  /** The chart's type, like "natal". */
  type: string;
  data: ChartData;
  style: WheelStyle;
  /** In points. */
  side: number;
}

function drawingOf(type: string, { pifu }: WheelStyle) {
  const withDegrees = pifu === '度数';
  if (type === 'developed') return withDegrees ? Fondushu : Fsimple;
  if (DOUBLE_WHEEL_TYPES.includes(type)) return withDegrees ? S_dushu : S_simple;
  return withDegrees ? onDushu : simple;
}

/** The steps that paint a chart, and its entries with the places of their labels. */
export function drawChart({ type, data, style, side }: ChartToDraw) {
  const { pen, steps } = recordingPen();
  const anchors = drawingOf(type, style)(pen, side, data, style);
  return { steps, anchors };
}
