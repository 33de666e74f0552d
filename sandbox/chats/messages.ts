/*
 * Keeps the private messages and builds from them the chats that each person sees. A message is
 * stored once for both sides, and chats are not stored at all but filtered out of the one list for
 * a given reader. Writing, reading and deleting first change the stored messages and then send the
 * rebuilt chat to the phones concerned, which also saves the state. Answer cards take the same
 * path as other messages.
 */
import type { Body, Chat, ChatEvent, MeEvent, Message, Party } from '#/shell/browser/im/wire';
import { peopleOnline, sendTo } from '../server/line';
import type { Person, State } from '../server/state';
import { areBlocked } from '../world/blocking';
import { imAccount } from '../world/login';
import { consultTypeIcon, consultTypeName, type Question } from '../world/questions';

interface StoredMessage {
  id: string;
  fromId: string;
  toId: string;
  time: number;
  body: Body;
  /**
   * Concerns the receiver only; the sender's own messages never count as unread.
   */
  isRead: boolean;
  /** User ids of those who have deleted the chat since. */
  deletedBy: string[];
}

declare module '../server/state' {
  interface World {
    /** Of all private chats, oldest first. */
    messages: StoredMessage[];
  }
}

/**
 * Covers one direction and includes messages that either side has deleted, so deleting a chat does
 * not lower a count made from it.
 */
export const messagesFrom = ({ world }: State, sender: Person, receiver: Person) =>
  world.messages.filter(({ fromId, toId }) => fromId === sender.userId && toId === receiver.userId);

/**
 * Holds only if the person is one of the two; for anybody else it would return the sender.
 */
const peerIdIn = ({ fromId, toId }: StoredMessage, { userId }: Person) =>
  fromId === userId ? toId : fromId;

const keptBy = ({ world }: State, { userId }: Person) =>
  world.messages.filter(
    ({ fromId, toId, deletedBy }) => [fromId, toId].includes(userId) && !deletedBy.includes(userId),
  );

const between = (state: State, reader: Person, peer: Person) =>
  keptBy(state, reader).filter((message) => peerIdIn(message, reader) === peer.userId);

const seenBy = (reader: Person, { id, fromId, time, body }: StoredMessage): Message => ({
  id,
  isOwn: fromId === reader.userId,
  time,
  body,
});

export const partyOf = ({ userId, userType, nickname, avatar }: Person): Party => ({
  userId,
  userType,
  nickname,
  avatar,
});

/**
 * With no message left this is still a full chat with an empty list, which is how a phone learns
 * that its chat was deleted.
 */
export function chatOf(state: State, reader: Person, peer: Person): Chat {
  const messages = between(state, reader, peer);
  return {
    sessionId: imAccount(peer),
    peer: partyOf(peer),
    remark: reader.remarks[peer.userId] ?? '',
    unread: messages.filter(({ toId, isRead }) => toId === reader.userId && !isRead).length,
    messages: messages.map((message) => seenBy(reader, message)),
  };
}

export function chatsOf(state: State, reader: Person) {
  // The set keeps the order of first appearance, so chats are ordered by their oldest kept
  // message, not by the latest. Peers who can no longer be found are left out.
  const peerIds = new Set(keptBy(state, reader).map((message) => peerIdIn(message, reader)));
  return [...peerIds]
    .flatMap((id) => state.byId(id) ?? [])
    .map((peer) => chatOf(state, reader, peer));
}

/**
 * Without arrived the event only refreshes the chat, as after reading or deleting.
 */
function tell(state: State, reader: Person, peer: Person, arrived?: StoredMessage) {
  const event: ChatEvent = {
    chat: chatOf(state, reader, peer),
    arrived: arrived && seenBy(reader, arrived),
  };
  sendTo(state, reader, 'im', 'onChat', event);
  state.keep();
}

/** A new name or picture reaches the person's own phones, and those that have a chat with them. */
export function showAsNow(state: State, person: Person) {
  sendTo(state, person, 'im', 'onMe', { me: partyOf(person) } satisfies MeEvent);
  for (const reader of peopleOnline(state))
    if (between(state, reader, person).length) tell(state, reader, person);
}

/** Every message is written here, and reaches the phones of both. Who may write is the caller's to check. */
export function writeMessage(
  state: State,
  sender: Person,
  receiver: Person,
  body: Body,
  more: Partial<Pick<StoredMessage, 'id' | 'time' | 'isRead'>> = {},
) {
  // The id follows the length of the list, m1 and then m2, which stays unique because deleting
  // only marks messages and never shortens it. Values in more replace these defaults.
  const message: StoredMessage = {
    id: `m${state.world.messages.length + 1}`,
    fromId: sender.userId,
    toId: receiver.userId,
    time: Date.now(),
    body,
    isRead: false,
    deletedBy: [],
    ...more,
  };
  // Has to come before telling anybody, since the chat that is sent is built from this list.
  state.world.messages.push(message);
  tell(state, receiver, sender, message);
  tell(state, sender, receiver, message);
}

export function readChat(state: State, reader: Person, peer: Person) {
  // Only the peer's messages become read, and only the reader's own phones hear of it.
  for (const message of messagesFrom(state, peer, reader)) message.isRead = true;
  tell(state, reader, peer);
}

/** The peer keeps their side of it. */
export function deleteChat(state: State, reader: Person, peer: Person) {
  // Messages already deleted by the reader are not in this selection, so no id is added twice. A
  // later message brings the chat back with that message alone.
  for (const message of between(state, reader, peer)) message.deletedBy.push(reader.userId);
  tell(state, reader, peer);
}

export const answerCard = (question: Question, followUp?: string): Body => ({
  kind: 'answer',
  answer: {
    questionId: question.questionId,
    consultType: question.consultType,
    consultTypeName: consultTypeName(question),
    icon: consultTypeIcon(question),
    question: question.content,
    followUp,
  },
});

export function sendAnswerCard(state: State, question: Question, followUp?: string) {
  // If either person is missing or the two are blocked, no card is written and the caller is not
  // told.
  const [counsellor, asker] = [state.byId(question.counsellorId), state.byId(question.askerId)];
  if (counsellor && asker && !areBlocked(counsellor, asker))
    writeMessage(state, counsellor, asker, answerCard(question, followUp));
}
