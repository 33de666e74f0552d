import { useEffect, useRef, useState } from 'react';
import { countDown } from '#/platform/backgroundTimer';

/**
 * The seconds left for `subject`, also in the background. Only another subject starts the count
 * again, however often the caller is drawn; without one it stands at `seconds`.
 */
export function useTimeToAnswer(subject: object | undefined, seconds: number, onZero: () => void) {
  const [count, setCount] = useState<{ subject: object; left: number }>();
  const latest = useRef(onZero);
  latest.current = onZero;

  useEffect(() => {
    if (!subject) return;
    return countDown(seconds, (left) => {
      setCount({ subject, left });
      if (!left) latest.current();
    });
  }, [subject]);

  return count && count.subject === subject ? count.left : seconds;
}
