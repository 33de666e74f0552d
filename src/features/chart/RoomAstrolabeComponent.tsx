import { useState } from 'react';
import { windowWidth } from '#/platform/windowSize';
import { Chart, type ChartProps } from './Chart';
import { forgetChoices } from './choices';
import type { ChartTab } from './controls/chartTypes';
import { useChartSurface } from './surface';

interface Props extends ChartProps {
  /** Shows first; without it the natal chart, or A in B. */
  initAstrolabe?: ChartTab;
  /** The wheel alone. */
  disableSetting?: boolean;
  width?: number;
}

/** The chart of a live room, and of a post that is being written. Its picture may travel. */
export function RoomAstrolabeComponent({ width = windowWidth, ...props }: Props) {
  const { astrolabeType, astrolabeUser } = props;
  const { view, draw } = useChartSurface(1);
  useState(() => forgetChoices({ astrolabeType, inRoom: true }));
  return (
    <>
      {view}
      {/* With more or fewer people it starts again, in the colours chosen meanwhile. */}
      <Chart key={astrolabeUser.length} {...props} inRoom style="dark" width={width} draw={draw} />
    </>
  );
}
