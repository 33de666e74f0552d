import { memo, useEffect, useMemo } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationKeyframes } from 'react-native-reanimated';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import type { WheelSpot } from './CardWheel';
import { glide, inOut } from './movement';
import { wheelCard } from './wheelPlaces';

/** How large a card is while it turns over in the middle of the stage. */
const full = { width: size(200), height: size(320) };

/** Milliseconds since the tap. */
const at = { middle: 400, turning: 600, faceUp: 1200, leaving: 1600, landed: 2200, gone: 2500 };

/** Where a flight ends, by the corner. */
export interface Landing {
  left: number;
  top: number;
  width: number;
  height: number;
}

interface Props {
  /** The place of its card in the hand; the events name it. */
  index: number;
  /** Absent: the card waits out of sight, with its pictures ready. */
  from?: WheelSpot;
  to: Landing;
  /** The middle of the stage, where the card shows its face. */
  middle: { x: number; y: number };
  backUrl: string;
  faceUrl: string;
  onFaceUp: () => void;
  onLanded: (index: number) => void;
  /** The board shows the same picture in its place by now. */
  onGone: (index: number) => void;
}

/**
 * A card's way from the wheel over the middle, where it turns over, to its place. The whole way is
 * handed to the phone or browser at once, so a busy script can't make it stumble.
 */
export const FlyingCard = memo(function FlyingCard({
  index,
  from,
  to,
  middle,
  backUrl,
  faceUrl,
  onFaceUp,
  onLanded,
  onGone,
}: Props) {
  useEffect(() => {
    if (!from) return;
    const timers = [
      setTimeout(onFaceUp, at.faceUp),
      setTimeout(onLanded, at.landed, index),
      setTimeout(onGone, at.gone, index),
    ];
    return () => timers.forEach(clearTimeout);
  }, [from]);

  const way = useMemo(() => from && flight(from, to, middle), [from]);
  const place = { left: middle.x - full.width / 2, top: middle.y - full.height / 2 };
  return (
    <Animated.View pointerEvents="none" style={[styles.card, place, way ?? styles.waiting]}>
      <Animated.View style={[styles.side, way && backTurns]}>
        <Picture uri={backUrl} />
      </Animated.View>
      <Animated.View style={[styles.side, styles.face, way && faceTurns]}>
        <Picture uri={faceUrl} />
      </Animated.View>
    </Animated.View>
  );
});

const lasting = { animationDuration: at.landed, animationFillMode: 'both' } as const;
const share = (time: number) => `${(time / at.landed) * 100}%` as const;

function flight(from: WheelSpot, to: Landing, middle: Props['middle']) {
  const place = (x: number, y: number, lean: number, scaleX: number, scaleY = scaleX) => ({
    transform: [
      { translateX: x - middle.x },
      { translateY: y - middle.y },
      { rotate: `${lean}deg` },
      { scaleX },
      { scaleY },
    ],
    animationTimingFunction: glide,
  });
  const start = Math.min(wheelCard.width / full.width, wheelCard.height / full.height);
  const still = place(middle.x, middle.y, 0, 1);
  const end = [to.width / full.width, to.height / full.height] as const;
  return {
    ...lasting,
    animationName: {
      '0%': place(from.x, from.y, from.lean, start),
      [share(at.middle)]: still,
      [share(at.leaving)]: still,
      '100%': place(to.left + to.width / 2, to.top + to.height / 2, 0, ...end),
    } as CSSAnimationKeyframes<ViewStyle>,
  };
}

function turnOver(from: number) {
  const side = (angle: number) => ({
    transform: [{ perspective: 1200 }, { rotateY: `${angle}deg` }],
    animationTimingFunction: inOut,
  });
  return {
    ...lasting,
    animationName: {
      '0%': side(from),
      [share(at.turning)]: side(from),
      [share(at.faceUp)]: side(from + 180),
      '100%': side(from + 180),
    } as CSSAnimationKeyframes<ViewStyle>,
  };
}

const backTurns = turnOver(0);
const faceTurns = turnOver(-180);

const styles = StyleSheet.create({
  card: { position: 'absolute', ...full },
  waiting: { opacity: 0 },
  side: { ...StyleSheet.absoluteFill, backfaceVisibility: 'hidden' },
  face: { transform: [{ perspective: 1200 }, { rotateY: '-180deg' }] },
});
