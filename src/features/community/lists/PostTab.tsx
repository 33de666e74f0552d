import { useLayoutEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { CommunityPostItem } from '#/api/posts';
import { ErrorState } from '#/ui/states';
import { useRemaining } from '../deletedPosts';
import { Empty } from './Empty';
import { PostItemList } from './PostItemList';
import { useTabListData } from './useTabListData';

export const MY_POSTS = '/lumi-community/post/list-my';
export const MARKED_POSTS = '/lumi-community/post/list-like-favorite';

const none: CommunityPostItem[] = [];

interface Props {
  /** The list's key. */
  tab: string;
  path: string;
  params: { postType: number } | { listType: number };
  type?: string;
  scene?: string;
  /** What there is none of. */
  emptyText?: string;
  customStyle?: StyleProp<ViewStyle>;
  /** Until then an empty list does not say so. */
  isReady: boolean;
}

/** One list of the user's own, liked or saved posts. */
export function PostTab({ tab, path, params, emptyText, isReady, ...look }: Props) {
  const lists = useTabListData([{ key: tab }], path, params);
  const [refreshing, setRefreshing] = useState(false);
  const [error, setError] = useState<string>();
  const records = useRemaining(lists.tabsData[tab] ?? none);
  const loading = lists.loadingStates[tab];

  // Before the first frame, which would else say that there is nothing.
  useLayoutEffect(() => void lists.loadTabData(tab), []);

  async function refresh() {
    setRefreshing(true);
    try {
      await lists.resetTabData(tab);
      setError(undefined);
    } catch {
      setError('刷新失败，请稍后重试');
    }
    setRefreshing(false);
  }

  if (isReady && !loading && !records.length) {
    // More to come, and yet none: the first page has failed.
    if (lists.hasMoreData[tab]) return <ErrorState onRetry={() => lists.loadTabData(tab)} />;
    return <Empty emptyText={emptyText} />;
  }
  return (
    <PostItemList
      {...look}
      data={records}
      loading={loading}
      hasMore={lists.hasMoreData[tab]}
      error={error}
      refreshing={refreshing}
      onRefresh={refresh}
      onLoadMore={() => lists.loadTabData(tab)}
    />
  );
}
