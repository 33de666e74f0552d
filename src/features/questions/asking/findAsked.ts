import type { Id } from '#/api/calls';
import { QUESTION_STATUS, QuestionType } from '#/api/questionRecords';
import {
  type AskQuestionRequest,
  queryCustomerQuestion,
  queryMasterQuestionV2,
} from '#/api/questions';
import type { ApiEnvelope } from '#/api/types';
import { isSameId } from '#/lib/ids';
import { readToolInfo } from '../record';
import { profilesNeeded } from './profileRoad';

/** What became of a question that is paid for. */
export interface AskReply {
  success: boolean;
  errorMsg?: string | null;
  questionId?: Id | null;
}

const { PENDING, IN_SERVICE, TO_BE_GRABBED, CANCELLED } = QUESTION_STATUS;
const unanswered: number[] = [PENDING, IN_SERVICE, TO_BE_GRABBED];

async function contentOf<Content>(call: Promise<ApiEnvelope<Content>>) {
  const { success, content } = await call;
  if (success) return content;
  throw new Error('The questions asked so far are unknown');
}

const firstPage = { pageNo: 1, pageSize: 10, lastId: null };

/** Asked by itself: a failure is told, if at all, in the words of the payment. */
async function latest() {
  const page = await contentOf(queryMasterQuestionV2(firstPage, { quiet: true }));
  return page?.records ?? [];
}

/** The ids of what has been asked by now; undefined when nobody says. */
export const askedBefore = () =>
  latest().then(
    (records) => records.flatMap(({ questionId }) => questionId ?? []),
    () => undefined,
  );

/** Which of the two everybody is asked by follows the server's switch, not the user. */
const kindOf = (type?: number) => (type === QuestionType.LIVE ? QuestionType.UNDIRECTED : type);

/** In any order: a pair has to be ticked anew after a start. */
const peopleIn = (toolParam?: string | null) =>
  String(
    readToolInfo(toolParam)
      ?.profiles.map(({ id }) => id)
      .sort(),
  );

/**
 * For a question whose reply got lost: the server may have it all the same. An equal one counts when
 * it was not there `before` the first try. Its cards may differ, since whoever begins again has to
 * draw again, and so may its people where the tool only takes along whoever is chosen. An equal one
 * that still waits for its answer counts too, for nobody wants to pay for that twice. Rejects if the
 * server won't say.
 */
export async function findAsked(
  asked: AskQuestionRequest,
  before?: Id[] | null,
): Promise<AskReply | undefined> {
  const { content, counselorUserId, consultType, questionType, questionParam } = asked;
  const isAboutSame = (toolParam?: string | null) =>
    !profilesNeeded(consultType ?? 0) || peopleIn(toolParam) === peopleIn(questionParam);
  for (const { question, counselor, questionId, undirectedId } of await latest()) {
    const isForSame = !counselorUserId || isSameId(counselor?.userId, counselorUserId);
    if (!questionId || question !== content || !isForSame) continue;
    const record = await contentOf(
      queryCustomerQuestion({ questionId, undirectedId }, { quiet: true }),
    );
    if (!record || kindOf(record.questionType) !== kindOf(questionType)) continue;
    if (record.consultType !== consultType) continue;
    const isNew = before && !before.includes(questionId);
    const isIt = isNew
      ? isAboutSame(record.toolParam) && record.status !== CANCELLED
      : record.toolParam === questionParam && unanswered.includes(record.status);
    if (isIt) return { success: true, questionId };
  }
}
