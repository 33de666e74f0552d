/*
 * Draws the tabs above a sliding mark and decides whether a tap may change them. The parent owns
 * the tabs: a tap hands it a new array, and the isActive that comes back moves the mark. Where the
 * limit is a single person, the tap opens AstrologyPopup instead.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';
import { AstrologyPopup } from './AstrologyPopup';

export interface PickTab {
  name: string;
  type: 'single' | 'combin';
  isActive: boolean;
}

/**
 * Only SINGLE is compared in handleTabChange; any other limit, "fate" for instance, lets the tabs
 * change.
 */
export const LimitType = { SINGLE: 'single', SINGLE_OR_COMBIN: 'single_or_combin' };

interface Props {
  tabs: PickTab[];
  setTabs: (tabs: PickTab[]) => void;
  /** "single": the tabs stay, and a notice says why. */
  limitType: string;
  callback?: (type: PickTab['type']) => void;
}

export function TabSwitcher({ tabs, setTabs, limitType, callback }: Props) {
  const theme = useTheme();
  const [isRefused, setRefused] = useState(false);
  // One tab has to be active: without one this is -1, and the mark would stand left of its first
  // place.
  const active = tabs.findIndex(({ isActive }) => isActive);
  // Starts at the active tab, so the mark does not slide in on the first draw. The ref keeps the
  // same value through later renders.
  const place = useRef(new Animated.Value(active)).current;
  // The place counts in tabs: going from 0 to 1 moves the mark from 0 to size(166) within 300 ms.
  useEffect(() => {
    Animated.timing(place, {
      toValue: active,
      duration: 300,
      useNativeDriver: nativeDriver,
    }).start();
  }, [active]);

  function handleTabChange(type: PickTab['type']) {
    // Told of each tap before the limit is looked at, so a call does not prove that the tab has
    // changed.
    callback?.(type);
    if (limitType === LimitType.SINGLE) return setRefused(true);
    // Makes copies, since the array belongs to the parent.
    setTabs(tabs.map((tab) => ({ ...tab, isActive: tab.type === type })));
  }

  return (
    <View role="tablist" style={styles.tabs}>
      <View style={[styles.track, { backgroundColor: theme.field }]}>
        <Animated.View
          style={[
            styles.mark,
            { backgroundColor: theme.card },
            { transform: [{ translateX: Animated.multiply(place, size(166)) }] },
          ]}
        />
      </View>
      {tabs.map(({ name, type, isActive }) => (
        <Touch
          key={type}
          role="tab"
          aria-selected={isActive}
          onPress={() => handleTabChange(type)}
          style={styles.tab}
        >
          <Text bold={isActive} tone={isActive ? 'text' : 'second'}>
            {name}
          </Text>
        </Touch>
      ))}
      <AstrologyPopup visible={isRefused} onClose={() => setRefused(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { height: touch, flexDirection: 'row', alignItems: 'center' },
  track: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: size(40),
    borderRadius: size(20),
  },
  mark: {
    position: 'absolute',
    left: size(4),
    top: size(4),
    width: size(168),
    height: size(32),
    borderRadius: size(16),
  },
  tab: { flex: 1, height: touch, alignItems: 'center', justifyContent: 'center' },
});
