/*
 * Serves the card backs, the meanings of cards and the hot topics. The chosen back and the free
 * readings belong to the person, while taps on topics are counted for the whole world and added to
 * a fixed number when the topics are listed. Free readings are only reported here, not used up.
 */
import type { HotTopic } from '#/api/masters';
import type { CardBack, CardMeaning } from '#/api/tarot';
import { readingOf } from '../data/tarot/cards';
import { topics } from '../data/tarot/topics';
import { type Area, get, post, refuse } from '../server/area';

declare module '../server/state' {
  interface Person {
    /** The chosen card back. */
    cardId: number;
    /** The first reading of each kind costs nothing. */
    freeReading: { tarot: boolean; charts: boolean };
  }
  interface World {
    /** Taps on a topic since the start, by its id. */
    topicTaps: Record<string, number>;
  }
}

const back = (cardId: number): CardBack => ({
  cardId,
  cardBackUrl: `/pictures/card-back/${cardId}.svg`,
});

/**
 * Ids run from 1 to 12, and the starting value of `cardId` has to be one of them.
 */
const backs = Array.from({ length: 12 }, (_, index) => back(index + 1));

export const tarot: Area = {
  person: () => ({
    cardId: 1,
    freeReading: { tarot: true, charts: true },
  }),
  world: () => ({ topicTaps: {} }),
  routes: [
    get('/mini/query/free/state', ({ person }) => ({
      taLuoFreeFrequency: person.freeReading.tarot,
      starDiskFreeFrequency: person.freeReading.charts,
    })),

    get('/card/back', () => backs),
    get('/card/back/selected', ({ person }) => back(person.cardId)),
    post<{ cardId: number }>('/card/back/select', ({ person, body }) => {
      // The comparison is strict, so a number sent as text is refused too, and the stored id has a
      // picture address in `backs`.
      if (!backs.some(({ cardId }) => cardId === body.cardId)) refuse('没有这款卡背');
      person.cardId = body.cardId;
      return true;
    }),

    // The orientation is not asked for: the card that was drawn decides what is shown.
    post<{ nameList: string[] }>('/mini/queryCardInfo', ({ body }) =>
      body.nameList.map((name): CardMeaning => {
        // One unknown name refuses the whole request; there is no partial answer. Otherwise the
        // meanings come in the order of the names.
        const reading = readingOf(name) ?? refuse(`没有名为${name}的牌`);
        // The reading is spread last, so a field of the same name in it would win over those
        // before it.
        return { name, isPositive: true, ...reading };
      }),
    ),

    post('/mini/hotTopicV2', ({ state }) =>
      topics.map(
        ({ topicId, topicName, useCount, master }): HotTopic => ({
          topicId,
          topicName,
          iconUrl: `/pictures/tarot/topic/${topicName}.svg`,
          useCount: useCount + (state.world.topicTaps[topicId] ?? 0),
          masterInfoVO: master,
        }),
      ),
    ),
    post<{ topicId?: number }>('/mini/doHotTopic', ({ state, body: { topicId } }) => {
      // A missing id or 0 counts nothing and answers false instead of refusing.
      if (!topicId) return false;
      // The first tap finds no entry and stores 0 + 1 = 1; the list of topics reads a missing
      // entry as 0 in the same way.
      state.world.topicTaps[topicId] = (state.world.topicTaps[topicId] ?? 0) + 1;
      return true;
    }),
  ],
};
