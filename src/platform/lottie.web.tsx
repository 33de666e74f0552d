/*
 * Plays a Lottie document in a `div`, with a player that is imported on demand. One effect loads
 * player and document together and builds the animation; another source, loop or fit destroys it
 * and loads again. Speed and restart reach the existing animation through a ref, without a reload.
 */
import type { AnimationItem } from 'lottie-web';
import { type CSSProperties, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LottieProps } from './lottie.types';

/** The light player runs no expressions, so a downloaded file stays mere data. */
const loadPlayer = async () => (await import('lottie-web/build/player/lottie_light')).default;

async function loadDocument(source: LottieProps['source'], signal: AbortSignal): Promise<unknown> {
  // The player writes into what it is given.
  if (typeof source !== 'string') return JSON.parse(JSON.stringify(source));
  const reply = await fetch(source, { signal });
  const found = await reply.json();
  if (!Array.isArray(found.layers)) throw new Error('No animation at this address');
  return found;
}

export function Lottie({
  source,
  loop = false,
  speed = 1,
  fit = 'contain',
  restart,
  onEnd,
  style,
}: LottieProps) {
  const stage = useRef<HTMLDivElement>(null);
  const playing = useRef<AnimationItem>(undefined);
  const isDead = useRef(false);
  // Refreshed at every render: the load effect finds the newest `onEnd` without depending on it,
  // which would reload the animation.
  const latest = useRef({ speed, onEnd });
  latest.current = { speed, onEnd };

  useEffect(() => {
    const gone = new AbortController();
    // An aborted fetch lands in the `catch` below too; after the cleanup it must not count as an
    // end.
    const end = () => gone.signal.aborted || latest.current.onEnd?.();
    isDead.current = false;

    Promise.all([loadPlayer(), loadDocument(source, gone.signal)])
      .then(([player, animationData]) => {
        // The load may finish after an unmount, when the stage is gone, or after another source
        // has taken over.
        if (gone.signal.aborted) return;
        playing.current = player.loadAnimation({
          container: stage.current!,
          animationData,
          loop,
          rendererSettings: { preserveAspectRatio: ASPECT[fit] },
        });
        // No more frames than the document has: each one repaints all of it.
        playing.current.setSubframe(false);
        // The speed may have changed during the load, when the effect for it found no player yet.
        playing.current.setSpeed(latest.current.speed);
        playing.current.addEventListener('complete', end);
      })
      // An animation is an ornament: without it the page goes on.
      .catch(() => {
        if (!gone.signal.aborted) isDead.current = true;
        end();
      });

    return () => {
      gone.abort();
      playing.current?.destroy();
      playing.current = undefined;
    };
  }, [source, loop, fit]);

  useEffect(() => playing.current?.setSpeed(speed), [speed]);
  useEffect(() => {
    // After a failed load there is nothing to replay, so each restart ends at once. On the first
    // render neither branch does anything.
    if (isDead.current) latest.current.onEnd?.();
    else playing.current?.goToAndPlay(0, true);
  }, [restart]);

  return (
    <View aria-hidden style={[style, styles.box]}>
      <div ref={stage} data-lottie style={filling} />
    </View>
  );
}

const ASPECT = { contain: 'xMidYMid meet', cover: 'xMidYMid slice' };
const filling: CSSProperties = { position: 'absolute', inset: 0, display: 'flex' };
const styles = StyleSheet.create({ box: { pointerEvents: 'none' } });
