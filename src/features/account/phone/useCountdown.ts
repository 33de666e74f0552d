import { useEffect, useState } from 'react';
import { runEvery } from '#/platform/backgroundTimer';

/** The seconds left, from when the caller is first drawn. They pass by the clock, also while the phone sleeps. */
export function useCountdown(seconds: number) {
  const [start, setStart] = useState(Date.now);
  const [left, setLeft] = useState(seconds);

  useEffect(() => {
    const stop = runEvery(1000, () => {
      const now = Math.max(0, seconds - Math.round((Date.now() - start) / 1000));
      setLeft(now);
      if (!now) stop();
    });
    return stop;
  }, [start, seconds]);

  const restart = () => {
    setStart(Date.now());
    setLeft(seconds);
  };
  return { left, restart };
}
