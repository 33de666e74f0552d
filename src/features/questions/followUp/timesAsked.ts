import type { Id } from '#/api/calls';
import { queryCustomerQuestion } from '#/api/questions';
import { isSameId } from '#/lib/ids';
import { ANSWER_TYPE, prepareTurns } from '../record';
import type { FollowBuyParams } from './followBuy';

/**
 * How often these very words have been put as a follow-up: for one whose reply got lost, since the
 * server may have it all the same. With an `answerId` only below that answer: others may have been
 * asked the same. Rejects if the server won't say.
 */
export async function timesAsked(
  { questionId = '', submitContent }: FollowBuyParams,
  answerId?: Id,
) {
  const { success, content } = await queryCustomerQuestion({ questionId });
  if (!success) throw new Error('The follow-ups asked so far are unknown');
  return (content?.questionAnswers ?? [])
    .filter((answer) => !answerId || isSameId(answer.questionId, answerId))
    .flatMap(({ contents }) => prepareTurns(contents))
    .filter(({ answerType }) => answerType === ANSWER_TYPE.QUESTION)
    .flatMap(({ details }) => details)
    .filter((detail) => detail.content.data.content === submitContent).length;
}
