import { type ComponentProps, type ReactNode, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { useSlow } from './hooks/useSlow';
import { Touch } from './Touch';
import { useTheme } from './theme';

interface Props extends Omit<ComponentProps<typeof Touch>, 'onPress' | 'children'> {
  onPress: () => unknown;
  children: ReactNode;
}

/**
 * A `Touch` with a wheel over it while the promise of a press takes long. It can be pressed all the
 * same: an answer that never comes must not cost the button.
 */
export function SlowTouch({ onPress, children, ...rest }: Props) {
  const theme = useTheme();
  const [running, setRunning] = useState(0);
  const isSlow = useSlow(running > 0);

  async function press() {
    const result = onPress();
    if (!(result instanceof Promise)) return;
    setRunning((count) => count + 1);
    try {
      await result;
    } finally {
      setRunning((count) => count - 1);
    }
  }

  return (
    <Touch onPress={press} aria-busy={running > 0} {...rest}>
      {children}
      {isSlow && (
        <View style={styles.cover} pointerEvents="none">
          <View style={[styles.disc, { backgroundColor: theme.card }]}>
            <ActivityIndicator size="small" color={theme.actionText} />
          </View>
        </View>
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: size(24),
    height: size(24),
    borderRadius: size(12),
    boxShadow: '0 1px 6px #21203633',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
