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

/** Nobody is logged in when the text is empty or cannot be read. */
export function parseLogin(text: string): TokenInfo | undefined {
  if (!text) return undefined;
  try {
    return JSON.parse(text) || undefined;
  } catch (error) {
    console.error('解析tokenInfoStr时出错', error);
    return undefined;
  }
}

/** The stored login; an empty record when nobody is logged in. */
export const getTokenInfo = (): TokenInfo =>
  parseLogin(getDataSync(StorageKeys.APP_TOKEN_KEY)) ?? {};

provide({ currentUser: getTokenInfo });
