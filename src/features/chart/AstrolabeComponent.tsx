import { windowWidth } from '#/platform/windowSize';
import { Chart, type ChartProps } from './Chart';
import type { Look } from './controls/types';
import { useChartSurface } from './surface';

interface Props extends ChartProps {
  /** Without it the person's theme decides. */
  style?: Look;
  hideAstrolabeDeepAnalysis?: boolean;
  /** For people who may be in nobody's list any more: their births are sent with the question. */
  isUseCacheProfileList?: boolean;
}

/** The chart of the tab 探索 and of the counsellors' answers, as wide as the window. */
export function AstrolabeComponent(props: Props) {
  const { view, draw } = useChartSurface();
  return (
    <>
      {view}
      <Chart {...props} width={windowWidth} draw={draw} />
    </>
  );
}
