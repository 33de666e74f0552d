import { queryCustomerQuestion } from '#/api/questions';
import { ANSWER_TYPE, prepareTurns } from '../record';
import type { FollowBuyParams } from './followBuy';

/**
 * How often these very words have been put as a follow-up: for one whose reply got lost, since the
 * server may have it all the same. Rejects if the server won't say.
 */
export async function timesAsked({ questionId = '', submitContent }: FollowBuyParams) {
  const { success, content } = await queryCustomerQuestion({ questionId });
  if (!success) throw new Error('The follow-ups asked so far are unknown');
  return (content?.questionAnswers ?? [])
    .flatMap(({ contents }) => prepareTurns(contents))
    .filter(({ answerType }) => answerType === ANSWER_TYPE.QUESTION)
    .flatMap(({ details }) => details)
    .filter((detail) => detail.content.data.content === submitContent).length;
}
