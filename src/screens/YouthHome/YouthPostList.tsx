/*
 * Draws a pull-to-refresh list of posts and leaves the fetching to its parent. Data and flags come
 * down as props; the list drops incomplete items, hands the rest to `YouthPostItem` and reports
 * back through `onRefresh` and `onLoadMore`. `hasMore` and `loading` decide both whether reaching
 * the end asks for a page and what the footer shows.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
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
import { Empty, EndOfList } from '#/ui/states';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { YouthPostItem } from './YouthPostItem';

export interface ListHandle {
  scrollToTop: () => void;
}

interface Props extends Pick<FlatListProps<CommunityPostItem>, 'onScroll' | 'ListHeaderComponent'> {
  ref?: Ref<ListHandle>;
  data: CommunityPostItem[];
  onRefresh: () => void;
  onLoadMore: () => void;
  refreshing: boolean;
  hasMore?: boolean;
  /** The next page is on its way. */
  loading?: boolean;
  listStyle?: StyleProp<ViewStyle>;
  backgroundColor?: string;
  topInset?: number;
}

const isWhole = ({ post, user }: CommunityPostItem) => Boolean(post && user);

/**
 * The place keeps keys apart even when the same post comes twice, say at 3 and at 11. In return, a
 * post that moves gets a new key and is mounted anew.
 */
const keyOf = ({ post, user }: CommunityPostItem, place: number) =>
  ['youth-post', post?.postId, user?.userId, post?.createTime, place].join('-');

export function YouthPostList({
  ref,
  data,
  onRefresh,
  onLoadMore,
  refreshing,
  hasMore = false,
  loading = false,
  listStyle,
  backgroundColor,
  topInset = 0,
  ...rest
}: Props) {
  const list = useRef<FlatList>(null);
  useImperativeHandle(ref, () => ({
    scrollToTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
  }));
  // The empty text and the footer go by what is left here: three items without a user count as an
  // empty list. The check of `item` comes first because `isWhole` would throw on null.
  const posts = data.filter((item) => item && isWhole(item));

  return (
    <FlatList
      ref={list}
      data={posts}
      renderItem={({ item }) => <YouthPostItem data={item} />}
      keyExtractor={keyOf}
      ItemSeparatorComponent={Gap}
      ListEmptyComponent={refreshing ? null : <Empty text="还没有帖子，晚点再来看看吧" />}
      ListFooterComponent={posts.length ? <Foot hasMore={hasMore} loading={loading} /> : null}
      onEndReachedThreshold={0.2}
      onEndReached={() => {
        // The end can be reached again while a page is on its way; without `loading` here the
        // parent would be asked twice.
        if (hasMore && !loading) onLoadMore();
      }}
      refreshControl={<PullDown refreshing={refreshing} onRefresh={onRefresh} />}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={[styles.list, { backgroundColor }, listStyle]}
      contentContainerStyle={[styles.content, { paddingTop: topInset + size(4) }]}
      {...rest}
    />
  );
}

const Gap = () => <View style={{ height: space.gap }} />;

function Foot({ hasMore, loading }: { hasMore: boolean; loading: boolean }) {
  const theme = useTheme();
  // The end wins over `loading`: with `hasMore` false the closing line shows even if a request is
  // still running.
  if (!hasMore) {
    return (
      <View style={styles.end}>
        <EndOfList text="- 我是有底线的哦 -" />
      </View>
    );
  }
  if (!loading) return null;
  return (
    <View style={styles.loading}>
      <ActivityIndicator size="small" color={theme.actionText} />
      <EndOfList text="加载中..." />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: space.margin, paddingBottom: size(12) },
  end: { paddingBottom: size(24) },
  loading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: size(8) },
});
