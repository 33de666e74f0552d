import * as line from '../line';
import { request, requestWithin } from './application';
import { clearBanner, showBanner } from './banners';
import { type AiTalk, keepChats, keepRefusal, memory, remember } from './memory';
import type { Chat, ChatEvent, Inbox, MeEvent, Notice, NoticeEvent } from './wire';
import { nameOf, noticeNames, summaryOf } from './wording';

/** The message centre answers at once, if it is open. */
const CENTRE_WAIT = 300;

interface Stage {
  isInFront: boolean;
  /** Set by the chat view for as long as it is drawn. Once it is destroyed, it is drawn no more. */
  view?: { sessionId: string; onFront(): void; blur(): void };
}

/** The chat page. */
export const stage: Stage = { isInFront: false };

export const chatInFront = () => (stage.isInFront ? stage.view?.sessionId : undefined);

/** What the hub was not told is unread again after the next `loadInbox`, and is read then. */
const untilNextTime = () => {};

function asSeen(chat: Chat): Chat {
  const { sessionId, unread } = chat;
  if (sessionId !== chatInFront() || !unread) return chat;
  line.call('imReadChat', { sessionId }).catch(untilNextTime);
  return { ...chat, unread: 0 };
}

export function readChatInFront() {
  const sessionId = chatInFront();
  if (!sessionId) return;
  clearBanner(sessionId);
  const chat = memory().chats[sessionId];
  if (chat?.unread) keepChats([asSeen(chat)]);
}

export async function loadInbox() {
  const { account } = memory();
  try {
    const { me, chats, boxes } = await line.call<Inbox>('imInbox');
    remember({ me, boxes, isOffline: false });
    keepChats(chats.map(asSeen));
  } catch {
    // The line opens again by itself, and the inbox is loaded then.
    if (account && account === memory().account) remember({ isOffline: true });
  }
}

/** Also one in which nothing has been said. */
export const loadChat = async (sessionId: string) =>
  keepChats([asSeen(await line.call<Chat>('imChat', { sessionId }))]);

export async function loadAiTalks() {
  const { content, error } = await request('updateAiSessions');
  if (!error) remember({ aiTalks: JSON.parse(String(content)) as AiTalk[] });
}

export async function loadTextsLeft(userId: string) {
  const asked = { path: '/lumi-im/msg/send-count', method: 'GET', params: { userId } };
  const count = Number.parseInt(String((await request('reqNetwork', asked)).content), 10);
  if (count >= 0) remember({ textsLeft: { ...memory().textsLeft, [userId]: count } });
}

function onChat({ chat, arrived }: ChatEvent) {
  keepChats([asSeen(chat)]);
  if (!arrived || arrived.isOwn) return;
  // The peer has taken the first step, which is all that a refused counsellor waits for.
  keepRefusal(chat.sessionId, undefined);
  if (chat.sessionId !== chatInFront())
    showBanner(chat.sessionId, nameOf(chat), summaryOf(arrived));
}

async function announce(notice: Notice) {
  const { account } = memory();
  const answer = await requestWithin(CENTRE_WAIT, 'messageCenterInfo', { datas: [notice] });
  if (account !== memory().account) return;
  const { readServerIds: serverIds } = answer;
  if (serverIds?.length) line.call('imReadNotices', { serverIds }).catch(untilNextTime);
  else showBanner(notice.sessionId, noticeNames[notice.sessionId], notice.data.title);
}

function onNotices({ boxes, arrived }: NoticeEvent) {
  remember({ boxes });
  if (arrived) announce(arrived);
}

line.listen('im', {
  opened: loadInbox,
  event(method, params: unknown) {
    if (method === 'onChat') onChat(params as ChatEvent);
    if (method === 'onMe') remember({ me: (params as MeEvent).me });
    if (method === 'onNotices') onNotices(params as NoticeEvent);
  },
  gone: (isBroken) => remember({ isOffline: isBroken }),
});
