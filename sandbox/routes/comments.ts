/*
 * Reads and changes the comments under community posts, in two levels: comments on the post and
 * replies to a comment. Handlers that touch a post or comment first resolve it through `postFor`
 * or `commentFor`, which refuse what is deleted or hidden from the person, so the later steps work
 * on entries that exist. Listings are cut with `pageAfter` and turned into the reader's view.
 * Adding, liking and deleting change the shared state that the next listing reads.
 */
import type {
  AddedComment,
  CommentCursor,
  CommentPage,
  NewComment,
  ReplyCursor,
  ReplyPage,
} from '#/api/comments';
import {
  addComment,
  commentView,
  listingOf,
  mayDelete,
  pageAfter,
  repliesTo,
  setCommentLike,
} from '../community/comments';
import { type Area, get, post, refuse } from '../server/area';
import type { Person, State } from '../server/state';
import { ownPicture } from '../server/uploads';
import { type Comment, commentsOf, isAliased, type Post, visiblePost } from '../world/posts';
import { risky } from './community';

const LONGEST = 300;
const PREVIEWED = 2;

const postFor = (state: State, person: Person, postId: unknown) =>
  visiblePost(state, person, postId) ?? refuse('原内容已删除');

/** A comment that still stands, with its post, for somebody who may see that. */
function commentFor(state: State, person: Person, commentId: unknown) {
  // Ids come in as text or numbers, so the wanted one is converted before the strict comparison.
  // An undefined id becomes NaN, which equals no id and ends in the refusal.
  const comment = state.world.comments.find(({ id }) => id === Number(commentId));
  if (!comment || comment.isDelete) refuse('原内容已删除');
  return { comment, entry: postFor(state, person, comment.postId) };
}

/** An alias has blocked nobody: a refusal would tell who is behind it. */
const shutsOut = (state: State, entry: Post, userId: string, writer: Person) =>
  !isAliased(entry, userId) && state.byId(userId)?.blocked.includes(writer.userId);

/** The two levels of comments under a post. */
export const comments: Area = {
  routes: [
    post<Partial<CommentCursor>>(
      '/lumi-community/comment/firstLevel',
      ({ state, person, body }): CommentPage => {
        const entry = postFor(state, person, body.postId);
        const view = (comment: Comment) => commentView(state, person, entry, comment);
        // Joins the user id to the request id, so that equal request ids of two people still give
        // two names.
        const name = `${person.userId} ${body.requestId}`;
        const listing = listingOf(state, entry, name, Number(body.topFirstLevelId));
        const { page, haveNextPage } = pageAfter(listing, body.lastCommentId, body.pageSize || 10);
        const records = page.map((comment) => {
          const replies = repliesTo(state, entry, comment);
          const pinned = replies.find(({ id }) => id === Number(body.topSecondLevelId));
          // A reply asked for by `topSecondLevelId` replaces the usual preview instead of heading
          // it. Of five replies the usual preview shows 2 and leaves a `secondRemainNum` of 3;
          // with a pinned reply it shows 1 and leaves 4.
          const preview = pinned ? [pinned] : replies.slice(0, PREVIEWED);
          return {
            ...view(comment),
            secondLevels: preview.map(view),
            secondRemainNum: replies.length - preview.length,
          };
        });
        return { commentCount: commentsOf(state, entry).length, records, haveNextPage };
      },
    ),

    post<Partial<ReplyCursor>>(
      '/lumi-community/comment/secondLevel',
      ({ state, person, body }): ReplyPage => {
        const { comment, entry } = commentFor(state, person, body.firstCommentId);
        // The cursor may be the very reply that is left out.
        const isWanted = (id: number) =>
          id !== Number(body.topSecondLevelId) || id === Number(body.lastCommentId);
        // Leaves out the reply that the first level has already shown as pinned, which would
        // otherwise appear twice.
        const replies = state.world.comments.filter(
          ({ id, parentId }) => parentId === comment.id && isWanted(id),
        );
        const { page, haveNextPage } = pageAfter(replies, body.lastCommentId, body.pageSize || 5);
        const secondLevels = page.map((reply) => commentView(state, person, entry, reply));
        return { secondLevels, haveNextPage };
      },
    ),

    post('/lumi-community/comment/count', ({ state, person, query }) => ({
      commentCount: commentsOf(state, postFor(state, person, query.postId)).length,
    })),

    post<{ content?: string }>('/lumi-community/comment/audit', ({ body }) => ({
      hasRisky: risky.test(body.content ?? ''),
    })),

    post<Partial<NewComment>>(
      '/lumi-community/comment/add',
      ({ state, person, body }): AddedComment => {
        const entry = postFor(state, person, body.postId);
        // The answered comment goes through `commentFor` too, so a reply to a deleted comment is
        // refused before anything is written.
        const answered = body.parentId
          ? commentFor(state, person, body.parentId).comment
          : undefined;
        // The parent id and the post id arrive separately and may not belong together. Without
        // this check a reply could hang under a comment of another post.
        if (answered && answered.postId !== entry.postId) refuse('原内容已删除');
        // Both the post's author and the author of the answered comment can shut the writer out.
        // For a comment on the post itself the second entry falls back to the post's author, who
        // is then simply checked twice.
        const concerned = [entry.authorId, answered?.authorId ?? entry.authorId];
        if (concerned.some((userId) => shutsOut(state, entry, userId, person)))
          refuse('该帖子已关闭互动，不可评论');

        const content = String(body.comment ?? '').trim();
        const picture = body.picture ? ownPicture(body.picture) : '';
        // The text is trimmed by now, so a comment of mere blanks counts as empty and passes only
        // with a picture.
        if (!content && !picture) refuse('请输入评论内容');
        // Counts the trimmed text in UTF-16 units: 300 pass, 301 are refused, and an emoji usually
        // takes two or more.
        if (content.length > LONGEST) refuse(`评论最多${LONGEST}字`);
        if (risky.test(content)) refuse('评论内容包含敏感词汇，请修改后再试');

        // Looked up before `addComment`, so that the new comment cannot count as an earlier one.
        // Deleted comments do count, because they stay in the list with a flag.
        const firstAddComment = !state.world.comments.some(
          ({ authorId }) => authorId === person.userId,
        );
        const written = { content, picture, answered, isByHand: true };
        const comment = addComment(state, person, entry, written);
        return { ...commentView(state, person, entry, comment), firstAddComment };
      },
    ),

    get('/lumi-community/comment/like', ({ state, person, query }) => {
      const { comment } = commentFor(state, person, query.commentId);
      // Without a `likeType` the call toggles the present state. With one, 1 sets the like and
      // another value takes it back; the answer uses the codes 1 and 2 in the same sense.
      const isOn = query.likeType
        ? Number(query.likeType) === 1
        : !comment.likedBy.includes(person.userId);
      setCommentLike(state, person, comment, isOn);
      return { likeType: isOn ? 1 : 2 };
    }),

    get('/lumi-community/comment/delete', ({ state, person, query }) => {
      const { comment, entry } = commentFor(state, person, query.commentId);
      if (!mayDelete(person, entry, comment)) refuse('不能删除这条评论');
      // Deleting sets a flag on the comment and its replies and removes no entry, so messages that
      // point to them can still find them and report them as deleted.
      for (const gone of [comment, ...repliesTo(state, entry, comment)]) gone.isDelete = true;
      return true;
    }),
  ],
};
