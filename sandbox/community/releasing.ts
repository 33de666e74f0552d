/*
 * Turns a posting request into a stored post and derives its state of publication. No step later
 * flips a status: release fixes the time and the verdict at once, and publishStateOf compares them
 * with the clock when asked. Lengths and codes are not checked here.
 */
import type { PostReleaseRequest } from '#/api/community';
import { PostType, PublishState, VisibilityState } from '#/api/postCodes';
import type { Person, State } from '../server/state';
import { newPost, type Post, topicById } from '../world/posts';
import { aliasNamed } from './aliases';

const PSYCHOLOGY = 5;
/**
 * Tools 2 and 3 share a tab.
 */
const toolLabels: Record<number, number> = { 1: 1, 2: 2, 3: 2, 4: 3 };

/** The square's tab for a post with this tool. */
export const labelOfTool = (consultType: number) => toolLabels[consultType] ?? 0;

/** Keeps a post, which is published or rejected when its review ends. */
export function release(state: State, author: Person, wish: Partial<PostReleaseRequest>) {
  const { communityPosts, reviewSeconds } = state.world;
  const { type = PostType.DYNAMIC, title = '', content = '', imageUrls = [], vote } = wish;
  const consultType = type === PostType.QUESTION ? Number(wish.consultType ?? 0) : 0;
  const isByPsychologist = author.userType === 2 && author.serviceCategory === 2;
  // The id is one above the highest, so the list must hold at least one post: Math.max of nothing
  // is -Infinity. An unknown topic becomes 0. A psychologist's own label counts only where the
  // tool gives none.
  const post = newPost({
    postId: Math.max(...communityPosts.map(({ postId }) => postId)) + 1,
    authorId: author.userId,
    type,
    // Who is let in to a tree-hole post would tell whose it is.
    visibility: (type === PostType.DYNAMIC && wish.visibility) || VisibilityState.PUBLIC,
    title,
    content,
    imageUrls,
    topicId: topicById(state, wish.topicId)?.topicId ?? 0,
    consultType,
    tool: wish.tool,
    label: labelOfTool(consultType) || (isByPsychologist ? PSYCHOLOGY : 0),
    publishedAt: Date.now() + reviewSeconds * 1000,
    isRejected: `${title}\n${content}`.includes('加微信'),
  });
  if (type === PostType.ANONYMOUS) post.alias = aliasNamed(wish.anonymousName);
  // Copies just the id and text of an option, so a request cannot bring votes along.
  if (vote)
    post.vote = {
      title: vote.title,
      options: vote.options.map(({ optionId, desc }) => ({
        optionId: Number(optionId),
        desc,
        voters: [],
        otherVotes: 0,
      })),
    };
  communityPosts.push(post);
  return post;
}

export function publishStateOf({ isDelete, publishedAt, isRejected }: Post) {
  // Deletion wins over the rest, and a rejection stays hidden as uploading until the review time
  // is over.
  if (isDelete) return PublishState.GONE;
  if (Date.now() < publishedAt) return PublishState.UPLOADING;
  return isRejected ? PublishState.REJECTED : PublishState.PUBLISHED;
}
