import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';
import { Animated } from 'react-native';
import { size } from '#/platform/windowSize';
import { useInsets } from '../Screen';

interface TabBar {
  /** The bar clips itself to it. */
  tabBarHeight: Animated.Value;
  hideTabBar(): void;
  showTabBar(): void;
}

export const TabBarContext = createContext<TabBar | undefined>(undefined);

/** Only for what is drawn inside a set of tabs. */
export const useTabBar = () => useContext(TabBarContext)!;

/** Lets the pages of a set of tabs slide its bar away and back. */
export function TabBarProvider({ children }: { children: ReactNode }) {
  const fullHeight = useInsets().bottom + size(50);
  const [tabBarHeight] = useState(() => new Animated.Value(fullHeight));

  const tabBar = useMemo(() => {
    const moveTo = (toValue: number) =>
      // Heights move the layout, which only the script can do.
      Animated.timing(tabBarHeight, { toValue, duration: 300, useNativeDriver: false }).start();
    return { tabBarHeight, hideTabBar: () => moveTo(0), showTabBar: () => moveTo(fullHeight) };
  }, [fullHeight]);

  return <TabBarContext value={tabBar}>{children}</TabBarContext>;
}
