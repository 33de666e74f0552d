import { useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { type BlacklistStatus, userBlacklistStatus } from '#/api/users';
import { isSameId } from '#/lib/ids';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { askToUnblock, BLOCKED, block, refusesBlacklisting, unblock } from './blacklist';

type BlockRequest = Parameters<typeof block>[0];

/** The switch that blocks one person. `isBlocked` is undefined until the server has said how it stands. */
export function useBlacklistSwitch(userId: Id, yxUserId: string) {
  const [known, setKnown] = useState<BlacklistStatus>();
  const isChanging = useRef(false);

  useAskingEffect(
    (isCurrent) => {
      if (!userId) return;
      userBlacklistStatus(userId).then(
        (status) => isCurrent() && setKnown(status ?? undefined),
        // Without its state there is no switch.
        () => {},
      );
      return () => setKnown(undefined);
    },
    [userId, yxUserId],
  );

  const isBlocked = known && known.status === BLOCKED;

  /** Turns the switch at once, and back when the server does not follow. Blocking needs its `why`. */
  async function realBlack(why?: BlockRequest) {
    // A form whose pictures were still going up can belong to the person shown before.
    if (why && !isSameId(why.blockedUserId, userId)) return;
    // They may have come onto the seat while the question was open.
    if (!known || isChanging.current || refusesBlacklisting(yxUserId)) return;
    isChanging.current = true;
    setKnown({ ...known, status: isBlocked ? 0 : BLOCKED });
    const isDone = await (isBlocked ? unblock(userId) : why && block(why, yxUserId));
    isChanging.current = false;
    if (!isDone) setKnown(known);
  }

  /** A tap on the switch; `askWhy` is how this page goes about blocking. */
  function clickBlack(askWhy: () => unknown) {
    if (!known || isChanging.current || refusesBlacklisting(yxUserId)) return;
    if (isBlocked) askToUnblock({ yxUserId, nickname: known.blockedNickName }, () => realBlack());
    else askWhy();
  }

  return { isBlocked, clickBlack, realBlack };
}
