/*
 * Moves a view through its frames by one animated number. `along` turns the frames into styles
 * that follow `progress`, and the effect drives `progress` to `to`, once or in a loop. A new
 * target stops the running movement and the next one sets off from where the number stands.
 */
import { useEffect, useRef } from 'react';
import { Animated, Easing, type ViewStyle } from 'react-native';
import { useRests } from './InFront';
import type { Frame, MovingProps } from './moving.types';

export type { Frame } from './moving.types';

/** Runs beside the script, so a busy moment does not make it stumble. */
export function Moving({ frames, to, ms, from, loop, style, ...rest }: MovingProps) {
  const progress = useRef(new Animated.Value(from ?? (loop ? 0 : to))).current;
  const look = useRef<object>(undefined);
  // Built on the first drawing only, so frames given later change nothing.
  look.current ??= along(frames, progress);
  const rests = useRests(loop);

  useEffect(() => {
    // `rests` is a dependency, so the movement sets off anew when the rest ends.
    if (rests) return;
    // Otherwise every round would begin where the last one was stopped.
    if (loop) progress.setValue(from ?? 0);
    const way = Animated.timing(progress, {
      toValue: to,
      duration: ms,
      easing: loop ? Easing.linear : Easing.inOut(Easing.ease),
      useNativeDriver: true,
    });
    const movement = loop ? Animated.loop(way) : way;
    movement.start();
    return () => movement.stop();
  }, [to, ms, loop, rests]);

  return <Animated.View style={[style, look.current as ViewStyle]} {...rest} />;
}

/**
 * The first frame decides which properties are animated. One that a later frame leaves out counts
 * as 0 there, for `scale` too.
 */
function along(frames: readonly Frame[], progress: Animated.Value) {
  const follow = (name: keyof Frame, unit = '') => {
    const values = frames.map((frame) => frame[name] ?? 0);
    return progress.interpolate({
      inputRange: frames.map(({ at }) => at),
      outputRange: unit ? values.map((value) => `${value}${unit}`) : values,
    });
  };
  // Compared with undefined, since a first frame with `x: 0` must count.
  const has = (name: keyof Frame) => frames[0]?.[name] !== undefined;
  return {
    ...(has('opacity') && { opacity: follow('opacity') }),
    transform: [
      ...(has('flip') ? [{ perspective: 1200 }] : []),
      ...(has('x') ? [{ translateX: follow('x') }] : []),
      ...(has('y') ? [{ translateY: follow('y') }] : []),
      ...(has('flip') ? [{ rotateY: follow('flip', 'deg') }] : []),
      ...(has('turn') ? [{ rotate: follow('turn', 'deg') }] : []),
      ...(has('scale') ? [{ scale: follow('scale') }] : []),
    ],
  };
}
