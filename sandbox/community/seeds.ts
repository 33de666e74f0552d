/*
 * Builds the posts and comments that a new world begins with, from the drafts of the square and
 * the tree hole. Drafts become posts with ids and ages taken from their place, and their comments
 * are then flattened into one list ordered by time. Times are counted back from the moment of the
 * call, so the content looks recent whenever it is made.
 */
import { PostType, VisibilityState } from '#/api/postCodes';
import { consultantsFor } from '../data/consultants';
import { accounts } from '../world/people';
import { type Comment, newPost, type Post } from '../world/posts';
import { aliasFace } from './aliases';
import { type Draft, squareDrafts, treeHoleDrafts, view } from './drafts';
import { labelOfTool } from './releasing';
import { topicIdOf } from './topics';

const minute = 60_000;

export function idOf(name: string) {
  const named = ({ nickname }: { nickname: string }) => nickname === name;
  // An account wins over a consultant of the same name.
  const id = accounts.find(named)?.userId ?? consultantsFor().find(named)?.counselorUserId;
  // A misspelt name in a draft stops the seeding here instead of leaving a post without a writer.
  if (!id) throw new Error(`Nobody is called ${name}`);
  return String(id);
}

function postOf(draft: Draft, postId: number, createdAt: number): Post {
  const { by, title = '', text, tool, vote, likes, marked = [] } = draft;
  const marks = (kind: (typeof marked)[number]) =>
    marked.includes(kind) ? [{ userId: idOf('小满'), at: createdAt + 15 * minute }] : [];
  // Tool 0 still makes a question, one without a tool; only a missing tool makes an ordinary post.
  // The first string of a vote is its title. With 100 likes the first two options get 6 + 18 = 24
  // and 6 + 35 = 41 other votes.
  return newPost({
    postId,
    authorId: idOf(by),
    type: tool === undefined ? PostType.DYNAMIC : PostType.QUESTION,
    visibility: draft.visibility ?? VisibilityState.PUBLIC,
    title,
    content: text,
    topicId: topicIdOf(draft.topic),
    imageUrls: draft.pictures ?? [],
    vote: vote && {
      title: vote[0]!,
      options: vote.slice(1).map((desc, place) => ({
        optionId: place + 1,
        desc,
        voters: [],
        otherVotes: 6 + ((likes + place * 17) % 41),
      })),
    },
    consultType: tool ?? 0,
    label: draft.label ?? labelOfTool(tool ?? 0),
    createdAt,
    likedBy: marks('liked'),
    savedBy: marks('saved'),
    otherLikes: likes,
    otherFavorites: Math.floor(likes / 6),
  });
}

/** The square's posts have the ids from 10001, those of the tree hole from 10101. */
export function seededPosts() {
  const ago = (minutes: number) => Date.now() - minutes * minute;
  // Later drafts are older: 40 minutes, then 213. More than 100 of them would run into the ids of
  // the tree hole.
  const square = squareDrafts.map((draft, place) => ({
    draft,
    post: postOf(draft, 10_001 + place, ago(40 + place * 173)),
  }));
  const treeHole = treeHoleDrafts.map((draft, place) => ({
    draft,
    post: {
      ...postOf(draft, 10_101 + place, ago(65 + place * 611)),
      type: PostType.ANONYMOUS,
      alias: aliasFace(place * 7 + 2),
    },
  }));
  const all = [...square, ...treeHole];

  // Comments follow their post at nine-minute steps, so a fifth under the 40-minute-old post would
  // lie in the future. Sorting comes before numbering to make ids rise with time.
  const comments = all
    .flatMap(({ draft, post }) =>
      (draft.comments ?? []).map(([by, content, picture], place) => ({
        postId: post.postId,
        parentId: 0,
        authorId: idOf(by),
        content,
        picture: picture ? view(picture) : '',
        createdAt: post.createdAt + (place + 1) * 9 * minute,
        likedBy: [],
        isDelete: false,
      })),
    )
    .sort((one, other) => one.createdAt - other.createdAt)
    // Below the ids that the state gives out.
    .map((comment, place): Comment => ({ id: 1 + place, ...comment }));

  return { posts: all.map(({ post }): Post => post), comments };
}
