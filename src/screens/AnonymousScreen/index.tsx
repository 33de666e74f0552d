/*
 * Shows the feed of anonymous posts under a header that scrolls away, and moves the title into the
 * navigation bar once it has. The posts come from useCommunityPosts. A new post arrives through
 * trackPostState, which is called with the route's postId and is also registered under the key
 * that publish hands to the editor; the record it yields is put into the feed and the list goes to
 * the top.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View, type ViewProps } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import { PostListType } from '#/api/postCodes';
import { FloatingBanner } from '#/features/community/lists/FloatingBanner';
import { PostList, type PostListHandle } from '#/features/community/lists/PostList';
import { Nav } from '#/features/community/Nav';
import { NAVIGATION_TYPES } from '#/features/community/navigationTypes';
import { writeFor } from '#/features/community/openEditor';
import { PublishButton } from '#/features/community/PublishButton';
import { usePostTracking } from '#/features/community/postTracking';
import { TreeHolePicture } from '#/features/community/square/pictures';
import { useCommunityPosts } from '#/features/community/useCommunityPosts';
import { FUNCTION_KEY_TREEHOLE_LIKE, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { identityIsTeacher } from '#/session/identity';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

const TITLE = '匿名树洞';

function publish() {
  // The handle must be the key under which the screen registers trackPostState, or the editor's
  // result would not find its way back.
  writeFor({ type: NAVIGATION_TYPES.TREE_HOLE, handle: FUNCTION_KEY_TREEHOLE_LIKE });
  reportBuryingPoint('tree_hole_publisher_click');
}

/** The tree hole, where people write under an alias. `postId` names a post that was just released. */
export default function AnonymousScreen() {
  const postId = useRoute<RouteProp<{ page: { postId?: Id } | undefined }>>().params?.postId;
  const feed = useCommunityPosts({ postListType: PostListType.TREE_HOLE, param: {} });
  const list = useRef<PostListHandle>(null);
  // A ref, because only the scroll handler reads it; as state it would draw the page again after
  // each layout.
  const headerHeight = useRef(0);
  const [isTitleShown, setIsTitleShown] = useState(false);
  // Splits the one loading flag for the list: loading with 0 posts counts as refreshing, loading
  // with 20 on display as loading more, and never both.
  const hasPosts = feed.posts.length > 0;

  const refresh = useDebounced(feed.refresh, 300);
  const { trackPostState, banner } = usePostTracking((record) => {
    feed.insertPost(record);
    // Waits a frame so that the inserted post can be drawn before the list scrolls to it.
    requestAnimationFrame(() => list.current?.scrollToTop());
  });
  // What register returns serves as the cleanup when the screen goes. The empty dependency list
  // keeps the first render's function registered.
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_TREEHOLE_LIKE, trackPostState), []);
  // Runs on opening as well, with an undefined postId when the route brings none.
  useEffect(() => trackPostState({ postId }), [postId]);

  return (
    <View style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <Nav title={isTitleShown ? TITLE : undefined} />
      <View style={styles.page}>
        <PostList
          ref={list}
          data={feed.posts}
          hideSeeRange
          scene={TITLE}
          onRefresh={refresh}
          onLoadMore={feed.loadMore}
          refreshing={feed.loading && !hasPosts}
          loading={feed.loading && hasPosts}
          hasFailed={feed.hasFailed}
          hasMore={feed.hasMore}
          onScroll={({ nativeEvent }) =>
            setIsTitleShown(nativeEvent.contentOffset.y > headerHeight.current)
          }
          ListHeaderComponent={
            <Header
              onLayout={({ nativeEvent }) => {
                // The layout height leaves out the margin below the header. At a height of 80, an
                // offset of 80 still keeps the bar empty and 81 shows the title.
                headerHeight.current = nativeEvent.layout.height;
              }}
            />
          }
        />
        <FloatingBanner banner={banner} top={size(100)} />
      </View>
      {!identityIsTeacher() && <PublishButton title="说说心事" onPress={publish} />}
    </View>
  );
}

/**
 * Passes onLayout to its outermost view, so the measured height is that of the whole header and
 * not of the words alone.
 */
const Header = ({ onLayout }: Pick<ViewProps, 'onLayout'>) => (
  <View onLayout={onLayout} style={styles.header}>
    <View style={styles.words}>
      <Text size={24} bold>
        {TITLE}
      </Text>
      <Text tone="second">在这里 总有人与你感同身受</Text>
    </View>
    <TreeHolePicture side={80} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.page },
  header: {
    height: size(80),
    marginBottom: size(40),
    paddingHorizontal: size(22),
    flexDirection: 'row',
    alignItems: 'center',
  },
  words: { flex: 1, gap: size(4) },
});
