import { getIssuesAndCard } from '#/api/masters';
import { removeLocalCopy } from '../localCopy';
import type { ChatBubble } from '../types';
import { settleAnswer } from './answer';
import { disconnect } from './connection';
import { noQuestion } from './state';
import { logFailure, type Talk } from './talk';

/** Makes room for the next question. An answer that still streams ends here. */
export function initParams(talk: Talk) {
  // Whoever asks on has let the question before go: it is not offered again.
  settleAnswer(talk);
  disconnect(talk);
  Object.assign(talk.state, noQuestion(), { answerId: undefined });
  removeLocalCopy(talk.setup.masterId);
  talk.show({ stage: `pre-${talk.kind}` });
}

/** Takes away what invites the next step, once the user has taken one. */
export function deleteComponents(talk: Talk, alsoOnLast: Partial<ChatBubble> = {}) {
  const last = talk.items.at(-1);
  if (last?.name === 'GetTarotGuide') talk.remove(last.id);
  talk.change(talk.items.at(-1)?.id, { recommendQuestion: [], ...alsoOnLast });
}

/** Fetches what will be offered behind the reading. */
export async function handlePostTarotQuestion(talk: Talk) {
  const question = talk.state.userQuestionText;
  const extras = await getIssuesAndCard({
    question,
    masterId: talk.setup.masterId,
    profileIds: talk.kind === 'astro' ? talk.profileIds.join(',') : undefined,
  }).catch(logFailure('getIssuesAndCard'));
  if (extras && talk.state.userQuestionText === question) talk.state.postTarotQuestion = extras;
}
