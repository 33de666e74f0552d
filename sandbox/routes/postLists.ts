/*
 * Serves lists of community posts: the feeds, a person's own and marked posts, and the header of a
 * topic. The feed route pages by cursor, continuing after the score and id of the last post sent,
 * while the lists that go through `countedPage` are cut by page number. One membership test,
 * `belongs`, serves both the feeds and the head count of a topic, so the two agree on what lies in
 * a topic. The handlers read the shared world, and the topic header also writes to it by raising
 * the view counter.
 */
import { PostListType, PostType, RankType } from '#/api/postCodes';
import type { CommunityPostConfig, PostListPage, PostListQuery, TopicHeader } from '#/api/posts';
import { recordOf } from '../community/views';
import { type Area, type Call, get, post, refuse } from '../server/area';
import { pageOf } from '../server/paging';
import type { Person, State } from '../server/state';
import { isFollowing } from '../world/follows';
import {
  feedPosts,
  isTreeHole,
  likeCount,
  markOf,
  maySee,
  type Post,
  topicById,
} from '../world/posts';

type Paging = Pick<PostListQuery, 'pageNo' | 'pageSize'>;

/**
 * Tree holes are settled first and in both directions: their feed takes nothing else, and no other
 * feed lets one in, so the switch never meets one. A topic feed without a `topicId` compares with
 * NaN and stays empty.
 */
function belongs(state: State, viewer: Person, entry: Post, query: PostListQuery) {
  const { postLabel, consultType, topicId } = query.param ?? {};
  if (query.postListType === PostListType.TREE_HOLE) return isTreeHole(entry);
  if (isTreeHole(entry)) return false;
  switch (query.postListType) {
    case PostListType.FOLLOWING:
      return isFollowing(state, viewer, { userId: entry.authorId });
    case PostListType.TOPIC:
      return entry.topicId === Number(topicId);
    case PostListType.HELP:
      // A question with no consult type, or with 0, counts as type 1. The comparison is strict, so
      // the request has to send a number.
      return entry.type === PostType.QUESTION && (entry.consultType || 1) === consultType;
    default:
      return !postLabel || entry.label === postLabel;
  }
}

/** A page begins after the last post of the page before, so that a new post shifts none. */
function feedPage({ state, person, body }: Call<PostListQuery>): PostListPage {
  const { pageNo = 1, pageSize = 10, lastScore = 0, lastPostId } = body;
  const isByLikes =
    body.postListType === PostListType.TOPIC && body.param?.rankType === RankType.HOTTEST;
  // The sort, the cursor test and the `lastScore` sent back must all use this one score, or pages
  // would overlap or leave gaps.
  const scoreOf = (entry: Post) => (isByLikes ? likeCount(entry) : entry.publishedAt);
  // Equal scores fall back to the higher id first. That gives every post a definite place, which
  // the cursor below depends on.
  const all = feedPosts(state, person)
    .filter((entry) => belongs(state, person, entry, body))
    .sort((one, other) => scoreOf(other) - scoreOf(one) || other.postId - one.postId);
  // Keeps what sorts strictly after the cursor. With score 5 and id 20 as the cursor, a post with
  // score 5 and id 18 gives 0, then -2, and stays; post 20 itself gives 0 and goes; a post with
  // score 6 gives 1 and goes.
  const rest = lastPostId
    ? all.filter((entry) => (scoreOf(entry) - lastScore || entry.postId - Number(lastPostId)) < 0)
    : all;
  const page = rest.slice(0, pageSize);
  const last = page.at(-1);
  // `total` counts the whole feed, not what is left after the cursor. On an empty page both cursor
  // fields are undefined.
  return {
    records: page.map((entry) => recordOf(state, person, entry)),
    total: all.length,
    pageNo,
    pageSize,
    hasNext: rest.length > pageSize,
    lastScore: last && scoreOf(last),
    lastPostId: last?.postId,
  };
}

function countedPage({ state, person, body }: Call<Paging>, all: Post[]): PostListPage {
  const { pageNo = 1, pageSize = 10 } = body;
  const { records, hasNext } = pageOf(all, pageNo, pageSize);
  // Records are built for the cut page alone, while `total` still counts the full list.
  const items = records.map((entry) => recordOf(state, person, entry));
  return { records: items, total: all.length, pageNo, pageSize, hasNext };
}

/**
 * Starts from the whole store and not from `feedPosts`, so callers have to filter by shelf
 * themselves.
 */
const everyVisible = ({ state, person }: Call<Paging>) =>
  state.world.communityPosts.filter((entry) => maySee(state, person, entry));

/** The community's feeds, and a person's own lists. */
export const postLists: Area = {
  routes: [
    post('/lumi-community/post/list', feedPage),

    post<Paging>('/lumi-community/post/list/adolescent', (call) =>
      countedPage(
        call,
        everyVisible(call).filter(({ shelf }) => shelf === 'youth'),
      ),
    ),

    post<Paging & { postType?: number }>('/lumi-community/post/list-my', (call) => {
      const { state, person, body } = call;
      const own = feedPosts(state, person).filter(
        ({ authorId, type }) =>
          authorId === person.userId && (!body.postType || type === body.postType),
      );
      return countedPage(call, own);
    }),

    post<Paging & { listType?: number }>('/lumi-community/post/list-like-favorite', (call) => {
      const { person, body } = call;
      // List type 2 reads the saves and any other value the likes. A missing mark gives 0, which
      // the filter below drops, and the same time then sorts the latest mark to the front.
      const markedAt = (entry: Post) =>
        markOf(body.listType === 2 ? entry.savedBy : entry.likedBy, person)?.at ?? 0;
      // A post that explains a word stands in no feed, but whoever saved it wants it back.
      const marked = everyVisible(call).filter(
        (entry) => entry.shelf !== 'youth' && markedAt(entry),
      );
      return countedPage(
        call,
        marked.sort((one, other) => markedAt(other) - markedAt(one)),
      );
    }),

    get('/lumi-community/post/topic', ({ state, person, query }): TopicHeader => {
      const topic = topicById(state, query.topicId) ?? refuse('话题不存在');
      // Raised before the topic is copied, so the answer already includes this view: 41 is sent as
      // 42.
      topic.browseCount += 1;
      const inTopic = { postListType: PostListType.TOPIC, param: { topicId: topic.topicId } };
      const authors = feedPosts(state, person)
        .filter((entry) => belongs(state, person, entry, inTopic))
        .map(({ authorId }) => authorId);
      // Each author counts once, so posts by 7, 7 and 9 give 2. The field follows the spread in
      // order to replace any count the topic itself carries.
      return { ...topic, joinCount: new Set(authors).size };
    }),

    get(
      '/lumi-community/post/config',
      (): CommunityPostConfig => ({ showFloatingBall: true, message: '说说今天的心情吧' }),
    ),
  ],
};
