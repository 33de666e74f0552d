/*
 * Fills the whole screen while a report cannot be shown yet. The caller picks the face through
 * `onRetry`: with a handler it is the error state, without one the looping heart.
 */
import { StyleSheet, View } from 'react-native';
import { Lottie } from '#/platform/lottie';
import { size } from '#/platform/windowSize';
import { Screen } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { descending } from './descending';

/** Until the texts are written. */
export const Loading = ({ onRetry }: { onRetry?: () => void }) => (
  <Screen title="" deep>
    {onRetry ? (
      <ErrorState onRetry={onRetry} />
    ) : (
      <View style={styles.middle}>
        <Lottie source={descending} loop style={styles.animation} />
        <Text size={20} serif bold tone="gold" role="status">
          真爱降临中...
        </Text>
      </View>
    )}
  </Screen>
);

/**
 * The animation keeps the proportions of its 840 by 828 canvas, at a third: 280 by 276. The bottom
 * padding lifts the centred group by half its amount, `size(60)`.
 */
const styles = StyleSheet.create({
  middle: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(24),
    paddingBottom: size(120),
  },
  animation: { width: size(280), height: size(276) },
});
