import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { PublishState } from '#/api/postCodes';
import {
  type CommunityPostItem,
  getCommunityPostListItemStateApi,
  getCommunityPostStateApi,
  type PostPublishState,
} from '#/api/posts';
import { timeout } from '#/lib/timing';
import { logger } from '#/shell/logger';
import { useSteady } from '#/ui/hooks/useSteady';

const POLL = 600;
/** So many lost replies in a row say nothing about the post. */
const LOST = 4;

interface Tracker {
  /** Hears "gone" when the state stays unknown, since nobody asks on. */
  onState(state: PostPublishState): void;
  onPublished(record: CommunityPostItem): void;
}

/** Asks after a released post until its review is over. Returns what ends that. */
function follow(postId: Id, tracker: Tracker) {
  let isOver = false;

  async function ask<Reply>(question: (postId: Id) => Promise<Reply>) {
    for (let lost = 0; lost <= LOST && !isOver; lost++) {
      try {
        return await question(postId);
      } catch (error) {
        logger.error('Failed to fetch post state:', error);
        await timeout(POLL);
      }
    }
  }

  async function poll() {
    const news = await ask(getCommunityPostStateApi);
    if (isOver) return;
    const progress = news?.content ?? { state: PublishState.GONE };
    tracker.onState(progress);
    if (progress.state === PublishState.UPLOADING) setTimeout(poll, POLL);
    if (progress.state !== PublishState.PUBLISHED) return;
    const record = await ask(getCommunityPostListItemStateApi);
    if (record?.content && !isOver) tracker.onPublished(record.content);
  }
  void poll();
  return () => {
    isOver = true;
  };
}

/** Follows one post at a time: the next one ends it, and so does the closing of the page. */
export function useFollowPost() {
  const stop = useRef(() => {});
  useEffect(() => () => stop.current(), []);
  return (postId: Id, tracker: Tracker) => {
    stop.current();
    stop.current = follow(postId, tracker);
  };
}

/**
 * For a page with one list. `trackPostState` never changes and takes what the editor hands over;
 * `banner`, while there is one, holds the properties of a `PostStateBar`.
 */
export function usePostTracking(onPublished: Tracker['onPublished']) {
  const [held, setHeld] = useState<PostPublishState>();
  const followPost = useFollowPost();
  const latest = useSteady({ onPublished });
  const { trackPostState } = useSteady({
    trackPostState(released?: { postId?: Id | null }) {
      if (released?.postId) followPost(released.postId, { onState: setHeld, ...latest });
    },
  });
  return { trackPostState, banner: held && { ...held, onHide: () => setHeld(undefined) } };
}
