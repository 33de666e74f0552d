import Heart from 'lucide-react-native/icons/heart';
import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { nativeDriver } from '#/ui/styling';
import { day } from '#/ui/tokens';

const sparks = Array.from({ length: 8 }, (_, place) => ({
  angle: (place * Math.PI) / 4,
  color: place % 2 ? day.gold : day.danger,
}));

/** A heart that jumps up among sparks, once, in the place of the icon under it. */
export function LikeBurst({ onEnd }: { onEnd: () => void }) {
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const burst = Animated.timing(progress, {
      toValue: 1,
      duration: 450,
      easing: Easing.out(Easing.quad),
      useNativeDriver: nativeDriver,
    });
    burst.start(({ finished }) => finished && onEnd());
    return () => burst.stop();
  }, []);

  const scale = progress.interpolate({
    inputRange: [0, 0.4, 0.7, 1],
    outputRange: [0.2, 1.35, 0.9, 1],
  });
  const opacity = progress.interpolate({ inputRange: [0, 0.6, 1], outputRange: [1, 1, 0] });
  const away = (side: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [0, side * size(20)] });

  return (
    <View style={styles.burst} pointerEvents="none" aria-hidden>
      {sparks.map(({ angle, color }) => (
        <Animated.View
          key={angle}
          style={[
            styles.spark,
            {
              backgroundColor: color,
              opacity,
              transform: [
                { translateX: away(Math.cos(angle)) },
                { translateY: away(Math.sin(angle)) },
              ],
            },
          ]}
        />
      ))}
      <Animated.View style={{ transform: [{ scale }] }}>
        <Heart size={size(20)} color={day.danger} fill={day.danger} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  burst: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  spark: { position: 'absolute', width: size(4), height: size(4), borderRadius: size(2) },
});
