import { type CommunityPostItem, getYouthCommunityPostsApi } from '#/api/posts';
import { usePages } from '#/ui/usePages';

/** The feed of youth mode. Only its first page can fail visibly; after a later one it just ends. */
export function useYouthPosts({ pageSize = 10 } = {}) {
  const pages = usePages<CommunityPostItem>(async (pageNo = 1) => {
    try {
      const { records, hasNext } = await getYouthCommunityPostsApi({ pageSize, pageNo });
      return { items: records, next: hasNext ? pageNo + 1 : undefined };
    } catch (error) {
      if (pageNo === 1) throw error;
      return { items: [] };
    }
  });
  const { items, state } = pages;
  const refreshing = pages.refreshing || state === 'loading';
  const error = state === 'error' && !refreshing;

  return {
    posts: error ? [] : items,
    loading: state === 'more',
    refreshing,
    hasMore: state !== 'end' && !error,
    error,
    refresh() {
      if (refreshing) return;
      // What was there before the failure does not come back.
      if (error) pages.change(() => []);
      void pages.refresh();
    },
    loadMore() {
      if (state === 'ready') pages.more();
    },
  };
}
