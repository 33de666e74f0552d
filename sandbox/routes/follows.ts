/*
 * Answers whether the caller follows somebody, gives the figures for a profile, and makes or ends
 * a follow. Each route first turns the sent id into a `Followed` through `named`, so an unknown id
 * is refused before the world is read or changed. The follow route also looks for blocks and sends
 * a notification. The starting follows give one counsellor a long list of fans, enough to fill
 * more than a page.
 */
import type { FollowStatistics } from '#/api/users';
import { notify } from '../community/messages';
import { consultantById } from '../data/consultants';
import { type Area, get, post, refuse } from '../server/area';
import type { State } from '../server/state';
import { refuseBlocked } from '../world/blocking';
import {
  type Followed,
  fansNum,
  follow,
  followedBy,
  followStatus,
  isFollowing,
  unfollow,
} from '../world/follows';

/**
 * Consultants are tried first and carried on by id alone, without a person from the state. The
 * result may therefore have nobody behind it in `state.byId`.
 */
function named(state: State, { followedUserId }: { followedUserId?: unknown }): Followed {
  if (consultantById(followedUserId)) return { userId: String(followedUserId) };
  return state.byId(followedUserId) ?? refuse('用户不存在');
}

/**
 * The ids run upwards without gaps: `idsFrom(100_041, 8)` gives '100041' to '100048'.
 */
const idsFrom = (first: number, length: number) =>
  Array.from({ length }, (_, place) => String(first + place));

/** More than a page of them; 远舟, who is leaving, is among the newest. */
const counsellorsFans = [...idsFrom(100_041, 8), ...idsFrom(100_051, 16)].toSpliced(
  -3,
  0,
  '100006',
);

export const follows: Area = {
  world: () => ({
    follows: [
      { fanId: '100031', followedId: '200010' },
      { fanId: '100033', followedId: '200010' },
      { fanId: '100034', followedId: '200010' },
      { fanId: '100041', followedId: '200021' },
      { fanId: '100031', followedId: '100001' },
      { fanId: '100043', followedId: '100001' },
      { fanId: '200010', followedId: '100001' },
      ...counsellorsFans.map((fanId) => ({ fanId, followedId: '200004' })),
    ],
  }),
  routes: [
    get('/lumi-user/user-follow/status', ({ state, person, query }) =>
      isFollowing(state, person, named(state, query)),
    ),

    get('/lumi-user/user-follow/stat/by-user', ({ state, person, query }): FollowStatistics => {
      const other = named(state, query);
      return {
        fansNum: fansNum(state, other),
        followNum: followedBy(state, other).length,
        followStatus: followStatus(state, person, other),
      };
    }),

    post<{ followedUserId: string; scene?: string; liveId?: string }>(
      '/lumi-user/user-follow/follow',
      ({ state, person, body }) => {
        const other = named(state, body);
        // Undefined for a consultant who has no person in the state; the checks on oneself and on
        // blocks then don't apply.
        const human = state.byId(other.userId);
        if (human === person) refuse('不能关注自己');
        if (human) refuseBlocked(person, human);
        follow(state, person, other, { scene: body.scene, liveId: body.liveId?.toString() });
        notify(state, person, { kind: 'follow', followedId: other.userId });
        // Read after `follow`, so the answer already shows the new tie.
        return { followStatus: followStatus(state, person, other) };
      },
    ),

    post('/lumi-user/user-follow/unfollow', ({ state, person, body }) => {
      unfollow(state, person, named(state, body));
      return true;
    }),
  ],
};
