import type { PageQuery, PageResult } from '#/api/calls';
import type { BlacklistBatchStatus, BlacklistEntry, BlacklistStatus } from '#/api/users';
import { type Area, get, post, refuse } from '../area';
import { unfollow } from '../follows';
import { blockedByCounsellor, blockedByCustomer, who } from '../people';
import type { Person, State } from '../state';

declare module '../state' {
  interface Person {
    /** User ids. */
    blocked: string[];
  }
}

/** Who has blocked whom, seen from `person`. */
function between(state: State, person: Person, userId: string) {
  const other = state.byId(userId);
  return {
    iBlocked: person.blocked.includes(userId),
    blockedMe: other?.blocked.includes(person.userId) ?? false,
    blockedNickName: other?.nickname ?? '',
  };
}

const firstBlocked: Record<string, string> = {
  [who.customer]: blockedByCustomer,
  [who.counsellor]: blockedByCounsellor,
};

export const blacklist: Area = {
  person: ({ account }) => ({ blocked: firstBlocked[account] ? [firstBlocked[account]] : [] }),
  routes: [
    get('/lumi-user/user/blacklist/status', ({ state, person, query }): BlacklistStatus => {
      const { iBlocked, blockedMe, ...name } = between(state, person, query.blockedUserId ?? '');
      return { status: iBlocked ? 1 : blockedMe ? 2 : 0, ...name };
    }),

    post<PageQuery>(
      '/lumi-user/user/blacklist/list',
      ({ state, person, body: { page = 1, size = 20 } }): PageResult<BlacklistEntry> => ({
        records: person.blocked.slice((page - 1) * size, page * size).map((id) => {
          const { nickname = '', avatar = '' } = state.byId(id) ?? {};
          return { blockedUserId: id, blockedNickName: nickname, blockedAvatar: avatar };
        }),
        hasNext: person.blocked.length > page * size,
      }),
    ),

    post<{ blockedUserId: string }>('/lumi-user/user/blacklist', ({ state, person, body }) => {
      const other = state.byId(body.blockedUserId) ?? refuse('用户不存在');
      if (other === person) refuse('不能拉黑自己');
      unfollow(state, person, other);
      unfollow(state, other, person);
      person.blocked = [other.userId, ...person.blocked.filter((id) => id !== other.userId)];
      return true;
    }),

    post<{ blockedUserId: string }>('/lumi-user/user/blacklist/delete', ({ person, body }) => {
      person.blocked = person.blocked.filter((id) => id !== String(body.blockedUserId));
      return true;
    }),

    post<{ userIds: string[] }>(
      '/lumi-user/user/blacklist/batch/status',
      ({ state, person, body }): BlacklistBatchStatus[] =>
        body.userIds.map((userId) => {
          const { iBlocked, blockedMe, ...name } = between(state, person, String(userId));
          return { blockStatus: iBlocked ? 1 : 0, beingBlockStatus: blockedMe ? 1 : 0, ...name };
        }),
    ),
  ],
};
