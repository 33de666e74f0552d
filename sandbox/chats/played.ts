import { isInDanger, whereHelpIs } from '#/lib/danger';
import type { Body } from '#/shell/browser/im/wire';
import { linesOf } from '../server/line';
import { beside, type Person, type State } from '../server/state';
import { areBlocked } from '../world/blocking';
import { isPlayedCustomer, who } from '../world/people';
import { messagesFrom, readChat, writeMessage } from './messages';

const PAUSE = 3000;

export const replyTimers = beside(() => new Set<NodeJS.Timeout>());

const ofCounsellor = [
  '我在的。先说说最近发生了什么，哪一件最让你放不下？',
  '听起来这件事已经在你心里转了很久。它是从什么时候开始的？',
  '明白了。先别急着做决定，把你最担心的和最想要的各写下一句，我们再一起看。',
  '你已经比自己以为的更清楚了。这几天先照顾好睡眠，有变化随时告诉我。',
  '这一点值得展开聊。方便的话来连麦，或者发起提问，我给你细细地看。',
];

const ofCustomer = [
  '谢谢老师，看到您的消息心里踏实多了。',
  '嗯，我回去好好想一想，有进展再来告诉您。',
  '好的，等您开播我就来。',
];

const ofAgent: [about: RegExp, reply: string][] = [
  [/退款|退钱/, '超过24小时未解答的提问会自动退款。点下方的「发送订单」，我来帮您核对。'],
  [
    /充值|到账|璐米币/,
    '充值一般一分钟内到账，可以在「我的璐米币」的明细里查看。仍未到账的话，请把订单发给我。',
  ],
  [/投诉|举报/, '很抱歉给您带来不好的体验。请告诉我对方的昵称和大致时间，我们会尽快核实。'],
  [/谢谢|感谢|好的/, '不客气，有需要随时找小璐。'],
  [/^/, '您好，我是小璐，已经记下您的问题。如果和某笔订单有关，请点「发送订单」发给我。'],
];

function replyOf(state: State, played: Person, other: Person, body: Body) {
  if (body.kind === 'order') return `收到，我来核对这笔「${body.order.type}」订单，请稍等。`;
  if (body.kind !== 'text') return '图片收到了，我仔细看一下。';
  if (isInDanger(body.text)) return whereHelpIs;
  if (played.userType === 3) return ofAgent.find(([about]) => about.test(body.text))![1];
  if (other.userType === 3) return '收到，辛苦了。';
  const lines = played.userType === 2 ? ofCounsellor : ofCustomer;
  const said = messagesFrom(state, played, other).filter(
    ({ body }) => body.kind === 'text' && lines.includes(body.text),
  );
  return lines[said.length % lines.length]!;
}

const canBePlayed = ({ userType, account }: Person) =>
  userType === 2 || account === who.agent || isPlayedCustomer(account);

/** Only what a real phone has sent comes here, so that played people never answer each other. */
export function answerLater(state: State, played: Person, other: Person, body: Body) {
  if (!canBePlayed(played)) return;
  const timer = setTimeout(() => {
    replyTimers(state).delete(timer);
    if (!state.world.played || linesOf(state, played).length || areBlocked(played, other)) return;
    readChat(state, played, other);
    writeMessage(state, played, other, { kind: 'text', text: replyOf(state, played, other, body) });
  }, PAUSE);
  replyTimers(state).add(timer);
}
