/*
 * Draws what stands in for content that is loading, empty, failed or at its end. The first three
 * share `Center`, while `LoadAgain` and `EndOfList` are single lines to put below a list. Nothing
 * here keeps state: the caller decides which one to show, and a retry handler passes through
 * `retrying` before a press can reach it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from './Button';
import { retrying } from './hooks/useOnSight';
import { StarRing } from './StarRing';
import { Text } from './Text';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { touch } from './tokens';

const Center = ({ children }: { children: ReactNode }) => (
  <View style={styles.center}>{children}</View>
);

/**
 * The progressbar role sits around the ring alone and takes as its name the text that is also
 * drawn below.
 */
export function Loading({ text = '加载中...' }: { text?: string }) {
  const theme = useTheme();
  return (
    <Center>
      <View role="progressbar" aria-label={text}>
        <StarRing size={size(44)} turn={6} color={theme.actionText} />
      </View>
      <Text size={12} tone="third">
        {text}
      </Text>
    </Center>
  );
}

/** Nothing there, and what can be done about it. */
export function Empty({ text = '暂无内容', children }: { text?: string; children?: ReactNode }) {
  const theme = useTheme();
  return (
    <Center>
      <StarRing size={size(96)} color={theme.third} style={styles.faint} />
      <Text tone="second" center>
        {text}
      </Text>
      {children}
    </Center>
  );
}

interface ErrorProps {
  /** One sentence, for a person. */
  text?: string;
  /**
   * Without it no button is drawn. It may return anything, a promise included.
   */
  onRetry?: () => unknown;
  /** For a low place: leaves the ring out. */
  isLow?: boolean;
}

/**
 * The alert role lets a screen reader speak the message as it appears, which `Empty` does not ask
 * for.
 */
export function ErrorState({ text = '加载失败，请检查网络后重试', onRetry, isLow }: ErrorProps) {
  const theme = useTheme();
  return (
    <Center>
      {!isLow && <StarRing size={size(96)} color={theme.third} style={styles.faint} />}
      <Text tone="second" center role="alert">
        {text}
      </Text>
      {onRetry && (
        <Button title="重试" look="outline" onPress={retrying(onRetry)} style={styles.retry} />
      )}
    </Center>
  );
}

/** Below what is there already, when the rest did not come. */
export const LoadAgain = ({ onPress }: { onPress: () => unknown }) => (
  <Touch onPress={retrying(onPress)} style={styles.again}>
    <Text size={12} tone="action">
      加载失败，点击重试
    </Text>
  </Touch>
);

export const EndOfList = ({ text = '没有更多了' }: { text?: string }) => (
  <Text size={12} tone="third" center style={styles.end}>
    {text}
  </Text>
);

/**
 * `center` grows into a taller parent, and its least height keeps it from shrinking to its content
 * where the parent sets none, as inside a scrolled list.
 */
const styles = StyleSheet.create({
  center: {
    flexGrow: 1,
    minHeight: size(220),
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(12),
    padding: size(24),
  },
  faint: { opacity: 0.5 },
  retry: { height: 44, minWidth: size(120) },
  again: { minHeight: touch, alignItems: 'center', justifyContent: 'center' },
  end: { paddingVertical: size(16) },
});
