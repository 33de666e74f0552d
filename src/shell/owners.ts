import type { Params } from './contract';

/**
 * The shell layer lies below the login, the analytics and the voice room, yet its logs name the
 * user, its events report taps, and its calls leave a trail in the room. Each owner hands over
 * its function when it loads.
 */
interface Owners {
  /** Who is logged in, as the stored login says; an empty record when nobody is. */
  currentUser(): { userId?: string | number; yxUserId?: string };
  reportBuryingPoint(event: string, params?: Params): void;
  /** Keeps a call of the voice-room kit in the room's own short log. */
  recordRoomCall(name: string, params: Params, result: unknown): void;
}

export const owners: Owners = {
  currentUser: () => ({}),
  reportBuryingPoint: () => {},
  recordRoomCall: () => {},
};

export const provide = (given: Partial<Owners>) => {
  Object.assign(owners, given);
};

/** Reports one analytics event from a floor below the analytics; those above import `#/analytics`. */
export const reportBuryingPoint = (event: string, params: Params = {}) =>
  owners.reportBuryingPoint(event, params);
