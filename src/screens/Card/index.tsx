/*
 * Runs the draw from the route's parameters to the user's confirmation. layBoard turns spread and
 * hand into slots, useDraw tracks the picks, and useIntro holds touches back until the opening is
 * over. A pick on CardWheel gives the next FlyingCard its starting point; draw.landed then turns
 * its slot from a frame into a picture, and draw.gone unmounts the flying card. When the phase
 * becomes "finished", the wheel leaves and StartBand appears, whose press runs confirm. A restored
 * draw skips the shuffle and the wheel.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useMemo, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { type AmplifyContent, AmplifyModal } from '#/features/tarot/AmplifyModal';
import { CardWheel } from '#/features/tarot/CardWheel';
import { cardByNumber, type TarotCard } from '#/features/tarot/deck';
import { FlyingCard } from '#/features/tarot/FlyingCard';
import { Ground } from '#/features/tarot/Ground';
import { glide, inOut } from '#/features/tarot/movement';
import { spreadOf } from '#/features/tarot/spreads';
import { useCardMeanings } from '#/features/tarot/useCardMeanings';
import { useDraw } from '#/features/tarot/useDraw';
import { NavigationService } from '#/navigation/service';
import { isIos } from '#/platform/device';
import { gradually, Moving } from '#/platform/moving';
import { windowSize } from '#/platform/windowSize';
import { getDataSync, setDataSync } from '#/shell/storage';
import { useAppSelector } from '#/store';
import { useSteady } from '#/ui/hooks/useSteady';
import { useInsets } from '#/ui/Screen';
import { Theme } from '#/ui/theme';
import { layBoard } from './board';
import { MemoizedCard } from './MemoizedCard';
import { Brand, Heading, ShufflePause, StartBand, Tip } from './parts';
import { ShuffleCards } from './ShuffleCards';
import { RISE, useIntro } from './useIntro';

interface Params {
  /** For an AI reading, for a counsellor in a live room, or with a question to a counsellor. */
  mode?: 'normal' | 'chat' | 'masterAsk';
  /** The user goes on with the finished draw. Only "masterAsk" gets the hand, and leaves by itself. */
  resolveCard?: (hand?: readonly TarotCard[]) => void;
  /** The spread's name. */
  selectCardType?: string;
  /** Readings left. */
  residueTimes?: number;
  /** Card i comes to position i, whichever card of the wheel is picked. */
  selectCardList?: readonly TarotCard[];
  /** Whose reading it is for: their finished draw is kept. */
  masterId?: string | number | null;
}

/**
 * Lives outside the component so that it stays the same array. A default built during rendering
 * would be new each time, and useCardMeanings, whose effect depends on the hand, would query the
 * server again and again.
 */
const anyHand: readonly TarotCard[] = Array(3).fill(cardByNumber(105));
const RATING_KEY = 'SecondTarotRoomLicationScoring';

