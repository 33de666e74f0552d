/*
 * Puts the chart of type "single" into a scroll view with loading of further pages switched off.
 * ChosenChart receives only that fixed type.
 */
import { PullRefreshScrollView } from '#/ui/PullRefreshScrollView';
import { ChosenChart } from './ChosenChart';
import { usePulledSelection } from './usePulledSelection';

interface Props {
  astrolabeFreeState?: boolean;
  subTab?: string;
}

/** The chart of one person. */
export const Astrolabe = (_: Props) => (
  <PullRefreshScrollView {...usePulledSelection()} enableLoadMore={false}>
    <ChosenChart astrolabeType="single" />
  </PullRefreshScrollView>
);
