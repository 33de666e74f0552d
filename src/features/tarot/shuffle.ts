import { shuffled } from '#/lib/shuffled';
import { allCard, type TarotCard } from './deck';

/** More than any spread holds. */
const DISTINCT = 15;

/** The same for a card upright and reversed. */
const keyOf = ({ name }: TarotCard) => name.replace(/[正逆]/g, '');

/** A new list in random order that begins with 15 different cards. */
export function shuffle(cards: readonly TarotCard[]): TarotCard[] {
  const mixed = shuffled(cards);
  const lead: TarotCard[] = [];
  const repeats: TarotCard[] = [];
  const taken = new Set<string>();
  let looked = 0;
  while (lead.length < DISTINCT && looked < mixed.length) {
    const card = mixed[looked]!;
    (taken.has(keyOf(card)) ? repeats : lead).push(card);
    taken.add(keyOf(card));
    looked += 1;
  }
  return [...lead, ...mixed.slice(looked), ...repeats];
}

/** Different cards, none of them named as one in `drawn`. */
export const drawHand = (count: number, drawn: readonly string[] = []) =>
  shuffle(allCard.filter(({ name }) => !drawn.includes(name))).slice(0, count);
