/*
 * Draws a section's title with a refresh button and, if the caller passes `handleMorePress`, a
 * "more" link at the far right. Its one piece of state runs from the tap until the answer of
 * `onRefresh` has settled, and turns the icon meanwhile.
 */
import Refresh from 'lucide-react-native/icons/refresh-ccw';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Moving } from '#/ui/Moving';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space, touch } from '#/ui/tokens';
import { MASK_ITEM_HEIGHT } from '../fortune/pull';

interface Props {
  title: string;
  /** The icon turns until its answer has settled. */
  onRefresh: () => unknown;
  handleMorePress?: () => void;
}

/** The header of a section of the feed. */
export function HomeLoadingView({ title, onRefresh, handleMorePress }: Props) {
  const [isLoading, setLoading] = useState(false);

  async function refresh() {
    setLoading(true);
    // `allSettled` accepts a plain value as well as a promise and does not reject, so a refresh
    // whose promise fails still stops the icon.
    await Promise.allSettled([onRefresh()]);
    setLoading(false);
  }

  return (
    <View style={styles.header}>
      <Text size={18} bold role="heading">
        {title}
      </Text>
      <Touch label={`刷新${title}`} aria-busy={isLoading} onPress={refresh} style={styles.refresh}>
        <UpdateIcon isLoading={isLoading} />
      </Touch>
      {handleMorePress && (
        <Touch label={`${title} 更多`} onPress={handleMorePress} style={styles.more}>
          <Text tone="action">更多</Text>
        </Touch>
      )}
    </View>
  );
}

/**
 * Falls from 360 to 0, which turns the icon anticlockwise; both ends look the same, so the loop
 * shows no jump.
 */
const backwards = [
  { at: 0, turn: 360 },
  { at: 1, turn: 0 },
];

/**
 * Both branches use the same style, so the icon keeps its place when the turning starts and stops.
 */
function UpdateIcon({ isLoading }: { isLoading: boolean }) {
  const icon = <Refresh size={size(15)} color={day.third} strokeWidth={2} />;
  return isLoading ? (
    <Moving frames={backwards} to={1} ms={700} loop style={styles.icon}>
      {icon}
    </Moving>
  ) : (
    <View style={styles.icon}>{icon}</View>
  );
}

const styles = StyleSheet.create({
  header: {
    height: MASK_ITEM_HEIGHT,
    paddingHorizontal: space.margin,
    flexDirection: 'row',
    alignItems: 'center',
  },
  refresh: { width: touch, height: touch, paddingLeft: size(4), justifyContent: 'center' },
  icon: { width: size(20), height: size(20), alignItems: 'center', justifyContent: 'center' },
  more: {
    minWidth: touch,
    height: touch,
    marginLeft: 'auto',
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
});
