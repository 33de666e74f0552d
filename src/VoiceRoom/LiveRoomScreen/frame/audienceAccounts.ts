import { roomManager } from '#/features/room/roomManager';
import { isO2OMember, queueEntryOf } from '../seats/occupant';

/** Who has been seen masked, for each stay in a room. */
const seenMasked = new WeakMap<object, Set<string>>();

/**
 * Whom the header shows. A mask in the place of a face, or a face in the place of a mask, would tell
 * who is behind it: masks come first, and whoever wore one stays out until they ask for a public link.
 */
export function audienceAccounts() {
  const { stay, roomInfo } = roomManager;
  const present = roomInfo?.liveChange?.onlineUser ?? [];
  const masked = present.filter(isO2OMember);
  const hidden = new Set([...(seenMasked.get(stay) ?? []), ...masked]);
  seenMasked.set(stay, hidden);

  const open = present.filter(
    (account) => !masked.includes(account) && (!hidden.has(account) || queueEntryOf(account)),
  );
  return [...masked, ...open];
}
