import { reportBuryingPoint } from '#/analytics';
import { withProfiles } from '#/features/profiles/withProfiles';
import { startAstroAi } from './astro';
import { startBaziAi, updateHistoryBaziMessage } from './birth';
import { handleAstrolabeFileBtn, hasProfiles } from './chartChoice';
import { isShowSwitchTarotTextItem } from './proposal';
import { deleteComponents, initParams } from './question';
import { isRead } from './setup';
import type { Talk } from './talk';
import { finishTalk, renewTalkId } from './talkId';
import { drawCards } from './tarot';

// What the user can do with a reading of any kind: start it, take its question back, close it.

const starts = { tarot: drawCards, astro: startAstroAi, birth: startBaziAi };

export function enterTarotHouse(talk: Talk) {
  if (!isRead(talk.stage)) return;
  // Whoever it is about may have been deleted, or not come yet: it would be paid for and lost.
  if (!hasProfiles(talk)) {
    withProfiles(() => (hasProfiles(talk) ? enterTarotHouse : handleAstrolabeFileBtn)(talk));
    return;
  }
  talk.nextTurn();
  talk.host.closeMenu();
  starts[talk.kind](talk);
}

export function reInput(talk: Talk) {
  if (!isRead(talk.stage)) return;
  talk.nextTurn();
  if (talk.kind === 'birth') updateHistoryBaziMessage(talk, false);
  else isShowSwitchTarotTextItem(talk);
  talk.show({ prefill: talk.state.userQuestionText });
  talk.host.closeMenu();

  finishTalk(talk);
  initParams(talk);
  talk.forgetDraw();
  talk.state.sessionId = '';
  renewTalkId(talk);
}

export function handleEndTarot(talk: Talk) {
  const guide = talk.items.at(-1);
  if (guide?.name !== 'GetTarotGuide') return;
  // What closes a reading belongs to its talk; the present id is the next question's.
  const { sessionId } = guide;
  const { master, feedbackObj } = talk.view;
  const { picUrl, bigPicUrl } = talk.state.postTarotQuestion;
  deleteComponents(talk);
  reportBuryingPoint('enddivination_button_click', { name: master?.nickname });
  if (picUrl) talk.append({ name: 'Blessing', content: picUrl, bigPicUrl, sessionId });
  talk.append({ name: 'TryTry', content: talk.state.recommendTry });
  if (feedbackObj.evaluationType === 2)
    talk.append({ name: 'NPSQuestion', feedbackObj, sessionId });
}

export function handleFeedBack(talk: Talk, messageId: string | undefined, feedbackType: number) {
  if (!messageId) return;
  talk.change(talk.items.find((item) => item.messageId === messageId)?.id, { feedbackType });
  talk.show();
}
