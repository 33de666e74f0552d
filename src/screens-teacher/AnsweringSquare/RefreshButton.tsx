/*
 * Draws the floating refresh button and turns its icon once for every refresh that gets through
 * the debounce.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { type Frame, Moving } from '#/ui/Moving';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

/**
 * 360 degrees look the same as 0, so the next turn can start from 0 without a visible jump.
 */
const fullTurn: Frame[] = [
  { at: 0, turn: 0 },
  { at: 1, turn: 360 },
];

/** Floats above the list. A burst of taps makes one refresh. */
export function RefreshButton({ onRefresh }: { onRefresh: () => void }) {
  // Also the key of Moving: a new number mounts it afresh, which starts the turn again. At 0 the
  // animation goes from 0 to 0, so the icon rests when the page opens.
  const [turns, setTurns] = useState(0);
  const press = useDebounced(() => {
    setTurns(turns + 1);
    onRefresh();
  }, 300);

  return (
    <Touch onPress={press} style={styles.button}>
      <Moving key={turns} frames={fullTurn} from={0} to={turns ? 1 : 0} ms={600}>
        <RefreshCw size={size(17)} color={day.action} />
      </Moving>
      <Text bold tone="action">
        刷新
      </Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    left: size(25),
    bottom: size(80),
    width: size(92),
    height: size(48),
    borderRadius: size(24),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(6),
    backgroundColor: day.card,
    boxShadow: '0 4px 16px #4626932E',
  },
});
