/*
 * Shapes stored posts into what the client receives. Text, counters and times have functions of
 * their own, which recordOf joins with the writer and the newest comment into one list entry.
 * Whatever depends on the viewer is worked out anew at each call.
 */
import type { CommentPreview, CommunityPostItem } from '#/api/posts';
import type { Person, State } from '../server/state';
import {
  commentsOf,
  favoriteCount,
  likeCount,
  markOf,
  type Post,
  topicById,
  writerOf,
} from '../world/posts';

/** yyyy-MM-dd HH:mm in China. */
export const timeText = (time: number) =>
  new Date(time + 8 * 3_600_000).toISOString().slice(0, 16).replace('T', ' ');

/** What lists and the detail both tell of the post itself. */
export const bodyOf = (state: State, { title, content, topicId, imageUrls, visibility }: Post) => ({
  title,
  content,
  topicId,
  topicTitle: topicById(state, topicId)?.title ?? '',
  imageUrls,
  visibility,
});

/**
 * Flags go out as 1 and 0, not as booleans.
 */
export const countersOf = (state: State, viewer: Person, post: Post) => ({
  likes: likeCount(post),
  isLike: markOf(post.likedBy, viewer) ? 1 : 0,
  favorites: favoriteCount(post),
  isFavorite: markOf(post.savedBy, viewer) ? 1 : 0,
  comments: commentsOf(state, post).length,
});

function newestComment(state: State, viewer: Person, post: Post): CommentPreview | null {
  // Takes the last comment that is no reply, so it relies on commentsOf giving them oldest first.
  const comment = commentsOf(state, post).findLast(({ parentId }) => !parentId);
  if (!comment) return null;
  const { nickname, avatar } = writerOf(state, viewer, post, comment.authorId);
  return {
    id: comment.id,
    name: nickname,
    avatar,
    content: comment.content,
    picture: comment.picture,
  };
}

/** A post that the viewer may see, as it stands in a list. */
export function recordOf(state: State, viewer: Person, post: Post): CommunityPostItem {
  // The writer comes from writerOf, while isOwn compares the stored author id, so authors
  // recognise their own posts under an alias too. Vote options go out without their counts.
  const user = writerOf(state, viewer, post);
  const { vote } = post;
  return {
    user,
    live: { liveStatus: user.liveStatus },
    post: {
      postId: post.postId,
      type: post.type,
      ...bodyOf(state, post),
      vote: vote && {
        title: vote.title,
        options: vote.options.map(({ optionId, desc }) => ({ optionId, desc })),
      },
      isOwn: post.authorId === viewer.userId ? 1 : 0,
      ...countersOf(state, viewer, post),
      createTime: timeText(post.createdAt),
    },
    comment: newestComment(state, viewer, post),
  };
}
