import { type DependencyList, type EffectCallback, useEffect } from 'react';

/**
 * An effect that waits for a reply. `isCurrent` turns false when the effect is undone: its caller
 * has gone, or asks about something else by now.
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
