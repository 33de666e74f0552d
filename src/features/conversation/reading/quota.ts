import { deductLumibe } from '#/api/coins';
import { isInDanger, whereHelpIs } from '#/lib/danger';
import { showToast } from '#/shell/toast';
import { singleEquity } from '../equity';
import { newItemId } from '../itemIds';
import { MasterType } from '../masterType';
import { logFailure, type Talk } from './talk';

export async function queryEquity(talk: Talk) {
  const quota = await singleEquity(talk.setup.masterId).catch(logFailure('queryEquity'));
  if (quota !== undefined && quota !== talk.view.quota && !talk.isOver) talk.show({ quota });
}

/** The server takes a moment to book a charge or a purchase. */
async function pollEquity(talk: Talk) {
  for (let poll = 0; poll < 5; poll += 1) {
    await talk.timers.wait(2000);
    void queryEquity(talk);
  }
}

/** Tells the server that an answer has begun; what it costs is the server's to say. */
export function reportDeduction(talk: Talk) {
  const { masterId } = talk.setup;
  deductLumibe({ masterId, sessionId: talk.state.sessionId }).catch(logFailure('deduction'));
  void pollEquity(talk);
}

/**
 * What waited for this goes: sent by mistake once more, it would cost another question. Any other has
 * been let go, and loses its sign: during the reading that follows, a tap there would do nothing.
 */
export function dropWaiting(talk: Talk, question: string) {
  talk.items = talk.items
    .filter(({ resendMsg, content }) => !resendMsg || content !== question)
    .map((item) => (item.resendMsg ? { ...item, resendMsg: false } : item));
}

/** False: the talk holds one that waits already, and this one stays in the bar. */
export function noEquity(talk: Talk, question: string) {
  // Nobody in danger is sent to a shop.
  if (isInDanger(question)) {
    talk.items = talk.items.filter(({ name }) => name !== 'OOps');
    talk.append({ role: 'user', content: question });
    talk.append({ content: whereHelpIs });
    return true;
  }
  talk.show({ isPaySheetOpen: true });
  showToast('您的问询次数不足');
  if (talk.items.at(-1)?.name === 'OOps') return false;
  const content =
    talk.view.master?.masterType === MasterType.juniorTarot
      ? 'Oops，当前询问次数不足，邀请好友可得询问次数！'
      : 'Oops，当前询问次数不足，点击获取更多询问次数。';
  dropWaiting(talk, question);
  talk.append({ role: 'user', content: question, resendMsg: true });
  talk.append({ name: 'OOps', content, resendMsg: true });
  return true;
}

export function onChargeSucc(talk: Talk) {
  const last = talk.items.at(-1);
  if (last?.name === 'OOps') {
    const address = talk.kind === 'birth' ? '' : '远道而来的朋友，';
    talk.change(last.id, {
      id: newItemId(),
      name: 'MessageBox',
      content: `${address}现在你可以继续向我提问，最近遇到什么问题？`,
      sessionId: talk.state.sessionId,
      resendMsg: false,
    });
  }
  talk.show({ isPaySheetOpen: false });
  void pollEquity(talk);
}
