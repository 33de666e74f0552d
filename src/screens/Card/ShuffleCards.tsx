/*
 * Plays the opening animation from a timetable fixed before the first frame. moveOf gives each
 * card its own Motion: three random places, back to the stack, then the part of the cut that its
 * third of the stack performs. Two nested layers wait until CUT and then drop and fade the stack
 * as a whole. The end is not reported by the animation but by a timer over the same constants, so
 * a change to one duration moves both together.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { glide } from '#/features/tarot/movement';
import { type Motion, Moving } from '#/platform/moving';
import { Picture } from '#/platform/picture';
import { size, windowSize } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { night } from '#/ui/tokens';

const CARD_STACK_COUNT = 25;
/**
 * 25 / 3 is rounded down to 8, and the card left over joins the last group: the groups hold 8, 8
 * and 9 cards.
 */
const groupSize = Math.floor(CARD_STACK_COUNT / 3);
const card = { width: size(96), height: size(153.6) };

/** Milliseconds. Each card goes to three places, back to the stack, and then the stack is cut. */
const ROAM = 5400 / 7;
const GATHER = 27_000 / 37;
/**
 * About 3 × 771 + 730 = 3044 ms. The times in cuts count from here.
 */
const SHUFFLED = 3 * ROAM + GATHER;
const CUT = SHUFFLED + 1800;
const FADE = 300;

interface Props {
  cardBackImg: string;
  /** All is done: the stack fades out. */
  onShuffleComplete?: () => void;
}

/** Cards that swirl over the page, gather, and are cut once. */
export function ShuffleCards({ cardBackImg, onShuffleComplete }: Props) {
  const [failed, setFailed] = useState(false);
  // Kept in state because moveOf is random: computed during each render, the paths would change
  // when failed does.
  const [moves] = useState(() => Array.from({ length: CARD_STACK_COUNT }, (_, i) => moveOf(i)));
  // The timer is set once, on mounting. Through the ref it calls the callback of the latest
  // render, not that of the first.
  const complete = useRef(onShuffleComplete);
  complete.current = onShuffleComplete;

  useEffect(() => {
    // Runs about 5144 ms after mounting, even when the pictures failed to load, so the caller is
    // not left waiting. Unmounting earlier cancels it.
    const timer = setTimeout(() => complete.current?.(), CUT + FADE);
    return () => clearTimeout(timer);
  }, []);

  return (
    <Moving motion={fading} style={styles.layer} pointerEvents="none">
      <Moving motion={dropping} style={styles.layer}>
        {failed ? (
          <Text>Failed to load card images</Text>
        ) : (
          moves.map((move, index) => (
            <Moving key={index} motion={move} style={[styles.card, { zIndex: -index }]}>
              <Picture uri={cardBackImg} fit="cover" onError={() => setFailed(true)} />
              <View style={styles.edge} />
            </Moving>
          ))
        )}
      </Moving>
    </Moving>
  );
}

const place = (x: number, y: number, turn = 0) => ({
  transform: [{ translateX: x }, { translateY: y }, { rotate: `${turn}deg` }],
});

/** Everything that one card does until the stack fades. */
function moveOf(index: number): Motion {
  // From -0.5 up to 0.5, so a card strays at most a quarter of the window's width to either side
  // and turns at most 120 degrees either way.
  const either = () => Math.random() - 0.5;
  const anywhere = () =>
    place((either() * windowSize.width) / 2, either() * 1.4 * size(180), either() * 240);
  // Without the limit of 2, card 24 would come to 24 / 8 = 3, for which cuts has no entry.
  const group = Math.min(Math.floor(index / groupSize), 2);
  // Counted anew within the group: card 20 gathers at 20 × 0.5 = 10, but in the cut goes to (20 -
  // 16) × 0.5 = 2.
  const height = (index - group * groupSize) * 0.5;
  return {
    curve: glide,
    steps: [
      [0, place(0, 0)],
      [ROAM, anywhere()],
      [2 * ROAM, anywhere()],
      [3 * ROAM, anywhere()],
      [SHUFFLED, place(0, index * 0.5)],
      ...cuts[group]!.map(([time, x]) => [SHUFFLED + time, place(x, height)] as const),
    ],
  };
}

const far = 0.32 * windowSize.width;
/** The upper third swings out to the right, the lower one to the left, and both return. */
const cuts: [time: number, x: number][][] = [
  [
    [500, far],
    [1300, far],
    [1900, 0],
  ],
  [
    [1, 0],
    [1900, 0],
  ],
  [
    [500, 0],
    [1000, -far],
    [1200, -far],
    [1800, 0],
    [1900, 0],
  ],
];

/**
 * The stack starts in the middle, so this takes its centre a full card height below the window's
 * lower edge, and its top half a card height below it.
 */
const low = windowSize.height / 2 + card.height;
const dropping: Motion = {
  delay: CUT,
  curve: glide,
  steps: [
    [0, place(0, 0)],
    [400, place(0, low / 2)],
    [800, place(0, low)],
  ],
};
/**
 * Starts together with dropping but ends at 300 ms, before that motion's step at 400, so the rest
 * of the fall is not seen.
 */
const fading: Motion = {
  delay: CUT,
  curve: [0.25, 0.46, 0.45, 0.94],
  steps: [
    [0, { opacity: 1 }],
    [FADE, { opacity: 0 }],
  ],
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  card: {
    position: 'absolute',
    ...card,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: night.raised,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.25)',
  },
  edge: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 1,
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
});
