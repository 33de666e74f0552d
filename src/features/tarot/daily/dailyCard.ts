import type { DailyCallerInfo } from '#/api/tarot';
import { cardByName, cardPicture } from '../deck';

/** The card of the day, with the address of its face; empty when the deck has no such card. */
export interface DailyCard extends DailyCallerInfo {
  cardUrl: string;
}

const notChinese = /[^\u4E00-\u9FFF]/g;

/** Nothing when the server has not said which card it is. */
export function readDailyCard(reply: DailyCallerInfo | null | undefined): DailyCard | undefined {
  if (!reply?.cardName) return;
  const card = cardByName(reply.cardName.replace(notChinese, ''));
  return { ...reply, cardUrl: card ? cardPicture(card) : '' };
}

/** The name without its orientation. */
export const replaceName = (cardName: string) => cardName.replace(/^正|[逆位]/g, '').trim();

export const orientationOf = (cardName: string) => (cardName.includes('正位') ? '正位' : '逆位');
