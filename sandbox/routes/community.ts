/*
 * Lists the consult tools and tests texts against one pattern of risky words, which the comment
 * routes share. The answers differ by route: a `hasRisky` flag, true or null, or a refusal that
 * otherwise hands the content back.
 */
import { type Area, get, post, refuse } from '../server/area';

/**
 * The type follows from the position, 1 to 4, so a name put in between renumbers those after it.
 */
const consultTools = ['卡牌', '星图', '缘分', '生辰'].map((name, index) => ({
  type: index + 1,
  name,
}));

/** Texts that the moderation takes for risky. */
export const risky = /违禁|赌博|代开发票/;

export const community: Area = {
  routes: [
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
