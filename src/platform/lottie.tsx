/*
 * Plays a Lottie document with the native player. A finished run and a failed load both lead to
 * `onEnd`, a cancelled run doesn't. `restart` is the player's key, so a change of it mounts a new
 * player.
 */
import LottieView from 'lottie-react-native';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LottieProps } from './lottie.types';

export function Lottie({
  source,
  loop = false,
  speed = 1,
  fit = 'contain',
  restart = 0,
  onEnd,
  style,
}: LottieProps) {
  // An address keeps one `{ uri }` object across renders, not a new source each time.
  const given = useMemo(() => (typeof source === 'string' ? { uri: source } : source), [source]);

  return (
    <View aria-hidden style={[style, styles.box]}>
      <LottieView
        key={restart}
        source={given}
        autoPlay
        loop={loop}
        speed={speed}
        resizeMode={fit}
        renderMode="HARDWARE"
        hardwareAccelerationAndroid
        cacheComposition
        onAnimationFinish={(isCancelled) => isCancelled || onEnd?.()}
        onAnimationFailure={() => onEnd?.()}
        style={styles.player}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { pointerEvents: 'none' },
  player: { width: '100%', height: '100%' },
});
