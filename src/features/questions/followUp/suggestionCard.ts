import { cardPicture, type TarotCard } from '#/features/tarot/deck';

/** "正位隐者" as it is shown: "隐者 · 正位". */
export function filterCardName(name: string, dot = ' · ') {
  const side = ['正位', '逆位'].find((each) => name.includes(each));
  const bare = name.replace(/正位|逆位/g, '');
  return side ? bare + dot + side : bare;
}

/** A drawn card as the text of a follow-up; both sides show it as the picture with its name. */
export const suggestionCardText = (card: TarotCard) =>
  `${cardPicture(card)}--${filterCardName(card.name)}`;
