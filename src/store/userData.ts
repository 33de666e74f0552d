import {
  createAction,
  isAsyncThunkAction,
  isPending,
  type Middleware,
  type Reducer,
} from '@reduxjs/toolkit';
import { currentUser } from '#/session/user';

/** Somebody else is logged in, or nobody. */
export const userChanged = createAction('userChanged');

/** A slice that belongs to the logged-in user, and starts afresh for the next one. */
export const ofUser =
  <State>(reducer: Reducer<State>): Reducer<State> =>
  (state, action) =>
    reducer(userChanged.match(action) ? undefined : state, action);

/** The loaders that are under way for this user: their names by their ids. */
const loading = new Map<string, string>();

export const isLoading = ({ typePrefix }: { typePrefix: string }) =>
  [...loading.values()].includes(`${typePrefix}/pending`);

/**
 * Looks at the stored login before every action. A loader's result counts only while the user who
 * asked for it is still there.
 */
export const followStoredUser: Middleware = () => {
  let userId = currentUser()?.userId;

  return (next) => (action) => {
    const stored = currentUser()?.userId;
    if (stored !== userId) {
      userId = stored;
      loading.clear();
      next(userChanged());
    }
    if (isPending(action)) loading.set(action.meta.requestId, action.type);
    else if (isAsyncThunkAction(action) && !loading.delete(action.meta.requestId)) return action;
    return next(action);
  };
};
