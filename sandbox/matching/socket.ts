/*
 * Keeps an asker informed over a socket while a counsellor is sought for their live question. On
 * opening, the question is checked for its owner and state; then either success is sent at once,
 * because a room already answers it, or a search begins whose winner is reported later. Failure
 * sends a reason but leaves the socket open.
 */
import type { WebSocket } from '@fastify/websocket';
import { type Live, openLives } from '../rooms/records';
import { type Call, withHost } from '../server/area';
import { recordIn } from '../server/line';
import { beside, type State } from '../server/state';
import { isAnswered, isWaiting, QuestionType, questionById } from '../world/questions';
import { seek } from './searches';

/** The open sockets, with whose they are. */
export const matchSockets = beside(() => new Map<WebSocket, string | undefined>());

export const liveAnswering = (state: State, questionId: string) =>
  openLives(state).find(({ microProduct }) => microProduct?.questionId === questionId);

/** An asker waits here for a counsellor. Closing it is how they cancel. */
export function openMatchSocket(socket: WebSocket, { state, visitor, query, headers }: Call) {
  matchSockets(state).set(socket, visitor?.account);
  socket.on('close', () => matchSockets(state).delete(socket));

  const send = (type: string, data: object) => {
    // The data is a JSON string inside the outer JSON, so the receiver has to parse twice.
    const text = withHost(JSON.stringify(data), `http://${headers.host}`);
    socket.send(JSON.stringify({ type, data: text }));
  };
  const fail = (reason: string) => send('MATCH_FAILED', { reason });
  const succeed = ({ liveId, hostId }: Live) => {
    const { nickname, avatar } = state.byId(hostId)!;
    send('MATCH_SUCCESS', { liveId, counselorNickname: nickname, counselorAvatar: avatar });
  };
  socket.on('message', (text) => {
    if (recordIn(text).type === 'HEARTBEAT') send('HEARTBEAT', { state: 'pong' });
  });

  const question = questionById(state, query.questionId);
  const isTheirs = question && question.askerId === visitor?.userId;
  if (!isTheirs) return fail('没有找到这个问题');
  if (isAnswered(question)) return fail('这个问题已经解答完成');
  // An asker who connects again after the match finds the room here and gets success without a new
  // search.
  const live = liveAnswering(state, question.questionId);
  const isSought = question.questionType === QuestionType.LIVE && isWaiting(question);
  if (!live && !isSought) return fail('在线解答的时限已过，咨询师将以文字为你解答');

  send('LIVE_QUESTION_INFO', { expirationTimestamp: question.liveAskTimestamp });
  if (live) return succeed(live);
  // seek starts searching right away and returns the function that gives up; that function becomes
  // the close listener.
  socket.on(
    'close',
    seek(state, question, (room) => succeed(room.live)),
  );
}
