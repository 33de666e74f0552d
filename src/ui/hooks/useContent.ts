import { type DependencyList, useRef } from 'react';
import { type Reply, useLoaded } from './useLoaded';
import { useOnSight } from './useOnSight';

/**
 * What a page can do without. It is asked for whenever the user gets to see the page, until the
 * server has answered. Undefined at first; null when there is nothing, be it for a failure. When
 * what it is `about` changes, the answer before stays until the next has come.
 */
export function useContent<Content>(ask: () => Promise<Reply<Content>>, about?: DependencyList) {
  const { content, hasFailed, load } = useLoaded(ask, { about });
  useOnSight(() => hasFailed && load());
  const last = useRef<Content | null>(undefined);
  if (content !== undefined) last.current = content;
  if (hasFailed) last.current ??= null;
  return last.current;
}
