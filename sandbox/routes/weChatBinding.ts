/*
 * Tells what stands in the way of binding a WeChat account: 1 if nobody is found for it or the
 * asker is found first, 2 with a profile if its one holder has `userType` 1, 3 otherwise.
 */
import type { WxBindCheck } from '#/api/login';
import { type Area, post } from '../server/area';
import { accountOf, weChatUsers } from '../world/weChat';

const day = 86_400_000;

export const weChatBinding: Area = {
  world: () => ({ weChat: {} }),
  routes: [
    post<{ code?: string }>('/user/rn/checkBindWx', ({ state, person, body }): WxBindCheck => {
      const [other, ...more] = weChatUsers(state, accountOf(body.code)) ?? [];
      if (!other || other === person) return { checkResult: 1 };
      if (more.length || other.userType !== 1) {
        return { checkResult: 3, checkMessage: '该微信已绑定其他身份，请换一个微信账号' };
      }
      const { nickname, joinedAt } = other;
      // Only whole days count: 36 hours after joining give 1.
      const joinDay = Math.floor((Date.now() - joinedAt) / day);
      const avatar = `cloud://${encodeURIComponent(nickname)}.svg`;
      return { checkResult: 2, userInfo: { nickname, avatar, joinDay } };
    }),
  ],
};
