import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** A list that is let go either glides on, which it says within this time, or rests. */
const GLIDE_STARTS = 50;

/**
 * Calls back when scrolling has come to rest, by hand or by itself:
 * `<ScrollView {...useScrollRest((event) => …)} />`.
 */
export function useScrollRest(onScrollRest: (event: ScrollEvent) => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  return {
    onScrollEndDrag(event: ScrollEvent) {
      event.persist();
      timer.current = setTimeout(() => onScrollRest(event), GLIDE_STARTS);
    },
    onMomentumScrollBegin: () => clearTimeout(timer.current),
    onMomentumScrollEnd: onScrollRest,
  };
}
