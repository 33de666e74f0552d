/*
 * Turns the socket's frames into the items of a conversation. Each frame is counted for the
 * charge, then its text is added to the current answer item, and the frame with a `finish_reason`
 * closes the answer: it is tidied, stored and, after a reading, followed by an invitation and a
 * new talk id. The text in progress lives in `talk.state`, so frames must be handled in the order
 * of their arrival.
 */
import { parseJson } from '#/lib/json';
import { chartTypeOf } from '../chartTypes';
import { type AiChatFrame, BIRTH_PLACEHOLDER, type ChatBubble, TalkContentType } from '../types';
import { switchUseAstro, updateAstrolabeMode } from './chartChoice';
import { proposalOf, setCardStyle } from './proposal';
import { reportDeduction } from './quota';
import { saveTarotSession } from './records';
import { isPost, isPre, isRead } from './setup';
import { AnswerState } from './state';
import type { Talk } from './talk';
import { renewTalkId } from './talkId';

const BREAK = '\n\n';

export function handleWebSocketOnMessage(talk: Talk, { data }: { data: string }) {
  const { state } = talk;
  talk.stopWatchdog();
  // The connection stays open behind an answer, and its pings belong to none.
  if (state.aiMessageState === AnswerState.finished) return;
  state.aiTriggerNum += 1;
  // Equality, not "at least": later frames of the same answer pass the limit without a second
  // report. Pings and unreadable texts count as well.
  if (state.aiTriggerNum === talk.limits.aiMessageNumber) reportDeduction(talk);

  const frame = parseJson(data) as AiChatFrame | null | undefined;
  // Any other text has shown that the service is there, and tells no more.
  if (!frame) return;
  // Stands before the ping check because a ping may carry the chart types too.
  if (isPre(talk.stage)) {
    if (frame.chart_type) state.singleAstro = chartTypeOf(frame.chart_type);
    if (frame.chart_type_combined) state.combinAstro = chartTypeOf(frame.chart_type_combined);
  }
  if (frame.type === 'ping') return;

  state.aiMessageState = AnswerState.streaming;
  // Must come before `finishAnswer`, which chooses its steps by the stage.
  if (frame.newStage && frame.newStage !== talk.stage) talk.show({ stage: frame.newStage });
  addText(talk, frame.message ?? '', Boolean(frame.finish_reason));
  if (frame.finish_reason) finishAnswer(talk);
  else void talk.showSoon();
}

/** Each paragraph gets an item of its own. */
function addText(talk: Talk, message: string, isLast: boolean) {
  const { state } = talk;
  const text = state.currAIMsg + state.residueParagraph + message;
  // One break is cut per frame, and the rest waits in `residueParagraph`: "甲\n\n乙" shows "甲", and
  // a following "丙" makes "乙丙". The last frame is not cut, as no other would bring out the rest.
  const end = isLast ? -1 : text.indexOf(BREAK);
  state.tarotResultMsg += message;
  state.currAIMsg = end < 0 ? text : '';
  state.residueParagraph = end < 0 ? '' : text.slice(end + BREAK.length);

  // A break at position 0 matches neither branch: the item stays empty and waits for the text
  // behind the break.
  if (end < 0) {
    if (text) talk.change(state.answerId, { content: text, isAiAnswer: !talk.setup.isBirthday });
  } else if (end > 0) {
    talk.change(state.answerId, { content: text.slice(0, end), isAiAnswer: false });
    state.answerId = talk.append({ content: '' });
  }
}

const isWaiting = ({ content }: ChatBubble) => !content || content === BIRTH_PLACEHOLDER;

/** No more text will come: the answer's item stops its dots. True: it had nothing else, and went. */
export function settleAnswer(talk: Talk) {
  const item = talk.item(talk.state.answerId);
  const isEmpty = Boolean(item && isWaiting(item));
  if (isEmpty) talk.remove(item?.id);
  else if (item?.isAiAnswer) talk.change(item.id, { isAiAnswer: false });
  return isEmpty;
}

function finishAnswer(talk: Talk) {
  const { state, stage } = talk;
  const { sessionId, tarotResultMsg } = state;
  // Looked up before the removal, so that `index - 1` is the last real paragraph, which then takes
  // over as the answer's item.
  const index = talk.items.findIndex(({ id }) => id === state.answerId);
  // An answer that ends with a break has no paragraph behind it.
  if (tarotResultMsg.trim() && !state.currAIMsg) {
    talk.remove(state.answerId);
    state.answerId = talk.items[index - 1]?.id;
  }
  const id = state.answerId;
  state.aiMessageState = AnswerState.finished;
  state.aiTriggerNum = 0;
  talk.socketErrors = 0;
  talk.change(id, { isAiAnswer: false, showOperator: !isRead(stage) });

  updateAstrolabeMode(talk);
  if (stage === 'read-astro') switchUseAstro(talk);
  if (stage === 'read-tarot') setCardStyle(talk);
  const proposal = isRead(stage) ? proposalOf(talk) : undefined;
  if (proposal) {
    const isChart = talk.kind === 'astro';
    const spreadName = isChart || state.isDisableSwitchCardBtn ? '' : '切换牌阵';
    talk.change(id, { ...proposal, sessionType: isChart ? 'astro' : 'tarot', spreadName });
  }
  const greeting = talk.items.find((item) => item.state);
  if (talk.kind === 'birth' && greeting?.state === 'answer')
    talk.change(greeting.id, { state: 'result' });
  // Removes the item if the answer brought no text at all.
  settleAnswer(talk);

  const who = { masterId: talk.setup.masterId, openId: talk.userId, sessionId };
  saveTarotSession({ ...who, ...proposal, id, content: tarotResultMsg, tarotStage: stage }, talk);
  // `addText` puts these in front of the next message, so leftovers would open the next answer.
  Object.assign(state, { tarotResultMsg: '', currAIMsg: '', residueParagraph: '' });
  // `tipQuestion` stores its mark under the current `sessionId` and therefore runs before the id
  // is renewed.
  if (isPost(stage)) {
    state.isDisableSwitchCardBtn = false;
    tipQuestion(talk);
    renewTalkId(talk);
  }
  talk.show();
  talk.host.scrollToEnd();
}

/** Behind a reading: the talk is marked as complete, and the next question is invited. */
function tipQuestion(talk: Talk) {
  const { sessionId, postTarotQuestion } = talk.state;
  saveTarotSession({ sessionId, contentType: TalkContentType.followUp }, talk);
  talk.append({
    content: '你还有什么疑惑，可以继续向我问询，我将为你进一步解答。',
    recommendQuestion: postTarotQuestion.relationQuestion?.map(({ question }) => question),
    noSave: true,
  });
  talk.append({ name: 'GetTarotGuide' });
  // Back to asking, for example 'pre-tarot', in which `handleSend` takes questions again.
  talk.show({ stage: `pre-${talk.kind}`, placeholder: '请输入您想进一步了解的问题' });
}
