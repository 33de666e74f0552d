/*
 * Moves a view by a browser animation that is made once and then steered. The first effect creates
 * it, paused at its starting point, and the second plays, pauses or turns it whenever the target,
 * duration or rest changes. They must stay in this order, because the second reads what the first
 * has stored.
 */
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { useRests } from './InFront';
import type { Frame, MovingProps } from './moving.types';

export type { Frame } from './moving.types';

/** The browser gets the whole way at once, and needs no script for it. */
export function Moving({ frames, to, ms, from, loop, ...rest }: MovingProps) {
  const view = useRef<View>(null);
  const movement = useRef<Animation>(undefined);
  const rests = useRests(loop);

  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement;
    // One second of animation time stands for the way from 0 to 1, so `from={0.5}` begins at 500.
    const animation = element.animate(frames.map(keyframe), {
      duration: 1000,
      easing: loop ? 'linear' : 'ease-in-out',
      fill: 'both',
      iterations: loop ? Number.POSITIVE_INFINITY : 1,
    });
    animation.pause();
    animation.currentTime = 1000 * (from ?? (loop ? 0 : to));
    movement.current = animation;
    return () => animation.cancel();
  }, []);

  useLayoutEffect(() => {
    const animation = movement.current!;
    if (rests) return animation.pause();
    // The time of a loop runs on past its end.
    const way = loop ? 1 : 1000 * to - Number(animation.currentTime);
    // Called back before its first frame, it would otherwise still set off.
    if (!way) return animation.pause();
    // Dividing by 0 below would give an endless rate, so it jumps to the target.
    if (!ms) {
      animation.pause();
      animation.currentTime = 1000 * to;
      return;
    }
    // With 300 ms the rate is 1000 / 300, about 3.33, and half the way takes 150 ms. A target
    // behind the current time makes it negative, which plays backwards.
    animation.playbackRate = (Math.sign(way) * 1000) / ms;
    animation.play();
  }, [to, ms, rests]);

  return <View ref={view} {...rest} />;
}

function keyframe({ at, opacity, x = 0, y = 0, scale, turn, flip }: Frame): Keyframe {
  const transform = [
    flip !== undefined && 'perspective(1200px)',
    `translate(${x}px, ${y}px)`,
    flip !== undefined && `rotateY(${flip}deg)`,
    turn !== undefined && `rotate(${turn}deg)`,
    scale !== undefined && `scale(${scale})`,
  ];
  return {
    offset: at,
    transform: transform.filter(Boolean).join(' '),
    ...(opacity !== undefined && { opacity }),
  };
}
