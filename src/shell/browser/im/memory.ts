import { emit } from '../events';
import type { Chat, Message, NoticeBox, Party } from './wire';

/** The last talk with an AI master, as the server lists it. */
export interface AiTalk {
  masterId: string;
  nickname: string;
  avatar: string;
  content: string;
  time: number;
  isTop: boolean;
  jumpUrl: string;
}

/** A message that the hub has not taken yet. */
export interface Outgoing extends Message {
  sessionId: string;
  /** Why it was not sent; without one it is on its way. */
  failure?: string;
  /** The moderation has stopped it: a resend would be stopped too. */
  isRisky?: boolean;
}

type By<Value> = Partial<Record<string, Value>>;

/** All that the kit knows of the person who is logged in. It goes with them. */
interface Memory {
  account: string;
  /** Absent until the hub has answered. */
  me?: Party;
  isOffline: boolean;
  chats: By<Chat>;
  boxes: NoticeBox[];
  aiTalks: AiTalk[];
  outbox: Outgoing[];
  /** By `sessionId`: why this counsellor may not write there. */
  refusals: By<string>;
  /** By the counsellor's user id. */
  textsLeft: By<number>;
  /** By `sessionId`: what is typed there and not sent yet. It is read once, when a chat opens. */
  drafts: By<string>;
  community: By<number>;
  hasCommunity: boolean;
}

const blank = (account: string): Memory => ({
  account,
  me: undefined,
  isOffline: false,
  chats: {},
  boxes: [],
  aiTalks: [],
  outbox: [],
  refusals: {},
  textsLeft: {},
  drafts: {},
  community: {},
  hasCommunity: false,
});

let current = blank('');
const watchers = new Set<() => void>();

export const memory = () => current;

export function watch(watcher: () => void) {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

export const allChats = ({ chats }: Memory) => Object.values(chats) as Chat[];

const unreadIn = (known: Memory) =>
  [...allChats(known), ...known.boxes].reduce((sum, { unread }) => sum + unread, 0);

export const tellBadge = () => emit('imUpdateBadgeSum', { badge: unreadIn(current) });

export function remember(change: Partial<Memory>) {
  const before = unreadIn(current);
  current = { ...current, ...change };
  for (const watcher of [...watchers]) watcher();
  if (unreadIn(current) !== before) tellBadge();
}

export const beginAnew = (account: string) => remember(blank(account));

export const keepRefusal = (sessionId: string, refusal: string | undefined) =>
  remember({ refusals: { ...current.refusals, [sessionId]: refusal } });

/** A message that the hub has is on its way no longer, even if its reply was lost. */
export function keepChats(chats: Chat[]) {
  const hasArrived = ({ sessionId, id }: Outgoing) =>
    chats.some(
      (chat) => chat.sessionId === sessionId && chat.messages.some((one) => one.id === id),
    );
  remember({
    chats: { ...current.chats, ...Object.fromEntries(chats.map((chat) => [chat.sessionId, chat])) },
    outbox: current.outbox.filter((message) => !hasArrived(message)),
  });
}
