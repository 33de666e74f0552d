import { get, type Id } from './calls';
import type { NotifySwitchItem } from './counsellors';

/** What an ordinary user wants to be notified of. */
export const buttonStateListApi = () => get<NotifySwitchItem[]>('/notification/buttonState');

/** One of those switches. */
export const buttonStateByTypeApi = (id: Id) =>
  get<Pick<NotifySwitchItem, 'buttonState'> | null>('/notification/buttonState/type', { id });

export const editButtonStateApi = (id: Id, states: number) =>
  get<boolean>('/notification/editButtonState', { id, states });

export const unreadMessageCountApi = () => get('/notification/unreadMessageCount');
