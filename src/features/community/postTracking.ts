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
  beforePoll?(): void;
  onState(state: PostPublishState): void;
  onPublished(record: CommunityPostItem): void;
  /** A request failed or a poll brought nothing: no more will be heard. */
  onLost?(): void;
}

/** Asks after a released post until its review is over. Returns what ends that. */
function follow(postId: Id, tracker: Tracker) {
  let isOver = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function poll() {
    try {
      tracker.beforePoll?.();
      const { content } = await getCommunityPostStateApi(postId);
      if (isOver) return;
      if (!content) return tracker.onLost?.();
      tracker.onState(content);
      if (content.state === PublishState.UPLOADING) timer = setTimeout(poll, POLL);
      if (content.state !== PublishState.PUBLISHED) return;
      const { content: record } = await getCommunityPostListItemStateApi(postId);
      if (record && !isOver) tracker.onPublished(record);
    } catch (error) {
      logger.error('Failed to fetch post state:', error);
      if (!isOver) tracker.onLost?.();
    }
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
