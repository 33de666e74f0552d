import type { FollowStatistics } from '#/api/users';
import { type Area, get, post, refuse } from '../area';
import { refuseBlocked } from '../blocking';
import { fansNum, follow, followedBy, followStatus, isFollowing, unfollow } from '../follows';
import type { State } from '../state';

const named = (state: State, { followedUserId }: { followedUserId?: unknown }) =>
  state.byId(followedUserId) ?? refuse('用户不存在');

export const follows: Area = {
  world: () => ({
    follows: [
      { fanId: '100031', followedId: '200010' },
      { fanId: '100033', followedId: '200010' },
      { fanId: '100034', followedId: '200010' },
      { fanId: '100041', followedId: '200021' },
      { fanId: '100031', followedId: '100001' },
      { fanId: '100043', followedId: '100001' },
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
        if (other === person) refuse('不能关注自己');
        refuseBlocked(person, other);
        follow(state, person, other, { scene: body.scene, liveId: body.liveId?.toString() });
        return { followStatus: followStatus(state, person, other) };
      },
    ),

    post('/lumi-user/user-follow/unfollow', ({ state, person, body }) => {
      unfollow(state, person, named(state, body));
      return true;
    }),
  ],
};
