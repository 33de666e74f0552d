import { useEffect, useState } from 'react';
import { formatTime } from '#/lib/durations';
import { countDown } from '#/platform/backgroundTimer';

/** Counts `seconds` down as a clock text, in the background too. Another value starts it anew. */
export function useCountdown(seconds: number, format = 'HH:MM:SS') {
  const [count, setCount] = useState({ from: seconds, left: seconds });
  useEffect(() => {
    setCount({ from: seconds, left: seconds });
    if (seconds > 0) return countDown(seconds, (left) => setCount({ from: seconds, left }));
  }, [seconds]);
  return formatTime(count.from === seconds ? count.left : seconds, format);
}

/** The same until it is over, which `onEnd` hears of; undefined from then on. */
export function useTimeLeft(seconds: number, onEnd: () => void) {
  const left = useCountdown(seconds);
  const isOver = left === '00:00:00';
  useEffect(() => {
    if (isOver) onEnd();
  }, [isOver]);
  return isOver ? undefined : left;
}
