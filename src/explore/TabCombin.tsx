import { PullRefreshScrollView } from '#/ui/PullRefreshScrollView';
import { ChosenChart } from './ChosenChart';
import { usePulledSelection } from './usePulledSelection';

/** The chart of two people. */
export const TabCombin = () => (
  <PullRefreshScrollView {...usePulledSelection()} enableLoadMore={false}>
    <ChosenChart astrolabeType="combin" />
  </PullRefreshScrollView>
);
