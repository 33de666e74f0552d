/*
 * Simulates an audience: a timer looks once a second for posts and comments that have just come of
 * age, and lets stored people who are not online react to them. A fresh post goes through react
 * and then answerQuestion, a fresh comment through answer. Both passes share one moving time
 * window, so nothing falls into two ticks. Choices are taken from the post's id and not at random,
 * which makes them repeatable.
 */
import { UserType } from '#/api/postCodes';
import { peopleOnline } from '../server/line';
import type { State } from '../server/state';
import { areBlocked } from '../world/blocking';
import { follow, isFollowing } from '../world/follows';
import { isPlayedCustomer } from '../world/people';
import {
  type Comment,
  isPublished,
  isTreeHole,
  maySee,
  type Post,
  postById,
  setMark,
} from '../world/posts';
import { addComment, setCommentLike } from './comments';
import { choiceOf } from './detail';
import { notify } from './messages';
import { answerQuestion } from './playedReading';
import { oneOf, remarkOn, thanksFor } from './remarks';

/** In milliseconds after a post is published or a comment written. */
const NOTICED_AFTER = 4000;

/** A played customer who may see the post likes it, votes, comments, and may follow its writer. */
function react(state: State, post: Post) {
  const online = peopleOnline(state);
  const readers = state.people.filter(
    (person) =>
      isPlayedCustomer(person.account) &&
      person.userId !== post.authorId &&
      !online.includes(person) &&
      maySee(state, person, post),
  );
  // With no readers the remainder is NaN, the lookup gives undefined and the next line ends it.
  // With four readers, post 10003 goes to index 3.
  const reader = readers[post.postId % readers.length];
  if (!reader) return;
  if (setMark(post, 'likedBy', reader, true)) notify(state, reader, { kind: 'like', post });

  const { vote } = post;
  // Seeded by the post's id too: of two options, post 10003 takes the second.
  if (vote && !choiceOf(vote, reader)) oneOf(vote.options, post.postId).voters.push(reader.userId);

  const author = state.byId(post.authorId);
  // Keeping away from somebody's tree-hole post would tell whose it is.
  if (!author || (!isTreeHole(post) && areBlocked(reader, author))) return;
  addComment(state, reader, post, { content: remarkOn(post) });

  // One played follower per author: the mark stays on the post that won it, so the author's later
  // posts find it here.
  const hasPlayedFan = state.world.communityPosts.some(
    (earlier) => earlier.authorId === author.userId && earlier.hasWonFan,
  );
  if (isTreeHole(post) || hasPlayedFan || isFollowing(state, reader, author)) return;
  post.hasWonFan = true;
  follow(state, reader, author, { scene: 'post_detail' });
  notify(state, reader, { kind: 'follow', followedId: author.userId });
}

/** A played author likes and answers what was said to them. */
function answer(state: State, comment: Comment) {
  const post = postById(state, comment.postId);
  const author = post && state.byId(post.authorId);
  if (!author || !isPublished(post) || comment.isDelete || comment.parentId) return;
  const isPlayed = isPlayedCustomer(author.account) || author.userType === UserType.CONSULTANT;
  if (!isPlayed || author.userId === comment.authorId || peopleOnline(state).includes(author))
    return;
  setCommentLike(state, author, comment, true);
  addComment(state, author, post, { content: thanksFor(post, comment), answered: comment });
}

/** Lets the played people notice each new post and comment once. Returns what ends it. */
export function playReaders(state: State) {
  // Starting at now leaves older posts alone. The first ticks return early, until the delayed end
  // of the window passes this moment.
  let noticedUpTo = Date.now();
  const timer = setInterval(() => {
    const [from, to] = [noticedUpTo, Date.now() - NOTICED_AFTER];
    if (to <= from) return;
    // Moved on before the switch is looked at, so what happens while played is off is skipped and
    // not caught up later.
    noticedUpTo = to;
    if (!state.world.played) return;
    const fresh = state.world.communityPosts.filter(
      ({ publishedAt }) => publishedAt > from && publishedAt <= to,
    );
    for (const post of fresh) {
      react(state, post);
      answerQuestion(state, post);
    }
    const heard = state.world.comments.filter(
      ({ isByHand, createdAt }) => isByHand && createdAt > from && createdAt <= to,
    );
    for (const comment of heard) answer(state, comment);
    if (fresh.length || heard.length) state.keep();
  }, 1000);
  return () => clearInterval(timer);
}
