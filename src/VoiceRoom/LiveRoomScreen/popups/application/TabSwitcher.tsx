/*
 * Draws the tabs for the kinds of link, with an indicator that slides under the active one. The
 * parent owns the list: `tabsOn` builds it, a tap hands a changed copy to `setTabs`, and the
 * active index in the list that comes back sets the indicator's goal.
 */
import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space, touch } from '#/ui/tokens';

export enum TabType {
  GENERAL = 'general',
  ANONYMOUS = 'anonymous',
}

/**
 * One tab has to be active: with none, the index is -1 and the indicator would stand a segment too
 * far left.
 */
interface Tab {
  name: string;
  type: TabType;
  isActive: boolean;
  infoContent: string;
}

/** The two kinds of link, with this one open. */
export const tabsOn = (active: TabType): Tab[] =>
  [
    { name: '公开连麦', type: TabType.GENERAL, infoContent: '房间内所有用户都可听到声音' },
    { name: '1v1匿名连麦', type: TabType.ANONYMOUS, infoContent: '仅与咨询师双方可听到声音' },
  ].map((tab) => ({ ...tab, isActive: tab.type === active }));

interface Props {
  tabs: Tab[];
  setTabs: (tabs: Tab[]) => void;
  callback?: (type: TabType) => void;
}

const edge = size(3);
/**
 * On a screen 375 wide, with a margin of 16 and an edge of 3, a segment is (375 - 32 - 6) / 2 =
 * 168.5.
 */
const segment = (windowSize.width - 2 * space.margin - 2 * edge) / 2;

export function TabSwitcher({ tabs, setTabs, callback }: Props) {
  const left = tabs.findIndex((tab) => tab.isActive) * segment;
  // Starts at the active tab, so the first drawing does not slide.
  const place = useRef(new Animated.Value(left)).current;
  // Follows the list and not the tap, so it also slides when the parent picks another tab.
  useEffect(() => {
    Animated.timing(place, { toValue: left, duration: 300, useNativeDriver: nativeDriver }).start();
  }, [left]);

  const choose = (type: TabType) => {
    // Copies the tabs instead of changing the parent's. Tapping the active one leaves `left` as it
    // was, and nothing moves.
    setTabs(tabs.map((tab) => ({ ...tab, isActive: tab.type === type })));
    callback?.(type);
  };
  return (
    <View role="tablist" style={styles.track}>
      <Animated.View style={[styles.indicator, { transform: [{ translateX: place }] }]} />
      {tabs.map(({ name, type, isActive }) => (
        <Touch
          key={type}
          role="tab"
          aria-selected={isActive}
          onPress={() => choose(type)}
          style={styles.tab}
        >
          <Text size={15} bold={isActive} tone={isActive ? 'action' : 'second'}>
            {name}
          </Text>
        </Touch>
      ))}
    </View>
  );
}

/**
 * The indicator starts at `edge`, level with the first tab, so a shift of 0 fits it. `segment`
 * must equal the width `flex: 1` gives a tab: change margin or padding in both places.
 */
const styles = StyleSheet.create({
  track: {
    height: touch,
    flexDirection: 'row',
    marginHorizontal: space.margin,
    paddingHorizontal: edge,
    borderRadius: touch / 2,
    backgroundColor: day.raised,
  },
  indicator: {
    position: 'absolute',
    top: edge,
    bottom: edge,
    left: edge,
    width: segment,
    borderRadius: touch / 2,
    backgroundColor: day.card,
    boxShadow: '0 1px 4px #2120361A',
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
