import { useEffect, useState } from 'react';
import { type CardMeaning, queryCardInfo } from '#/api/tarot';
import type { TarotCard } from '#/features/tarot/deck';
import { convertChineseNumbersToArabic } from '#/features/tarot/numerals';
import { logger } from '#/shell/logger';

/** What the cards of the hand mean, in its order; empty until the server has answered. */
export function useCardMeanings(hand: readonly TarotCard[]) {
  const [meanings, setMeanings] = useState<CardMeaning[]>([]);
  useEffect(() => {
    let isShown = true;
    const nameList = hand.map(({ name }) =>
      convertChineseNumbersToArabic(name.replace(/正位|逆位/g, '')),
    );
    queryCardInfo({ nameList }).then(
      (reply) => {
        if (!isShown) return;
        logger.info('卡牌信息', reply);
        setMeanings(reply);
      },
      // The client has told the user, and a draw needs no meanings.
      () => {},
    );
    return () => {
      isShown = false;
      setMeanings([]);
    };
  }, [hand]);
  return meanings;
}
