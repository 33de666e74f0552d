/*
 * Rotates a plate by the sideways way of a pan. The angle is a shared value: the gesture writes
 * it, the animated style draws it, and a parent reads it through `ref`.
 */
import { useImperativeHandle } from 'react';
import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { TurntableProps } from './turntable.types';

export type { TurntableHandle } from './turntable.types';

/** Turns what lies on it with the finger that moves sideways over it, without the script's help. */
export function Turntable({ ref, pointsPerDegree, style, plateStyle, children }: TurntableProps) {
  const turn = useSharedValue(0);
  const before = useSharedValue(0);
  useImperativeHandle(ref, () => ({ turn: () => turn.value }), []);

  const pan = Gesture.Pan()
    .onStart(() => {
      // `translationX` counts from the start of each pan, so the angle reached earlier is added.
      // At 4 points per degree, a plate at 30 degrees dragged 40 points to the right stands at 40.
      before.value = turn.value;
    })
    .onUpdate(({ translationX }) => {
      turn.value = before.value + translationX / pointsPerDegree;
    });
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.value}deg` }] }));

  return (
    <GestureDetector gesture={pan}>
      <View style={style}>
        <Animated.View style={[plateStyle, turned]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
}
