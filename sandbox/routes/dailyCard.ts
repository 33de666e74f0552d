/*
 * Gives each person one tarot card a day and remembers whether they have turned it over. The card
 * itself is never stored: it is computed from the date and the user's id whenever it is needed, so
 * the query and the poster agree within a day. Only the day of the last turn is kept.
 */
import type { DailyCallerInfo } from '#/api/tarot';
import { tarotMasters } from '../data/masters';
import { cardAt, deckSize } from '../data/tarot/cards';
import { advice, questions } from '../data/tarot/daily';
import { type Area, get, post } from '../server/area';
import type { Person } from '../server/state';
import { dayOf } from '../world/ledger';

declare module '../server/state' {
  interface Person {
    /** The last day on which the card was turned over. */
    cardTurned: string;
  }
}

/** "2026-12-26", by the same clock as the fortune and the check-in. */
const today = () => dayOf(Date.now());

/** The same card all day, another one tomorrow. */
function numberOfToday({ userId }: Person) {
  const text = `${today()} ${userId}`;
  // A rolling hash: starting from 7, the letter '2' with code 50 gives 7 × 131 + 50 = 967. Taking
  // the remainder at each step keeps the total small enough to stay an exact integer.
  const sum = [...text].reduce(
    (total, letter) => (total * 131 + letter.charCodeAt(0)) % 999_983,
    7,
  );
  // Numbers run from 1 to twice the deck size, so a remainder of 0 gives 1.
  return 1 + (sum % (2 * deckSize));
}

const paragraphs = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('');

function cardOfToday(person: Person): DailyCallerInfo {
  const number = numberOfToday(person);
  const { title, name, isUpright, reading } = cardAt(number);
  // `open` compares days, so the card closes by itself when the date changes and nothing has to be
  // reset.
  return {
    cardName: title,
    open: person.cardTurned === today(),
    cardInterpretation: paragraphs(
      reading.explanation,
      ...(isUpright ? reading.positive : [reading.reverse]),
      `<strong>今天可以这样做</strong>：${advice(name, isUpright)}`,
    ),
    dateStr: today().replaceAll('-', '.'),
    relationQuestion: questions(name),
    masterInfoVO: tarotMasters.junior,
  };
}

export const dailyCard: Area = {
  person: () => ({ cardTurned: '' }),
  routes: [
    get('/mini/dailyCallerQuery', ({ person }) => cardOfToday(person)),
    get('/mini/dailyCallerDraw', ({ person }) => {
      person.cardTurned = today();
      return true;
    }),
    post(
      '/mini/drawDailyCallerCard',
      ({ person }) => `/pictures/tarot/poster/${today()}_${numberOfToday(person)}.svg`,
    ),
  ],
};
