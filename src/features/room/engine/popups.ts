/*
 * Opens and closes the room's popups by writing fields of the room's data. The plain ones log and
 * set their field at once through `turn`, and some then load what they show. Those that need the
 * server load first through `openWith`; a ticket from `latestCall` lets only the newest request of
 * its kind bring a result. An overtaken load returns an empty record, which changes no field.
 */
import type { Id } from '#/api/calls';
import { counselorUserInfo, counselorUserRemark } from '#/api/counsellors';
import { liveMicroRecently, userConvertYx } from '#/api/live';
import { statByUser, userBlacklistStatus } from '#/api/users';
import { isSameId } from '#/lib/ids';
import { rememberPage } from '#/navigation/rememberPage';
import { voiceRoomLog } from '#/shell/logUtils';
import { latestCall } from '#/ui/hooks/useLatestCall';
import type { RoomManager } from '../roomManager';
import type { NoteInfo, RoomData } from '../types';
import { ignore } from './stay';

/** Each popup shows while its field is set. */
function turn(room: RoomManager, method: string, fields: Partial<RoomData>): void {
  // Only the values are logged, so `method` has to tell which field they belong to.
  voiceRoomLog('RoomManager', method, ...Object.values(fields));
  room.set(fields);
}

export const switchMenu = (room: RoomManager) =>
  turn(room, 'switchMenu', { isMenuExpend: !room.roomData.isMenuExpend });

export const switchYaoqing = (room: RoomManager) =>
  turn(room, 'switchYaoqing', { showYaoqing: undefined });

export function switchExpertDetail(room: RoomManager): void {
  turn(room, 'switchExpertDetail', { showExpertDetail: !room.roomData.showExpertDetail });
  // `set` writes the record at once and only the views hear of it later, so this reads the new
  // value: the brief is asked for on opening, not on closing.
  if (room.roomData.showExpertDetail) room.counselorBrief();
}

export function switchMicroList(room: RoomManager): void {
  turn(room, 'switchMicroList', { showPaiList: !room.roomData.showPaiList });
  if (room.roomData.showPaiList) room.upMember();
}

export function switchPayWarn(room: RoomManager, show?: boolean): void {
  // With `??` an explicit false closes, even if the warning is closed already; `||` would take
  // that false for no argument and open it.
  turn(room, 'switchPayWarn', { showPayWarn: show ?? !room.roomData.showPayWarn });
  // If the room's page is closed, `flush` also sets `isShowFloat`, which `turn` alone does not.
  room.flush();
}

export function switchPay(room: RoomManager, show?: boolean): void {
  turn(room, 'switchPay', { showPay: show ?? !room.roomData.showPay });
  room.flush();
}

export const switchCancleMai = (room: RoomManager) =>
  turn(room, 'switchCancleMai', { showCancelMai: !room.roomData.showCancelMai });

/**
 * Withdraws nothing yet: it raises the field that `cancelMicroDown` lowers at its end.
 */
export const cancelLink = (room: RoomManager) =>
  turn(room, 'cancelLink', { showCancelMaiQueDing: true });

export const clickCoupons = (room: RoomManager) =>
  turn(room, 'clickCoupons', { showCoupons: false });

export const clickSeatingHeader = (room: RoomManager, show: boolean) =>
  turn(room, 'clickSeatingHeader', { showSeatingHeader: show });

/** What is open must not change into somebody else's while the counsellor uses it. */
const notes = latestCall();
/**
 * Each kind has its own tickets, so opening a card does not overtake a remark that is still
 * loading.
 */
const remarks = latestCall();
const cards = latestCall();

/** Without `info` the note closes. */
export function openNodeByInfo(room: RoomManager, info?: NoteInfo): void {
  // A load of `openNode` still under way is overtaken here, or its late answer would replace this
  // note or reopen a closed one.
  notes.drop();
  turn(room, 'openNodeByInfo', { writeNoteInfo: info });
}

/** For popups that need the server first. When it fails they stay closed. */
async function openWith(room: RoomManager, load: () => Promise<Partial<RoomData>>): Promise<void> {
  // Taken before the load, because `reset` gives the room a new stay and the answer belongs to the
  // old one.
  const { stay } = room;
  await load().then((fields) => stay.set(fields), ignore);
}

/** The note on the link with the seated guest. */
export async function openNode(room: RoomManager): Promise<void> {
  voiceRoomLog('RoomManager', 'openNode');
  const account = room.roomData.seatMember?.account;
  if (!account) return;
  const isLatest = notes.begin();
  await openWith(room, async () => {
    const { userId } = await userConvertYx(account);
    const link = await liveMicroRecently(userId);
    // Asked again after both calls: if A was seated at the tap and B is now, A's note is not
    // opened.
    const isSeated = room.roomData.seatMember?.account === account;
    if (!link || !isSeated || !isLatest()) return {};
    return { writeNoteInfo: { userId, liveMicrophoneId: link.liveMicrophoneId } };
  });
}

/** The counsellor's own name for a member; without an account the editor closes. */
export async function openBeiZhu(room: RoomManager, yxUserId?: string): Promise<void> {
  voiceRoomLog('RoomManager', 'openBeiZhu', yxUserId);
  // Begun before the early return, so that closing also overtakes a load and the editor does not
  // come back.
  const isLatest = remarks.begin();
  if (!yxUserId) return room.set({ beiZhu: undefined });
  const isSamePage = rememberPage();
  const card = room.roomData.userWindowData;
  await openWith(room, async () => {
    const { userId } = await userConvertYx(yxUserId);
    const isOnCard = isSameId(card?.userId, userId);
    // An open card of the same member already holds the remark, which spares a call.
    const remark = isOnCard ? card?.userInfo.remark : await counselorUserRemark(userId);
    if (!isLatest() || !isSamePage()) return {};
    return { beiZhu: { yxUserId, userId }, remark: remark ?? '' };
  });
}

export const closeBeiZhu = (room: RoomManager) => void openBeiZhu(room);

/** The card of a member, who is known by either id. */
export function openUserWindow(
  room: RoomManager,
  { userId: knownId, yxUserId }: { userId?: Id; yxUserId?: string },
): Promise<void> {
  voiceRoomLog('RoomManager', 'openUserWindow', knownId, yxUserId);
  const isLatest = cards.begin();
  return openWith(room, async () => {
    // An empty `userId` counts as unknown too and is looked up by `yxUserId`.
    const userId = knownId || (await userConvertYx(yxUserId ?? '')).userId;
    // The blacklist alone may fail and the card still opens; a failure of either other call keeps
    // it closed.
    const [{ followStatus: follow, fansNum, followNum }, userInfo, blockedUserInfo] =
      await Promise.all([
        statByUser(userId),
        counselorUserInfo(userId),
        userBlacklistStatus(userId).catch(ignore),
      ]);
    if (!isLatest()) return {};
    return {
      userWindowData: { follow, userId, yxUserId, fansNum, followNum, userInfo, blockedUserInfo },
    };
  });
}
