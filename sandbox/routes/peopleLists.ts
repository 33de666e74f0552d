/*
 * Finds counsellors by name and lists the people somebody follows or is followed by. Both follow
 * lists start as bare user ids, which are reversed to put the newest first and cut to a page; only
 * then does `rowOf` look up the people on that page. The search filters first and pages afterwards
 * in the same way.
 */
import type { PageQuery } from '#/api/calls';
import type { CounselorSearchItem } from '#/api/live';
import type { FollowListUser } from '#/api/users';
import { consultantById } from '../data/consultants';
import { openLiveOf } from '../rooms/records';
import { everyCounsellor } from '../rooms/views';
import { type Area, type Call, get, post } from '../server/area';
import { pageOf } from '../server/paging';
import type { Person, State } from '../server/state';
import { fansNum, followedBy, followStatus } from '../world/follows';
import { postCounts } from '../world/posts';

const COUNSELLOR = 2;

/**
 * Gives one row or none, for use with `flatMap`. An id that belongs to nobody drops out, so a page
 * can hold fewer rows than its size, while `hasNext` still follows the ids.
 */
function rowOf(state: State, viewer: Person, userId: string): FollowListUser[] {
  const common = { userId, followStatus: followStatus(state, viewer, { userId }) };
  const { dynamics } = postCounts(state, viewer, userId);
  const person = state.byId(userId);
  // Some ids belong to consultants who are not people in the state. Their rows come from the data
  // and have neither fans nor room.
  if (!person) {
    const master = consultantById(userId);
    if (!master) return [];
    const { nickname, avatar } = master;
    return [{ ...common, nickname, avatar, userType: COUNSELLOR, dynamics }];
  }
  // Somebody who is leaving keeps the row, with name and picture replaced.
  const { leaving, userType, presented } = person;
  const counselor = { live: Boolean(openLiveOf(state, userId)), skills: presented.skills };
  return [
    {
      ...common,
      nickname: leaving ? '用户已注销' : person.nickname,
      avatar: leaving ? '' : person.avatar,
      userType,
      dynamics,
      fansNum: fansNum(state, person),
      counselor: userType === COUNSELLOR ? counselor : null,
    },
  ];
}

/** User ids, oldest first. */
const lists = {
  'follow-list': (state: State, person: Person) =>
    followedBy(state, person).map(({ followedId }) => followedId),
  'fans-list': ({ world }: State, { userId }: Person) =>
    world.follows.filter(({ followedId }) => followedId === userId).map(({ fanId }) => fanId),
};

/** Counsellors found by name, and everybody's fans and follows. */
export const peopleLists: Area = {
  routes: [
    post<{ keywords?: string } & Partial<PageQuery>>(
      '/lumi-live/live/index/search',
      ({ state, person, body: { keywords = '', page, size = 10 } }): CounselorSearchItem[] => {
        // Those who are leaving are taken out before paging, so they leave no gaps in a page.
        const found = everyCounsellor(state).filter(
          ({ counselor }) =>
            counselor.nickname.includes(keywords.trim()) && !state.byId(counselor.userId)?.leaving,
        );
        return pageOf(found, page, size).records.map(({ counselor, live }) => {
          const other = state.byId(counselor.userId)!;
          return {
            userId: other.userId,
            nickname: other.nickname,
            avatar: other.avatar,
            levelName: other.presented.level ?? '',
            newSkills: counselor.newSkills,
            liveVO: live ? { liveId: live.liveId } : null,
            followStatus: followStatus(state, person, other),
          };
        });
      },
    ),

    ...Object.entries(lists).flatMap(([name, idsOf]) => {
      function answer({ state, person, query }: Call) {
        // Reversing has to come before paging: of 25 ids at size 10, the first page holds the 25th
        // down to the 16th.
        const ids = idsOf(state, person).toReversed();
        const { records, hasNext } = pageOf(ids, query.page, query.size);
        return { records: records.flatMap((id) => rowOf(state, person, id)), hasNext };
      }
      const path = `/lumi-user/user-follow/${name}`;
      // Both paths share one handler and give the same answer.
      return [get(path, answer), get(`${path}/normal`, answer)];
    }),
  ],
};
