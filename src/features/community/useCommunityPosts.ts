import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { PostListType } from '#/api/postCodes';
import { type CommunityPostItem, getCommunityPostsApi, type PostListQuery } from '#/api/posts';
import { logger } from '#/shell/logger';
import { useSteady } from '#/ui/hooks/useSteady';
import { useRemaining } from './deletedPosts';

type FeedOptions = Omit<PostListQuery, 'lastScore' | 'lastPostId'>;

export interface FeedState {
  posts: CommunityPostItem[];
  loading: boolean;
  /** What is loading is the first page. A pull-down indicator for later ones would jolt the list. */
  refreshing: boolean;
  hasMore: boolean;
  /** The last load got no page: an empty list says nothing, and another one is not at its end. */
  hasFailed?: boolean;
  /** The next page to ask for. */
  pageNo: number;
  lastScore?: number | null;
  lastPostId?: Id | null;
}

const idle = { loading: false, refreshing: false };

/** One list under one set of options. A reply changes only the feed that asked for it. */
const newFeed = (options: FeedOptions) => ({
  key: JSON.stringify(options),
  isAsking: false,
  state: { posts: [], ...idle, hasMore: true, pageNo: options.pageNo ?? 1 } as FeedState,
});

const idOf = (record?: CommunityPostItem | null) => record?.post?.postId;

/**
 * The pages of a community feed. It loads the first one by itself; with other options it is empty
 * again, until `loadMore` or `refresh` (see `useEndReached`). Its functions never change.
 */
export function useCommunityPosts(options: FeedOptions = {}) {
  const [feed, setFeed] = useState(() => newFeed(options));
  const [, setShown] = useState(feed.state);
  if (feed.key !== JSON.stringify(options)) setFeed(newFeed(options));

  function setState(change: FeedState | ((state: FeedState) => FeedState)) {
    feed.state = typeof change === 'function' ? change(feed.state) : change;
    setShown(feed.state);
  }

  async function load(mode: 'replace' | 'append') {
    if (feed.isAsking) return;
    feed.isAsking = true;
    const { postListType, param = {}, pageNo: first = 1, pageSize = 10 } = options;
    const { lastScore, lastPostId } = feed.state;
    const pageNo = mode === 'replace' ? first : feed.state.pageNo;
    setState({ ...feed.state, loading: true, refreshing: pageNo === first, hasFailed: false });
    try {
      const page = await getCommunityPostsApi({
        pageNo,
        pageSize,
        postListType: postListType || PostListType.SQUARE,
        param,
        ...(pageNo > 1 && { lastScore: lastScore ?? 0, lastPostId: lastPostId ?? 0 }),
      });
      const kept = mode === 'replace' ? [] : feed.state.posts;
      const listed = new Set(kept.map(idOf));
      setState({
        posts: [...kept, ...page.records.filter((record) => !listed.has(idOf(record)))],
        ...idle,
        hasMore: page.hasNext,
        pageNo: pageNo + 1,
        lastScore: page.lastScore,
        lastPostId: page.lastPostId,
      });
    } catch (error) {
      logger.error('Failed to fetch posts:', error);
      setState({ ...feed.state, ...idle, hasFailed: true });
    } finally {
      feed.isAsking = false;
    }
  }

  const actions = useSteady({
    setState,
    refresh: () => load('replace'),
    /** Tries a page that did not come once more, too. */
    loadMore() {
      if (feed.state.hasMore) void load('append');
    },
    insertPost(record: CommunityPostItem) {
      const others = feed.state.posts.filter((other) => idOf(other) !== idOf(record));
      setState({ ...feed.state, posts: [record, ...others] });
    },
  });

  useEffect(() => void actions.refresh(), []);

  return { ...feed.state, posts: useRemaining(feed.state.posts), ...actions };
}

export type Feed = ReturnType<typeof useCommunityPosts>;

/**
 * Gives the `onEndReached` of a feed's list. A list calls that once for each length of its content,
 * so a call that could not be followed, or whose page added nothing, is made up for here. An empty
 * list is always at its end. After a failure only the person asks again.
 */
export function useEndReached(
  feed: Pick<Feed, 'posts' | 'loading' | 'hasMore' | 'hasFailed' | 'loadMore'>,
  isInSight = true,
) {
  const { posts, loading, hasMore, hasFailed, loadMore } = feed;
  const reachedWith = useRef<number>(undefined);

  function followUp() {
    if (reachedWith.current !== posts.length) reachedWith.current = undefined;
    if (isInSight && !hasFailed && (!posts.length || reachedWith.current)) loadMore();
  }
  useEffect(followUp, [posts, loading, hasMore, isInSight]);

  return useSteady({
    onEndReached() {
      reachedWith.current = posts.length;
      followUp();
    },
  }).onEndReached;
}
