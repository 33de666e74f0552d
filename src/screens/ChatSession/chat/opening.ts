import { reportBuryingPoint } from '#/analytics';
import {
  getMasterList,
  getSessionId,
  getSessionRecored,
  getSharePic,
  getTalkConfig,
} from '#/api/masters';
import { readLocalCopy, removeLocalCopy } from '#/features/conversation/localCopy';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { type Chat, logFailure, type TalkState } from './chat';
import { queryEquity } from './minutes';
import { handleGetLevel } from './progress';

const NEW_TALK_PAUSE = 3000;
const GREETING_PAUSE = 500;

/** Begins a talk on the server. After a failure the id stays what it was. */
export async function handleGetSessionId(chat: Chat) {
  const { masterId } = chat.setup;
  const reply = await getSessionId({ masterId }).catch(logFailure('getSessionId'));
  if (reply?.content?.sessionId) chat.state.sessionId = reply.content.sessionId;
}

/** From the healer's record to the greetings. Nothing of it goes on after the page has closed. */
export function createOpening(chat: Chat) {
  const { masterId, topicId, spreadId } = chat.setup;
  let question: DialogOptions | undefined;

  async function handleGetTalkConfig() {
    const query = { masterInfoId: masterId, hotTopicId: topicId, spreadId };
    const reply = await getTalkConfig(query).catch(logFailure('getTalkConfig'));
    if (chat.isOver) return;
    const greetings = reply?.content?.greetingNew;
    if (!greetings) return void newSession();
    for (const content of greetings) {
      chat.appendBubble({ content });
      await chat.timers.wait(GREETING_PAUSE);
    }
  }

  function greet() {
    // The copy that the closing has just written must stay.
    if (chat.isOver) return;
    void handleGetTalkConfig();
    removeLocalCopy(masterId);
  }

  const beginTalk = chat.timers.throttle<void, void>(NEW_TALK_PAUSE, () =>
    handleGetSessionId(chat).then(greet),
  );

  function newSession() {
    chat.whenSettled = beginTalk();
    return chat.whenSettled;
  }

  function leaveLastTalk() {
    chat.set({ hasHistory: true });
    return newSession();
  }

  /** Shows what this phone showed when the page last closed; the server's talk is not fetched. */
  function continueSession() {
    const copy = readLocalCopy<TalkState>(masterId);
    if (!copy) return leaveLastTalk();
    const stored = copy.tarotSessionState;
    chat.state = { ...chat.state, ...stored, sessionId: stored.sessionId || chat.state.sessionId };
    // An answer that was under way then has gone into the history.
    chat.bubbles = copy.components.filter(({ name, content }) => name !== 'MessageBox' || content);
    chat.showBubbles();
    chat.host.scrollToEnd();
  }

  /** Ends with what was chosen: a message that waits goes into that talk. */
  const offerUnfinished = () =>
    new Promise((resolve) => {
      const choose = (choice: () => unknown) => () => {
        chat.askWhichTalk = undefined;
        resolve(choice());
      };
      const asked: DialogOptions = {
        title: '提示',
        description: '您有未完成的对话',
        cancelText: '新的对话',
        onCancel: choose(leaveLastTalk),
        confirmText: '继续对话',
        onConfirm: choose(continueSession),
      };
      question = asked;
      chat.askWhichTalk = () => DialogUtils.showDialog(asked);
      chat.askWhichTalk();
    });

  async function initSessionRecored() {
    const reply = await getSessionRecored({ masterId }).catch(logFailure('getSessionRecored'));
    const check = typeof reply === 'object' ? reply : {};
    const isUnfinished = Boolean(check.lastTalk?.messageList?.length);
    // After the page has closed, the id of a fresh talk still serves a message that waits for it.
    if (chat.isOver && (isUnfinished || !check.sessionId)) return;
    chat.state.sessionId = check.sessionId ?? '';
    chat.set({ hasHistory: Boolean(check.haveHistoryTalk) });

    if (isUnfinished) await offerUnfinished();
    else if (check.sessionId) greet();
    else await leaveLastTalk();
  }

  async function findHealer() {
    const reply = await getMasterList().catch(logFailure('getMasterList'));
    return reply?.success ? reply.content?.find((one) => one.masterId === masterId) : undefined;
  }

  async function handleGetMasterList() {
    const master = chat.setup.master ?? (await findHealer());
    chat.hasNoHealer = !master;
    if (!master || chat.isOver) return;
    const started = initSessionRecored();
    chat.set({ master });
    void queryEquity(chat);
    void handleGetLevel(chat);
    reportBuryingPoint('session_page_enter', { name: master.masterType });
    await started;
  }

  async function loadFeedbackLabels() {
    const reply = await getSharePic({ masterId }).catch(logFailure('getSharePic'));
    if (reply?.success && reply.content) chat.set({ feedbackObj: reply.content });
  }

  return {
    initData() {
      chat.whenSettled = handleGetMasterList().catch(logFailure('initData'));
      void loadFeedbackLabels();
    },
    stop() {
      if (chat.askWhichTalk) DialogUtils.closeDialog(question);
    },
  };
}
