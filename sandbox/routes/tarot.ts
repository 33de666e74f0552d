import type { CardBack } from '#/api/tarot';
import { type Area, get } from '../area';

declare module '../state' {
  interface Person {
    /** The chosen card back. */
    cardId: number;
  }
}

export const tarot: Area = {
  person: () => ({ cardId: 1 }),
  routes: [
    get(
      '/card/back/selected',
      ({ person }): CardBack => ({
        cardId: person.cardId,
        cardBackUrl: `/pictures/card-back/${person.cardId}.svg`,
      }),
    ),
  ],
};
