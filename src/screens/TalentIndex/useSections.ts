import { useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { isNearEnd } from '#/lib/scrolling';
import { usePinning } from '#/platform/pinned';
import type { ScrollListener } from '#/platform/pinned.types';
import { size } from '#/platform/windowSize';
import { useSteady } from '#/ui/hooks/useSteady';
import { useBarHeight } from './Bar';
import { TABS_HEIGHT } from './SectionTabs';
import { type Layout, type SectionName, scrollJudge, topOf } from './sections';

const SLACK = size(20);

/** What follows the scrolling. It draws the page anew only when the bar or the tab changes. */
export function useSections(sections: SectionName[], onNearEnd: () => void) {
  const view = useRef<ScrollView>(null);
  const heights = useRef<Layout['heights']>({}).current;
  const [headerHeight, setHeaderHeight] = useState(0);
  const [isScrolled, setScrolled] = useState(false);
  const [reached, setReached] = useState<SectionName>();
  /** Events come faster than drawings, and a value that is set twice draws twice. */
  const told = useRef<{ isAway: boolean; section?: SectionName }>({ isAway: false }).current;

  // A little under the bar, so that nothing shines through between the two.
  const tabsStop = useBarHeight() - size(2);
  const covered = tabsStop + TABS_HEIGHT;
  const layout = { sections, start: headerHeight + TABS_HEIGHT, heights };

  const follow: ScrollListener = ({ nativeEvent }) => {
    const { y } = nativeEvent.contentOffset;
    const isAway = y >= SLACK;
    const section = scrollJudge(layout, y, covered + SLACK);
    if (isAway !== told.isAway) setScrolled(isAway);
    if (section && section !== told.section) setReached(section);
    Object.assign(told, { isAway, section });
    if (isNearEnd(nativeEvent)) onNearEnd();
  };
  const pinning = usePinning(useSteady({ follow }).follow);

  return {
    ...pinning,
    view,
    headerHeight,
    tabsStop,
    isScrolled,
    reached,
    measureHeader: ({ nativeEvent }: LayoutChangeEvent) =>
      setHeaderHeight(nativeEvent.layout.height),
    measure:
      (name: SectionName) =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        heights[name] = nativeEvent.layout.height;
      },
    /** Only scrolls: the highlight follows by itself. */
    bindCheckTab: (name: SectionName) =>
      view.current?.scrollTo({ y: topOf(layout, name) - covered }),
  };
}
