/*
 * Tells the shared history page how to fetch, identify, delete and draw the user's questions; the
 * page itself decides when to do so.
 */
import { deleteQuestion, type QuestionListRecord, queryMasterQuestionV2 } from '#/api/questions';
import { HistoryPage } from '#/features/questions/history/HistoryPage';
import {
  deleteTalk,
  type HistorySource,
  wasDeleted,
} from '#/features/questions/history/useHistory';
import { QuestionCard } from './QuestionCard';

const questions: HistorySource<QuestionListRecord> = {
  isAnswered: true,
  // Continues after the id of the last row, or sends null when there is none. A reply without
  // content gives undefined, which the caller can tell from a page that is merely empty.
  async page(pageNo, last) {
    const { content } = await queryMasterQuestionV2({
      pageNo,
      pageSize: 10,
      lastId: last?.id ?? null,
    });
    if (!content) return undefined;
    return { items: content.records ?? [], hasNext: Boolean(content.hasNext) };
  },
  // A record without a question id goes by its session, and `remove` makes the same choice,
  // deleting it as a talk.
  idOf: ({ questionId, sessionId }) => questionId || sessionId,
  remove: ({ questionId, undirectedId, sessionId }) =>
    questionId
      ? wasDeleted(deleteQuestion({ questionId, undirectedId }), '删除失败，提问未完成')
      : deleteTalk(sessionId),
};

export default function QuestionHistory() {
  return (
    <HistoryPage
      title="提问列表"
      source={questions}
      row={(item, onMore) => <QuestionCard item={item} onMore={onMore} />}
    />
  );
}
