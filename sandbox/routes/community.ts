import type { CommunityMessageCount } from '#/api/community';
import { type Area, get, post, refuse } from '../area';
import { who } from '../people';

declare module '../state' {
  interface Person {
    /** New community messages of each kind. */
    news: Omit<CommunityMessageCount, 'seconds'>;
  }
}

const consultTools = ['卡牌', '星图', '缘分', '生辰'].map((name, index) => ({
  type: index + 1,
  name,
}));

/** Texts that the moderation takes for risky. */
const risky = /违禁|赌博|代开发票/;

export const community: Area = {
  person: ({ account }) => ({
    news:
      account === who.customer
        ? { likesAndFavorites: 2, newFollows: 1, comments: 1 }
        : { likesAndFavorites: 0, newFollows: 0, comments: 0 },
  }),
  routes: [
    get('/lumi-community/message/quantity', ({ person }) => ({ ...person.news, seconds: 60 })),
    get('/lumi-community/post/consult-tools', () => ({ consultTools })),
    post<{ nickname?: string }>('/lumi-user/user-info/audit', ({ body: { nickname = '' } }) => ({
      hasRisky: risky.test(nickname),
    })),
    post('/text/msgSecCheckHaveRisky', ({ body }) => risky.test(JSON.stringify(body)) || null),
    post<{ content?: string }>('/text/msgSecCheckHaveRisky/v2', ({ body: { content = '' } }) =>
      risky.test(content) ? refuse('内容包含违规词汇，请修改后再发送') : content,
    ),
  ],
};
