import { finishChat, getSessionId } from '#/api/masters';
import { logFailure, type Talk } from './talk';

/** Begins another talk on the server. When that fails, the old id stays. */
export async function handleGetSessionId(talk: Talk) {
  const reply = await getSessionId({ masterId: talk.setup.masterId }).catch(logFailure('newTalk'));
  if (reply?.content?.sessionId) talk.state.sessionId = reply.content.sessionId;
}

/** The same without waiting: the next question does that. */
export function renewTalkId(talk: Talk) {
  talk.whenSettled = handleGetSessionId(talk);
}

export function finishTalk({ state: { sessionId }, isSameUser }: Talk) {
  if (sessionId && isSameUser()) finishChat({ sessionId }).catch(logFailure('finishTalk'));
}
