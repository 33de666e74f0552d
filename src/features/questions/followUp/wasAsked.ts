import { queryCustomerQuestion } from '#/api/questions';
import { ANSWER_TYPE, prepareTurns } from '../record';
import type { FollowBuyParams } from './followBuy';

/** For a follow-up whose reply got lost: the server may have it all the same, or not want to say. */
export async function wasAsked({ questionId = '', submitContent }: FollowBuyParams) {
  const { success, content } = await queryCustomerQuestion({ questionId });
  if (!success) throw new Error('The follow-ups asked so far are unknown');
  return (content?.questionAnswers ?? []).some(({ contents }) => {
    // After it may stand who is to answer, without a word yet.
    const last = prepareTurns(contents).findLast(({ details }) => details.length);
    return (
      last?.answerType === ANSWER_TYPE.QUESTION &&
      last.details.some((detail) => detail.content.data.content === submitContent)
    );
  });
}
