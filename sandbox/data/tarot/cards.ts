import { cups } from './cups';
import { majors } from './majors';
import { pentacles } from './pentacles';
import { swords } from './swords';
import { wands } from './wands';

export interface Reading {
  explanation: string;
  /** Upright, one paragraph each. */
  positive: string[];
  reverse: string;
  mythStory: string;
}

/** Every card by its name, in the order of the deck. */
const readings = new Map<string, Reading>(
  [majors, wands, cups, swords, pentacles].flatMap((part) => Object.entries(part)),
);

const names = [...readings.keys()];

export const deckSize = names.length;

/** A number of the deck is 1 to 156; the second half is reversed. */
export function cardAt(number: number) {
  const isUpright = number <= deckSize;
  const name = names[(number - 1) % deckSize]!;
  return {
    name,
    isUpright,
    title: (isUpright ? '正位' : '逆位') + name,
    reading: readings.get(name)!,
  };
}

/** By its title: 逆位权杖四. */
export function cardNamed(title: string) {
  const place = /^[正逆]位/.test(title) ? names.indexOf(title.slice(2)) : -1;
  if (place < 0) return undefined;
  const number = place + 1 + (title.startsWith('逆位') ? deckSize : 0);
  const card = cardAt(number);
  return { ...card, number, isMajor: Object.hasOwn(majors, card.name) };
}

const numerals = '一二三四五六七八九十';

/** Also by the names with digits that the application sends: 权杖10. */
export const readingOf = (name: string) =>
  readings.get(name.replace(/\d+$/, (digits) => numerals[Number(digits) - 1] ?? digits));
