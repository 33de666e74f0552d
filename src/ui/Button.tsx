import { type ReactNode, useRef, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { useSlow } from './hooks/useSlow';
import { Text } from './Text';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { fade, touch } from './tokens';

interface Props {
  title: ReactNode;
  /** A small second line. */
  note?: string;
  /** Before the title; a wheel takes its place. */
  icon?: ReactNode;
  /** While the promise it answers with is under way, further presses do nothing. */
  onPress?: () => unknown;
  onPressIn?: () => void;
  /** `strong` is the one action of a page. */
  look?: 'strong' | 'quiet' | 'outline' | 'danger';
  /** In place of the look's own background. */
  color?: string;
  /** As low as a chip, for a button within a row. */
  small?: boolean;
  loading?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Button({
  title,
  note,
  icon,
  onPress,
  onPressIn,
  look = 'strong',
  color,
  small,
  loading,
  disabled,
  style,
}: Props) {
  const theme = useTheme();
  const { run, running, slow } = useOnce(onPress);
  const busy = loading || slow;

  const full = look === 'strong' || look === 'danger';
  const background = {
    strong: theme.action,
    danger: theme.danger,
    quiet: theme.field,
    outline: theme.card,
  }[look];
  const ink = full ? theme.onAction : theme.text;
  const face = [
    styles.button,
    small && styles.small,
    Boolean(note) && styles.twoLines,
    { backgroundColor: color ?? background },
    look === 'outline' && { borderWidth: 1, borderColor: fade(theme.third, 0.5) },
  ];
  const content = (
    <>
      {busy && !note ? <ActivityIndicator size="small" color={ink} /> : icon}
      <Text size={small ? 14 : 16} bold center numberOfLines={1} style={{ color: ink }}>
        {title}
      </Text>
      {note ? (
        <Text size={11} center numberOfLines={1} style={{ color: ink, opacity: 0.85 }}>
          {note}
        </Text>
      ) : null}
    </>
  );
  return (
    <Touch
      onPress={run}
      onPressIn={onPressIn}
      disabled={disabled || loading}
      aria-busy={busy || running}
      style={[small ? styles.target : face, disabled && styles.disabled, style]}
    >
      {small ? <View style={face}>{content}</View> : content}
    </Touch>
  );
}

/** Lets a second press wait for the first one's promise. */
function useOnce(action?: () => unknown) {
  const locked = useRef(false);
  const [running, setRunning] = useState(false);

  async function waitFor(promise: Promise<unknown>) {
    locked.current = true;
    setRunning(true);
    try {
      await promise;
    } finally {
      locked.current = false;
      setRunning(false);
    }
  }
  const run = () => {
    const result = locked.current || action?.();
    if (result instanceof Promise) void waitFor(result);
  };
  return { run, running, slow: useSlow(running) };
}

const styles = StyleSheet.create({
  button: {
    height: size(48),
    borderRadius: size(24),
    paddingHorizontal: size(20),
    flexDirection: 'row',
    gap: size(8),
    alignItems: 'center',
    justifyContent: 'center',
  },
  /** A finger needs more than it sees. */
  target: { minHeight: touch, justifyContent: 'center' },
  small: { height: size(32), paddingHorizontal: size(14) },
  twoLines: { height: size(52), borderRadius: size(26), flexDirection: 'column', gap: 0 },
  disabled: { opacity: 0.4 },
});
