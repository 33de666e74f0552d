import { useMemo } from 'react';
import type { ViewStyle } from 'react-native';
import Animated, {
  type CSSAnimationKeyframes,
  type CSSTransitionProperties,
  cubicBezier,
} from 'react-native-reanimated';
import type { Gradual, Motion, MovingProps } from './moving.types';

export type { Curve, Motion } from './moving.types';

/** A view that moves without the script, which may be busy: it never stumbles. */
export function Moving({ motion, style, ...view }: MovingProps) {
  const moves = useMemo(() => motion && animation(motion), [motion]);
  return <Animated.View style={[style, moves]} {...view} />;
}

function animation({ steps, curve, delay = 0 }: Motion) {
  const duration = steps.at(-1)![0];
  return {
    animationName: Object.fromEntries(
      steps.map(([time, pose]) => [`${(time / duration) * 100}%`, pose]),
    ) as CSSAnimationKeyframes<ViewStyle>,
    animationDuration: duration,
    animationDelay: delay,
    animationTimingFunction: cubicBezier(...curve),
    animationFillMode: 'both' as const,
  };
}

/** Part of a `Moving` view's style: what changes in the rest of it changes little by little. */
export function gradually(changes: Gradual): ViewStyle {
  const all = Object.values(changes);
  const transition: CSSTransitionProperties<ViewStyle> = {
    transitionProperty: Object.keys(changes) as (keyof ViewStyle)[],
    transitionDuration: all.map(([time]) => time),
    transitionTimingFunction: all.map(([, curve]) => cubicBezier(...curve)),
  };
  return transition as ViewStyle;
}
