/*
 * Accompanies a post from the editor to its publication: it supplies the editor's texts, an alias
 * and matching topics, takes the finished post and then reports how it fares. A release goes
 * through `checkedRelease` before `release` stores it, and the answer is the new post's id. With
 * that id the client can ask for the publishing state and the list entry, and both of these answer
 * the author alone because they look the post up through `ownPost`.
 */
import type { AnonymousIdentity, PostReleaseRequest } from '#/api/community';
import { PublishState } from '#/api/postCodes';
import type { PostPublishState, TopicQuery } from '#/api/posts';
import { aliasFace } from '../community/aliases';
import { chooserWords, prefillOf, suggestedQuestions, topicOf } from '../community/editorTexts';
import { playReaders } from '../community/played';
import { checkedRelease } from '../community/releaseRules';
import { publishStateOf, release } from '../community/releasing';
import { recordOf } from '../community/views';
import { type Area, type Call, get, post } from '../server/area';
import { pageOf } from '../server/paging';
import { maySee, postById } from '../world/posts';

/**
 * An unknown id and somebody else's post both give undefined, so the caller cannot tell them
 * apart; the routes turn it into null.
 */
function ownPost({ state, person, query }: Call) {
  const entry = postById(state, query.postId);
  return entry?.authorId === person.userId ? entry : undefined;
}

/** A new post on its way into the feeds. */
export const postRelease: Area = {
  start: playReaders,
  routes: [
    get('/lumi-community/post/release/config', () => chooserWords),

    get('/lumi-community/post/release/first', ({ state, query }) =>
      prefillOf(state, Number(query.releaseType)),
    ),

    get('/lumi-community/post/anonymous', (): AnonymousIdentity => {
      const { name, avatar } = aliasFace();
      return { anonymousName: name, anonymousAvatar: avatar };
    }),

    get('/lumi-community/post/recommend/question', ({ query }) =>
      (suggestedQuestions[Number(query.consultType)] ?? []).map((content) => ({ content })),
    ),

    post<Partial<TopicQuery>>('/lumi-community/post/topics', ({ state, body }) => {
      // Every title includes the empty word, so a request without search words gets all topics.
      const word = String(body.searchWords ?? '').trim();
      const found = state.world.topics.filter(({ title }) => title.includes(word));
      return pageOf(found.map(topicOf), body.pageNo, body.pageSize ?? 10);
    }),

    post<Partial<PostReleaseRequest>>(
      '/lumi-community/post/release',
      ({ state, person, body }) => ({
        postId: release(state, person, checkedRelease(body)).postId,
      }),
    ),

    get('/lumi-community/post/state', (call): PostPublishState | null => {
      const entry = ownPost(call);
      if (!entry) return null;
      // This is the publishing state of the post and not the shared state, which this handler
      // leaves inside `call`. A reason for failure goes out with a rejected post alone.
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
      // Being the author is not enough: `maySee` must agree too, otherwise the answer is null.
      return entry && maySee(state, person, entry) ? recordOf(state, person, entry) : null;
    }),
  ],
};
