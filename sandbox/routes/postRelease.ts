import type { PostReleaseRequest } from '#/api/community';
import { PublishState } from '#/api/postCodes';
import type { PostPublishState } from '#/api/posts';
import { type Area, type Call, get, post } from '../area';
import { playReaders } from '../community/played';
import { publishStateOf, release } from '../community/releasing';
import { recordOf } from '../community/views';
import { maySee, postById } from '../posts';

function ownPost({ state, person, query }: Call) {
  const entry = postById(state, query.postId);
  return entry?.authorId === person.userId ? entry : undefined;
}

/** A new post on its way into the feeds. */
export const postRelease: Area = {
  start: playReaders,
  routes: [
    post<Partial<PostReleaseRequest>>(
      '/lumi-community/post/release',
      ({ state, person, body }) => ({
        postId: release(state, person, body).postId,
      }),
    ),

    get('/lumi-community/post/state', (call): PostPublishState | null => {
      const entry = ownPost(call);
      if (!entry) return null;
      const state = publishStateOf(entry);
      return {
        state,
        firstPicture: entry.imageUrls[0] ?? '',
        failureReason: state === PublishState.REJECTED ? '含有站外联系方式' : '',
      };
    }),

    get('/lumi-community/post/list-item', (call) => {
      const { state, person } = call;
      const entry = ownPost(call);
      return entry && maySee(state, person, entry) ? recordOf(state, person, entry) : null;
    }),
  ],
};
