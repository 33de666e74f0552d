import { getTokenInfo } from './tokenInfo';

/** Without an account in IM and rooms a login is only half done. */
export function isLogin() {
  const { userId, yxUserId } = getTokenInfo();
  return Boolean(userId && yxUserId);
}
