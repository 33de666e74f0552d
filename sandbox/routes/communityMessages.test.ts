// @vitest-environment node
import { expect, it } from 'vitest';
import type { PageResult } from '#/api/calls';
import type { CommunityMessage } from '#/api/community';
import { MessageType } from '#/api/postCodes';
import { notify } from '../community/messages';
import { runHub, state, TestPhone } from '../rooms/testHub';
import { who } from '../world/people';
import { commentsOf, isTreeHole } from '../world/posts';

runHub({ played: false });

/**
 * Each call makes a new `TestPhone`, so what carries over from one call to the next is the state
 * of the hub.
 */
const ask = <Content>(number: string, path: string, fields = {}) =>
  new TestPhone(number).http<Content>(path, fields);
const list = (number: string, messageType: number, more = {}) =>
  ask<PageResult<CommunityMessage>>(number, '/message/list', { messageType, ...more }).records;
const news = () => ask(who.customer, '/message/quantity');
const like = (number: string, action: number) =>
  ask(number, '/post-action/like', { postId: 10_004, action });

it('tells of a like and a follow once, never of one’s own, and clears each kind by itself', () => {
  // The customer's own like must add nothing, and the newcomer's sequence of 1, 2, 1 must add one
  // message, not two.
  like(who.customer, 1);
  for (const action of [1, 2, 1]) like(who.newcomer, action);
  for (const step of ['follow', 'unfollow', 'follow'])
    ask(who.newcomer, `/user-follow/${step}`, { followedUserId: '100001' });
  // The customer starts with counters of 2, 1 and 1. One counted like and one counted follow make
  // 3 and 2, and the comments stay at 1.
  expect(news()).toMatchObject({ likesAndFavorites: 3, newFollows: 2, comments: 1 });
  expect(list(who.customer, MessageType.FOLLOWS)[0]!.user).toMatchObject({
    userId: '100002',
    followStatus: 3,
  });

  ask(who.customer, '/message/clear', { messageType: MessageType.LIKES });
  expect(news()).toMatchObject({ likesAndFavorites: 0, newFollows: 2, comments: 1 });
});

it('lets a new message shift no page', () => {
  const before = list(who.customer, MessageType.LIKES, { pageSize: 100 });
  // More than the 20 rows of a default page, so the second page below has 5 rows to compare.
  expect(before).toHaveLength(25);
  like(who.newcomer, 1);
  // Sending the id of the first row caps the list there, so a message made by the like stays out.
  // Without the id it would push each row down by one, and page 2 would begin with the last row of
  // page 1.
  expect(list(who.customer, MessageType.LIKES, { pageNo: 2, id: before[0]!.id })).toEqual(
    before.slice(20),
  );
});

it('shows the author of a tree-hole post as its alias, also to somebody she follows', () => {
  const her = state.byId('100001')!;
  const post = state.world.communityPosts.find(
    (one) => isTreeHole(one) && one.authorId === her.userId,
  )!;
  const [answered, comment] = commentsOf(state, post);
  // The reader is whoever wrote the first comment, so both notices below, of a like and of an
  // answer to that comment, concern the same person.
  const reader = state.byId(answered!.authorId)!;
  // The post's author now follows the reader, which would earn an ordinary actor the mark of a
  // fan. The alias has to keep status 10, or the mark would link it to her.
  ask(who.customer, '/user-follow/follow', { followedUserId: reader.userId });
  notify(state, her, { kind: 'likeComment', comment: answered! });
  notify(state, her, { kind: 'comment', post, comment: comment!, answered });

  for (const messageType of [MessageType.LIKES, MessageType.COMMENTS]) {
    const [told] = list(reader.account, messageType);
    expect(told!.user).toMatchObject({ nickname: post.alias!.name, followStatus: 10 });
    // Searching the whole message as JSON also catches the real author in fields other than
    // `user`.
    expect(JSON.stringify(told)).not.toMatch(/100001|小满/);
  }
});

it('gives out no word of what has been deleted', () => {
  const told = [MessageType.LIKES, MessageType.COMMENTS].flatMap((type) =>
    list(who.customer, type, { pageSize: 100 }),
  );
  // These counts make sure that the lists do contain deleted posts and a deleted comment. Without
  // them the text check below could pass on a list that has none.
  expect(told.filter(({ post }) => post!.postStatus === 4)).toHaveLength(2);
  expect(told.filter(({ post }) => post!.commentStatus === 0)).toHaveLength(1);
  expect(JSON.stringify(told)).not.toMatch(/发型|短发|刷手机/);
});
