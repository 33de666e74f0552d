import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import { dailyCallerDraw, dailyCallerQuery, drawDailyCallerCard } from '#/api/tarot';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { onSharePlane } from '#/features/sharing/Share';
import { getTodayDate } from '#/lib/dates';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { useIsMounted } from '#/ui/hooks/useIsMounted';
import { type DailyCard, readDailyCard } from './dailyCard';
import { openLuck } from './LuckCardDetailModel';

/** Milliseconds. */
export const TURN = 1400;
const DETAIL = 2400;

/** The card of the day: turned over once, then to be read and shared. */
export function useDailyCard() {
  const navigation = useNavigation();
  const { onEvaluateInit } = useEvaluate();
  const [card, setCard] = useState<DailyCard>();
  /** By this very press; the card says itself when it was turned earlier today. */
  const [isTurned, setIsTurned] = useState(false);
  const [isDrawn, setIsDrawn] = useState(false);
  /** The day of which it is the card. */
  const cardDay = useRef('');
  const posterUrl = useRef('');
  const latest = useRef(card);
  latest.current = card;

  const isHere = useIsMounted();
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  const stopTimers = () => timers.current.forEach(clearTimeout);
  useEffect(() => {
    void getData();
    return stopTimers;
  }, []);

  /** Whoever presses hears why there is no card; of a lost request the client has told them. */
  async function getData({ isPressed = false } = {}) {
    const askedOn = getTodayDate();
    const reply = await dailyCallerQuery().catch(() => undefined);
    const loaded = readDailyCard(reply?.content);
    if (!isHere()) return;
    if (!loaded) {
      if (isPressed && reply) showToast(reply.errorMsg || '今天的卡牌还没准备好，请稍后再试');
      return;
    }
    latest.current = loaded;
    cardDay.current = askedOn;
    posterUrl.current = '';
    setCard(loaded);
    setIsTurned(false);
    setIsDrawn(Boolean(loaded.open));
  }

  const isTodays = () => cardDay.current === getTodayDate();

  /** Asks for today's card if need be; without it there is nothing to turn over. */
  async function hasCard() {
    if (isTodays()) return true;
    // Whoever presses a card that they have read wants to see it, not to turn today's.
    const wasRead = isDrawn;
    await getData({ isPressed: true });
    return isHere() && isTodays() && !wasRead;
  }

  function turnOver() {
    setIsTurned(true);
    // The card stays the same all day, whether this arrives or not.
    dailyCallerDraw().catch(() => {});
    stopTimers();
    timers.current = [
      setTimeout(() => setIsDrawn(true), TURN),
      // Not over another page that the user has opened meanwhile.
      setTimeout(() => navigation.isFocused() && openDetail(), DETAIL),
    ];
  }

  function openDetail() {
    if (!isTodays()) return void getData({ isPressed: true });
    reportBuryingPoint('card_detail_click', { name: '点击卡片查看详情' });
    if (latest.current) openLuck(latest.current, share);
  }

  const openPoster = () =>
    onSharePlane({
      type: 'image',
      posterUrl: posterUrl.current,
      onShare: () => onEvaluateInit(EvaluateType.CardShare),
    });

  async function share() {
    if (posterUrl.current) return openPoster();
    if (!latest.current) return;
    const { cardUrl, cardName, cardInterpretation } = latest.current;
    showLoading();
    try {
      const poster = await drawDailyCallerCard({ cardUrl, cardName, cardInterpretation });
      posterUrl.current = poster.content || '';
      if (!posterUrl.current) showToast(poster.errorMsg || '分享图片生成中');
      else if (isHere()) openPoster();
    } catch {
      // The client has told the user.
    } finally {
      hideLoading();
    }
  }

  return { card, isTurned, isDrawn, hasCard, turnOver, openDetail, share };
}
