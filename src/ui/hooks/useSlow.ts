import { useEffect, useState } from 'react';

/** Whether something has been under way for long enough to say so. */
export function useSlow(isRunning: boolean) {
  const [isSlow, setSlow] = useState(false);
  useEffect(() => {
    if (!isRunning) return setSlow(false);
    const timer = setTimeout(() => setSlow(true), 200);
    return () => clearTimeout(timer);
  }, [isRunning]);
  return isSlow;
}
