import type { MasterInfo } from '#/api/masters';
import { showToast } from '#/shell/toast';
import { answerMessage } from './answer';
import { type Chat, logFailure, noMessage } from './chat';
import { dropWaiting, noEquity, queryEquity } from './minutes';
import { handleGetSessionId } from './opening';

/** Answers true while an answer is under way and the text was not taken. Fails after a toast. */
export async function handleSend(chat: Chat, content: string) {
  chat.host.closeMenu();
  // Some may have been bought since they were last read.
  if (!chat.isBusy && chat.view.residueTimes <= 0) {
    chat.isBusy = true;
    await queryEquity(chat);
    chat.isBusy = false;
  }
  const hasNone = chat.view.residueTimesStr !== '' && chat.view.residueTimes <= 0;
  if (!chat.isBusy && hasNone && !chat.hasNoHealer) {
    if (!chat.isOver) noEquity(chat, content);
    return false;
  }
  // It covers the field: whoever can send has had it replaced by another dialog, unanswered.
  chat.askWhichTalk?.();
  if (chat.isBusy) return true;

  chat.isBusy = true;
  try {
    haveEquity(chat, await healerOfOpenTalk(chat), content);
    return false;
  } catch (error) {
    chat.isBusy = false;
    logFailure('handleSend')(error);
    if (chat.isSameUser()) showToast('消息发送失败，请重试');
    throw error;
  }
}

/** Waits for the talk's id, and for any that is asked for meanwhile. */
async function healerOfOpenTalk(chat: Chat) {
  let awaited: Promise<unknown> | undefined;
  while (awaited !== chat.whenSettled) {
    awaited = chat.whenSettled;
    await awaited;
  }
  const { master } = chat.view;
  // Greetings can come although the id did not, and then nothing else asks for it again.
  if (master && !chat.state.sessionId && !chat.isOver) await handleGetSessionId(chat);
  if (!master || !chat.state.sessionId || !chat.isSameUser()) throw new Error('No talk is open');
  return master;
}

function haveEquity(chat: Chat, healer: MasterInfo, content: string) {
  dropWaiting(chat, content);
  const { bubbles, state } = chat;
  chat.state = {
    ...state,
    ...noMessage,
    userQuestionText: content,
    postTarotQuestion: {},
    selectCardList: [],
  };
  chat.change(bubbles.at(-1)?.id, { showOperator: false });
  if (bubbles.length > 2) chat.change(bubbles.at(-2)?.id, { showOperator: false });
  // The server reads the emotion from the stored message, so the answer begins after the save.
  chat.appendBubble(
    { role: 'user', content },
    () => void answerMessage(chat, healer, state.sessionId),
  );
}
