import type { ReadingRequest } from '#/api/readings';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { createWebSocketConnection } from '../socket';
import { type AiChatRequest, BIRTH_PLACEHOLDER } from '../types';
import { handleWebSocketOnMessage, settleAnswer } from './answer';
import { hasProfiles } from './chartChoice';
import { queryEquity } from './quota';
import { isPost } from './setup';
import { AnswerState, SocketState } from './state';
import type { Talk } from './talk';

const RETRIES = 3;

export const adviseReopening = () => showToast('网络异常，请重进页面重试');

function readingRequest(talk: Talk): ReadingRequest {
  const { state, view } = talk;
  const { userInfo } = store.getState();
  const question = talk.items.filter(({ role }) => role === 'user').at(-1);
  const content = `我的名字是${userInfo.nickname}, 我的问题是:${state.userQuestionText}`;
  const profileId = talk.setup.isBirthday ? talk.profileIds : talk.profiles;
  return {
    astroJson: {},
    cardList: state.selectCardList.map(({ name }) => name),
    cardStyle: state.cardType,
    extra: JSON.stringify({ postTarotQuestion: state.postTarotQuestion }),
    masterInfoId: view.master?.masterId ?? talk.setup.masterId,
    masterNickname: view.master?.nickname ?? '',
    sessionId: state.sessionId,
    spreadName: talk.spreadName,
    messages: [{ ...question, content }],
    stage: view.stage,
    userInfo,
    chart_type: view.useAstro?.englishName,
    profileId: talk.kind === 'tarot' ? undefined : profileId,
  };
}

/** From here on nothing is heard of the connection, not even the error that its closing may raise. */
function dropSocket(talk: Talk) {
  const { socket } = talk;
  talk.socket = undefined;
  talk.stopWatchdog();
  socket?.close();
}

function open(talk: Talk, request: AiChatRequest) {
  dropSocket(talk);
  talk.stopWatchdog = talk.timers.after(talk.limits.aiTime * 1000, adviseReopening);
  talk.state.aiMessageState = AnswerState.idle;

  const whileCurrent =
    <Event>(handle: (talk: Talk, event: Event) => void) =>
    (event: Event) => {
      if (talk.socket === socket && !talk.isOver) handle(talk, event);
    };
  const socket = createWebSocketConnection(talk.state.sessionId, request, {
    onOpen: whileCurrent<void>(handleWebSocketOnOpen),
    onMessage: whileCurrent(handleWebSocketOnMessage),
    onClose: whileCurrent(handleWebSocketOnClose),
    onError: whileCurrent(handleWebSocketOnError),
  });
  talk.socket = socket;
}

function handleWebSocketOnOpen(talk: Talk) {
  talk.state.socketState = SocketState.open;
  talk.state.isRequestSent = true;
  talk.show({ isSocketOpen: true });
}

function handleWebSocketOnClose(talk: Talk) {
  talk.socket = undefined;
  talk.state.socketState = SocketState.closed;
  // Only a reading is ever taken up again.
  if (!isPost(talk.stage) && settleAnswer(talk)) talk.offerAgain();
  talk.state.aiMessageState = AnswerState.idle;
  talk.show({ isSocketOpen: false });
}

function handleWebSocketOnError(talk: Talk) {
  const { state } = talk;
  state.socketState = SocketState.closed;
  talk.socketErrors += 1;
  if (talk.socketErrors > RETRIES) {
    talk.socketErrors = 0;
    disconnect(talk);
    showToast('服务异常，请联系客服处理~');
  } else if (state.aiMessageState !== AnswerState.finished) {
    // With text on the page, the request would bring all of it a second time.
    open(talk, state.tarotResultMsg ? {} : readingRequest(talk));
  }
}

export function disconnect(talk: Talk) {
  dropSocket(talk);
  handleWebSocketOnClose(talk);
}

/** Asks for an answer in the present stage, and adds the item that waits for it. */
export function connectWebsocket(talk: Talk) {
  const { state } = talk;
  settleAnswer(talk);
  Object.assign(state, { tarotResultMsg: '', currAIMsg: '', residueParagraph: '' });
  state.isRequestSent = false;
  // An answer that was reported and then cut off must not keep this one from its report.
  if (state.aiTriggerNum >= talk.limits.aiMessageNumber) state.aiTriggerNum = 0;
  state.answerId = talk.append({ content: talk.kind === 'birth' ? BIRTH_PLACEHOLDER : '' });
  open(talk, readingRequest(talk));
}

/** The request goes out in the read-stage: the service knows a reading by it. */
export function sendReading(talk: Talk, kind = talk.kind) {
  talk.forgetDraw();
  connectWebsocket(talk);
  talk.show({ stage: `post-${kind}`, hasGivenCards: false });
  void queryEquity(talk);
}

/** Goes on with a reading whose connection has gone. */
export function reconnectWebSocket(talk: Talk) {
  if (talk.socket || !isPost(talk.stage)) return;
  if (talk.state.isRequestSent) return open(talk, {});
  // A service that never heard the request would go on with the answer before it. Without those whom
  // it is about, it would be paid for and lost.
  if (!hasProfiles(talk)) return adviseReopening();
  open(talk, readingRequest(talk));
}
