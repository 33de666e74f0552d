/*
 * Shows a topic's header above its posts, which can be ranked by hottest or newest. The header and
 * the posts load independently, so either can fail or refresh alone. Publishing opens the editor
 * with a function key; trackPostState is registered under the same key, and a record that arrives
 * that way is put into the list while the header is loaded again.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { PostListType, RankType } from '#/api/postCodes';
import { getCommunityPostTopicApi, type TopicHeader } from '#/api/posts';
import { FloatingBanner } from '#/features/community/lists/FloatingBanner';
import { PostList, type PostListHandle } from '#/features/community/lists/PostList';
import { NAVIGATION_TYPES } from '#/features/community/navigationTypes';
import { writeFor } from '#/features/community/openEditor';
import { PILL_ROW_PADDING, Pill } from '#/features/community/Pill';
import { PublishButton } from '#/features/community/PublishButton';
import { usePostTracking } from '#/features/community/postTracking';
import { useCommunityPosts } from '#/features/community/useCommunityPosts';
import { FUNCTION_KEY_TOPIC_SCREEN_REFRESH, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { useOnSight } from '#/ui/hooks/useOnSight';
import { day } from '#/ui/tokens';
import { Header, LIST_COLOR } from './Header';

/**
 * Both are optional, since the route can be opened without parameters. The title from here is
 * shown until the loaded header brings one.
 */
interface Params {
  topicId?: Id;
  topicTitle?: string;
}

const rankings = [
  { title: '最热', value: RankType.HOTTEST },
  { title: '最新', value: RankType.NEWEST },
];

/** The posts of one topic. With another topic everything starts over. */
export default function TopicScreen() {
  // With topicId as the key, React discards the old Topic together with its ranking, posts and
  // header. A new topicTitle alone keeps them.
  const { params } = useRoute<RouteProp<{ page: Params | undefined }>>();
  return <Topic key={params?.topicId} topicId={params?.topicId} topicTitle={params?.topicTitle} />;
}

function Topic({ topicId, topicTitle }: Params) {
  // Without an id nothing is requested. The empty object counts as a loaded header, so the counts
  // show as dashes and no failure is reported.
  const head = useLoaded<TopicHeader>(async () =>
    topicId ? getCommunityPostTopicApi(topicId) : {},
  );
  // Only a failed header is asked for again; one that has loaded is left alone.
  useOnSight(() => head.hasFailed && head.load());
  const [rankType, setRankType] = useState<number>(RankType.HOTTEST);
  // The ranking is part of the query, so pressing a pill changes which posts are asked for.
  const feed = useCommunityPosts({
    postListType: PostListType.TOPIC,
    param: { topicId, rankType },
  });
  // Null while the spinner stands in the list's place, hence the optional call below.
  const list = useRef<PostListHandle>(null);

  // The post goes in before the scroll to the top, where the user can then see it. The header is
  // loaded again because its counts may have changed.
  const { trackPostState, banner } = usePostTracking((record) => {
    feed.insertPost(record);
    list.current?.scrollToTop();
    void head.load();
  });
  // Registered once per topic. What register returns is handed to React as the cleanup.
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_TOPIC_SCREEN_REFRESH, trackPostState), []);

  // The handle must be the key registered above; with another one the new post would not reach
  // this page.
  const publish = () =>
    writeFor({
      type: NAVIGATION_TYPES.UPDATES,
      topic: { desc: '', title: topicTitle, topicId },
      handle: FUNCTION_KEY_TOPIC_SCREEN_REFRESH,
    });

  // The title comes after the spread, so that the route's title fills in for a missing or empty
  // one. The spinner replaces the list only while there are no posts, which keeps the list and its
  // scroll position through a refresh.
  return (
    <View style={styles.page}>
      <Header {...head.content} title={head.content?.title || topicTitle} />
      <View role="tablist" style={styles.rankings}>
        {rankings.map(({ title, value }) => (
          <Pill
            key={value}
            look="quiet"
            title={title}
            isMarked={value === rankType}
            onPress={() => setRankType(value)}
          />
        ))}
      </View>
      <View style={styles.page}>
        {feed.loading && !feed.posts.length ? (
          <ActivityIndicator size="large" color={day.action} style={styles.page} />
        ) : (
          <PostList
            ref={list}
            data={feed.posts}
            hideSeeRange
            scene="话题广场"
            onRefresh={feed.refresh}
            onLoadMore={feed.loadMore}
            loading={feed.loading}
            hasFailed={feed.hasFailed}
            hasMore={feed.hasMore}
            backgroundColor={LIST_COLOR}
          />
        )}
        <FloatingBanner banner={banner} top={0} />
      </View>
      <PublishButton title="参与话题" onPress={publish} />
    </View>
  );
}

/**
 * The pills move up 6 over the header's lower edge, and the bottom margin gives the 6 back, so the
 * row still takes 42 in all.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: LIST_COLOR },
  rankings: {
    height: size(42),
    marginTop: -size(6),
    marginBottom: size(6),
    flexDirection: 'row',
    paddingHorizontal: PILL_ROW_PADDING,
  },
});
