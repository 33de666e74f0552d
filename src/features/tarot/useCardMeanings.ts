import { useState } from 'react';
import { type CardMeaning, queryCardInfo } from '#/api/tarot';
import { logger } from '#/shell/logger';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import type { TarotCard } from './deck';
import { convertChineseNumbersToArabic } from './numerals';

/** What the cards of the hand mean, in its order; empty until the server has answered. */
export function useCardMeanings(hand: readonly TarotCard[]) {
  const [meanings, setMeanings] = useState<CardMeaning[]>([]);
  useAskingEffect(
    (isCurrent) => {
      if (!hand.length) return;
      const nameList = hand.map(({ name }) =>
        convertChineseNumbersToArabic(name.replace(/正位|逆位/g, '')),
      );
      queryCardInfo({ nameList }).then(
        (reply) => {
          if (!isCurrent()) return;
          logger.info('卡牌信息', reply);
          setMeanings(reply);
        },
        // The client has told the user, and a draw needs no meanings.
        () => {},
      );
      return () => setMeanings([]);
    },
    [hand],
  );
  return meanings;
}
