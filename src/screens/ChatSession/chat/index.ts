import { finishChat } from '#/api/masters';
import { historyPull } from '#/features/conversation/history';
import { writeLocalCopy } from '#/features/conversation/localCopy';
import { onLogout } from '#/session/logout';
import nativeBridge from '#/shell/nativeBridge';
import { store } from '#/store';
import { setUserInfo } from '#/store/userInfo';
import { Chat, type ChatHost, logFailure } from './chat';
import { handleCharge, isOutOfMinutes } from './minutes';
import { createOpening } from './opening';
import { createPoll } from './poll';
import { formatHistoryTalk } from './records';
import { handleSend } from './sending';
import type { Setup } from './setup';

/** A chat with a healer, for one page: what it shows, and what the user can do in it. */
export function createHealingChat(setup: Setup, host: ChatHost) {
  const chat = new Chat(setup, host);
  const opening = createOpening(chat);
  const poll = createPoll(chat);
  const history = historyPull({
    masterId: setup.masterId,
    pageNo: () => chat.state.pageNo,
    convert: formatHistoryTalk,
    onLoading: (isLoadingHistory) => chat.set({ isLoadingHistory }),
    onPage({ items, pageNo, haveNext }) {
      chat.state.pageNo = pageNo;
      chat.bubbles = [...items, ...chat.bubbles];
      chat.set({ bubbles: chat.bubbles, hasHistory: haveNext });
    },
  });

  function saveStorage(components = chat.bubbles) {
    // A page that has shown nothing would overwrite the talk that was left before it.
    if (components.length)
      writeLocalCopy(setup.masterId, {
        tarotSessionState: chat.state,
        components,
        tarotStage: 'pre-tarot',
      });
  }

  /** A phone may end the application in the background, and the answer under way with it. */
  function saveForEnd() {
    const hasNoWord = chat.isBusy && !chat.state.currAIMsg;
    saveStorage(hasNoWord ? chat.unanswered() : chat.bubbles);
  }

  function leave() {
    chat.isClosed = true;
    for (const part of [poll, opening, history, chat.timers]) part.stop();
    saveStorage();
    if (!chat.isSameUser()) return;
    store.dispatch(setUserInfo({ emotionNewUser: false }));
    const { sessionId } = chat.state;
    if (sessionId) finishChat({ sessionId }).catch(logFailure('finishChat'));
  }

  /** Gives back what closes it; a logout does that too. */
  function open() {
    const stops = [
      onLogout(close),
      nativeBridge.addListener('applicationDidEnterBackground', saveForEnd),
    ];
    function close() {
      for (const stop of stops) stop();
      if (!chat.isClosed) leave();
    }
    opening.initData();
    return close;
  }

  return {
    open,
    /** The page has come to the front. Gives back what to call when it is covered or gone. */
    focus() {
      poll.start();
      // That bubble came while the shop covered the page, and a covered list does not scroll.
      if (isOutOfMinutes(chat)) host.scrollToEnd();
      return poll.stop;
    },
    watch: chat.watch,
    view: () => chat.view,
    historyTalk: history.pull,
    handleSend: (content: string) => handleSend(chat, content),
    handleCharge: () => handleCharge(chat),
    handleFeedBack(messageId: string, feedbackType: number) {
      const rated = chat.bubbles.find((bubble) => messageId && bubble.messageId === messageId);
      chat.change(rated?.id, { feedbackType });
      chat.showBubbles();
    },
    setFeedbackState(feedbackState: number, id: number) {
      chat.change(id, { feedbackState });
      chat.showBubbles();
    },
  };
}
