/*
 * Runs the drawing of three tarot cards as a small state machine: dealt, shuffling, turned. A
 * press starts the shuffle, a timer ends it and writes the hand into the editor's record, and a
 * second timer releases the tool picker. The record can also send the machine back: once
 * `toolData.card` is gone, the cards lie face down and may be drawn again. What runs late reads
 * the record through `latest()` or a change function, since the values of an earlier render may be
 * stale by then.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { cardPicture, type TarotCard } from '#/features/tarot/deck';
import { drawHand } from '#/features/tarot/shuffle';
import { CardName } from '#/features/tarot/TaLuoCardView';
import { runAfter } from '#/platform/backgroundTimer';
import { Moving } from '#/platform/moving';
import type { Motion } from '#/platform/moving.types';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Button } from '#/ui/Button';
import { day } from '#/ui/tokens';
import type { Editor } from '../record';

/**
 * The time between two neighbouring offsets of the shuffle; a turn takes TURN.
 */
const STEP = 300;
const TURN = 800;
/** From the start of the turn until another tool may be chosen. */
const REST = 1000;
const curve = [0.42, 0, 0.58, 1] as const;

/** The outer cards meet over the middle one and part again, twice. */
const offsets = [0, 100, 0, 50, 0];
/**
 * Five offsets have four gaps between them, so the shuffle lasts 4 * 300 = 1200. Adding an offset
 * lengthens the timer along with the motion.
 */
const SHUFFLE = STEP * (offsets.length - 1);
/**
 * One motion per place, left to right. At the second step the left card moves by size(100) and the
 * right one by -size(100), exactly one slot width, so both cover the middle card, whose factor of
 * 0 keeps it still.
 */
const shuffles = [1, 0, -1].map(
  (way): Motion => ({
    curve,
    steps: offsets.map((x, step) => [step * STEP, { transform: [{ translateX: way * size(x) }] }]),
  }),
);

/**
 * Perspective has to precede the rotation in the list, or the turn would look flat.
 */
const turned = (angle: number) => ({
  transform: [{ perspective: 1200 }, { rotateY: `${angle}deg` }],
});
const turnFrom = (angle: number): Motion => ({
  curve,
  steps: [
    [0, turned(angle)],
    [TURN, turned(angle + 180)],
  ],
});
/**
 * The back goes from 0 to 180 degrees while the face goes from 180 to 360. Both hide their reverse
 * side, so one of them shows at a time and they change over at the quarter turn.
 */
const [backTurns, faceTurns] = [turnFrom(0), turnFrom(180)];

type Phase = 'dealt' | 'shuffling' | 'turned';

/** Three cards, face down; each hand is drawn once. */
export function CardAnim({ latest, updateState }: Omit<Editor, 'state'>) {
  // The initialiser runs once per mount, so a second press after a failed picture turns the same
  // three cards instead of dealing better ones.
  const [hand] = useState(() => drawHand(3));
  const [phase, setPhase] = useState<Phase>('dealt');

  // Raises `isAnim` at once, which keeps the tool picker locked through the shuffle and the turn.
  function draw() {
    updateState({ isAnim: true });
    setPhase('shuffling');
  }

  function turn() {
    // The editor may have begun to close during the shuffle; then no reading is written and no
    // picture is asked for.
    if (latest().isClose) return;
    setPhase('turned');
    // Only the cards are added to `toolData` as it is now. Clearing `captureImg` forgets which
    // cards of an earlier attempt had loaded, and `makeTaLuoUrl` together with `card` makes
    // `wantedPicture` answer 'cards'.
    updateState(({ toolData }) => ({
      toolData: { ...toolData, card: hand },
      captureImg: undefined,
      makeTaLuoUrl: true,
    }));
  }

  const areTaken = Boolean(latest().toolData.card);
  // Runs when the presence of cards changes, not on each render. During a shuffle there are none
  // yet and nothing changes, so the phase is not thrown back to 'dealt'.
  useEffect(() => {
    if (!areTaken) setPhase('dealt');
  }, [areTaken]);

  // Returning the result of `runAfter` makes it the effect's cleanup, which React calls when the
  // phase changes or the component goes. REST outlasts the turn by 200, so tools unlock after the
  // cards have come to rest.
  useEffect(() => {
    if (phase === 'shuffling') return runAfter(SHUFFLE, turn);
    if (phase === 'turned') return runAfter(REST, () => updateState({ isAnim: false }));
  }, [phase]);

  return (
    <View style={styles.strip}>
      <View style={styles.band}>
        {hand.map((card, place) => (
          <Moving
            key={card.number}
            motion={phase === 'dealt' ? undefined : shuffles[place]}
            style={styles.slot}
          >
            <Sides card={card} isUp={phase === 'turned'} />
          </Moving>
        ))}
      </View>
      {phase === 'dealt' && <Button small title="点击抽牌" onPress={draw} style={styles.draw} />}
    </View>
  );
}

/**
 * Both sides are mounted from the start, which lets the face load while it is hidden. If loading
 * fails, the key goes from 'false' to 'true' once the card is up, and the new key mounts a fresh
 * `Image`. Another failure leaves the key at 'true', so there is no endless retry.
 */
function Sides({ card, isUp }: { card: TarotCard; isUp: boolean }) {
  const cardBackUrl = useAppSelector(({ userInfo }) => userInfo.cardBackUrl);
  const [hasFailed, setFailed] = useState(false);
  return (
    <>
      <Moving motion={isUp ? backTurns : undefined} style={[styles.side, styles.back]}>
        <Image source={cardBackUrl} style={styles.large} />
      </Moving>
      <Moving
        motion={isUp ? faceTurns : undefined}
        aria-hidden={!isUp}
        style={[styles.side, turned(180)]}
      >
        <Image
          // One that did not come while the card lay face down is asked for again.
          key={String(isUp && hasFailed)}
          source={cardPicture(card)}
          onError={() => setFailed(true)}
          style={styles.picture}
        />
        <CardName name={card.name} />
      </Moving>
    </>
  );
}

/**
 * The sides are absolutely placed so that back and face fill the same slot and turn in one spot.
 */
const styles = StyleSheet.create({
  strip: { paddingBottom: size(18), marginTop: size(4) },
  band: {
    flexDirection: 'row',
    justifyContent: 'center',
    paddingVertical: size(14),
    borderRadius: size(12),
    backgroundColor: day.raised,
  },
  slot: { width: size(100), height: size(124) },
  side: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    gap: size(4),
    backfaceVisibility: 'hidden',
  },
  back: { paddingTop: size(2) },
  large: { width: size(70), height: size(112), borderRadius: size(6) },
  picture: { width: size(51), height: size(82), borderRadius: size(4) },
  draw: { position: 'absolute', bottom: size(-4), alignSelf: 'center' },
});
