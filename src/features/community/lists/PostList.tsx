/*
 * Draws one feed as a pull-to-refresh list of cards, while its posts and its paging flags belong
 * to the page that renders it. `data` is normalised first, and the outcome feeds both the cards
 * and `useEndReached`, which is handed `loadMore` to fetch the next page. A failure shows in one
 * of two places: with no posts an error state retries through `onRefresh`, and with posts the foot
 * retries through `loadMore`. `postKey` and `END_LINE` also serve `PostItemList`.
 */
import { type ReactElement, type Ref, useImperativeHandle, useMemo, useRef } from 'react';
import {
  ActivityIndicator,
  FlatList,
  type FlatListProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import type { CommunityPostItem } from '#/api/posts';
import { size } from '#/platform/windowSize';
import { PullDown } from '#/ui/PullDown';
import { EndOfList, ErrorState, LoadAgain } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { PostItem } from '../card/PostItem';
import { EmptyState } from '../EmptyState';
import { type FeedRecord, normalisePosts } from '../records';
import { useEndReached } from '../useCommunityPosts';

export interface PostListHandle {
  scrollToTop(): void;
}

interface Props {
  data?: CommunityPostItem[] | null;
  onRefresh?: () => void;
  /**
   * Without it an empty list that claims `hasMore` is not held as awaited, so its empty state
   * shows.
   */
  onLoadMore?: () => void;
  refreshing?: boolean;
  hasMore?: boolean;
  loading?: boolean;
  /** The posts did not come. */
  hasFailed?: boolean;
  /**
   * This and the icon margin reach only the default empty state; `customEmptyState` replaces it
   * whole.
   */
  emptyStateTopPadding?: number;
  emptyStateIconTopMargin?: number;
  onScroll?: FlatListProps<FeedRecord>['onScroll'];
  customEmptyState?: ReactElement;
  listStyle?: StyleProp<ViewStyle>;
  paddingTop?: number;
  ListHeaderComponent?: ReactElement | null;
  backgroundColor?: string;
  /** Otherwise the user's own posts say who may see them. */
  hideSeeRange?: boolean;
  /** The list's name in reports. */
  scene?: string;
  ref?: Ref<PostListHandle>;
}

export const END_LINE = '- 我是有底线的哦 -';

/**
 * The position keeps keys apart when a post comes twice or a record is null: null in place 3 gives
 * `post----3`. In return, a card that changes its place gets a new key and is mounted anew.
 */
export const postKey = (record: CommunityPostItem | null, position: number) => {
  const { post, user } = record ?? {};
  return ['post', post?.postId, user?.userId, post?.createTime, position].join('-');
};

/** The cards of a feed that its page holds and pages. */
export function PostList({
  data,
  onRefresh,
  onLoadMore,
  refreshing = false,
  hasMore = false,
  loading = false,
  hasFailed = false,
  paddingTop = 0,
  backgroundColor = day.page,
  hideSeeRange = false,
  scene = '未知',
  ref,
  ...look
}: Props) {
  // Depends on the identity of `data`: a page that builds a new array at each render has its posts
  // normalised each time.
  const posts = useMemo(() => normalisePosts(data), [data]);
  const list = useRef<FlatList<FeedRecord>>(null);
  useImperativeHandle(ref, () => ({
    scrollToTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
  }));

  // Serves the end of the list and the retry button alike, so a tap while a page is loading asks
  // for nothing more.
  const loadMore = () => {
    if (hasMore && !loading) onLoadMore?.();
  };
  const onEndReached = useEndReached({ posts, loading, hasMore, hasFailed, loadMore });
  // An empty list with more to come asks for it at once, and is not to read "暂无内容" meanwhile.
  const isAwaited = loading || refreshing || (hasMore && !hasFailed && Boolean(onLoadMore));

  // A failure goes before `customEmptyState`, so a feed that did not come is not passed off as one
  // without posts.
  const empty = hasFailed ? (
    <ErrorState onRetry={onRefresh} />
  ) : (
    (look.customEmptyState ?? (
      <EmptyState
        onRefresh={onRefresh}
        topPadding={look.emptyStateTopPadding}
        iconTopMargin={look.emptyStateIconTopMargin}
      />
    ))
  );
  return (
    <FlatList
      ref={list}
      data={posts}
      keyExtractor={postKey}
      renderItem={({ item }) => (
        <PostItem data={item} scene={scene} hideSeeRange={hideSeeRange || item.post.isOwn !== 1} />
      )}
      ListHeaderComponent={look.ListHeaderComponent}
      ListEmptyComponent={isAwaited ? null : empty}
      ListFooterComponent={
        posts.length ? (
          <View style={styles.foot}>
            <Foot hasMore={hasMore} loading={loading} onRetry={hasFailed ? loadMore : undefined} />
          </View>
        ) : null
      }
      onEndReached={onEndReached}
      onEndReachedThreshold={0.2}
      onScroll={look.onScroll}
      scrollEventThrottle={16}
      refreshControl={<PullDown refreshing={refreshing} onRefresh={onRefresh} />}
      showsVerticalScrollIndicator={false}
      style={[styles.list, { backgroundColor }, look.listStyle]}
      contentContainerStyle={{ paddingTop }}
    />
  );
}

interface FootProps {
  hasMore: boolean;
  loading: boolean;
  onRetry?: () => void;
}

/**
 * The order decides: the end line wins over a failure, and the retry button over the spinner. With
 * more to come but nothing under way it draws nothing, and only the padding around it remains.
 */
function Foot({ hasMore, loading, onRetry }: FootProps) {
  if (!hasMore) return <EndOfList text={END_LINE} />;
  if (onRetry) return <LoadAgain onPress={onRetry} />;
  if (!loading) return null;
  return (
    <View style={styles.loading}>
      <ActivityIndicator size="small" color={day.action} />
      <Text size={12} tone="third">
        加载中...
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  // Clear of a floating button.
  foot: { paddingBottom: size(88) },
  loading: {
    height: size(50),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(8),
  },
});
