import { useEffect, useReducer } from 'react';
import { Text } from '#/ui/Text';
import { formatTime } from '../formatTime';
import { roomManager } from '../roomManager';

/** While `shown`: the seconds that the seated user's coupon still pays for, if one is running. */
export function useCouponSecondsLeft(shown: boolean) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const isWatching = shown && Boolean(roomManager.roomData.isOnSeat);

  // From the trial on, so that a coupon that begins under the open dialog is warned of too.
  useEffect(() => {
    if (!isWatching) return;
    const timer = setInterval(redraw, 1000);
    return () => clearInterval(timer);
  }, [isWatching]);

  if (!isWatching) return undefined;
  const { delay, freeVoucherSeconds } = roomManager.getMicroInfo();
  return freeVoucherSeconds ? freeVoucherSeconds - delay : undefined;
}

export const CouponTimeLeft = ({ seconds }: { seconds: number }) => (
  <Text>
    您的免费连麦时长还剩 <Text tone="danger">{formatTime(seconds)}</Text>
  </Text>
);
