import { useRef } from 'react';
import type { ScrollEvent } from './scrollRest';

export type { ScrollEvent };

/** A browser never says that a list stands still: it does when no step has come for this long. */
const STILL = 120;

export function useScrollRest(onScrollRest: (event: ScrollEvent) => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  return {
    scrollEventThrottle: 16,
    onScroll(event: ScrollEvent) {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => onScrollRest(event), STILL);
    },
  };
}
