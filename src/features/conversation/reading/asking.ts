import { getCheckBirth } from '#/api/birthCalendar';
import { isInDanger } from '#/lib/danger';
import { getDataSync, setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { areProfilesKnown, whenProfilesKnown } from '#/store/known';
import { Refusal, singleEquity } from '../equity';
import { handleBazi } from './birth';
import { bindProfiles, handleAstrolabeFileBtn, hasProfiles } from './chartChoice';
import { adviseReopening, connectWebsocket, reconnectWebSocket } from './connection';
import { deleteComponents, handlePostTarotQuestion, initParams } from './question';
import { dropWaiting, noEquity } from './quota';
import { isPre } from './setup';
import type { Talk } from './talk';
import { handleGetSessionId } from './talkId';

/** Not before the question is dealt with: the bar is made anew by it, and loses its text. */
const clearPrefill = (talk: Talk) => talk.show({ prefill: '', inputFocus: false });

/** True: the master is busy with a reading. When it fails, the question was not taken either. */
export async function handleSend(talk: Talk, question: string): Promise<boolean> {
  talk.hasAsked = true;
  // The question and its answer belong to one talk.
  await talk.whenSettled;
  if (talk.kind !== 'tarot') await whenProfilesKnown();
  if (talk.isOver) return false;
  if (!talk.view.master) {
    adviseReopening();
    throw new Error('The conversation has no master');
  }
  if (!hasProfiles(talk)) {
    if (!areProfilesKnown(store.getState())) {
      showToast('网络请求失败，请稍后再试。');
      throw new Error('The profiles did not come');
    }
    clearPrefill(talk);
    handleAstrolabeFileBtn(talk);
    return false;
  }
  talk.host.closeMenu();
  if (!isPre(talk.stage)) {
    // Else a reading that was cut off would be "on its way" for ever.
    reconnectWebSocket(talk);
    return true;
  }

  const isLatest = talk.nextTurn();
  initParams(talk);
  const quota = await singleEquity(talk.setup.masterId).catch((error) => {
    if (error instanceof Refusal && isLatest()) showToast(error.message || '消息发送失败，请重试');
    throw error;
  });
  if (!isLatest()) return false;
  deleteComponents(talk);
  talk.show({ quota });

  let isTaken = true;
  if (quota <= 0) isTaken = noEquity(talk, question);
  else if (!talk.setup.isBirthday || (await passesFixedCheck(talk)))
    await haveEquity(talk, question, isLatest);
  if (!isLatest()) return false;
  // It would cover what somebody in danger is told.
  if (!isInDanger(question)) handleEvaluation(talk);
  if (!isTaken) throw new Error('No questions are left');
  clearPrefill(talk);
  return false;
}

/** The birthday reading asks the service the same thing before every question. */
async function passesFixedCheck(talk: Talk) {
  const check = { masterInfoId: 3, masterNickname: '素禾山人', question: '2025-05-01' };
  const { content } = await getCheckBirth(check);
  if (!content) throw new Error('The pre-check gave no verdict');
  talk.state.judgeBirthdayMaster = content;
  if (content.out_scope_flag && !talk.isOver) showToast(content.out_scope_msg);
  return !content.out_scope_flag;
}

async function haveEquity(talk: Talk, question: string, isLatest: () => boolean) {
  const { state } = talk;
  if (!state.sessionId && isLatest()) await handleGetSessionId(talk);
  if (!isLatest()) return;
  talk.hasBegun = true;
  state.userQuestionText = question;
  void handlePostTarotQuestion(talk);
  if (talk.kind === 'astro') bindProfiles(talk);

  dropWaiting(talk, question);
  talk.change(talk.items.at(-1)?.id, { showOperator: false });
  talk.append({ role: 'user', content: question });
  if (talk.kind === 'birth') void handleBazi(talk, isLatest);
  else connectWebsocket(talk);
}

/** Every second question to a master of charts is a moment to ask for a rating. */
function handleEvaluation({ kind, view, host }: Talk) {
  if (kind !== 'astro') return;
  const masterType = view.master?.masterType;
  const key = `ApplicationScoring${masterType}`;
  const isSecond = getDataSync(key) === '1';
  setDataSync(key, isSecond ? '0' : '1');
  if (isSecond) host.askForRating(masterType);
}
