import type { ScorePop } from '#/api/rating';
import { type Area, get, post } from '../server/area';

declare module '../server/state' {
  interface Person {
    /** When the application asks for a rating; 1 is yes, 2 is no. */
    rating: {
      /** At the next pleasant moment, whichever it is. */
      state: number;
      /** At one of the scenes listed. */
      pop: number;
      triggerScenarios: number[];
    };
  }
}

export const rating: Area = {
  person: () => ({ rating: { state: 2, pop: 2, triggerScenarios: [] } }),
  routes: [
    get('/score/enter', () => true),
    get('/score/state', ({ person }) => ({ status: person.rating.state })),
    get(
      '/score/pop',
      ({ person: { rating } }): ScorePop => ({
        status: rating.pop,
        triggerScenarios: rating.triggerScenarios,
      }),
    ),
    post('/score/valuation', ({ person }) => {
      person.rating = { state: 2, pop: 2, triggerScenarios: [] };
      return true;
    }),
  ],
};
