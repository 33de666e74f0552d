import { useEffect, useState } from 'react';
import { countMax } from '#/api/constants';
import type { MicPositionInfo } from '#/api/live';
import { roomManager } from '#/features/room/roomManager';
import { countDown, runAfter } from '#/platform/backgroundTimer';

/** Seconds that somebody has to take the seat after the counsellor's call. */
const TO_ANSWER = 30;

/** Calls the first of the queue to the seat, and gives their place up when they don't come. */
export function useInvitation(next?: MicPositionInfo) {
  const [seconds, setSeconds] = useState(countMax);
  // From the live record: a push would bring it later than the button's 30, which then became 60.
  const invited = roomManager.roomData.lianjiezhong;
  const isWaiting = Boolean(invited) && seconds > 0;

  useEffect(() => {
    if (isWaiting) return countDown(seconds, setSeconds);
  }, [isWaiting]);
  useEffect(() => {
    if (isWaiting) return;
    if (!invited || invited !== next?.yxUserId) return setSeconds(countMax);

    roomManager.delMic(invited);
    void roomManager.cancalYaoqing({ user: next.userId, yxId: invited });
    return runAfter(1000, () => setSeconds(countMax));
  }, [isWaiting, next?.yxUserId, invited]);

  function invite() {
    if (!next) return;
    setSeconds(TO_ANSWER);
    void roomManager.yaoQing({
      seatIndex: next.microphoneType === 2 ? 2 : 3,
      account: next.yxUserId,
    });
  }
  return { seconds, invite };
}
