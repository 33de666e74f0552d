import type { Id } from '#/api/calls';
import { QUESTION_STATUS } from '#/api/questionRecords';
import {
  type AskQuestionRequest,
  queryCustomerQuestion,
  queryMasterQuestionV2,
} from '#/api/questions';
import type { ApiEnvelope } from '#/api/types';
import { isSameId } from '#/lib/ids';

/** What became of a question that is paid for. */
export interface AskReply {
  success: boolean;
  errorMsg?: string | null;
  questionId?: Id | null;
}

const { PENDING, IN_SERVICE, TO_BE_GRABBED } = QUESTION_STATUS;
const unanswered: number[] = [PENDING, IN_SERVICE, TO_BE_GRABBED];

async function contentOf<Content>(call: Promise<ApiEnvelope<Content>>) {
  const { success, content } = await call;
  if (success) return content;
  throw new Error('The questions asked so far are unknown');
}

/**
 * For a question whose reply got lost: the server may have it all the same. An equal one that still
 * waits for its answer is as good, for nobody wants to pay for that twice. Rejects if it won't say.
 */
export async function findAsked(asked: AskQuestionRequest): Promise<AskReply | undefined> {
  const { content, counselorUserId, questionType, questionParam } = asked;
  const page = await contentOf(queryMasterQuestionV2({ pageNo: 1, pageSize: 10, lastId: null }));
  for (const { question, counselor, questionId, undirectedId } of page?.records ?? []) {
    const isForSame = !counselorUserId || isSameId(counselor?.userId, counselorUserId);
    if (!questionId || question !== content || !isForSame) continue;
    const record = await contentOf(queryCustomerQuestion({ questionId, undirectedId }));
    const isEqual = record?.questionType === questionType && record.toolParam === questionParam;
    if (isEqual && unanswered.includes(record.status)) return { success: true, questionId };
  }
}
