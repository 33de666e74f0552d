/*
 * Lets the customer pick from a wheel of card backs and flies the card that was settled beforehand
 * into a frame, where it can be tapped to enlarge it. `useDraw` holds the progress: the wheel
 * reports a pick to it, `FlyingCard` reports each stage of the flight, and its phase decides which
 * texts and buttons show. Once it is finished, the wheel is gone and the button for submitting
 * appears. Positions are computed once when the module loads, from a stage 724 high that is cut to
 * the window.
 */
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type AmplifyContent, AmplifyModal } from '#/features/tarot/AmplifyModal';
import { CardWheel } from '#/features/tarot/CardWheel';
import { cardPicture, type TarotCard } from '#/features/tarot/deck';
import { FlyingCard } from '#/features/tarot/FlyingCard';
import { Ground } from '#/features/tarot/Ground';
import { inOut } from '#/features/tarot/movement';
import { useCardMeanings } from '#/features/tarot/useCardMeanings';
import { useDraw } from '#/features/tarot/useDraw';
import { gradually, Moving } from '#/platform/moving';
import { size, windowSize } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Button } from '#/ui/Button';
import { Glyph } from '#/ui/Glyph';
import { useInsets } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { night, touch } from '#/ui/tokens';
import { MemoizedCard } from './MemoizedCard';

export const stageHeight = Math.min(size(724), windowSize.height);
/** What a low screen lacks is taken from the room above the frame. */
const lift = size(724) - stageHeight;

/**
 * With `size` at 1:1 and a window 700 high, `lift` is 24 and the frame stands at 209 instead of
 * 233. On a window that fits the whole stage, `lift` is 0.
 */
const frame = { left: size(142), top: size(233) - lift, width: size(92), height: size(148) };
/**
 * Slightly inside the frame: at 1:1 it starts 2 further in and measures 88 by 144 against 92 by
 * 148, which leaves an even margin of 2.
 */
const landing = {
  left: size(144),
  top: size(235) - lift,
  width: frame.width - 4,
  height: frame.height - 4,
};

interface Props {
  /** Its first card is the one that shows, wherever the wheel is tapped; empty until it is chosen. */
  selectCardList: readonly TarotCard[];
  content?: string;
  onClose: () => void;
  /**
   * Can be reached only after the draw is finished, as its button is not drawn before.
   */
  handleSubmit?: () => void;
}

