import { type DependencyList, type EffectCallback, useEffect } from 'react';

/**
 * An effect that waits for a reply. `isCurrent` turns false when the effect is undone: its caller
 * has gone, or asks about something else by now. Without it a late reply about one person shows
 * on the card of the next.
 *
 *     useAskingEffect((isCurrent) => {
 *       getCard(userId).then((card) => isCurrent() && setCard(card), showFailure);
 *     }, [userId]); // asks again when it changes
 */
export function useAskingEffect(
  effect: (isCurrent: () => boolean) => ReturnType<EffectCallback>,
  about: DependencyList,
) {
  useEffect(() => {
    let isCurrent = true;
    const undo = effect(() => isCurrent);
    return () => {
      isCurrent = false;
      undo?.();
    };
  }, about);
}
