import { isSameId } from '#/lib/ids';
import StorageKeys from '#/shell/constants';
import { getDataSync } from '#/shell/storage';
import { parseLogin, type TokenInfo } from './tokenInfo';

let known: { text: string; user?: TokenInfo } = { text: '' };

/** Reads the stored login anew. */
export function refreshUser(): TokenInfo | undefined {
  const text = getDataSync(StorageKeys.APP_TOKEN_KEY);
  known = { text, user: parseLogin(text) };
  return known.user;
}

/** The logged-in user, if any: the same record until the stored login changes. */
export const currentUser = () =>
  getDataSync(StorageKeys.APP_TOKEN_KEY) === known.text ? known.user : refreshUser();

/** Whether an id, the application's or the one in IM and rooms, is the logged-in user's. */
export function isMe(id?: string | number | null) {
  const { userId, yxUserId } = currentUser() ?? {};
  return [userId, yxUserId].some((own) => isSameId(own, id));
}

/**
 * For a reply that is kept or shown: tells whether it still finds the user who asked. Without it
 * somebody who logs in meanwhile gets the coins or the draft of the one before.
 *
 *     const isSameUser = rememberUser(); // before the request
 *     const { content } = await getDraft();
 *     if (isSameUser()) keepDraft(content);
 */
export function rememberUser() {
  const userId = currentUser()?.userId;
  return () => currentUser()?.userId === userId;
}
