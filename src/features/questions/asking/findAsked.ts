import type { Id } from '#/api/calls';
import { QUESTION_STATUS } from '#/api/questionRecords';
import {
  type AskQuestionRequest,
  queryCustomerQuestion,
  queryMasterQuestionV2,
} from '#/api/questions';
import type { ApiEnvelope } from '#/api/types';
import { isSameId } from '#/lib/ids';
import { showToast } from '#/shell/toast';

/** What became of a question that is paid for. */
export interface AskReply {
  success: boolean;
  errorMsg?: string | null;
  questionId?: Id | null;
}

const { PENDING, IN_SERVICE, TO_BE_GRABBED } = QUESTION_STATUS;
const unanswered: number[] = [PENDING, IN_SERVICE, TO_BE_GRABBED];

/** Rejects once the user knows why there is none. */
async function contentOf<Content>(call: Promise<ApiEnvelope<Content>>) {
  const { success, content, errorMsg } = await call;
  if (success) return content;
  showToast(errorMsg || '提问失败');
  throw new Error('The questions asked so far are unknown');
}

/**
 * For a question whose reply got lost: the server may have it all the same. An equal one that still
 * waits for its answer is as good, for nobody wants to pay for that twice.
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
