import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { PublishState } from '#/api/postCodes';
import {
  type CommunityPostItem,
  getCommunityPostListItemStateApi,
  getCommunityPostStateApi,
  type PostPublishState,
} from '#/api/posts';
import { logger } from '#/shell/logger';
import { useSteady } from '#/ui/hooks/useSteady';

const POLL = 600;

interface Tracker {
  /** Hears "gone" when a poll brings nothing, since none follows. */
  onState(state: PostPublishState): void;
  onPublished(record: CommunityPostItem): void;
}

const logFailure = (error: unknown) => void logger.error('Failed to fetch post state:', error);

/** Asks after a released post until its review is over. Returns what ends that. */
function follow(postId: Id, tracker: Tracker) {
  let isOver = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function poll() {
    const news = await getCommunityPostStateApi(postId).catch(logFailure);
    if (isOver) return;
    const progress = news?.content ?? { state: PublishState.GONE };
    tracker.onState(progress);
    if (progress.state === PublishState.UPLOADING) timer = setTimeout(poll, POLL);
    if (progress.state !== PublishState.PUBLISHED) return;
    const record = await getCommunityPostListItemStateApi(postId).catch(logFailure);
    if (record?.content && !isOver) tracker.onPublished(record.content);
  }
  void poll();
  return () => {
    isOver = true;
    clearTimeout(timer);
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
