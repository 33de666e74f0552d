/*
 * Handles the interest tags a person can pick: whether to prompt for them, the list with current
 * picks marked, and the saving. The keys of the tags table travel to the client as skillSaveName
 * and are what a person stores. The prompt is due for a new customer until the first save.
 */
import type { InterestTag } from '#/api/interestTags';
import { type Area, get, post } from '../server/area';
import { isNewCustomer, who } from '../world/people';

declare module '../server/state' {
  interface Person {
    /** The codes of what interests them. */
    interestTags: string[];
    /** Has not been asked for them yet. */
    interestTagsDue: boolean;
  }
}

const tags: Record<string, string> = {
  LOVE: '恋爱桃花',
  REUNION: '分手复合',
  MARRIAGE: '婚姻家庭',
  CAREER: '事业发展',
  WEALTH: '财运规划',
  STUDY: '学业考试',
  FRIENDSHIP: '人际关系',
  GROWTH: '自我成长',
  EMOTION: '情绪疗愈',
  TAROT: '塔罗牌',
  ASTROLOGY: '星图解读',
  DREAM: '解梦',
};

export const interestTags: Area = {
  person: (person) => ({
    interestTags: person.account === who.customer ? ['LOVE', 'CAREER'] : [],
    interestTagsDue: isNewCustomer(person),
  }),
  routes: [
    get('/interest-tags/pop', ({ person, state }) => ({
      needPop: person.interestTagsDue && state.world.homePopups,
    })),
    get('/interest-tags/query', ({ person }): InterestTag[] =>
      Object.entries(tags).map(([skillSaveName, skillShowName]) => ({
        skillSaveName,
        skillShowName,
        select: person.interestTags.includes(skillSaveName),
      })),
    ),
    post<{ skillSaveNames?: string[] }>('/interest-tags/save', ({ person, body }) => {
      // Codes the table lacks are dropped, so ['LOVE', 'X'] saves as ['LOVE']. A missing list
      // empties the picks and still ends the prompt.
      person.interestTags = (body.skillSaveNames ?? []).filter((code) => code in tags);
      person.interestTagsDue = false;
      return true;
    }),
  ],
};
