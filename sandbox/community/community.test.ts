// @vitest-environment node
import { expect, it } from 'vitest';
import type { CommunityPostItem, PostDetail, PostListPage } from '#/api/posts';
import { pass, runHub, state, TestPhone } from '../rooms/testHub';
import { who } from '../world/people';
import { isTreeHole, likeCount, type Post, postById, postCounts } from '../world/posts';

runHub({ played: false });

const asking =
  (number: string) =>
  <Content>(path: string, fields: Record<string, unknown> = {}) =>
    new TestPhone(number).http<Content>(path, fields);
const [her, him] = [asking(who.customer), asking(who.newcomer)];
type Ask = typeof her;

const feeds = [
  ...[0, 1, 2, 3, 5].map((postLabel) => ({ postListType: 1, param: { postLabel } })),
  { postListType: 2 },
  ...[1, 2, 3, 4, 5, 6, 7, 8].map((topicId) => ({ postListType: 3, param: { topicId } })),
  ...[1, 2, 3, 4].map((consultType) => ({ postListType: 5, param: { consultType } })),
];
const treeHole = { postListType: 4 };

const all = (ask: Ask, query: object, path = '/post/list') =>
  ask<PostListPage>(path, { ...query, pageSize: 1000 }).records;
const ids = (records: CommunityPostItem[]) => records.map(({ post }) => post!.postId);
const release = (ask: Ask, wish: object) =>
  ask<{ postId: number }>('/post/release', { type: 3, content: '你好', ...wish }).postId;

/** Whatever somebody can learn of a post, after trying to like and save it. */
function everythingAbout(ask: Ask, { postId }: Post) {
  const acts = ['like', 'favorite'].map((name) =>
    ask(`/post-action/${name}`, { postId, action: 1 }),
  );
  const listed = [
    ...[...feeds, treeHole].flatMap((query) => all(ask, query)),
    ...[1, 2].flatMap((listType) => all(ask, { listType }, '/post/list-like-favorite')),
    ...all(ask, {}, '/post/list-my'),
    ...all(ask, {}, '/post/list/adolescent'),
  ].filter(({ post }) => post!.postId === postId);
  const single = ['detail', 'state', 'list-item'].map((name) => ask(`/post/${name}`, { postId }));
  return [...acts, ...listed, ...single].filter(Boolean);
}

it('tells nobody who wrote in the tree hole', () => {
  const posts = state.world.communityPosts.filter(isTreeHole);
  expect(posts).toHaveLength(12);
  for (const number of [who.customer, who.newcomer, who.counsellor, who.host]) {
    const ask = asking(number);
    for (const post of posts) {
      const { userId, nickname, avatar, account } = state.byId(post.authorId)!;
      if (account === number) continue;
      const told = JSON.stringify(everythingAbout(ask, post));
      expect(told).toContain(post.alias!.name);
      for (const secret of [userId, nickname, avatar]) expect(told).not.toContain(secret);
    }
  }
});

it('gives each tree-hole post an author of its own, whom nobody has blocked', () => {
  const userIds = all(her, treeHole).map(({ user }) => user!.userId);
  expect(new Set(userIds).size).toBe(12);
  expect(userIds.filter(state.byId)).toEqual([]);
  for (const status of her<object[]>('/blacklist/batch/status', { userIds }))
    expect(status).toEqual({ blockStatus: 0, beingBlockStatus: 0, blockedNickName: '' });
});

it('shows authors their own tree-hole posts under the alias, and their id in the detail only', () => {
  const [record] = all(her, { postType: 1 }, '/post/list-my');
  expect(record).toMatchObject({ post: { isOwn: 1 }, comment: { name: record!.user!.nickname } });
  expect(JSON.stringify(record)).not.toMatch(/100001|小满/);
  const { user } = her<PostDetail>('/post/detail', { postId: record!.post!.postId });
  expect(user).toEqual({ ...record!.user, userId: '100001' });
});

