import * as line from '../line';
import { upload } from '../upload';
import { custom, request, requestWithin } from './application';
import { chatInFront, loadTextsLeft } from './inbox';
import { keepChats, memory, type Outgoing, remember } from './memory';
import type { Body, Chat } from './wire';

const CHECK_WAIT = 20_000;
const NONE_LEFT = '402';
const RISKY = 'risky';

/** One message after the other, so that a slow check does not change their order. */
let queue: Promise<unknown> = Promise.resolve();

const isWanted = ({ id }: Outgoing) => memory().outbox.some((one) => one.id === id);

const change = ({ id }: Outgoing, fields: Partial<Outgoing>) =>
  remember({ outbox: memory().outbox.map((one) => (one.id === id ? { ...one, ...fields } : one)) });

/** The counsellor of this chat, where what is sent to them is counted. */
export function countingPeer(sessionId: string) {
  const { me, chats } = memory();
  const peer = chats[sessionId]?.peer;
  return me?.userType === 1 && peer?.userType === 2 ? peer.userId : undefined;
}

/** Only in this very chat: over another one, the pack would seem to be for that counsellor. */
async function offerTexts(sessionId: string, userId: string) {
  if (sessionId !== chatInFront()) return;
  const { selected } = await request('showDialogNew', {
    title: '私聊条数已用完',
    description: '购买文字包，即可继续和咨询师私聊',
    cancelText: '暂不需要',
    confirmText: '去购买',
  });
  if (selected === 'confirm' && sessionId === chatInFront()) custom('alert_pay_text', { userId });
}

/** With no message left it offers a pack instead. */
export function mayWrite(sessionId: string) {
  const userId = countingPeer(sessionId);
  if (!userId || memory().textsLeft[userId] !== 0) return true;
  offerTexts(sessionId, userId);
  return false;
}

async function prepared(body: Body): Promise<Body> {
  if (body.kind === 'picture') {
    const url = await upload(body.url).catch(() => {
      throw new Error('图片上传失败');
    });
    return { ...body, url };
  }
  if (body.kind === 'text') {
    const check = await requestWithin(CHECK_WAIT, 'msgSecCheckHaveRisky', { content: body.text });
    if (check.error) throw new Error('发送失败，请检查网络');
    if (check.content) throw line.refusal(RISKY, '消息包含违规内容，未发送');
  }
  return body;
}

async function deliver(message: Outgoing) {
  const { id, sessionId } = message;
  // After a logout the outbox is empty: nothing goes out in the next person's name.
  if (!isWanted(message)) return;
  const counsellorId = countingPeer(sessionId);
  try {
    const body = await prepared(message.body);
    if (!isWanted(message)) return;
    const chat = await line.call<Chat>('imSend', { sessionId, id, body });
    // Only where the hub had it already, and so had nothing to announce.
    if (isWanted(message)) keepChats([chat]);
  } catch (error) {
    if (!isWanted(message)) return;
    const { code, message: failure } = error as Error & { code?: string };
    change(message, { failure, isRisky: code === RISKY });
    if (code === NONE_LEFT && counsellorId) offerTexts(sessionId, counsellorId);
  }
  if (counsellorId) loadTextsLeft(counsellorId);
}

function enqueue(message: Outgoing) {
  queue = queue.then(() => deliver(message));
}

const newId = () => `${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}`;

/** The message stands in its chat at once; a failure is shown there too. */
export function send(sessionId: string, body: Body) {
  const message: Outgoing = { id: newId(), sessionId, isOwn: true, time: Date.now(), body };
  remember({ outbox: [...memory().outbox, message] });
  enqueue(message);
}

export async function resend(message: Outgoing) {
  const { selected } = await request('showDialog', {
    title: '重发这条消息？',
    cancelText: '取消',
    confirmText: '重发',
    confirmButtonColor: '#7642EB',
    businessInfo: { type: 'resend' },
  });
  if (selected !== 'confirm') return;
  change(message, { failure: undefined });
  enqueue(message);
}

/** Whoever comes next does not wait for what the last person left on its way. */
export function abandonSending() {
  queue = Promise.resolve();
}

/** Nothing is shown before the hub has taken it: a failure is the caller's to tell. */
export const sendAtOnce = (sessionId: string, body: object) =>
  line.call('imSend', { sessionId, id: newId(), body });
