import { grabAnsweringCheck } from '#/api/counsellors';
import { RoomUtils } from '#/navigation/roomUtils';
import { isMe } from '#/session/user';
import { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import type { RoomManager } from '../roomManager';
import { roomSlots } from '../slots';
import { ANONYMOUS_NAME, Seat, type SeatInfo, VoiceDeliveryStatus } from '../types';
import { VoiceManager } from '../voiceManager';
import { announceLink, expectNobody, type SeatWish } from './invitations';
import { addNotice, releaseHeldBack } from './messages';
import { isOrderSeat } from './orders';
import { ignore } from './stay';

const TAKEN = 2;
/** What the server's check says of a counsellor who is not writing an answer. */
const NOT_BUSY = 2;

/** The only source of who sits where: each list is compared with what the room knew. */
export function onSeatListChanged(room: RoomManager, { seatItems }: SeatInfo): void {
  if (!seatItems?.length) return;
  room.stay.seatLists += 1;
  const { seatMember: oldGuest, hostSeatMember: oldHost, isO2O: wasAnonymous } = room.roomData;
  const taken = seatItems.flatMap(({ index, status, user }) =>
    status === TAKEN && user ? { index, user, member: room.getMemberByAccount(user, true) } : [],
  );
  const known = taken.filter(({ member }) => member);
  const host = known.find(({ index }) => index === Seat.host)?.member;
  const guestSeat = known.filter(({ index }) => index !== Seat.host).at(-1);
  const guest = guestSeat?.member;
  // Who stays keeps their entry: it says whether this is their first link.
  if (guest?.account !== oldGuest?.account) room.delMic(oldGuest?.account);
  const isOnSeat = taken.some(({ user }) => isMe(user));
  const anonymousGuest = taken.find(({ index }) => index === Seat.anonymous)?.user;
  const isO2O = Boolean(anonymousGuest);
  const lianjiezhong = guest ? undefined : room.roomData.lianjiezhong;

  room.update((data) => {
    if (oldGuest && !guest) {
      const seatIndex = wasAnonymous ? Seat.anonymous : Seat.public;
      oneLeaveSeat(room, { seatIndex, account: oldGuest.account });
      // The next guest may sit down before their own bill has come.
      if (data.roomInfo) data.roomInfo = { ...data.roomInfo, microChange: undefined };
    }
    // Before anybody sits down: off the seat, the microphone does not open.
    data.isOnSeat = isOnSeat;
    data.isO2O = isO2O;
    room.stay.anonymousGuest = anonymousGuest;
    if (isO2O && isOnSeat) room.stay.hasPrivateLines = true;
    if (guest && !oldGuest) oneOnSeat(room, { seatIndex: guestSeat.index, account: guest.account });
    if (host && !oldHost) oneOnSeat(room, { seatIndex: Seat.host, account: host.account });
    Object.assign(data, { seatMember: guest, hostSeatMember: host, lianjiezhong });
  });
  if (!isOnSeat) room.subscribe(!room.roomData.mute && !isO2O);
  // Who hears nothing gets no more levels: the bars would stand where they were.
  if (!isOnSeat && isO2O) for (const { user } of taken) VoiceManager.resetVoice(user, 0);
  releaseHeldBack(room);
}

/** Asks the kit who sits where. Says whether it knows; never fails. */
export async function checkSeats(room: RoomManager): Promise<boolean> {
  const { stay } = room;
  const before = stay.seatLists;
  const seats = await room.kit.getSeatInfo().catch(ignore);
  if (stay.isOver || !seats?.seatItems?.length) return false;
  // A list that came meanwhile is newer than this answer.
  if (stay.seatLists === before) onSeatListChanged(room, seats);
  return true;
}

export function oneOnSeat(room: RoomManager, { seatIndex, account }: SeatWish): void {
  const { isHost, stay } = room;
  const order = room.roomData.currentMicrophoneProduct;
  if (seatIndex === Seat.anonymous) {
    addNotice(room, 'linearGradient', `${ANONYMOUS_NAME} 上麦了！`);
  } else if (seatIndex !== Seat.host) {
    const name = room.getMemberByAccount(account)?.name;
    addNotice(room, 'shang_mai', undefined, { account, name });
  }

  if (isHost && order?.questionId) {
    const fields = { seatIndex, account, grabbedSuccessQuestionId: order.questionId };
    voiceRoomLog('有人上麦，但已抢单成功，保持弹窗', fields);
  } else if (isHost) {
    voiceRoomLog('有人上麦，关闭抢单弹窗（可抢单状态）');
    roomSlots.microQuestionModalManager?.hideModal();
  }
  room.clearOld();

  const isUser = isMe(account);
  if (isUser) stay.hasHungUp = false;
  if (!isUser && !isHost) return;
  // Until now a counsellor who came back during an anonymous link was kept from hearing it.
  if (isUser && seatIndex === Seat.host) room.subscribe(true);
  const isAsking =
    room.isCurrentUserOrderHolder() && order?.status === VoiceDeliveryStatus.followingUp;
  if (!order || (isUser && (isHost || isAsking))) room.openMicrophone();
  else if (isUser) room.closeMicrophone();

  stay.after(150, () => {
    RoomUtils.backToRoom();
    room.switchMute(false);
  });
  room.sounds.playShangMai();
  room.updateRoomInfo();
}

export function oneLeaveSeat(room: RoomManager, { seatIndex, account }: SeatWish): void {
  if (seatIndex === Seat.host) return;
  const { isHost } = room;
  const member = room.getMemberByAccount(account);
  if (isHost) {
    room.stay.after(1000, () => room.refreshCounselorUserInfo(account));
    if (seatIndex === Seat.anonymous) addNotice(room, 'join', '已下麦！', { name: ANONYMOUS_NAME });
    else if (member?.name) addNotice(room, 'event', ' 已下麦！', member);
  }
  if (!member) return;

  const isUser = isMe(account);
  if (isUser || isHost) room.sounds.playShangMai();
  if (isUser && !isHost) {
    room.set({ isOnSeat: false, apply: false });
    const wasOrder = isOrderSeat(room);
    // The link may have used it up: until the next reload says otherwise, a further one costs coins.
    if (!wasOrder) room.set({ free: undefined });
    // After a hang-up they were asked at once. By the time a slow kit tells of it, they may have closed
    // that page, or the order may be forgotten.
    if (!wasOrder && !room.stay.hasHungUp) room.goEvaluation(room.liveId, room.hostUserid);
  }
  room.delMic(account);
  room.set({
    lianjiezhong: undefined,
    zhuDongId: undefined,
    zhudongyaoqing: undefined,
    centerData: undefined,
    showZhanKai: undefined,
  });
}

export async function onSeatRequestSubmitted(
  room: RoomManager,
  { seatIndex, account }: SeatWish,
): Promise<void> {
  const { stay, kit } = room;
  if (!room.isHost) return;
  // In the first second of a stay the order is in the room's record only.
  const order = room.roomData.currentMicrophoneProduct ?? room.roomInfo?.microProduct;
  if (order) {
    const isHolder = account === order.userInfo?.yxUserId;
    await (isHolder ? kit.approveSeatRequest : kit.rejectSeatRequest)({ account }).catch(ignore);
    return;
  }

  announceLink(room, { seatIndex, account });
  stay.requester = account;
  const reply = await grabAnsweringCheck().catch(ignore);
  if (stay.isOver || stay.requester !== account) return;
  const inSolutionQuestionStatus = reply?.content?.inSolutionQuestionStatus ?? NOT_BUSY;
  room.set({ zhuDongId: { account, seatIndex, inSolutionQuestionStatus } });
  room.sounds.playShangMaiTiXIng();
}

/** The member no longer waits for the counsellor's answer. */
export function dropRequest(room: RoomManager, account: string): void {
  if (room.stay.requester === account) room.stay.requester = undefined;
  if (room.roomData.zhuDongId?.account === account) room.set({ zhuDongId: undefined });
}

export function onSeatRequestCancelled(room: RoomManager, { account }: SeatWish): void {
  const { lianjiezhong, zhuDongId } = room.roomData;
  dropRequest(room, account);
  if (account === (lianjiezhong ?? zhuDongId?.account)) expectNobody(room);
}

export function onSeatRequestRejected(room: RoomManager, { account }: SeatWish): void {
  expectNobody(room);
  if (!isMe(account)) return;
  room.set({ apply: false });
  showToast('抱歉，当前咨询师未能接通您的通话，请耐心等待～');
  room.microDown();
}

export function onSeatInvitationReceived(
  room: RoomManager,
  { seatIndex, user }: { seatIndex: number; user: string },
): void {
  if (!isMe(user)) return;
  room.set({ zhudongyaoqing: true, showYaoqing: { seatIndex, user } });
  room.sounds.playShangMaiTiXIng();
}

export function onLuMiSeatInvitationRejected(room: RoomManager): void {
  room.upMember();
  if (room.isHost) announceLink(room);
  expectNobody(room);
  room.set({ zhuDongId: undefined });
}
