/*
 * Keeps for each person whom they have blocked, and answers how two people stand to each other.
 * `blocked` holds the present list, newest first, while `blockedAt` holds a time for each act of
 * blocking and is not shortened when one is taken back. The weekly limit is counted from those
 * times. Blocking also ends the following between the two in both directions.
 */
import type { PageQuery, PageResult } from '#/api/calls';
import type { BlacklistBatchStatus, BlacklistEntry, BlacklistStatus } from '#/api/users';
import { openLiveOf } from '../rooms/records';
import { type Area, get, post, refuse } from '../server/area';
import type { Person, State } from '../server/state';
import { unfollow } from '../world/follows';
import { blockedByCounsellor, blockedByCustomer, who } from '../world/people';

declare module '../server/state' {
  interface Person {
    /** User ids. */
    blocked: string[];
    /** When this person has blocked somebody, also where that was taken back. */
    blockedAt: number[];
  }
}

/** Who has blocked whom, seen from `person`. */
function between(state: State, person: Person, userId: string) {
  // An id that nobody has yields `blockedMe` false and an empty name instead of an error.
  const other = state.byId(userId);
  return {
    iBlocked: person.blocked.includes(userId),
    blockedMe: other?.blocked.includes(person.userId) ?? false,
    blockedNickName: other?.nickname ?? '',
  };
}

function entryOf(state: State, userId: string): BlacklistEntry {
  // Somebody who cannot be found still gets a row, with empty name and picture, so that the entry
  // can be seen and removed. Only user type 2 adds level, skills and live room; `live` is null
  // while no room is open.
  const other = state.byId(userId);
  const live = openLiveOf(state, userId);
  return {
    blockedUserId: userId,
    blockedNickName: other?.nickname ?? '',
    blockedAvatar: other?.avatar ?? '',
    ...(other?.userType === 2 && {
      masterLevelName: other.presented.level,
      skillList: other.presented.skills,
      live: live ? { liveId: live.liveId } : null,
    }),
  };
}

/**
 * In milliseconds: 7 × 86,400,000 = 604,800,000. The window slides, so a block stops counting
 * exactly this long after it was made, not at the start of a calendar week.
 */
const week = 7 * 86_400_000;

/** A counsellor may block ten people in seven days. */
const mayBlock = ({ userType, blockedAt }: Person) =>
  userType !== 2 || blockedAt.filter((time) => Date.now() - time < week).length < 10;

/**
 * By account, the one entry that a person's list begins with; other accounts begin with an empty
 * list.
 */
const firstBlocked: Record<string, string> = {
  [who.customer]: blockedByCustomer,
  [who.counsellor]: blockedByCounsellor,
};

export const blacklist: Area = {
  person: ({ account }) => ({
    blocked: firstBlocked[account] ? [firstBlocked[account]] : [],
    blockedAt: [],
  }),
  routes: [
    get('/lumi-user/user/blacklist/limit', ({ person }) => mayBlock(person)),

    get('/lumi-user/user/blacklist/status', ({ state, person, query }): BlacklistStatus => {
      // One number for both directions, where the person's own block wins: 1 if they block each
      // other, 2 if only the other has blocked, 0 if neither.
      const { iBlocked, blockedMe, ...name } = between(state, person, query.blockedUserId ?? '');
      return { status: iBlocked ? 1 : blockedMe ? 2 : 0, ...name };
    }),

    post<PageQuery>(
      '/lumi-user/user/blacklist/list',
      ({ state, person, body: { page = 1, size = 20 } }): PageResult<BlacklistEntry> => ({
        records: person.blocked
          .slice((page - 1) * size, page * size)
          .map((id) => entryOf(state, id)),
        hasNext: person.blocked.length > page * size,
      }),
    ),

    post<{ blockedUserId: string }>('/lumi-user/user/blacklist', ({ state, person, body }) => {
      // The refusals come before any change, so a refused block uses up nothing of the weekly
      // limit and leaves the follows alone.
      const other = state.byId(body.blockedUserId) ?? refuse('用户不存在');
      if (other === person) refuse('不能拉黑自己');
      if (!mayBlock(person)) refuse('您已达到近7日拉黑用户最大次数限制');
      // Counts even if the other is on the list already.
      person.blockedAt.push(Date.now());
      unfollow(state, person, other);
      unfollow(state, other, person);
      // Taken out before it is put in front, so an id is never there twice: blocking A with B, A
      // stored gives A, B.
      person.blocked = [other.userId, ...person.blocked.filter((id) => id !== other.userId)];
      return true;
    }),

    post<{ blockedUserId: string }>('/lumi-user/user/blacklist/delete', ({ person, body }) => {
      // `blockedAt` stays as it is; otherwise blocking and taking back in turn would get round the
      // limit. Ids are compared as texts, hence the conversion.
      person.blocked = person.blocked.filter((id) => id !== String(body.blockedUserId));
      return true;
    }),

    post<{ userIds: string[] }>(
      '/lumi-user/user/blacklist/batch/status',
      ({ state, person, body }): BlacklistBatchStatus[] =>
        body.userIds.map((userId) => {
          // Unlike the single status, both directions are told apart here: two people who block
          // each other get 1 and 1.
          const { iBlocked, blockedMe, ...name } = between(state, person, String(userId));
          return { blockStatus: iBlocked ? 1 : 0, beingBlockStatus: blockedMe ? 1 : 0, ...name };
        }),
    ),
  ],
};
