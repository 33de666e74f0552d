/*
 * Limits how often an action runs: a ref decides whether a call goes through, and a state repeats
 * that for drawing.
 */
import { useEffect, useRef, useState } from 'react';

/** `run` does a thing, and then nothing for `ms` milliseconds. */
export function useLock(ms: number) {
  const [isLocked, setLocked] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function run(action?: () => void) {
    // A second call before the next drawing would still see the old `isLocked`; the ref is already
    // set.
    if (timer.current) return;
    timer.current = setTimeout(() => {
      timer.current = undefined;
      setLocked(false);
    }, ms);
    setLocked(true);
    action?.();
  }
  return { isLocked, run };
}
