/*
 * Plays a `Motion` with the Web Animations API and writes gradual changes as CSS transitions. The
 * animation starts in a layout effect, so the first pose is there before the browser paints.
 */
import { useLayoutEffect, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { Curve, Gradual, MovingProps, Pose } from './moving.types';

export type { Curve, Motion } from './moving.types';

/** The browser's own animations need no library and run beside the script. */
export function Moving({ motion, ...view }: MovingProps) {
  const moving = useRef<View>(null);
  useLayoutEffect(() => {
    if (!motion) return;
    const element = moving.current as unknown as HTMLElement;
    const duration = motion.steps.at(-1)![0];
    // Steps at 0, 100 and 400 ms get the offsets 0, 0.25 and 1. Easing stands on each frame, as it
    // shapes the way to the next one, not the whole run.
    const frames = motion.steps.map(([time, { opacity, transform }]) => ({
      offset: time / duration,
      easing: bezier(motion.curve),
      ...(opacity !== undefined && { opacity }),
      ...(transform && { transform: written(transform) }),
    }));
    const animation = element.animate(frames, { duration, delay: motion.delay, fill: 'both' });
    // Cancelling also drops the held last pose. A new `motion` object starts over, even with equal
    // steps.
    return () => animation.cancel();
  }, [motion]);
  return <View ref={moving} {...view} />;
}

const bezier = (curve: Curve) => `cubic-bezier(${curve})`;

const written = (transform: NonNullable<Pose['transform']>) =>
  transform
    .flatMap(Object.entries)
    .map(([name, value]) => {
      // `[{ translateY: 8 }, { scale: 2 }]` becomes `translateY(8px) scale(2)`; an angle has to
      // come as text with its unit.
      const isLength = typeof value === 'number' && !name.startsWith('scale');
      return `${name}(${value}${isLength ? 'px' : ''})`;
    })
    .join(' ');

export function gradually(changes: Gradual): ViewStyle {
  const all = Object.values(changes);
  return {
    transitionProperty: Object.keys(changes).join(),
    transitionDuration: all.map(([time]) => `${time}ms`).join(),
    transitionTimingFunction: all.map(([, curve]) => bezier(curve)).join(),
  } as ViewStyle;
}
