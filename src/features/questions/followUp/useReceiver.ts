import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

/** A request that comes sooner is taken for the second half of a double tap. */
const DEAF = 1000;

/**
 * Lets a popup that several pages hold hear its channel while its own page is in front. It is deaf
 * for a moment after that page has come, and after each change of `state`.
 */
export function useReceiver<Request>(
  channel: { register(handler: (request: Request) => void): () => void },
  receive: (request: Request) => void,
  state: readonly unknown[],
) {
  const latest = useRef(receive);
  latest.current = receive;
  const isFocused = useIsFocused();

  useEffect(() => {
    if (!isFocused) return;
    let remove: (() => void) | undefined;
    const timer = setTimeout(() => {
      remove = channel.register((request) => latest.current(request));
    }, DEAF);
    return () => {
      clearTimeout(timer);
      remove?.();
    };
  }, [isFocused, ...state]);
}