it('keeps the alias that it gave, and takes no real name or portrait for one', () => {
  const aliasFor = (wish: object) => postById(state, release(her, { type: 1, ...wish }))!.alias;
  const given = her<Record<string, string>>('/post/anonymous');
  expect(aliasFor(given)).toEqual({ name: given.anonymousName, avatar: given.anonymousAvatar });

  const { nickname, avatar } = state.byId('100001')!;
  const alias = aliasFor({ anonymousName: nickname, anonymousAvatar: avatar })!;
  expect(alias.name).not.toBe(nickname);
  expect(alias.avatar).not.toBe(avatar);
});

it('keeps the tree hole out of the other feeds and of the counts that others see', async () => {
  him('/user-follow/follow', { followedUserId: '100001' });
  const seen = () => [
    feeds.map((query) => ids(all(him, query))),
    him<{ joinCount: number }>('/post/topic', { topicId: 2 }).joinCount,
    him('/community/home-card'),
    postCounts(state, state.byId('100002')!, '100001'),
  ];
  const before = seen();
  const postId = release(her, { type: 1, topicId: 2 });
  await pass(2);
  expect(ids(all(him, treeHole))[0]).toBe(postId);
  expect(seen()).toEqual(before);
});

it.each([
  { visibility: 3, follows: true, isSeen: false },
  { visibility: 2, follows: false, isSeen: false },
  { visibility: 2, follows: true, isSeen: true },
])('gives a post out by its visibility: %o', async ({ visibility, follows, isSeen }) => {
  if (follows) him('/user-follow/follow', { followedUserId: '100001' });
  const post = postById(state, release(her, { visibility, topicId: 2 }))!;
  await pass(2);
  expect(everythingAbout(him, post).length > 0).toBe(isSeen);
  expect(ids(all(her, {}, '/post/list-my'))).toContain(post.postId);
});

it('keeps the thirteen posts of youth mode to themselves', () => {
  const youth = ids(all(her, {}, '/post/list/adolescent'));
  expect(youth).toEqual(Array.from({ length: 13 }, (_, place) => 9001 + place));
  const elsewhere = feeds.flatMap((query) => ids(all(her, query)));
  expect(elsewhere.filter((id) => Number(id) < 10_000)).toEqual([]);
});

it('gives back a saved post that stands in no feed', () => {
  const { postId } = state.world.communityPosts.find(({ shelf }) => shelf === 'term')!;
  him('/post-action/favorite', { postId, action: 1 });
  expect(ids(all(him, { listType: 2 }, '/post/list-like-favorite'))).toEqual([postId]);
});

it.each([
  { postListType: 1, param: {} },
  { postListType: 3, param: { topicId: 5, rankType: 2 } },
])('lets a new post shift no page: %o', async (query) => {
  const before = ids(all(her, query));
  const { lastScore, lastPostId } = her<PostListPage>('/post/list', query);
  release(him, { topicId: 5 });
  await pass(2);
  const second = her<PostListPage>('/post/list', { ...query, pageNo: 2, lastScore, lastPostId });
  expect(ids(second.records)).toEqual(before.slice(10, 20));
});

it.each([
  { content: '你好', ends: 2 },
  { content: '详情加微信', ends: 3 },
])('reviews a post for two seconds: %o', async ({ content, ends }) => {
  const postId = release(her, { content });
  expect(her('/post/state', { postId })).toMatchObject({ state: 1 });
  expect(ids(all(her, feeds[0]!))).not.toContain(postId);
  await pass(2);
  expect(her('/post/state', { postId })).toMatchObject({ state: ends });
  expect(ids(all(him, feeds[0]!)).includes(postId)).toBe(ends === 2);
});

it('lets a played customer like a new post', async () => {
  state.world.played = true;
  const post = postById(state, release(her, {}))!;
  await pass(8);
  expect(likeCount(post)).toBe(1);
});
