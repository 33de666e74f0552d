/*
 * Tells who will answer a follow-up question: the counsellor asked for, or the host's account if
 * that one is offline.
 */
import { type Area, get, refuse } from '../server/area';
import { who } from '../world/people';

declare module '../server/state' {
  interface Person {
    /** A counsellor who takes no follow-up questions now. */
    isOffline: boolean;
  }
}

export const followUps: Area = {
  person: () => ({ isOffline: false }),
  routes: [
    get('/lumi-master/live-question/counselor/check', ({ state, query }) => {
      const asked = state.byId(query.counselorUserId) ?? refuse('咨询师不存在');
      // The returned id can differ from the requested one, so callers should go on with the reply.
      const { userId } = asked.isOffline ? state.byPhone(who.host)[0]! : asked;
      return { counselorUserId: userId };
    }),
  ],
};
