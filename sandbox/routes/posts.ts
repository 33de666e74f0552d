import type { PostAction, PostDetail } from '#/api/posts';
import { type Area, get, post, refuse } from '../area';
import { seedMessages } from '../community/messageSeeds';
import { notify } from '../community/messages';
import { seededPosts } from '../community/seeds';
import { shelvedPosts } from '../community/shelves';
import { seededTopics } from '../community/topics';
import { bodyOf, countersOf, timeText } from '../community/views';
import { isAliased, maySee, postById, setMark, visiblePost, writerOf } from '../posts';

const marking = (name: 'like' | 'favorite', kind: 'likedBy' | 'savedBy') =>
  post<PostAction>(`/lumi-community/post-action/${name}`, ({ state, person, body }) => {
    const entry = visiblePost(state, person, body.postId);
    if (!entry) return null;
    const isOn = body.action === 1;
    if (setMark(entry, kind, person, isOn) && isOn)
      notify(state, person, { kind: name, post: entry });
    return true;
  });

/** One post: reading it, liking it, saving it. */
export const posts: Area = {
  world() {
    const { posts, comments } = seededPosts();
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
      if (entry.isDelete) return { post: { isDelete: true } };
      if (!maySee(state, person, entry)) return null;
      const user = writerOf(state, person, entry);
      const body = { ...bodyOf(state, entry), time: timeText(entry.createdAt), isDelete: false };
      return {
        // By this id the page knows a post as the reader's own.
        user: isAliased(entry, person.userId) ? { ...user, userId: person.userId } : user,
        post: body,
        interactionStatus: countersOf(state, person, entry),
      };
    }),

    marking('like', 'likedBy'),
    marking('favorite', 'savedBy'),
  ],
};
