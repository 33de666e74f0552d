import { useRef, useState } from 'react';
import type { PostTopic } from '#/api/community';
import { communityTopicsApi } from '#/api/posts';
import { logger } from '#/shell/logger';
import { useLatestCall } from '#/ui/hooks/useLatestCall';

/** The topics for a word, page by page. The latest word counts, whatever is still on its way. */
export function useTopics() {
  const [shown, setShown] = useState({ topics: [] as PostTopic[], hasMore: true });
  const [loading, setLoading] = useState(false);
  /** Of the rows shown, whatever stands in the search box by now. */
  const paging = useRef({ searchWords: '', nextPage: 1 });
  const calls = useLatestCall();

  async function fetchTopics(searchWords: string, pageNo: number) {
    const isLatest = calls.begin();
    setLoading(true);
    try {
      const page = await communityTopicsApi({ searchWords, pageNo, pageSize: 10 });
      if (!isLatest()) return;
      if (!page) throw new Error('The reply has no content');
      paging.current = { searchWords, nextPage: pageNo + 1 };
      setShown(({ topics }) => ({
        topics: [...(pageNo > 1 ? topics : []), ...(page.records ?? [])],
        hasMore: Boolean(page.hasNext),
      }));
    } catch (error) {
      logger.error('Error fetching topics:', error);
    } finally {
      if (isLatest()) setLoading(false);
    }
  }

  return {
    ...shown,
    loading,
    search: (searchWords: string) => fetchTopics(searchWords, 1),
    async loadMore() {
      const { searchWords, nextPage } = paging.current;
      if (shown.hasMore && !loading) await fetchTopics(searchWords, nextPage);
    },
  };
}
