import StorageKeys from '#/shell/constants';
import { provide } from '#/shell/owners';
import { getDataSync } from '#/shell/storage';

/** The logged-in user's record, as the login stored it. */
export interface TokenInfo {
  userId?: string | number;
  /** The account in IM and in voice rooms. */
  yxUserId?: string;
  imToken?: string;
  userToken?: string;
  userType?: number | string;
  nickname?: string;
  avatar?: string;
  phone?: string;
  bindPhoneFlag?: boolean | number;
  openId?: string;
  unionId?: string;
}

/** The stored login; an empty record when nobody is logged in. */
export function getTokenInfo(): TokenInfo {
  const stored = getDataSync(StorageKeys.APP_TOKEN_KEY);
  if (!stored) return {};
  try {
    return JSON.parse(stored) || {};
  } catch (error) {
    console.error('解析tokenInfoStr时出错', error);
    return {};
  }
}

provide({ currentUser: getTokenInfo });
