import { useRef, useState } from 'react';
import type { PostTopic } from '#/api/community';
import { communityTopicsApi } from '#/api/posts';
import { logger } from '#/shell/logger';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';

/** The topics for a word, page by page; one load at a time. */
export function useTopics() {
  const [shown, setShown] = useState({ topics: [] as PostTopic[], hasMore: true });
  const [loading, setLoading] = useState(false);
  /** Of the rows shown, whatever stands in the search box by now. */
  const paging = useRef({ searchWords: '', nextPage: 1, hasMore: true });
  const oneAtATime = useOneAtATime();

  async function fetchTopics(searchWords: string, reset: boolean) {
    if (!reset && !paging.current.hasMore) return;
    setLoading(true);
    const pageNo = reset ? 1 : paging.current.nextPage;
    try {
      const page = await communityTopicsApi({ searchWords, pageNo, pageSize: 10 });
      if (!page) throw new Error('The reply has no content');
      const hasMore = Boolean(page.hasNext);
      paging.current = { searchWords, nextPage: pageNo + 1, hasMore };
      setShown(({ topics }) => ({
        topics: [...(reset ? [] : topics), ...(page.records ?? [])],
        hasMore,
      }));
    } catch (error) {
      logger.error('Error fetching topics:', error);
    } finally {
      setLoading(false);
    }
  }

  return {
    ...shown,
    loading,
    search: (searchWords: string) => oneAtATime(() => fetchTopics(searchWords, true)),
    loadMore: () => oneAtATime(() => fetchTopics(paging.current.searchWords, false)),
  };
}
