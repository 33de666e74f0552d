/*
 * Turns connection reports into one level for the room's screen, and into toasts when the user's
 * or the partner's line is poor. `FunctionUtils` delivers the reports under the net-status key;
 * the worse direction gives a grade, and `levels` maps it. A lost connection overrides the reports
 * with `net4`.
 */
import { useEffect, useRef, useState } from 'react';
import { devManager } from '#/features/room/devManager';
import { roomManager } from '#/features/room/roomManager';
import type { NetworkStats } from '#/features/room/types';
import { FUNCTION_KEY_NET_STATUS, FunctionUtils } from '#/navigation/functionUtils';
import { showToast } from '#/shell/toast';

export type NetworkLevel = 'net1' | 'net2' | 'net3' | 'net4';

/** By the kit's grade; other grades say nothing. */
const levels: Record<number, NetworkLevel> = {
  1: 'net1',
  2: 'net1',
  3: 'net2',
  4: 'net2',
  5: 'net3',
  6: 'net3',
};

const BETWEEN_WARNINGS = 10_000;

/**
 * Up 2 and down 5 give 5, which is `net3` and poor. Without an entry the grade is 0: no level, no
 * warning.
 */
const gradeOf = (stats?: NetworkStats) => (stats ? Math.max(stats.upStatus, stats.downStatus) : 0);
const isPoor = (stats?: NetworkStats) => [4, 5, 6].includes(gradeOf(stats));

/** Whom the user is talking to, if anybody. */
function partner() {
  const { seatMember, hostSeatMember, isOnSeat } = roomManager.roomData;
  if (roomManager.isHost) return seatMember;
  return isOnSeat ? hostSeatMember : undefined;
}

/** How good the user's connection is; warns of a poor one, the partner's too. */
export function useNetworkLevel() {
  const [level, setLevel] = useState<NetworkLevel>('net1');
  const warnedAt = useRef(0);
  const { disconnected } = roomManager.roomData;

  useEffect(() => {
    // Both texts share one clock: if both ends are poor in one report, the user's own warning wins
    // and the partner's is dropped.
    function warn(text: string) {
      if (Date.now() - warnedAt.current <= BETWEEN_WARNINGS) return;
      warnedAt.current = Date.now();
      showToast(text, 1);
    }
    return FunctionUtils.register(FUNCTION_KEY_NET_STATUS, (report?: NetworkStats[] | null) => {
      // Read afresh, since this effect runs once and would keep the first `disconnected`.
      if (roomManager.roomData.disconnected) return setLevel('net4');
      const entryOf = (account?: string) =>
        account ? report?.find(({ userUuid }) => userUuid === account) : undefined;
      const me = entryOf((roomManager.roomData.me ?? roomManager.me)?.account);
      const other = entryOf(partner()?.account);

      if (isPoor(me)) warn('你的网络不佳，请检查网络');
      if (isPoor(other)) warn('对方网络不佳');
      // An unknown grade keeps the previous level.
      const measured = levels[gradeOf(me)];
      if (measured) setLevel(measured);
      devManager.update({ me, other });
    });
  }, []);

  useEffect(() => {
    if (disconnected) setLevel('net4');
  }, [disconnected]);
  return level;
}
