/*
 * Draws a list that shows nothing and drives useCommunityPosts and useEndReached together through
 * it. Requests for pages stay open in a shared array until a test answers or rejects them by their
 * index, which lets it act while one is on its way. The number of requests is checked as often as
 * the posts, since asking too often is an error too.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import type { PostListQuery } from '#/api/posts';
import { setUpDrawing } from '#/ui/testing';
import { notePostDeleted } from './deletedPosts';
import { normalisePosts } from './records';
import { type Feed, useCommunityPosts, useEndReached } from './useCommunityPosts';

/**
 * Hoisted because the mock's factory is lifted above the imports and needs it.
 */
const asked = vi.hoisted(
  () => [] as { query: PostListQuery; resolve(page: object): void; reject(): void }[],
);
vi.mock('#/api/posts', () => ({
  getCommunityPostsApi: (query: PostListQuery) =>
    new Promise((resolve, reject) => asked.push({ query, resolve, reject })),
  // postCopy.ts, which records.ts brings in, reads this and the next one while it loads, so the
  // mock must have them.
  communityPostLikeApi() {},
  communityPostFavoriteApi() {},
}));
vi.mock('#/shell/logger', () => ({ logger: { error() {} } }));

const draw = setUpDrawing();
let feed: Feed;
let reachEnd: () => void;
// Emptied in place, as the mock keeps pushing to this same array.
beforeEach(() => void asked.splice(0));

function List({ rankType = 1, isInSight = true }) {
  // The options are a new object in each render; the feed goes by their JSON and starts anew only
  // when that differs.
  feed = useCommunityPosts({ postListType: 3, param: { topicId: 5, rankType } });
  reachEnd = useEndReached(feed, isInSight);
  return null;
}

const record = (postId: number) => ({
  post: { postId, likes: 0, isLike: 0, favorites: 0, isFavorite: 0, comments: 0, createTime: '' },
});
const answer = (call: number, ids: number[], rest: object = {}) =>
  act(async () => asked[call]!.resolve({ records: ids.map(record), hasNext: true, ...rest }));
const listed = () => feed.posts.map(({ post }) => post!.postId);

it('sends the cursor from the second page on, and lists no post twice', async () => {
  draw(<List />);
  await answer(0, [9, 8], { lastPostId: 8 });
  act(reachEnd);
  expect(asked[0]!.query).not.toHaveProperty('lastScore');
  expect(asked[1]!.query).toMatchObject({ pageNo: 2, lastScore: 0, lastPostId: 8 });
  expect(feed).toMatchObject({ loading: true, refreshing: false });

  // Put in while page 2 is on its way: the list is 7, 9, 8 when the reply comes, so only 6 of it
  // is new. Inserting 8 then moves it to the front.
  act(() => feed.insertPost(record(7)));
  await answer(1, [8, 7, 6]);
  act(() => feed.insertPost(record(8)));
  expect(listed()).toEqual([8, 7, 9, 6]);
  expect(asked).toHaveLength(2);
});

it('closes up when one of its posts is deleted elsewhere', async () => {
  draw(<List />);
  await answer(0, [12, 11, 10]);
  // The id is a string here and a number in the record, and must still match.
  act(() => notePostDeleted('11'));
  expect(listed()).toEqual([12, 10]);
});

it('lets a reply for earlier options change nothing and hold up nothing', async () => {
  draw(<List />);
  draw(<List rankType={2} />);
  expect(asked[1]!.query).toMatchObject({ pageNo: 1, param: { rankType: 2 } });
  // The late reply goes to the feed that asked for it, which is no longer the one drawn.
  await answer(0, [1]);
  expect(feed).toMatchObject({ posts: [], loading: true });
  await answer(1, [2]);
  expect(listed()).toEqual([2]);
});

it('loads the other order after an empty one', async () => {
  draw(<List />);
  await answer(0, [], { hasNext: false });
  draw(<List rankType={2} />);
  expect(asked).toHaveLength(2);
});

it('goes on after a page that added nothing, and waits to be told after one that failed', async () => {
  draw(<List />);
  await answer(0, [1]);
  act(reachEnd);
  // Page 2 repeats post 1, so the length is still the one at which the end was reached, and page 3
  // is asked for without another call.
  await answer(1, [1]);
  await act(async () => asked[2]!.reject());
  act(reachEnd);
  expect(asked.map(({ query }) => query.pageNo)).toEqual([1, 2, 3]);
  expect(feed).toMatchObject({ posts: [record(1)], hasMore: true, hasFailed: true });
  act(feed.loadMore);
  await answer(3, [2]);
  // A failed load does not advance the page number, so the same page is asked for again.
  expect(asked[3]!.query.pageNo).toBe(3);
  expect(listed()).toEqual([1, 2]);
});

it('asks for no second page while it is out of sight', async () => {
  draw(<List isInSight={false} />);
  await answer(0, [1]);
  // The reached end is remembered though nothing is loaded, and made up for once the list is in
  // sight.
  act(reachEnd);
  expect(asked).toHaveLength(1);
  draw(<List />);
  expect(asked).toHaveLength(2);
});

it('fills in absent fields of an author but not null ones, and keeps the post object', () => {
  const { post } = record(1);
  const user = { userId: 7, avatar: null };
  const records = normalisePosts([null, { user }, { post, user }]);
  expect(records).toMatchObject([{ user: { ...user, nickname: '用户' }, live: { liveStatus: 0 } }]);
  // The same object and not a copy, because postCopy.ts finds the user's likes by it.
  expect(records[0]!.post).toBe(post);
});
