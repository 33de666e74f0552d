import { useEffect, useRef, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';

const TICK = 1000;
const BREATH = 5000;
/** A tap that comes sooner is the second half of the double tap that opened the page. */
const DOUBLE_TAP = 500;

/** Counts the breath down to 0, lets that stand for a second, and then makes the check-in due. */
export function useBreath(isDueAtOnce: boolean) {
  const [isSignedInToday, setSignedInToday] = useState(isDueAtOnce);
  const [countDown, setCountDown] = useState(BREATH);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const [openedAt] = useState(Date.now);

  function stop() {
    clearInterval(timer.current);
    timer.current = undefined;
  }

  /** Whichever comes first, the last tick or a tap. */
  function finish(event: string, name: string) {
    if (timer.current === undefined) return;
    stop();
    reportBuryingPoint(event, { name });
    setSignedInToday(true);
  }

  useEffect(() => {
    if (isSignedInToday) return;
    let left = BREATH;
    timer.current = setInterval(function handleCountDown() {
      if (left < TICK) return finish('remind_count_click', '签到倒计时结束');
      left -= TICK;
      setCountDown(left);
    }, TICK);
    return stop;
  }, []);

  return {
    isSignedInToday,
    seconds: Math.ceil(countDown / TICK),
    onQuickSign() {
      if (Date.now() - openedAt > DOUBLE_TAP) finish('signin_click', '点击界面快速打卡');
    },
  };
}
