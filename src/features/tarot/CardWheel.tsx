import { memo, startTransition, useCallback, useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { Picture } from '#/platform/picture';
import { Turntable, type TurntableHandle } from '#/platform/turntable';
import { size } from '#/platform/windowSize';
import { fonts } from '#/ui/styling';
import { angleOf, fromTheTop, leanOf, onWheel, wheel, wheelCard } from './wheelPlaces';

/** Where a card of the wheel lies on the stage that holds it, by its middle. */
export interface WheelSpot {
  x: number;
  y: number;
  /** Degrees clockwise. */
  lean: number;
}

interface Props {
  /** The stage's, whose lower edge the wheel rises from. */
  width: number;
  height: number;
  backUrl: string;
  /** Which back that is: the numbers are written to suit it. */
  backId: number;
  /** Cards that have left; each leaves a gap. */
  taken: readonly number[];
  /** While it says no, a press does nothing. The same function at every drawing. */
  canPick: () => boolean;
  onPick: (card: number, spot: WheelSpot) => void;
}

const numberColors = [
  ...['#A58CF3', '#8462B9', '#7174AD', '#848FD0', '#757AD6', '#C3ACD9'],
  ...['#9E8DC1', '#9FABD9', '#8B749F', '#A5A3D0', '#D186D8', '#968AE5'],
];

/** The 78 cards, face down: their arc turns with the finger, and each can be picked. */
export function CardWheel({ width, height, backUrl, backId, taken, canPick, onPick }: Props) {
  const cards = useMoreAndMore(fromTheTop);
  const table = useRef<TurntableHandle>(null);
  const latest = useRef({ canPick, onPick, width, height });
  latest.current = { canPick, onPick, width, height };

  const pick = useCallback((card: number) => {
    const { canPick, onPick, width, height } = latest.current;
    if (!canPick()) return;
    const turn = table.current?.turn() ?? 0;
    const { x, y } = onWheel(card, turn);
    onPick(card, {
      x: width / 2 + x,
      y: height - wheel.rise + wheel.side / 2 + y,
      lean: leanOf(card, turn),
    });
  }, []);

  return (
    <Turntable
      ref={table}
      pointsPerDegree={14}
      style={styles.stage}
      plateStyle={[styles.wheel, { left: (width - wheel.side) / 2 }]}
    >
      {cards.map((card) => (
        <WheelCard
          key={card}
          card={card}
          backUrl={backUrl}
          color={numberColors[backId - 1] ?? numberColors[0]!}
          isGone={taken.includes(card)}
          canPick={canPick}
          onPress={pick}
        />
      ))}
    </Turntable>
  );
}

/**
 * First what a phone has in sight, then a few more at a time. Once all are there, nothing has to be
 * built while the finger turns the wheel.
 */
function useMoreAndMore(cards: readonly number[]) {
  const [count, setCount] = useState(17);
  useEffect(() => {
    if (count >= cards.length) return;
    const timer = setTimeout(() => startTransition(() => setCount(count + 4)), 30);
    return () => clearTimeout(timer);
  }, [count]);
  return cards.slice(0, count);
}

interface CardProps {
  card: number;
  backUrl: string;
  color: string;
  isGone: boolean;
  canPick: () => boolean;
  onPress: (card: number) => void;
}

const WheelCard = memo(function WheelCard({
  card,
  backUrl,
  color,
  isGone,
  canPick,
  onPress,
}: CardProps) {
  const { x, y } = onWheel(card);
  const place = {
    zIndex: card,
    left: wheel.side / 2 + x - wheelCard.width / 2,
    top: wheel.side / 2 + y - wheelCard.height / 2,
    transform: [{ rotate: `${angleOf(card) + 90}deg` }],
  };
  return (
    <Pressable
      role="button"
      onPress={() => onPress(card)}
      style={({ pressed }) => [
        styles.card,
        place,
        pressed && canPick() && styles.pressed,
        isGone && styles.gone,
      ]}
      {...atOnce}
    >
      <Picture uri={backUrl} />
      <Text style={[styles.number, { color }]}>{card + 1}</Text>
    </Pressable>
  );
});

/** In a browser a press would show only after 50 ms. */
const atOnce = { delayPressIn: 0 } as object;

const styles = StyleSheet.create({
  stage: { position: 'absolute', left: 0, right: 0, bottom: 0, height: wheel.rise },
  wheel: {
    position: 'absolute',
    top: 0,
    width: wheel.side,
    height: wheel.side,
    borderRadius: wheel.side / 2,
  },
  card: { position: 'absolute', ...wheelCard },
  pressed: { opacity: 0.8 },
  gone: { display: 'none' },
  number: {
    ...fonts.number,
    position: 'absolute',
    left: size(17),
    top: size(16),
    fontSize: size(12),
  },
});
