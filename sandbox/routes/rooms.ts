/*
 * Answers which live rooms are open and what they look like, and remembers who has been through
 * the guide. Rooms are read from the shared state on each request, and the world starts with none.
 * A room that cannot be found is answered with an empty result, not a refusal.
 */
import { liveById, openLiveOf, openLives } from '../rooms/records';
import { openEntries, roomInfo } from '../rooms/views';
import { type Area, get, post } from '../server/area';
import type { State } from '../server/state';
import { isPlayedCustomer, who } from '../world/people';

declare module '../server/state' {
  interface Person {
    /** Has been through the guide of the first visit to a room. */
    knowsRooms: boolean;
  }
}

function openRoomOf(state: State, userId: unknown) {
  const live = openLiveOf(state, userId);
  return live && roomInfo(state, live);
}

/** Finding a room and coming in. */
export const rooms: Area = {
  // These accounts count as experienced from the start, so `check-new` answers false for them.
  person: ({ account }) => ({ knowsRooms: account === who.asker || isPlayedCustomer(account) }),
  world: () => ({ lives: [] }),
  routes: [
    get('/lumi-live/live/index/hot', ({ state }) =>
      openEntries(state).sort((one, other) => other.live!.renQiCount - one.live!.renQiCount),
    ),

    post('/lumi-live/live/index/top50/random', ({ state }) => {
      const all = openLives(state);
      // With three rooms a draw of 0.7 gives index 2. With none the index is 0 and `live` is
      // undefined, which the next line turns into a toast.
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
