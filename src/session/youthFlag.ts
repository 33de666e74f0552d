import { getDataSync, setDataSync } from '#/shell/storage';
import { getTokenInfo } from './tokenInfo';

export const KEY_YOUTH = 'key_youth';

const key = () => `${KEY_YOUTH}${getTokenInfo().userId ?? ''}`;

/** Whether the logged-in user has youth mode on. */
export const isYouth = () => getDataSync(key()) === 'true';
export const setYouth = (on: boolean) => setDataSync(key(), on);
