import { allEquity } from '#/features/conversation/equity';
import type { ChatBubble } from '#/features/conversation/types';
import { isInDanger, whereHelpIs } from '#/lib/danger';
import { navigate } from '#/navigation/service';
import { showToast } from '#/shell/toast';
import { type Chat, logFailure } from './chat';

const DAY = 24 * 60;

/** From a whole day on in days, of which one that has begun counts. */
export const formatTime = (minutes: number) =>
  minutes < DAY ? `${minutes} 分` : `${Math.ceil(minutes / DAY)} 天`;

/** The server keeps the minutes and takes them; the phone only reads them. */
export async function queryEquity(chat: Chat) {
  const equity = await allEquity().catch(logFailure('queryEquity'));
  if (!equity || chat.isOver) return;
  chat.set({ residueTimes: equity.residueMin, residueTimesStr: formatTime(equity.residueMin) });
  if (equity.residueMin > 0) handleChargeSucc(chat);
}

export function handleCharge(chat: Chat) {
  chat.host.closeMenu();
  navigate('ChatPay', { nickname: chat.view.master?.nickname });
}

export const isOutOfMinutes = (chat: Chat) => chat.bubbles.at(-1)?.name === 'OOps';

/** The copy of a message that waited for minutes goes when it is sent again, and any offer of them. */
export function dropWaiting(chat: Chat, content: string) {
  const isLeft = ({ name, resendMsg, content: waiting }: ChatBubble) =>
    !resendMsg || (name !== 'OOps' && waiting !== content);
  chat.bubbles = chat.bubbles.filter(isLeft);
}

/** Fails when a message waits for minutes already: this one stays in the field. */
export function noEquity(chat: Chat, content: string) {
  // Nobody in danger is sent to a shop.
  if (isInDanger(content)) {
    dropWaiting(chat, content);
    chat.appendBubble({ role: 'user', content });
    chat.appendBubble({ content: whereHelpIs });
    return;
  }
  handleCharge(chat);
  showToast('您的剩余时长不足');
  if (isOutOfMinutes(chat)) throw new Error('No minutes are left');
  dropWaiting(chat, content);
  chat.put({ role: 'user', content, resendMsg: true });
  chat.put({
    name: 'OOps',
    content: 'Oops！今日剩余聊天时长0分钟',
    resendMsg: true,
    btnText: '获取聊天时长',
  });
}

function handleChargeSucc(chat: Chat) {
  if (!isOutOfMinutes(chat)) return;
  chat.bubbles = chat.bubbles.slice(0, -1);
  chat.put({ content: '已经获得时长，现在，可以继续我们的聊愈之旅啦' });
}
