/*
 * Shows followed posts, or a slice of the square's posts when the user's own feed turns out empty.
 * Two feeds are held side by side: the followed one decides, and its emptiness starts or resets
 * the recommended one. Both go through the same list, so only the data and the header change. The
 * screen is hidden rather than unmounted when its tab is not chosen.
 */
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PostListType } from '#/api/postCodes';
import { FUNCTION_KEY_COMMUNITY_LIST_CURRENT_TAB, FunctionUtils } from '#/navigation/functionUtils';
import { inert } from '#/platform/inert';
import { size } from '#/platform/windowSize';
import { EmptyContent } from '#/ui/EmptyContent';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space, touch } from '#/ui/tokens';
import { PostList } from '../lists/PostList';
import { type FeedState, useCommunityPosts } from '../useCommunityPosts';

/**
 * Put in place of the recommended feed's state to drop what it holds: no posts, nothing loading,
 * and page 1 with more to come.
 */
const unread: FeedState = {
  posts: [],
  loading: false,
  refreshing: false,
  hasMore: true,
  pageNo: 1,
};

/** The posts of those whom the user follows; while there are none, recommended ones. */
export function FollowScreen({ active }: { active: boolean }) {
  const followed = useCommunityPosts({ postListType: PostListType.FOLLOWING });
  // The page size belongs with the slice below, which takes the eleventh to the twentieth post. A
  // full page of 20 gives ten recommendations, 12 posts give two, and ten or fewer give none.
  const recommended = useCommunityPosts({
    postListType: PostListType.SQUARE,
    pageSize: 20,
    param: { postLabel: 0 },
  });
  // Kept apart from the feeds' own flags, so that the pull indicator lasts just as long as the
  // followed feed's refresh.
  const [refreshing, setRefreshing] = useState(false);
  const hasPosts = followed.posts.length > 0;
  // Empty only once loading has ended without a failure. A failed request therefore brings up no
  // recommendations and does not tell the user that nobody is followed.
  const isEmpty = !hasPosts && !followed.loading && !followed.hasFailed;

  // Recommendations are fetched when the followed feed becomes empty and dropped as soon as it no
  // longer counts as such, so they are not asked for while followed posts are there.
  useEffect(() => {
    if (isEmpty) void recommended.refresh();
    else recommended.setState(unread);
  }, [isEmpty]);
  // The first ten stand at the top of the square already.
  const recommendation = useMemo(
    () => (isEmpty ? recommended.posts.slice(10, 20) : []),
    [isEmpty, recommended.posts],
  );

  // Old recommendations go first, then the followed feed is read again, which decides anew whether
  // any are needed.
  async function refresh() {
    setRefreshing(true);
    recommended.setState(unread);
    await followed.refresh();
    setRefreshing(false);
  }

  // Hidden, it shrinks to no width and is made inert but stays mounted, so its posts are still
  // there on return. `hasMore` is false for recommendations: they are one fixed slice and never
  // load a further page.
  return (
    <View style={active ? styles.shown : styles.hidden} {...inert(!active)}>
      <PostList
        data={hasPosts ? followed.posts : recommendation}
        loading={followed.loading || (!hasPosts && recommended.loading)}
        hasMore={hasPosts && followed.hasMore}
        onLoadMore={followed.loadMore}
        hasFailed={followed.hasFailed}
        refreshing={refreshing}
        onRefresh={refresh}
        backgroundColor="transparent"
        paddingTop={hasPosts ? size(12) : 0}
        emptyStateTopPadding={size(40)}
        scene="关注"
        ListHeaderComponent={
          isEmpty ? <NobodyFollowed recommends={recommendation.length > 0} /> : null
        }
      />
    </View>
  );
}

/**
 * Stands above the recommendations. Its title row appears only when there are some, and "更多" turns
 * to the square through the command that `CommunityList` registers.
 */
const NobodyFollowed = ({ recommends }: { recommends: boolean }) => (
  <View style={styles.nobody}>
    <EmptyContent>
      <Text size={16} bold style={styles.title}>
        暂无关注
      </Text>
      <Text tone="third">为你推荐有趣动态</Text>
    </EmptyContent>
    {recommends && (
      <View style={styles.row}>
        <Text size={16} bold>
          推荐
        </Text>
        <Touch
          onPress={() => FunctionUtils.invoke(FUNCTION_KEY_COMMUNITY_LIST_CURRENT_TAB, '广场')}
          style={styles.more}
        >
          <Text size={12} tone="third">
            更多
          </Text>
          <Glyph name="forward" size={14} color={day.third} />
        </Touch>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  shown: { flex: 1 },
  hidden: { flex: 1, width: 0, zIndex: -1, overflow: 'hidden' },
  nobody: { paddingTop: size(28), gap: size(12) },
  title: { marginTop: size(8) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.margin,
  },
  more: {
    height: touch,
    minWidth: touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
});
