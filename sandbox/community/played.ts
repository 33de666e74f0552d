import { peopleOnline } from '../line';
import { isPlayedCustomer } from '../people';
import { maySee, type Post, setMark } from '../posts';
import type { State } from '../state';
import { notify } from './messages';

/** In milliseconds after a post is published. */
const NOTICED_AFTER = 4000;

/** A played customer who may see the post likes it. */
function react(state: State, post: Post) {
  const online = peopleOnline(state);
  const readers = state.people.filter(
    (person) =>
      isPlayedCustomer(person.account) &&
      person.userId !== post.authorId &&
      !online.includes(person) &&
      maySee(state, person, post),
  );
  const reader = readers[post.postId % readers.length];
  if (reader && setMark(post, 'likedBy', reader, true))
    notify(state, reader, { kind: 'like', post });
}

/** Lets the played people notice each new post once. Returns what ends it. */
export function playReaders(state: State) {
  let noticedUpTo = Date.now();
  const timer = setInterval(() => {
    const [from, to] = [noticedUpTo, Date.now() - NOTICED_AFTER];
    if (to <= from) return;
    noticedUpTo = to;
    if (!state.world.played) return;
    const fresh = state.world.communityPosts.filter(
      ({ publishedAt }) => publishedAt > from && publishedAt <= to,
    );
    for (const post of fresh) react(state, post);
    if (fresh.length) state.keep();
  }, 1000);
  return () => clearInterval(timer);
}
