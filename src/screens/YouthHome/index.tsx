/*
 * Shows the youth feed page by page: `loadPage` fetches, `usePages` holds the pages and their
 * state, and `PagedList` draws them. A failure with nothing to show is passed on as an ended list,
 * with a hint to pull down in place of the posts.
 */
import { useScrollToTop } from '@react-navigation/native';
import { useRef } from 'react';
import { getYouthCommunityPostsApi } from '#/api/posts';
import { PagedList, type PagedListHandle } from '#/ui/PagedList';
import { Screen } from '#/ui/Screen';
import { Empty, EndOfList } from '#/ui/states';
import { Text } from '#/ui/Text';
import { usePages } from '#/ui/usePages';
import { YouthPostItem } from './YouthPostItem';

/**
 * With `hasNext`, page 1 names 2 as `next`; undefined means the end. Dropping incomplete records
 * here is what lets `keyOf` below rely on `post`.
 */
async function loadPage(pageNo = 1) {
  const { records, hasNext } = await getYouthCommunityPostsApi({ pageSize: 10, pageNo });
  return {
    items: records.filter((item) => item?.post && item.user),
    next: hasNext ? pageNo + 1 : undefined,
  };
}

/** The tab 首页 in youth mode: posts that the server has chosen for it. */
export default function YouthHome() {
  const pages = usePages(loadPage);
  const isLost = pages.state === 'error' && !pages.items.length;
  const list = useRef<PagedListHandle>(null);
  // The wrapper looks the list up when it is called, since at the first render the ref is still
  // null.
  useScrollToTop(useRef({ scrollToTop: () => list.current?.scrollToTop(true) }));

  return (
    <Screen title="首页" onBack={null}>
      <PagedList
        ref={list}
        pages={isLost ? { ...pages, state: 'end' } : pages}
        row={(item) => <YouthPostItem data={item} />}
        keyOf={({ post }) => post!.postId}
        empty={isLost ? <Lost /> : '还没有帖子，晚点再来看看吧'}
        footer={pages.state === 'end' ? <EndOfList text="- 我是有底线的哦 -" /> : undefined}
        hidesScrollBar
      />
    </Screen>
  );
}

const Lost = () => (
  <Empty text="暂无内容">
    <Text size={12} tone="third">
      下拉刷新试试看
    </Text>
  </Empty>
);
