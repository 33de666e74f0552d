/*
 * Turns stored messages about likes, favourites, follows and comments into what their reader may
 * see. A message refers to its post, comments and actor by id, so each listing looks them up
 * afresh, and what has since been deleted or closed shows as gone. The unread counters on the
 * person are kept apart from the messages: listing leaves them as they are, and clearing sets one
 * to zero without removing a message.
 */
import type { CommunityMessage } from '#/api/community';
import {
  ActionType,
  FOLLOWS_ME,
  FollowStatus,
  MessageType,
  ProductType,
  PublishState,
} from '#/api/postCodes';
import { listOf, type Message, type News } from '../community/messages';
import { timeText } from '../community/views';
import { type Area, get, post, refuse } from '../server/area';
import { pageOf } from '../server/paging';
import type { Person, State } from '../server/state';
import { isFollowing } from '../world/follows';
import { who } from '../world/people';
import { type Comment, maySee, postById, userOf, writerOf } from '../world/posts';

const lists: Record<number, keyof News> = {
  [MessageType.LIKES]: 'likesAndFavorites',
  [MessageType.FOLLOWS]: 'newFollows',
  [MessageType.COMMENTS]: 'comments',
};
/**
 * A missing, unknown or non-numeric type finds no entry and is refused, so clearing can only write
 * to one of the counters above.
 */
const listNamed = (messageType: unknown) => lists[Number(messageType)] ?? refuse('消息类型不存在');

/**
 * The `Record` over the message kinds makes the type checker ask for an entry when a kind is
 * added. A like of a comment has the same code as a like of a post; `productType` in `recordOf`
 * separates them by the comment id.
 */
const actionTypes: Record<Message['kind'], number> = {
  like: ActionType.LIKE,
  likeComment: ActionType.LIKE,
  favorite: ActionType.FAVORITE,
  follow: ActionType.FOLLOW,
  comment: ActionType.COMMENT,
};

/** What became of the post and the comments. A post that is closed to the reader counts as deleted. */
function subjectOf(state: State, reader: Person, message: Message): CommunityMessage['post'] {
  const { postId, commentId, actionCommentId } = message;
  if (!postId) return null;
  const entry = postById(state, postId);
  const seen = entry && maySee(state, reader, entry) ? entry : undefined;
  // `own` belongs to `commentId` and `theirs` to `actionCommentId`. The search finds deleted
  // comments too, because their level and parent are still reported; `stands` and `textOf` hold
  // back their words.
  const [own, theirs] = [commentId, actionCommentId].map((wanted) =>
    state.world.comments.find(({ id }) => id === wanted),
  );
  // A comment stands only as long as its post is visible to the reader, so closing the post hides
  // the comment texts as well.
  const stands = (comment?: Comment) => Boolean(seen && comment && !comment.isDelete);
  // A standing comment without text is shown as a picture. One that no longer stands gives an
  // empty string, which the action comment below replaces with a notice of deletion.
  const textOf = (comment?: Comment) => (stands(comment) ? comment?.content || '[图片]' : '');
  return {
    postId,
    postStatus: seen ? PublishState.PUBLISHED : PublishState.GONE,
    postPicture: seen?.imageUrls[0],
    postContent: seen && (seen.content || seen.title),
    actionTime: timeText(message.at).slice(5),
    ...(commentId && {
      commentId,
      commentLevel: own?.parentId ? 2 : 1,
      parentCommentId: own?.parentId || null,
      commentContent: textOf(own),
      commentStatus: Number(stands(own)),
    }),
    ...(actionCommentId && {
      actionCommentId,
      actionCommentContent: textOf(theirs) || '该评论已删除',
      actionCommentStatus: Number(stands(theirs)),
      isLike: Number(theirs?.likedBy.includes(reader.userId) ?? false),
    }),
  };
}

function recordOf(state: State, reader: Person, message: Message): CommunityMessage {
  const { id, kind, actorId, postId, commentId, at } = message;
  const entry = postById(state, postId);
  // With a post at hand `writerOf` decides how the actor appears, so the author of a tree-hole
  // post comes under the alias. `userOf` serves messages without a post, such as follows.
  const actor = entry ? writerOf(state, reader, entry, actorId) : userOf(state, reader, actorId);
  // An alias cannot be followed, and so never gives itself away as a fan.
  const isFan =
    actor.followStatus === FollowStatus.UNFOLLOWED &&
    isFollowing(state, { userId: actorId }, reader);
  return {
    id,
    actionType: actionTypes[kind],
    productType: commentId ? ProductType.COMMENT : ProductType.POST,
    user: {
      ...actor,
      ...(isFan && { followStatus: FOLLOWS_ME }),
      actionTime: timeText(at).slice(5),
    },
    post: subjectOf(state, reader, message),
  };
}

/** Who liked, followed or answered. `notify` makes these messages. */
export const communityMessages: Area = {
  person: ({ account }) => ({
    news:
      account === who.customer
        ? { likesAndFavorites: 2, newFollows: 1, comments: 1 }
        : { likesAndFavorites: 0, newFollows: 0, comments: 0 },
  }),
  routes: [
    get('/lumi-community/message/quantity', ({ person }) => ({ ...person.news, seconds: 60 })),

    post<{ messageType?: number; pageNo?: number; pageSize?: number; id?: number | string }>(
      '/lumi-community/message/list',
      ({ state, person, body }) => {
        const list = listNamed(body.messageType);
        // Without a usable id the bound is infinite and lets each message through. A client that
        // sends the first id of page 1 with later pages keeps newer messages out, so the rows do
        // not shift between pages.
        const newest = Number(body.id) || Number.POSITIVE_INFINITY;
        const all = state.world.communityMessages.filter(
          ({ id, kind, readerId }) =>
            readerId === person.userId && listOf[kind] === list && id <= newest,
        );
        // Reversing gives the newest first, which relies on messages being stored in the order in
        // which they were made.
        const { records, hasNext } = pageOf(all.toReversed(), body.pageNo, body.pageSize);
        return { records: records.map((message) => recordOf(state, person, message)), hasNext };
      },
    ),

    get('/lumi-community/message/clear', ({ person, query }) => {
      person.news[listNamed(query.messageType)] = 0;
      return true;
    }),
  ],
};
