import type { PageQuery } from '#/api/calls';
import type { CounselorLiveItem } from '#/api/live';
import { type Area, get, post } from '../area';
import { presentedAs } from '../data/counsellors';
import { isPlayedCustomer, who } from '../people';
import { liveById, openLiveOf, openLives } from '../rooms/records';
import { counsellorCard, listEntry, roomInfo } from '../rooms/views';
import type { State } from '../state';

declare module '../state' {
  interface Person {
    /** Has been through the guide of the first visit to a room. */
    knowsRooms: boolean;
  }
}

const entries = (state: State) => openLives(state).map((live) => listEntry(state, live));

/** Those who have one of the skills; who is live comes first. */
function withSkills(state: State, skills: string[] = []): CounselorLiveItem[] {
  const offAir = state.people
    .filter((person) => person.userType === 2 && !openLiveOf(state, person.userId))
    .map((person) => ({ counselor: counsellorCard(state, person) }));
  return [...entries(state), ...offAir].filter(({ counselor }) =>
    presentedAs(String(counselor.userId)).skills.some((skill) => skills.includes(skill)),
  );
}

function openRoomOf(state: State, userId: unknown) {
  const live = openLiveOf(state, userId);
  return live && roomInfo(state, live);
}

/** Finding a room and coming in. */
export const rooms: Area = {
  person: ({ account }) => ({ knowsRooms: account === who.asker || isPlayedCustomer(account) }),
  world: () => ({ lives: [] }),
  routes: [
    post<Partial<PageQuery>>('/lumi-live/live/index/list', ({ state, body }) => {
      const { page = 1, size = 20 } = body;
      const all = entries(state);
      return {
        records: all.slice((page - 1) * size, page * size),
        hasNext: all.length > page * size,
      };
    }),

    get('/lumi-live/live/index/hot', ({ state }) =>
      entries(state).sort((one, other) => other.live!.renQiCount - one.live!.renQiCount),
    ),

    post<{ skills?: string[] }>('/lumi-live/live/index/search-tab/v2', ({ state, body }) =>
      withSkills(state, body.skills),
    ),
    post<{ skills?: string[] } & Partial<PageQuery>>(
      '/lumi-live/live/index/search-tab',
      ({ state, body: { skills, page = 1, size = 20 } }) => {
        const all = withSkills(state, skills);
        return {
          records: all.slice((page - 1) * size, page * size),
          pages: Math.ceil(all.length / size),
        };
      },
    ),

    post('/lumi-live/live/index/top50/random', ({ state }) => {
      const all = openLives(state);
      const live = all[Math.floor(Math.random() * all.length)];
      if (!live) return { toast: '现在没有直播，稍后再来看看吧', counselor: null };
      return { toast: '', counselor: { userId: live.hostId } };
    }),

    post('/lumi-live/live/queryLive', ({ state, body }) => {
      const live = liveById(state, body.liveId);
      return live && roomInfo(state, live);
    }),
    get('/lumi-live/live/user/open/live', ({ state, person }) => openRoomOf(state, person.userId)),
    get('/lumi-live/live/user/open/live/target-user', ({ state, query }) =>
      openRoomOf(state, query.userId),
    ),

    get('/lumi-live/live/user-guide/check-new', ({ person }) => !person.knowsRooms),
    post('/lumi-live/live/user-guide/finish', ({ person }) => {
      person.knowsRooms = true;
      return true;
    }),
  ],
};
