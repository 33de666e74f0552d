/*
 * Seeds the community's part of the world and carries out what a person does with a single post.
 * The handlers find the post in the shared state and change that record in place, so a vote or a
 * deletion shows in later requests without another step. Deleting sets a flag and keeps the
 * record, which lets the detail route still answer for it.
 */
import type { Ballot, PostAction, PostDetail } from '#/api/posts';
import { choiceOf, detailOf } from '../community/detail';
import { seedDiscussion } from '../community/discussionSeeds';
import { seedMessages } from '../community/messageSeeds';
import { notify } from '../community/messages';
import { seededPosts } from '../community/seeds';
import { shelvedPosts } from '../community/shelves';
import { seededTopics } from '../community/topics';
import { type Area, get, post, refuse } from '../server/area';
import { maySee, postById, setMark, visiblePost } from '../world/posts';

/**
 * Makes the like route and the save route from one body; `kind` names the list of marks on the
 * post that is changed.
 */
const marking = (name: 'like' | 'favorite', kind: 'likedBy' | 'savedBy') =>
  post<PostAction>(`/lumi-community/post-action/${name}`, ({ state, person, body }) => {
    const entry = visiblePost(state, person, body.postId);
    if (!entry) return null;
    const isOn = body.action === 1;
    // `setMark` stands first so that it runs for switching off as well. With `isOn` after it,
    // taking a mark back never sends a notice.
    if (setMark(entry, kind, person, isOn) && isOn)
      notify(state, person, { kind: name, post: entry });
    return true;
  });

/** One post: reading it, liking and saving it, voting, sharing, deleting. */
export const posts: Area = {
  world() {
    // The messages are made from the same posts and comments that the discussion is seeded into,
    // so that step has to come before them.
    const { posts, comments } = seededPosts();
    seedDiscussion(posts, comments);
    const communityMessages = seedMessages(posts, comments);
    const communityPosts = [...shelvedPosts(), ...posts];
    return {
      communityPosts,
      comments,
      communityMessages,
      topics: seededTopics(),
      reviewSeconds: 2,
    };
  },
  routes: [
    get('/lumi-community/post/detail', ({ state, person, query }): PostDetail | null => {
      const entry = postById(state, query.postId) ?? refuse('内容不存在');
      // Tested before `maySee`, so a deleted post gets the same short answer whoever asks. A post
      // that exists but is hidden from this person gives null, and an unknown id is refused.
      if (entry.isDelete) return { post: { isDelete: true } };
      if (!maySee(state, person, entry)) return null;
      return detailOf(state, person, entry);
    }),

    marking('like', 'likedBy'),
    marking('favorite', 'savedBy'),

    post<Ballot>('/lumi-community/post-action/vote', ({ state, person, body }) => {
      const { vote } = visiblePost(state, person, body.postId) ?? refuse('内容已删除');
      const option = vote?.options.find(({ optionId }) => optionId === Number(body.optionId));
      // Covers a post without a vote as well as an option that is not in it.
      if (!vote || !option) refuse('选项不存在');
      // Must come before the push, since this check is what keeps a person to one vote.
      if (choiceOf(vote, person)) refuse('你已经投过票了');
      option.voters.push(person.userId);
      return true;
    }),

    post('/lumi-community/post-action/share', ({ state, person, body }) =>
      visiblePost(state, person, body.postId) ? true : null,
    ),

    get('/lumi-community/post/delete', ({ state, person, query }) => {
      const entry = postById(state, query.postId);
      // An unknown id has no author and therefore ends in the same refusal.
      if (entry?.authorId !== person.userId) refuse('只能删除自己的帖子');
      entry.isDelete = true;
      return true;
    }),
  ],
};
