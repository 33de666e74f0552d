// @vitest-environment node
import { expect, it } from 'vitest';
import type { AddedComment, CommentPage, PostComment, ReplyPage } from '#/api/comments';
import type { PostDetail } from '#/api/posts';
import { pass, runHub, state, TestPhone } from '../rooms/testHub';
import { isFollowing } from '../world/follows';
import { who } from '../world/people';
import { commentsOf, isTreeHole, postById } from '../world/posts';

runHub({ played: false });

const TOWER = 10_002;
const ask = <Content>(number: string, path: string, fields: Record<string, unknown> = {}) =>
  new TestPhone(number).http<Content>(path, fields);
const ids = (comments?: PostComment[] | null) => comments!.map(({ id }) => id);
const firstLevel = (number: string, postId: number, more = {}) =>
  ask<CommentPage>(number, '/comment/firstLevel', { postId, pageSize: 100, ...more }).records!;
const add = (number: string, postId: number, parentId?: unknown) =>
  ask<AddedComment>(number, '/comment/add', { postId, parentId, comment: '你好', picture: '' });

async function release(number: string, wish: object) {
  const post = { type: 3, content: '你好', ...wish };
  const { postId } = ask<{ postId: number }>(number, '/post/release', post);
  await pass(2);
  return postById(state, postId)!;
}

it('hides the author of a tree-hole post in its comments and in the messages that they cause', async () => {
  const { postId, alias } = await release(who.customer, { type: 1 });
  const theirs = add(who.counsellor, postId);
  const answer = add(who.customer, postId, theirs.id);
  add(who.customer, postId);
  ask(who.customer, '/comment/like', { commentId: theirs.id });
  const added = add(who.counsellor, postId, answer.id);
  expect(added.toUser?.nickname).toBe(alias!.name);

  const { userId, nickname, avatar } = state.byId('100001')!;
  for (const told of [
    added,
    firstLevel(who.counsellor, postId),
    firstLevel(who.newcomer, postId),
    ask(who.newcomer, '/comment/secondLevel', { firstCommentId: theirs.id }),
    ...[1, 4].map((messageType) => ask(who.counsellor, '/message/list', { messageType })),
  ].map((reply) => JSON.stringify(reply))) {
    expect(told).toContain(alias!.name);
    for (const secret of [userId, nickname, avatar]) expect(told).not.toContain(secret);
  }
});

it("does not label a counsellor's tree-hole post as a counsellor's", async () => {
  const { postId } = await release(who.counsellor, { type: 1 });
  expect(ask<PostDetail>(who.newcomer, '/post/detail', { postId }).post?.consultType).toBe(0);
});

it("refuses whom the post's or the comment's author has blocked, but never for an alias", () => {
  const blocked = '13800000012';
  expect(() => add(blocked, TOWER)).toThrow('已关闭互动');
  const hers = add(who.counsellor, 10_001);
  expect(() => add(blocked, 10_001, hers.id)).toThrow('已关闭互动');

  const secret = state.world.communityPosts.find(isTreeHole)!;
  const author = state.byId(secret.authorId)!;
  author.blocked.push('100002');
  const aliased = add(author.account, secret.postId);
  expect(add(who.newcomer, secret.postId, aliased.id).firstAddComment).toBe(true);
});

it('gives out and takes nothing under a post that one may not see', async () => {
  const { postId } = await release(who.customer, { visibility: 3 });
  const commentId = add(who.customer, postId).id;
  const fields = { postId, commentId, firstCommentId: commentId, comment: '你好' };
  for (const name of ['firstLevel', 'secondLevel', 'count', 'add', 'like', 'delete'])
    expect(() => ask(who.newcomer, `/comment/${name}`, fields)).toThrow('原内容已删除');
  expect(() => add(who.newcomer, TOWER, commentId)).toThrow('原内容已删除');
});

it('keeps the order of a listing through likes and deletions', () => {
  const listing = { requestId: 'one', pageSize: 10 };
  const all = ids(firstLevel(who.newcomer, TOWER, { requestId: 'one' }));
  expect(all).toHaveLength(25);
  state.world.comments.find(({ id }) => id === all[15])!.otherLikes = 9000;
  ask(who.counsellor, '/comment/delete', { commentId: all[9] });
  const second = firstLevel(who.newcomer, TOWER, { ...listing, lastCommentId: all[9] });
  expect(ids(second)).toEqual(all.slice(10, 20));
  expect(firstLevel(who.newcomer, TOWER, { requestId: 'two' })[0]!.id).toBe(all[15]);
});

it('pins a comment and a reply, and gives each once', () => {
  const [thread, ...others] = ids(firstLevel(who.newcomer, TOWER));
  const pinned = firstLevel(who.newcomer, TOWER, { requestId: 'a', topFirstLevelId: others[20] });
  expect(ids(pinned)).toEqual([others[20], thread, ...others.toSpliced(20, 1)]);

  const repliesOf = (more: object) =>
    ids(
      ask<ReplyPage>(who.newcomer, '/comment/secondLevel', {
        firstCommentId: thread,
        pageSize: 100,
        ...more,
      }).secondLevels,
    );
  const replies = repliesOf({});
  const topSecondLevelId = replies[6];
  expect(firstLevel(who.newcomer, TOWER, { topSecondLevelId })[0]).toMatchObject({
    secondLevels: [{ id: topSecondLevelId }],
    secondRemainNum: 13,
  });
  expect(repliesOf({ topSecondLevelId })).toEqual(replies.toSpliced(6, 1));
});

it('lets only writer and author delete, a comment with its replies, and everybody vote once', () => {
  const commentId = firstLevel(who.newcomer, TOWER)[0]!.id;
  expect(() => ask(who.newcomer, '/comment/delete', { commentId })).toThrow();
  expect(() => ask(who.newcomer, '/post/delete', { postId: TOWER })).toThrow();
  ask(who.counsellor, '/comment/delete', { commentId });
  expect(ask(who.newcomer, '/comment/count', { postId: TOWER })).toEqual({ commentCount: 24 });

  const vote = (optionId: number) =>
    ask(who.newcomer, '/post-action/vote', { postId: TOWER, optionId });
  vote(2);
  expect(() => vote(1)).toThrow('已经投过');
});

it('lets played customers comment, and follow a writer once, but not for the tree hole', async () => {
  state.world.played = true;
  const fans = [];
  for (const type of [1, 3, 3]) {
    const post = await release(who.newcomer, { type });
    await pass(6);
    expect(commentsOf(state, post)).toHaveLength(1);
    fans.push(state.people.filter((fan) => isFollowing(state, fan, { userId: '100002' })).length);
  }
  expect(fans).toEqual([0, 1, 1]);
});

it('lets a played author like and answer a comment, once', async () => {
  state.world.played = true;
  const { postId } = state.world.communityPosts.find(({ authorId }) => authorId === '100031')!;
  await pass(1);
  const { id } = add(who.newcomer, postId);
  await pass(20);
  expect(firstLevel(who.newcomer, postId, { topFirstLevelId: id })[0]).toMatchObject({
    isAuthorLike: 1,
    secondLevels: [{ isAuthor: true }],
  });
});
