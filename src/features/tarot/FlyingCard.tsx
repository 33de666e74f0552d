import { memo, useEffect, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { type Motion, Moving } from '#/platform/moving';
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
    <Moving motion={way} pointerEvents="none" style={[styles.card, place, !way && styles.waiting]}>
      <Moving motion={way && backTurns} style={styles.side}>
        <Picture uri={backUrl} />
      </Moving>
      <Moving motion={way && faceTurns} style={[styles.side, styles.face]}>
        <Picture uri={faceUrl} />
      </Moving>
    </Moving>
  );
});

function flight(from: WheelSpot, to: Landing, middle: Props['middle']): Motion {
  const pose = (x: number, y: number, lean: number, scaleX: number, scaleY = scaleX) => ({
    transform: [
      { translateX: x - middle.x },
      { translateY: y - middle.y },
      { rotate: `${lean}deg` },
      { scaleX },
      { scaleY },
    ],
  });
  const start = Math.min(wheelCard.width / full.width, wheelCard.height / full.height);
  const end = [to.width / full.width, to.height / full.height] as const;
  const large = pose(middle.x, middle.y, 0, 1);
  return {
    curve: glide,
    steps: [
      [0, pose(from.x, from.y, from.lean, start)],
      [at.middle, large],
      [at.leaving, large],
      [at.landed, pose(to.left + to.width / 2, to.top + to.height / 2, 0, ...end)],
    ],
  };
}

function turnOver(from: number): Motion {
  const side = (angle: number) => ({
    transform: [{ perspective: 1200 }, { rotateY: `${angle}deg` }],
  });
  return {
    curve: inOut,
    steps: [
      [0, side(from)],
      [at.turning, side(from)],
      [at.faceUp, side(from + 180)],
    ],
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
