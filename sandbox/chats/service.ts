import type { Body, Inbox } from '#/shell/browser/im/wire';
import { ordersOf } from '../routes/orderHistory';
import { refuse } from '../server/area';
import type { LineCall, LineService } from '../server/line';
import type { Person, State } from '../server/state';
import { ownPicture } from '../server/uploads';
import { refuseBlocked } from '../world/blocking';
import { byImAccount } from '../world/login';
import {
  chatOf,
  chatsOf,
  deleteChat,
  messagesFrom,
  partyOf,
  readChat,
  writeMessage,
} from './messages';
import { boxesOf, noticePage, readNotices } from './notices';
import { answerLater } from './played';
import { isCounted, objectionTo, textsLeft } from './rights';

const NONE_LEFT = 402;
const LONGEST_TEXT = 1000;

const callerOf = ({ state, peer }: LineCall) => state.byId(peer.userId) ?? refuse('尚未登录', 401);

const inChat =
  (act: (state: State, person: Person, other: Person, call: LineCall) => unknown) =>
  (call: LineCall) => {
    const person = callerOf(call);
    const other = byImAccount(call.state, call.params.sessionId) ?? refuse('用户不存在');
    if (other === person) refuse('不能给自己发消息');
    return act(call.state, person, other, call);
  };

/** The card is made of the server's own record, whatever the phone says of the order. */
function orderBody(state: State, parties: Person[], wanted: unknown): Body {
  const { outTradeNo, type, description, price, payType, paymentTime } =
    parties.flatMap((party) => ordersOf(state, party)).find((one) => one.outTradeNo === wanted) ??
    refuse('订单不存在');
  const cost = { price: `${price}`, inCoins: `${payType}` === '4' };
  const order = { outTradeNo: `${outTradeNo}`, type, description, paymentTime, ...cost };
  return { kind: 'order', order };
}

/** A phone sends texts, pictures and orders; the other kinds are the server's alone. */
function checkedBody(state: State, parties: Person[], sent: unknown): Body {
  const { kind, text, url, width, height, order } = Object(sent);
  if (kind === 'order') return orderBody(state, parties, order?.outTradeNo);
  if (kind === 'picture')
    return { kind, url: ownPicture(url), width: Number(width) || 1, height: Number(height) || 1 };
  if (kind !== 'text' || typeof text !== 'string' || !text.trim()) refuse('不能发送空白消息');
  if (text.length > LONGEST_TEXT) refuse(`一条消息最多${LONGEST_TEXT}字`);
  return { kind, text };
}

function send(state: State, sender: Person, receiver: Person, { params, peer }: LineCall) {
  const id = params.id ? `${params.id}` : undefined;
  if (messagesFrom(state, sender, receiver).some((message) => message.id === id))
    return chatOf(state, sender, receiver);

  refuseBlocked(sender, receiver);
  const objection = objectionTo(state, sender, receiver);
  if (objection) refuse(objection);
  const body = checkedBody(state, [sender, receiver], params.body);
  if (body.kind !== 'order' && isCounted(sender, receiver) && !textsLeft(state, sender, receiver))
    refuse('私聊条数已用完', NONE_LEFT);

  writeMessage(state, sender, receiver, body, id ? { id } : {});
  if (peer.isPhone) answerLater(state, receiver, sender, body);
  return chatOf(state, sender, receiver);
}

/** The calls of the messaging kit. */
export const chatService = {
  imInbox(call): Inbox {
    const person = callerOf(call);
    const { state } = call;
    return { me: partyOf(person), chats: chatsOf(state, person), boxes: boxesOf(state, person) };
  },
  imChat: inChat(chatOf),
  imSend: inChat(send),
  imReadChat: inChat(readChat),
  imDeleteChat: inChat(deleteChat),

  imNotices(call) {
    const { sessionId, lastId } = call.params;
    return noticePage(call.state, callerOf(call), sessionId, `${lastId ?? ''}`);
  },
  imReadNotices: (call) =>
    readNotices(call.state, callerOf(call), [call.params.serverIds].flat().map(String)),
} satisfies LineService['methods'];
