import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { type Frame, Moving } from '#/ui/Moving';
import { gradient } from '#/ui/styling';
import { Light, Sparks } from './light';
import { cardSize } from './panel';
import { TURN } from './useDailyCard';

interface Props {
  cardUrl?: string;
  /** Turned over earlier today: it lies face up from the start. */
  open?: boolean;
  /** Turned over just now. */
  isTurned: boolean;
  /** Whether there is a card to turn over. */
  hasCard: () => Promise<boolean>;
  onPressCrad: () => void;
  onFlipped: () => void;
}

/** Lies face down until a long press turns it over; from then on a tap opens what it says. */
export function Card({ cardUrl, open = false, isTurned, hasCard, onPressCrad, onFlipped }: Props) {
  const { explore } = useWording();
  const cardBackUrl = useAppSelector(({ userInfo }) => userInfo.cardBackUrl);
  const [isHeld, setIsHeld] = useState(false);
  const isFlipped = open || isTurned;
  const isTurning = isTurned && !open;
  // The card of a new day lies face down at once, or its face would show on the way.
  const turn = { to: Number(isFlipped), ms: isTurning ? TURN : 0 };

  async function handleLongPress() {
    if (!(await hasCard())) return;
    if (!isFlipped) reportBuryingPoint('card_detail_longpress', { name: '翻转卡片' });
    onFlipped();
  }

  function handleTransitionEnd() {
    if (!isFlipped) return;
    onPressCrad();
    reportBuryingPoint('tarotcard_back_click', { action: '点击切换卡背' });
  }

  return (
    <View style={cardSize}>
      <Light isHeld={isHeld && !isFlipped} isTurning={isTurning} />
      <Moving frames={lift} to={Number(isTurning)} ms={TURN}>
        <Pressable
          role="button"
          aria-label={`今日${explore.luck}`}
          onLongPress={handleLongPress}
          onPress={handleTransitionEnd}
          onPressIn={() => setIsHeld(true)}
          onPressOut={() => setIsHeld(false)}
          style={[cardSize, isHeld && !isTurning && styles.pressed]}
          {...atOnce}
        >
          <Moving frames={backTurns} {...turn} style={styles.side}>
            <Picture url={cardBackUrl} />
          </Moving>
          <Moving frames={faceTurns} {...turn} style={[styles.side, styles.face]}>
            {cardUrl ? <Picture url={cardUrl} /> : null}
            <Moving
              frames={sheen}
              to={Number(isTurning)}
              ms={1.5 * TURN}
              style={[styles.sheen, gradient(shine)]}
            />
          </Moving>
        </Pressable>
      </Moving>
      <Sparks isTurning={isTurning} />
    </View>
  );
}

const Picture = ({ url }: { url: string }) => (
  <Image
    source={url}
    contentFit="fill"
    cachePolicy="memory-disk"
    priority="high"
    loading="eager"
    pointerEvents="none"
    style={StyleSheet.absoluteFill}
  />
);

const backTurns: Frame[] = [
  { at: 0, flip: 0 },
  { at: 1, flip: 180 },
];
const faceTurns: Frame[] = [
  { at: 0, flip: 180 },
  { at: 1, flip: 360 },
];
/** The card rises towards the eye while it turns. */
const lift: Frame[] = Array.from({ length: 13 }, (_, step) => {
  const height = Math.sin((Math.PI * step) / 12);
  return { at: step / 12, y: -size(10) * height, scale: 1 + 0.1 * height };
});
/** Light runs over the face as it arrives. */
const sheen: Frame[] = [
  { at: 0, x: -2 * cardSize.width, turn: 20 },
  { at: 0.55, x: -cardSize.width, turn: 20 },
  { at: 1, x: 1.6 * cardSize.width, turn: 20 },
];
const shine =
  'linear-gradient(90deg, rgba(255, 255, 255, 0), rgba(255, 255, 255, 0.65), rgba(255, 255, 255, 0))';

/** In a browser a press would show only after 50 ms. */
const atOnce = { delayPressIn: 0 } as object;

const styles = StyleSheet.create({
  pressed: { opacity: 0.8 },
  side: {
    ...StyleSheet.absoluteFill,
    backfaceVisibility: 'hidden',
    // As round as the pictures, whose gold edge stays whole.
    borderRadius: size(11),
    boxShadow: '0 8px 24px rgba(29, 26, 51, 0.3)',
  },
  face: { overflow: 'hidden' },
  sheen: {
    position: 'absolute',
    top: size(-60),
    bottom: size(-60),
    width: size(90),
    pointerEvents: 'none',
  },
});
