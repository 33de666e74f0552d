import { useEffect, useState } from 'react';
import { countDown } from '#/platform/backgroundTimer';

/** The seconds left, from when the caller is first drawn. They pass by the clock, also while the phone sleeps. */
export function useResendWait(seconds: number) {
  const [round, setRound] = useState(0);
  const [left, setLeft] = useState(seconds);
  useEffect(() => countDown(seconds, setLeft), [round, seconds]);

  const restart = () => {
    setRound((count) => count + 1);
    setLeft(seconds);
  };
  return { left, restart };
}
