import type { Id } from '#/api/calls';
import { BlacklistRow } from '#/features/room/BlacklistRow';
import { askToBlock } from '#/features/room/blacklist';
import { useBlacklistSwitch } from '#/features/room/useBlacklistSwitch';

/** The blacklist's switch for one member; there is none until the server has said how it stands. */
export function MakeBlack({ userId, yxUserId }: { userId: Id; yxUserId: string }) {
  const { isBlocked, clickBlack, realBlack } = useBlacklistSwitch(userId, yxUserId);
  if (isBlocked === undefined) return null;

  const why = { blockedUserId: userId, reason: '', reasonDetail: '', blockImages: [] };
  const ask = () => askToBlock(() => realBlack(why));
  return <BlacklistRow isBlocked={isBlocked} onPress={() => clickBlack(ask)} />;
}
