import { useEffect, useRef, useState } from 'react';
import { runEvery } from '#/platform/backgroundTimer';

/**
 * The seconds left for `subject`, also in the background. Only another subject starts the count
 * again, however often the caller is drawn; without one it stands at `seconds`.
 */
export function useCountdown(subject: object | undefined, seconds: number, onZero: () => void) {
  const [count, setCount] = useState<{ subject: object; left: number }>();
  const latest = useRef(onZero);
  latest.current = onZero;

  useEffect(() => {
    if (!subject) return;
    // By the clock: a hidden browser page gets far fewer ticks than it asks for.
    const end = Date.now() + seconds * 1000;
    const stop = runEvery(1000, () => {
      const left = Math.max(0, Math.round((end - Date.now()) / 1000));
      setCount({ subject, left });
      if (left > 0) return;
      stop();
      latest.current();
    });
    return stop;
  }, [subject]);

  return count && count.subject === subject ? count.left : seconds;
}
