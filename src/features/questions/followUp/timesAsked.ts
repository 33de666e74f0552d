import { QUESTION_STATUS } from '#/api/questionRecords';
import { queryCustomerQuestion } from '#/api/questions';
import { cardBaseUrl } from '#/features/tarot/deck';
import { isSameId } from '#/lib/ids';
import { ANSWER_TYPE, prepareTurns } from '../record';
import type { FollowBuyParams } from './followBuy';

/** All drawn cards go by one name, since the first cannot be drawn again. */
export const wordsOf = (text = '') => (text.startsWith(cardBaseUrl) ? cardBaseUrl : text);

/**
 * How often these very words have been put as a follow-up to this answer: for one whose reply got
 * lost, since the server may have it all the same. Another drawn card is as good while it waits for
 * its answer. Rejects if the server won't say.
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
    .flatMap(({ status, turns }) =>
      turns
        .filter(({ answerType }) => answerType === ANSWER_TYPE.QUESTION)
        .flatMap(({ details }) => details.map((detail) => detail.content.data.content))
        .filter((text) =>
          status === QUESTION_STATUS.FOLLOW_UP_PENDING
            ? wordsOf(text) === wordsOf(submitContent)
            : text === submitContent,
        ),
    ).length;
}
