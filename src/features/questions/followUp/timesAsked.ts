import { QUESTION_STATUS } from '#/api/questionRecords';
import { queryCustomerQuestion } from '#/api/questions';
import { cardBaseUrl } from '#/features/tarot/deck';
import { isSameId } from '#/lib/ids';
import { ANSWER_TYPE, prepareTurns } from '../record';
import type { FollowBuyParams } from './followBuy';

/** One drawn card is as good as another here: the first cannot be drawn again. */
export const wordsOf = (text = '') => (text.startsWith(cardBaseUrl) ? cardBaseUrl : text);

/**
 * How often these very words have been put as a follow-up to this answer: for one whose reply got
 * lost, since the server may have it all the same. Rejects if the server won't say.
 */
export async function timesAsked({ questionId = '', submitContent }: FollowBuyParams) {
  const { success, content } = await queryCustomerQuestion({ questionId }, { quiet: true });
  if (!success) throw new Error('The follow-ups asked so far are unknown');
  return (content?.questionAnswers ?? [])
    .filter(({ status }) => status !== QUESTION_STATUS.CANCELLED)
    .map((answer) => ({ ...answer, turns: prepareTurns(answer.contents) }))
    .filter(
      // Another answer has follow-ups of its own. What a stand-in took over begins with the follow-up.
      (answer) =>
        isSameId(answer.questionId, questionId) ||
        answer.turns[0]?.answerType === ANSWER_TYPE.QUESTION,
    )
    .flatMap(({ turns }) => turns)
    .filter(({ answerType }) => answerType === ANSWER_TYPE.QUESTION)
    .flatMap(({ details }) => details)
    .filter((detail) => wordsOf(detail.content.data.content) === wordsOf(submitContent)).length;
}