/** The user draws the hand that the page before has chosen for them. */
export default function CardGame() {
  // The route may come without any parameters; the defaults then make a complete three-card draw
  // for the mode "normal".
  const {
    mode = 'normal',
    resolveCard,
    selectCardType = '三牌阵',
    residueTimes = 10,
    selectCardList: hand = anyHand,
    masterId,
  } = useRoute<RouteProp<{ Card: Params | undefined }>>().params ?? {};
  const { cardBackUrl, cardId } = useAppSelector(({ userInfo }) => userInfo);
  const { onEvaluateInit } = useEvaluate();
  const meanings = useCardMeanings(hand);

  // The window's size serves for the first render, until onLayout reports what the page really
  // got. A new height lays the board again.
  const [area, setArea] = useState({ ...windowSize });
  const { top } = useInsets();
  const spread = spreadOf(selectCardType);
  // Keeps the slots' identity between renders, on which the memo of MemoizedCard relies. The
  // spread is looked up by selectCardType, so the name stands for it among the dependencies.
  const slots = useMemo(
    () => layBoard(spread, hand, area.height),
    [selectCardType, hand, area.height],
  );
  const middle = useMemo(() => ({ x: area.width / 2, y: area.height / 2 - top }), [area, top]);

  // The shorter of the two lists sets how many cards are drawn: ten positions with a hand of three
  // make three draws. The test is for null or undefined only, so an id of 0 still gets its key,
  // "0FINISH_DRAW_CARD".
  const draw = useDraw(
    Math.min(slots.length, hand.length),
    masterId == null ? undefined : `${masterId}FINISH_DRAW_CARD`,
  );
  // Has to follow useDraw, since isRestored decides in its first effect whether the opening is
  // skipped.
  const intro = useIntro(draw.isRestored);
  // Keeps the wheel unmounted for the first 300 ms, so the page's first render does not have to
  // build it.
  const [isSettled, setIsSettled] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSettled(true), 300);
    return () => clearTimeout(timer);
  }, []);
  const isWheelDrawn = isSettled && draw.phase !== 'finished';

  // What is shown and whether it is shown are two states: closing the modal only clears the
  // second, so its content stays in place while it goes away.
  const [enlarged, setEnlarged] = useState<AmplifyContent>();
  const [isEnlarged, setIsEnlarged] = useState(false);
  const { handleAmplify } = useSteady({
    handleAmplify(index: number) {
      const meaning = meanings[index];
      // flights grows with the picks, so with two cards picked only indexes 0 and 1 pass. In a
      // restored draw every index does.
      const hasLeftWheel = draw.isRestored || index < draw.flights.length;
      // Presses on slots still waiting for a card do nothing, nor do any while the meanings are
      // loading or after their query has failed.
      if (!meaning || !hasLeftWheel) return;
      // The server was not told how the card lies.
      const isPositive = !hand[index]!.name.includes('逆位');
      setEnlarged({ ...meaning, isPositive, url: slots[index]!.backUrl });
      setIsEnlarged(true);
    },
  });

  // A ref changes at once, while state would wait for the next render and let a quick second press
  // go back twice.
  const isConfirmed = useRef(false);
  function confirm() {
    // Returns before the latch is set, so in this mode each press hands over the hand again;
    // neither going back nor the rating happens here.
    if (mode === 'masterAsk') return resolveCard?.(hand);
    if (isConfirmed.current) return;
    isConfirmed.current = true;
    NavigationService.goBack();
    resolveCard?.();
    handleApplicationScoring();
  }

  /** Every second draw is a moment to ask for a rating. */
  function handleApplicationScoring() {
    // With nothing stored, the first confirmed draw writes "1"; the second finds it, asks and
    // writes "0"; the third writes "1" again.
    const isSecond = getDataSync(RATING_KEY) === '1';
    if (isSecond) onEvaluateInit(EvaluateType.ConstellationSecondQuestion);
    setDataSync(RATING_KEY, isSecond ? '0' : '1');
  }

  // Applies to slots, brand and tip together. They are mounted from the start and only invisible
  // until the intro opens.
  const fadesIn = [styles.fill, appearing, { opacity: intro.isOpen ? 1 : 0 }];
  const startTitle = {
    normal: '开始解牌',
    chat: '发送抽牌结果给咨询师',
    masterAsk: '确定',
  }[mode];
  return (
    <Theme mode="night">
      <StatusBar barStyle="light-content" />
      <View style={styles.page} onLayout={({ nativeEvent: { layout } }) => setArea(layout)}>
        <Ground />
        <Heading
          spread={selectCardType}
          describe={spread.describe}
          isPro={spread.level !== ''}
          screenHeight={area.height}
        />

        <View style={styles.fill} pointerEvents={intro.isOver ? 'box-none' : 'none'}>
          {isWheelDrawn && (
            <Moving
              pointerEvents="box-none"
              style={[
                styles.fill,
                rising,
                { transform: [{ translateY: intro.isOpen ? 0 : area.height }] },
                { opacity: draw.phase === 'drawing' ? 1 : 0 },
              ]}
            >
              <CardWheel
                width={area.width}
                height={area.height}
                backUrl={cardBackUrl}
                backId={cardId}
                taken={draw.flights.map(({ card }) => card)}
                canPick={draw.canPick}
                onPick={draw.pick}
              />
            </Moving>
          )}
          <Moving style={fadesIn} pointerEvents="box-none">
            {slots.map((slot, index) => (
              <MemoizedCard
                key={index}
                pos={slot}
                index={index}
                highlightedIndex={draw.landed}
                selectCardType={selectCardType}
                handleAmplify={handleAmplify}
              />
            ))}
            <Brand slots={slots} screenHeight={area.height} />
            {mode !== 'masterAsk' && <Tip isComplete={draw.isComplete} />}
          </Moving>
        </View>

        {slots.map(
          ({ inside, backUrl }, index) =>
            backUrl &&
            index >= draw.gone && (
              <FlyingCard
                key={index}
                index={index}
                from={draw.flights[index]?.from}
                to={inside}
                middle={middle}
                backUrl={cardBackUrl}
                faceUrl={backUrl}
                onFaceUp={draw.onFaceUp}
                onLanded={draw.onLanded}
                onGone={draw.onGone}
              />
            ),
        )}

        {isIos && !draw.isRestored && !intro.isOver && (
          <>
            <Moving
              style={[styles.fill, leaving, { opacity: intro.isStopped ? 0 : 1 }]}
              pointerEvents="none"
            >
              <ShuffleCards cardBackImg={cardBackUrl} onShuffleComplete={intro.open} />
            </Moving>
            <Moving
              style={[styles.fill, leaving, { opacity: intro.isOpen ? 0 : 1 }]}
              pointerEvents={intro.isOpen ? 'none' : 'box-none'}
            >
              <ShufflePause onStop={intro.stop} />
            </Moving>
          </>
        )}

        {draw.phase === 'finished' && (
          <StartBand
            title={startTitle}
            note={mode === 'normal' ? `剩余次数：${residueTimes}` : undefined}
            onPress={confirm}
          />
        )}
      </View>
      <AmplifyModal
        isVisible={isEnlarged}
        setVisableAmplify={setIsEnlarged}
        amplifyContent={enlarged}
      />
    </Theme>
  );
}

/**
 * RISE is also the length of the intro's "rise" stage, after which touches are let through. When
 * the shuffle was stopped, that stage lasts 500 ms instead of 800, so on iOS the wheel can be used
 * during the last 300 ms of its rise.
 */
const appearing = gradually({ opacity: [RISE, glide] });
/**
 * Used by the two layers of the shuffle. Stopping hides both; when the cards finish by themselves,
 * only the one with the button fades here, as the stack has already faded out.
 */
const leaving = gradually({ opacity: [500, glide] });
const rising = gradually({ transform: [RISE, glide], opacity: [1000, inOut] });

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  fill: StyleSheet.absoluteFill,
});
