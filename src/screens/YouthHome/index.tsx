import { useScrollToTop } from '@react-navigation/native';
import { useRef } from 'react';
import { PullDown } from '#/ui/PullDown';
import { Screen } from '#/ui/Screen';
import { Empty } from '#/ui/states';
import { Text } from '#/ui/Text';
import { useYouthPosts } from './useYouthPosts';
import { type ListHandle, YouthPostList } from './YouthPostList';

/** The tab 首页 in youth mode: posts that the server has chosen for it. */
export default function YouthHome() {
  const { posts, loading, refreshing, hasMore, error, refresh, loadMore } = useYouthPosts();
  const list = useRef<ListHandle>(null);
  useScrollToTop(list);

  if (error) {
    return (
      <Screen
        title="首页"
        onBack={null}
        scroll
        refreshControl={<PullDown refreshing={refreshing} onRefresh={refresh} />}
      >
        <Empty text="暂无内容">
          <Text size={12} tone="third">
            下拉刷新试试看
          </Text>
        </Empty>
      </Screen>
    );
  }
  return (
    <Screen title="首页" onBack={null}>
      <YouthPostList
        ref={list}
        data={posts}
        loading={loading}
        refreshing={refreshing}
        hasMore={hasMore}
        onRefresh={refresh}
        onLoadMore={loadMore}
      />
    </Screen>
  );
}
