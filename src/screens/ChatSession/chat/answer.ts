import type { MasterInfo } from '#/api/masters';
import type { HealingRequest } from '#/api/readings';
import { createWebSocketConnection } from '#/features/conversation/socket';
import type { AiChatFrame, ChatBubble } from '#/features/conversation/types';
import type { Socket } from '#/platform/socket';
import { onLogout } from '#/session/logout';
import { type Chat, logFailure } from './chat';
import { handleGetEmotion, handleGetLevel } from './progress';
import { saveTarotSession } from './records';

/**
 * Gets the answer to the message that was just saved in this talk. It runs to its end and is saved
 * also after the page has closed, but not after a logout.
 */
export async function answerMessage(chat: Chat, healer: MasterInfo, sessionId: string) {
  const bubble = chat.appendBubble({ content: '', sessionId });
  await handleGetEmotion(chat);
  if (!chat.isSameUser()) return;
  void handleGetLevel(chat);
  connectWebsocket(chat, bubble, {
    masterInfoId: healer.masterId,
    masterNickname: healer.nickname,
    sessionId,
    messages: chat.bubbles.filter(({ name }) => name === 'MessageBox'),
    stage: 'heal',
    openId: chat.userId,
  });
}

function frameOf(data: string): AiChatFrame | null | undefined {
  try {
    return JSON.parse(data);
  } catch {
    // Not the error itself: it quotes the frame, and with it what was said.
    logFailure('frame')('unreadable');
  }
}

/** One socket serves one answer. There is no second try, and no limit on its time. */
function connectWebsocket(chat: Chat, bubble: ChatBubble, request: HealingRequest) {
  let socket: Socket | undefined;
  let content = '';
  let hasEnded = false;
  const stopWatchingLogout = onLogout(end);

  /** Only once: what this socket says later must not touch the next message. */
  function end() {
    if (hasEnded) return;
    hasEnded = true;
    chat.isBusy = false;
    stopWatchingLogout();
    socket?.close();
  }

  function handleWebSocketOnMessage({ data }: { data: string }) {
    const frame = hasEnded ? undefined : frameOf(data);
    if (!frame || frame.type === 'ping') return;
    content += frame.message ?? '';
    chat.state = { ...chat.state, currAIMsg: content, tarotResultMsg: content };
    chat.change(bubble.id, { content });
    if (frame.finish_reason) finish();
    else void chat.showBubblesSoon();
  }

  function finish() {
    end();
    chat.change(bubble.id, { showOperator: true });
    chat.showBubbles();
    saveTarotSession({ ...bubble, content }, chat.isSameUser, (messageId) =>
      chat.handleCallbackMessageId(bubble.id, messageId),
    );
    chat.host.scrollToEnd();
  }

  /** The bubble keeps what has arrived, unsaved. Without any it goes: nobody is typing. */
  function giveUp() {
    end();
    if (!content) chat.offerAgain(bubble.id);
  }

  const breakOff = (step: string) => () => {
    if (hasEnded) return;
    logFailure(step)('the answer broke off');
    giveUp();
  };

  try {
    socket = createWebSocketConnection(request.sessionId, request, {
      onMessage: handleWebSocketOnMessage,
      onClose: breakOff('handleWebSocketOnClose'),
      onError: breakOff('handleWebSocketOnError'),
    });
  } catch (error) {
    logFailure('connectWebsocket')(error);
    giveUp();
  }
}
