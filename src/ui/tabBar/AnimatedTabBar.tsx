/*
 * Draws the bar of a set of tabs and turns presses into navigation. Each route becomes a tab of
 * equal width with its icon, its label and perhaps a badge. Which tab is in front comes from the
 * navigator's state, and the height from `TabBarProvider`, without which this component fails as
 * it draws. `press` asks the navigator's listeners before it changes the tab.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import type { ComponentType, ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { size, windowWidth } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { BottomNavBarPlaceholder } from '../safeArea';
import { Touch } from '../Touch';
import { Theme } from '../theme';
import { night } from '../tokens';
import { useChosenMode } from '../useChosenMode';
import { GradientText } from './GradientText';
import { useTabBar } from './TabBarProvider';

/** Draws the picture of a tab. `focusedTab` is what `TabIcon` takes under that name. */
export type GetTabIcon = (
  routeName: string,
  focusedTab?: unknown,
) => (state: { focused: boolean }) => ReactNode;

interface Props extends BottomTabBarProps {
  getTabIcon: GetTabIcon;
  /** Counts what is new on the tab labelled "消息"; `width` is the tab's. */
  Badge: ComponentType<{ width: number }>;
}

export function AnimatedTabBar({ state, descriptors, navigation, getTabIcon, Badge }: Props) {
  const { tabBarHeight } = useTabBar();
  const isNight = useChosenMode() === 'night';
  // Dark needs both: night mode chosen and `Explore` in front. On every other tab the bar stays
  // light, even at night.
  const isDark = isNight && state.routes[state.index]?.name === 'Explore';
  const width = windowWidth / state.routes.length;

  function press(route: (typeof state.routes)[number], focused: boolean) {
    // Returns before the event is sent, so no listener hears of this press and the tab never
    // opens.
    if (route.name === 'YouthExplore') return showToast('青少年模式无法使用此功能');
    const event = navigation.emit({
      type: 'tabPress',
      target: route.key,
      canPreventDefault: true,
    });
    // The event goes out for the focused tab too, so that its page can react, for instance by
    // scrolling to the top; only the navigation is left out.
    if (!focused && !event.defaultPrevented) navigation.navigate(route.name);
  }

  const tabs = state.routes.map((route, index) => {
    const { tabBarLabel, title, ...options } = descriptors[route.key]!.options;
    // React Navigation also allows a function as `tabBarLabel`. That is passed over here in favour
    // of the title, then of the route's name.
    const label = typeof tabBarLabel === 'string' ? tabBarLabel : (title ?? route.name);
    const focused = index === state.index;
    return (
      <Touch
        key={route.key}
        label={options.tabBarAccessibilityLabel}
        testID={options.tabBarButtonTestID}
        aria-selected={focused}
        onPress={() => press(route, focused)}
        style={[styles.tab, { width }]}
      >
        <View style={styles.icon}>{getTabIcon(route.name, focused)({ focused })}</View>
        <GradientText text={label} isFocused={focused} />
        {label === '消息' && <Badge width={width} />}
      </Touch>
    );
  });

  // Only the outer height is animated, and its hidden overflow cuts off what no longer fits.
  // `useIos` keeps the bottom inset on iOS as well, because the full height from the provider
  // counts it in. `Theme` hands the choice of dark or light down to the labels.
  return (
    <Theme mode={isDark ? 'night' : 'day'}>
      <Animated.View
        style={[styles.bar, { height: tabBarHeight }, isDark && { backgroundColor: night.page }]}
      >
        <View style={isDark ? styles.dark : styles.light}>
          <View style={styles.row}>{tabs}</View>
          <BottomNavBarPlaceholder useIos />
        </View>
      </Animated.View>
    </Theme>
  );
}

const styles = StyleSheet.create({
  bar: { overflow: 'hidden' },
  light: { backgroundColor: '#ffffff' },
  dark: { backgroundColor: 'rgba(21,20,36,0.85)' },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    borderTopWidth: size(0.5),
    borderTopColor: 'rgba(0, 0, 0, 0.05)',
  },
  tab: { height: size(50), paddingBottom: size(6), alignItems: 'center' },
  icon: { flex: 1, justifyContent: 'center' },
});
