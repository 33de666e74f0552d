import { useEffect, useState } from 'react';
import { formatTime } from '#/lib/durations';
import { runEvery } from '#/platform/backgroundTimer';

/** Counts `seconds` down as a clock text, in the background too. Another value starts it anew. */
export function useCountdown(seconds: number, format = 'HH:MM:SS') {
  const [count, setCount] = useState({ from: seconds, left: seconds });
  useEffect(() => {
    setCount({ from: seconds, left: seconds });
    if (!(seconds > 0)) return;
    // By the clock: a hidden browser page gets far fewer ticks than it asks for.
    const end = Date.now() + seconds * 1000;
    const stop = runEvery(1000, () => {
      const left = Math.max(0, Math.round((end - Date.now()) / 1000));
      setCount({ from: seconds, left });
      if (!left) stop();
    });
    return stop;
  }, [seconds]);
  return formatTime(count.from === seconds ? count.left : seconds, format);
}
