/*
 * Keeps the last publish state sent under this feed's key and draws a banner from it until that
 * banner asks to be hidden.
 */
import { useEffect, useState } from 'react';
import type { Id } from '#/api/calls';
import type { PostPublishState } from '#/api/posts';
import { FunctionUtils } from '#/navigation/functionUtils';
import { PostStateBar } from '../PostStateBar';
import { type Objective, stateBarKey } from './keys';

/** The banner of a tabbed feed, which feeds it through the command bus. */
export function PostStateBarNew({ objective }: { objective: Objective }) {
  const [held, setHeld] = useState<PostPublishState & { postId: Id }>();
  useEffect(() => FunctionUtils.register(stateBarKey(objective), setHeld), [objective]);

  // Keyed by post: a state for another post mounts a fresh banner, while a further one for the
  // same post updates it in place.
  return held ? (
    <PostStateBar key={held.postId} {...held} onHide={() => setHeld(undefined)} />
  ) : null;
}
