import { queryCustomerQuestion } from '#/api/questions';
import { ANSWER_TYPE, prepareTurns } from '../record';
import type { FollowBuyParams } from './followBuy';

/** For a follow-up whose reply got lost: the server may have it all the same. */
export async function wasAsked({ questionId = '', submitContent }: FollowBuyParams) {
  const { content } = await queryCustomerQuestion({ questionId });
  return (content?.questionAnswers ?? []).some(({ contents }) => {
    // After it may stand who is to answer, without a word yet.
    const last = prepareTurns(contents).findLast(({ details }) => details.length);
    return (
      last?.answerType === ANSWER_TYPE.QUESTION &&
      last.details.some((detail) => detail.content.data.content === submitContent)
    );
  });
}
