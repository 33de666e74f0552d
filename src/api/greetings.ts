import { get, type Id, post } from './calls';

/** A reply that a counsellor keeps at hand for private chats. */
export interface QuickReply {
  id: Id;
  content: string;
  sortWeight: number;
}

/** In display order. */
export const quickReplyList = () => get<QuickReply[] | null>('/lumi-im/quick-reply/list');

export const quickReplyAdd = (reply: Omit<QuickReply, 'id'>) =>
  post('/lumi-im/quick-reply/add', reply);

export const quickReplyUpdate = (reply: QuickReply) => post('/lumi-im/quick-reply/update', reply);

/** All ids in their new order. */
export const quickReplySort = (ids: Id[]) => post('/lumi-im/quick-reply/sort', ids);

export const quickReplyDelete = (id: Id) => get('/lumi-im/quick-reply/delete', { id });

/** What a customer reads first in a private chat with the counsellor. */
export interface GreetingMessage {
  content?: string | null;
}

export const greetingMessageGet = () =>
  get<GreetingMessage | null>('/lumi-im/greeting-message/get', undefined, { quiet: true });

export const greetingMessageSave = (greeting: GreetingMessage) =>
  post<boolean | null>('/lumi-im/greeting-message/save', greeting);
