/*
 * Binds the shared history page to the AI readings. `readings` tells it how to fetch a page of
 * ten, how to identify an entry and how to delete one, with `sessionId` serving for both of the
 * latter.
 */
import { queryAiQuestion } from '#/api/questions';
import { type AiHistoryItem, aiHistoryItem } from '#/features/conversation/aiHistoryItem';
import { HistoryPage } from '#/features/questions/history/HistoryPage';
import { deleteTalk, type HistorySource } from '#/features/questions/history/useHistory';
import { ReadingCard } from './ReadingCard';

const readings: HistorySource<AiHistoryItem> = {
  async page(pageNo) {
    const { content } = await queryAiQuestion({ pageNo, pageSize: 10 });
    // No content gives `undefined`, while content without records gives an empty page, so the two
    // cases stay distinguishable for the caller.
    if (!content) return undefined;
    return { items: (content.records ?? []).map(aiHistoryItem), hasNext: Boolean(content.hasNext) };
  },
  idOf: ({ sessionId }) => sessionId,
  remove: ({ sessionId }) => deleteTalk(sessionId),
};

export default function AIHistory() {
  return (
    <HistoryPage
      title="AI解读"
      source={readings}
      row={(item, onMore) => <ReadingCard item={item} onMore={onMore} />}
    />
  );
}
