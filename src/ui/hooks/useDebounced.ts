import { useEffect, useRef } from 'react';

/** Acts once for a burst of calls, so many milliseconds after the last one. */
export function useDebounced(action: () => void, ms: number) {
  const latest = useRef(action);
  latest.current = action;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  return () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => latest.current(), ms);
  };
}
