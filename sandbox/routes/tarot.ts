import type { HotTopic } from '#/api/masters';
import type { CardBack, CardMeaning, SpreadInfo } from '#/api/tarot';
import { type Area, get, post, refuse } from '../area';
import { readingOf } from '../data/tarot/cards';
import { spreads } from '../data/tarot/spreads';
import { topics } from '../data/tarot/topics';
import { who } from '../people';

declare module '../state' {
  interface Person {
    /** The chosen card back. */
    cardId: number;
    /** The first reading of each kind costs nothing. */
    freeReading: { tarot: boolean; charts: boolean };
    /** Ids of the spreads with a bookmark. */
    keptSpreads: number[];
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

const backs = Array.from({ length: 12 }, (_, index) => back(index + 1));

const juniorSpreads = ['单牌阵', '三牌阵'];
const users = ['小满', '阿洛', '知夏', '南枝', '夜航', '拾柒'];

const spreadRecord = (row: (typeof spreads)[number], index: number): SpreadInfo => ({
  spreadId: index + 1,
  spreadName: row.name,
  spreadImage: `/pictures/tarot/spread/${row.name}.svg`,
  spreadType: juniorSpreads.includes(row.name) ? 1 : 2,
  hot: Number(row.badge === 'hot'),
  isNew: Number(row.badge === 'new'),
  isCollection: 0,
  spreadTags: row.tags,
  usedAvatar: [0, 1, 2].map(
    (place) => `/pictures/avatar/${users[(index + place) % users.length]}.svg`,
  ),
  timesUsed: row.timesUsed,
  likesCount: row.likesCount,
});

export const tarot: Area = {
  person: ({ account }) => ({
    cardId: 1,
    freeReading: { tarot: true, charts: true },
    keptSpreads: account === who.customer ? [1] : [],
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
      if (!backs.some(({ cardId }) => cardId === body.cardId)) refuse('没有这款卡背');
      person.cardId = body.cardId;
      return true;
    }),

    // The orientation is not asked for: the card that was drawn decides what is shown.
    post<{ nameList: string[] }>('/mini/queryCardInfo', ({ body }) =>
      body.nameList.map((name): CardMeaning => {
        const reading = readingOf(name) ?? refuse(`没有名为${name}的牌`);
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
      if (!topicId) return false;
      state.world.topicTaps[topicId] = (state.world.topicTaps[topicId] ?? 0) + 1;
      return true;
    }),

    get('/tarot/spread/list', ({ person, query }) =>
      spreads
        .map(spreadRecord)
        .filter(({ spreadType }) => spreadType === Number(query.spreadType))
        .map((spread) => ({
          ...spread,
          isCollection: Number(person.keptSpreads.includes(Number(spread.spreadId))),
        })),
    ),
  ],
};
