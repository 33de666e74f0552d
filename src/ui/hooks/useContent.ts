import { useRef } from 'react';
import { type Reply, useLoaded } from './useLoaded';
import { useOnSight } from './useOnSight';

/**
 * What a page can do without. It is asked for whenever the user gets to see the page, until the
 * server has answered. Undefined at first; null when there is nothing, be it for a failure.
 */
export function useContent<Content>(ask: () => Promise<Reply<Content>>) {
  const { content, hasFailed, load } = useLoaded(ask);
  useOnSight(() => hasFailed && load());
  // What the page has done without stays away until it is there, not while it is asked for again.
  const isMissing = useRef(false);
  isMissing.current ||= hasFailed;
  return content === undefined && isMissing.current ? null : content;
}
