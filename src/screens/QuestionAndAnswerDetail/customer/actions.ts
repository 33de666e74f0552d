/*
 * Decides by a question's status whether it has actions, and by a group's two probe fields which
 * follow-up it offers.
 */
import { type AnswerGroup, ProbeType, QUESTION_STATUS } from '#/api/questionRecords';

const { PENDING, IN_SERVICE, CANCELLED } = QUESTION_STATUS;
const withoutAnswer: number[] = [PENDING, IN_SERVICE, CANCELLED];

export const hasActions = (status: number) => !withoutAnswer.includes(status);

/** The follow-up that a group offers, if any. */
export function followUpOf({ canProbe, probeType }: Pick<AnswerGroup, 'canProbe' | 'probeType'>) {
  // Comes first because a paid follow-up does not depend on `canProbe`: it is offered at 0 as well
  // as at 1.
  if (probeType === ProbeType.PAID) return { title: '追问建议', isFree: false };
  if (canProbe === 1) return { title: '追问', isFree: probeType === ProbeType.FREE };
}
