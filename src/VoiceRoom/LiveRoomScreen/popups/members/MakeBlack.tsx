import UserRoundX from 'lucide-react-native/icons/user-round-x';
import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { type BlacklistStatus, userBlacklistStatus } from '#/api/users';
import {
  askToBlock,
  askToUnblock,
  BLOCKED,
  block,
  refusesBlacklisting,
  unblock,
} from '#/features/room/blacklist';
import { size } from '#/platform/windowSize';
import { Row } from '#/ui/Row';
import { Switch } from '#/ui/Switch';
import { day } from '#/ui/tokens';

/** The blacklist's switch for one member; there is none until the server has said how it stands. */
export function MakeBlack({ userId, yxUserId }: { userId: Id; yxUserId: string }) {
  const [known, setKnown] = useState<BlacklistStatus>();
  const isChanging = useRef(false);

  useEffect(() => {
    if (!userId) return;
    let isCurrent = true;
    userBlacklistStatus(userId).then(
      (status) => isCurrent && setKnown(status),
      () => {},
    );
    return () => {
      isCurrent = false;
      setKnown(undefined);
    };
  }, [userId, yxUserId]);

  if (!known) return null;
  const isBlocked = known.status === BLOCKED;

  const change = async () => {
    // They may have come onto the seat while the question was open.
    if (refusesBlacklisting(yxUserId)) return;
    isChanging.current = true;
    setKnown({ ...known, status: isBlocked ? 0 : BLOCKED });
    const why = { blockedUserId: userId, reason: '', reasonDetail: '', blockImages: [] };
    const isDone = await (isBlocked ? unblock(userId) : block(why, yxUserId));
    isChanging.current = false;
    if (!isDone) setKnown(known);
  };
  const ask = () => {
    if (isChanging.current || refusesBlacklisting(yxUserId)) return;
    if (isBlocked) askToUnblock({ yxUserId, nickname: known.blockedNickName }, change);
    else askToBlock(change);
  };

  return (
    <Row
      title="加入黑名单"
      icon={<UserRoundX size={size(20)} color={day.text} strokeWidth={1.6} />}
      right={<Switch label="加入黑名单" value={isBlocked} onChange={ask} />}
    />
  );
}