/** The dark stage on which one suggestion card is drawn. */
export function CardGame({ selectCardList, content = '', onClose, handleSubmit }: Props) {
  const cardBackUrl = useAppSelector(({ userInfo }) => userInfo.cardBackUrl);
  const cardId = useAppSelector(({ userInfo }) => userInfo.cardId);
  // Only the part of this inset that reaches into the stage pushes the close button down. With an
  // inset of 47 and a stage of 724, a window of 800 has 76 to spare and `covered` is 0; one of 740
  // has 16, which leaves 31.
  const { top } = useInsets();
  // Undefined while the list is empty; then nothing can fly or be enlarged.
  const [card] = selectCardList;
  const [meaning] = useCardMeanings(selectCardList);
  // Asks for one card, or for none until the card is known.
  const draw = useDraw(card ? 1 : 0);
  const isFinished = draw.phase === 'finished';

  // For the first half second the wheel and the frame take no touches. The close button lies
  // outside that wrapper and works at once.
  const [takesTaps, setTakesTaps] = useState(false);
  useEffect(() => {
    // The third argument is what the timer passes on, so this calls `setTakesTaps(true)`.
    const timer = setTimeout(setTakesTaps, 500, true);
    return () => clearTimeout(timer);
  }, []);

  // Kept apart from the visibility, so that closing changes only the flag and the content stays in
  // place while the modal goes.
  const [enlarged, setEnlarged] = useState<AmplifyContent>();
  const [isEnlarged, setIsEnlarged] = useState(false);
  // The card is often known before the customer picks, so a tap on the still empty frame must not
  // reveal it.
  const hasLeftWheel = draw.flights.length > 0;
  // Stays the same function until one of its inputs changes; with the constant `frame`,
  // `MemoizedCard` then gets equal props on other renders.
  const handleAmplify = useCallback(() => {
    // The meaning is looked up separately and may arrive after the card has landed; until then a
    // tap does nothing.
    if (!card || !meaning || !hasLeftWheel) return;
    // The server was not told how the card lies.
    setEnlarged({ ...meaning, isPositive: !card.name.includes('逆位'), url: cardPicture(card) });
    setIsEnlarged(true);
  }, [card, meaning, hasLeftWheel]);

  /** The phone's own bar, where the stage reaches up to it. */
  const covered = Math.max(top - (windowSize.height - stageHeight), 0);
  // Siblings later in this tree lie above earlier ones unless styled otherwise: the flying card
  // passes over the wheel and the frame, and the close button comes after both.
  return (
    <Theme mode="night">
      <Ground />
      <View style={styles.heading}>
        <Text serif bold size={24} center role="heading" style={styles.title}>
          {isFinished ? '你的建议牌' : '抽一张建议牌'}
        </Text>
        <Text center tone="second">
          {isFinished ? '咨询师将围绕这张牌为你解答' : '请在心中默念你想追问的问题'}
        </Text>
      </View>
      <Text size={16} center numberOfLines={1} style={styles.question}>
        {content}
      </Text>

      <View style={styles.fill} pointerEvents={takesTaps ? 'box-none' : 'none'}>
        {!isFinished && (
          <Moving
            pointerEvents="box-none"
            style={[styles.fill, fading, { opacity: draw.phase === 'drawing' ? 1 : 0 }]}
          >
            <CardWheel
              width={windowSize.width}
              height={stageHeight}
              backUrl={cardBackUrl}
              backId={cardId}
              taken={draw.flights.map((flight) => flight.card)}
              canPick={draw.canPick}
              onPick={draw.pick}
            />
          </Moving>
        )}
        <MemoizedCard pos={frame} card={draw.landed ? card : undefined} onPress={handleAmplify} />
      </View>
      {!isFinished && (
        <View style={styles.tip} pointerEvents="none">
          <Text center tone="second">
            左右滑动浏览，单击即可选中
          </Text>
        </View>
      )}

      {card && !draw.gone && (
        <FlyingCard
          index={0}
          from={draw.flights[0]?.from}
          to={landing}
          middle={{ x: windowSize.width / 2, y: stageHeight / 2 - top }}
          backUrl={cardBackUrl}
          faceUrl={cardPicture(card)}
          onFaceUp={draw.onFaceUp}
          onLanded={draw.onLanded}
          onGone={draw.onGone}
        />
      )}
      {isFinished && <Button title="立即追问" onPress={handleSubmit} style={styles.submit} />}
      <Touch label="关闭" onPress={onClose} style={[styles.close, { marginTop: covered }]}>
        <View style={styles.cross}>
          <Glyph name="close" size={size(18)} width={2} color={night.second} />
        </View>
      </Touch>
      <AmplifyModal
        isVisible={isEnlarged}
        setVisableAmplify={setIsEnlarged}
        amplifyContent={enlarged}
      />
    </Theme>
  );
}

/**
 * Applies to both directions: the wheel appears as the phase becomes `drawing` and fades once it
 * moves on, until `finished` takes it out of the tree.
 */
const fading = gradually({ opacity: [1000, inOut] });
/**
 * `as const` keeps `'absolute'` a literal type; widened to `string`, it would not fit a style
 * after the spread.
 */
const across = { position: 'absolute', left: size(16), right: size(16) } as const;

/**
 * The shares of `lift` grow downwards, so a low screen narrows the gaps: with 24 the heading rises
 * 9.6, the question 14.4, the frame and the tip the full 24. The submit button is measured from
 * the bottom and needs none.
 */
const styles = StyleSheet.create({
  fill: StyleSheet.absoluteFill,
  heading: { ...across, top: size(68) - lift * 0.4, gap: size(6) },
  title: { color: night.goldText, letterSpacing: size(2) },
  question: { ...across, top: size(161) - lift * 0.6 },
  tip: { ...across, top: size(446) - lift, height: size(44), justifyContent: 'center' },
  submit: { ...across, bottom: size(197), height: size(52), borderRadius: size(26) },
  close: {
    position: 'absolute',
    top: size(32) - touch / 2,
    right: size(32) - touch / 2,
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cross: {
    width: size(32),
    height: size(32),
    borderRadius: size(16),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
  },
});
