/*
 * Shows one tool's posts as a list inside the folding tabs, with states for waiting, failure and
 * emptiness. The tool and the feed's objective decide what is asked of the server, and the raw
 * posts are normalised before they are drawn. The same pair names a command through which a post
 * that was just published reaches this tab. Such a post is put in through the feed itself, after
 * which the list moves to its top.
 */
import { useCallback, useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ConsultTool } from '#/api/consultTools';
import { PostListType } from '#/api/postCodes';
import type { CommunityPostItem } from '#/api/posts';
import { FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { FoldingList } from '#/ui/foldingTabs/FoldingList';
import { useFolding, useTab } from '#/ui/foldingTabs/folding';
import { useSteady } from '#/ui/hooks/useSteady';
import { useInsets } from '#/ui/Screen';
import { ErrorState, LoadAgain } from '#/ui/states';
import { Text } from '#/ui/Text';
import { PostItem } from '../card/PostItem';
import { EmptyState } from '../EmptyState';
import { type FeedRecord, normalisePosts } from '../records';
import { type Feed, useCommunityPosts, useEndReached } from '../useCommunityPosts';
import { type Objective, ScrollAction } from './keys';

/** The `type` of the tab that shows whom the user follows. */
export const FOLLOWING = -1;

interface Props {
  tool: ConsultTool;
  objective: Objective;
  scene: string;
}

/**
 * The following tab ignores the objective and sends no filter. Any other tool filters by its type
 * twice: type 3 on the help page asks for `HELP` with `consultType` 3 and `postLabel` 3.
 */
function optionsOf({ type }: ConsultTool, objective: Objective) {
  if (type === FOLLOWING) return { postListType: PostListType.FOLLOWING, param: {} };
  return {
    postListType: objective === 'help' ? PostListType.HELP : PostListType.SQUARE,
    param: { consultType: type, postLabel: type },
  };
}

const keyOf = ({ post }: FeedRecord) => String(post.postId);

/** The posts of one tab. */
export function TabContent({ tool, objective, scene }: Props) {
  const feed = useCommunityPosts(optionsOf(tool, objective));
  // Normalised again only when the feed's posts change, so other renders hand the list the same
  // array.
  const records = useMemo(() => normalisePosts(feed.posts), [feed.posts]);
  const onEndReached = useEndReached(feed, useTab().isFocused);
  // A page failed while more remain. The footer then offers to load again, but only below existing
  // records; an empty list has its retry in `ErrorState`.
  const isCutOff = feed.hasMore && feed.hasFailed;
  const { bottom } = useInsets();
  // The key must be built from the same type and objective as in `useReleasedPosts`, or the
  // published post finds no taker.
  useInsertions(ScrollAction.getKey(tool, objective), feed);

  // The range of those who may see a post is hidden unless the post is the user's own. The
  // callback changes only with `scene`, so rows are not redrawn for a new function.
  const renderItem = useCallback(
    ({ item }: { item: FeedRecord }) => (
      <PostItem data={item} hideSeeRange={item.post.isOwn !== 1} scene={scene} />
    ),
    [scene],
  );

  // For an empty list the order of the checks matters: loading comes before failure, and only a
  // list that neither loads nor has failed is called empty.
  return (
    <FoldingList
      testID={`posts-${objective}-${tool.type}`}
      data={records}
      keyExtractor={keyOf}
      renderItem={renderItem}
      refreshing={feed.refreshing}
      onRefresh={feed.refresh}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.2}
      showsVerticalScrollIndicator={false}
      ListEmptyComponent={
        feed.loading ? (
          <View style={styles.waiting} />
        ) : feed.hasFailed ? (
          <ErrorState onRetry={feed.refresh} />
        ) : (
          <EmptyState onRefresh={feed.refresh} topPadding={size(150)} />
        )
      }
      ListFooterComponent={
        <View style={[styles.footer, { marginBottom: bottom }]}>
          {isCutOff && records.length > 0 ? (
            <LoadAgain onPress={feed.loadMore} />
          ) : (
            <Text size={12} tone="third" center>
              {feed.hasMore && !isCutOff ? '正在加载更多...' : '我是有底线的哦'}
            </Text>
          )}
        </View>
      }
    />
  );
}

/**
 * How many times an insertion is put off, a second each, before it goes ahead without a first
 * page.
 */
const WAITS = 10;

/** Takes published posts for the top of the list. They wait for the first page, which would replace them. */
function useInsertions(key: string, feed: Feed) {
  const { folding } = useFolding();
  const { name } = useTab();
  // The effect below runs again only for a new key, while the feed's posts change in between. Each
  // retry has to ask about the posts of that moment, not those the effect started with.
  const { hasPosts } = useSteady({ hasPosts: () => feed.posts.length > 0 });

  // Cleaning up removes the command and clears every timer, so neither a waiting post nor a late
  // scroll acts on a tab that is gone.
  useEffect(() => {
    const timers: ReturnType<typeof setTimeout>[] = [];
    const after = (ms: number, task: () => void) => void timers.push(setTimeout(task, ms));

    // With posts present the record goes in at once. With none it looks again after 1 s, 2 s and
    // so on; at the tenth wait `waits` is 10 and the record goes in regardless, so an empty tab
    // still gets it. The move to the top follows 100 ms after the insertion.
    function insert(record: CommunityPostItem, waits: number) {
      if (!hasPosts() && waits < WAITS) return after(1000, () => insert(record, waits + 1));
      feed.insertPost(record);
      after(100, () => folding.moveTo(name, 0));
    }
    const remove = FunctionUtils.register(key, (record: CommunityPostItem) => insert(record, 0));
    return () => {
      remove();
      for (const timer of timers) clearTimeout(timer);
    };
  }, [key]);
}

const styles = StyleSheet.create({
  waiting: { height: size(8) },
  /** The last card can be scrolled clear of the publish button. */
  footer: { paddingTop: size(8), paddingBottom: size(84) },
});
