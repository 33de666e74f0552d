import { useRef, useState } from 'react';
import type { PostTopic } from '#/api/community';
import { communityTopicsApi } from '#/api/posts';
import { logger } from '#/shell/logger';

/** The topics for a word, page by page; one load at a time. */
export function useTopics() {
  const [shown, setShown] = useState({ topics: [] as PostTopic[], hasMore: true });
  const [loading, setLoading] = useState(false);
  /** Of the rows shown, whatever stands in the search box by now. */
  const paging = useRef({ searchWords: '', nextPage: 1, hasMore: true });
  const isLoading = useRef(false);

  async function fetchTopics(searchWords: string, reset: boolean) {
    if (isLoading.current || (!reset && !paging.current.hasMore)) return;
    isLoading.current = true;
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
      isLoading.current = false;
      setLoading(false);
    }
  }

  return {
    ...shown,
    loading,
    search: (searchWords: string) => fetchTopics(searchWords, true),
    loadMore: () => fetchTopics(paging.current.searchWords, false),
  };
}
