/*
 * Carries out what the kit reports about members: joining, leaving, microphones and bans. The
 * state is in room.roomData, where lastAudioBanState links a ban to later microphone events and
 * haveJoin tells that the user's own entry is settled. Work that waits keeps the stay it began in
 * and stops once that stay is over.
 */
import { isMe } from '#/session/user';
import { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import type { RoomManager } from '../roomManager';
import type { RoomMember } from '../types';
import { expectNobody } from './invitations';
import { addNotice, releaseHeldBack } from './messages';
import { callBackToRoom, isOutOfSight } from './notifications';
import { dropRequest } from './seatEvents';
import { ignore } from './stay';

const HOST_OFFLINE =
  '当前咨询师已掉线，请耐心等待咨询师重新连接，为保障您的权益，正在连麦的用户可以申请下麦。';

export interface Ban {
  member: { uuid: string };
  banned: boolean;
}

export function onMemberJoined(room: RoomManager, member: RoomMember): void {
  const isUser = isMe(member.account);
  const holder = room.roomData.currentMicrophoneProduct?.userInfo?.yxUserId;
  // The counsellor's own entry gets no notice on the counsellor's phone; a listener's own entry
  // does get one on theirs.
  if (!isUser || !room.isHost) greet(room, member);
  if (isUser) confirmOwnJoin(room, member);
  else if (room.isHost && member.account !== holder) room.sounds.playJoinRoom();
}

/** The notice waits for the counsellor's remark, under which the member is named. */
async function greet(room: RoomManager, member: RoomMember) {
  // Kept from before the await, since room.stay may belong to another visit afterwards.
  const { stay } = room;
  const hasCard = await room.refreshCounselorUserInfo(member.account);
  if (stay.isOver) return;
  // Their face belongs into the header also without a card.
  if (!hasCard) room.flush();
  addNotice(room, 'join', '进入了直播间', member);
  if (room.isHost && isOutOfSight(room)) {
    const who = { yxUserId: member.account, nickname: member.name };
    callBackToRoom(room, who, '进入了直播间', '快去打个招呼吧！');
  }
}

async function confirmOwnJoin(room: RoomManager, me: RoomMember) {
  const { stay } = room;
  // The kit may report it before it answers the join, and until then it names nobody in the room.
  await room.inTurn(ignore);
  if (stay.isOver) return;
  // The fallback: after 5 s the user counts as joined even if the seats could not be read, and
  // messages held back are released.
  stay.after(5000, () => {
    room.set({ haveJoin: true });
    releaseHeldBack(room);
  });
  if (!(await room.checkSeats())) return;
  room.set({ haveJoin: true });
  stay.after(1000, () => {
    if (!room.isHost && !room.roomData.hostSeatMember) addNotice(room, 'error', HOST_OFFLINE, me);
  });
}

export function onMemberLeft(room: RoomManager, member: RoomMember): void {
  // Comes before the return, since the counsellor's phone has to drop the request too.
  dropRequest(room, member.account);
  if (room.isHost || !room.isItHost(member.account)) return;
  expectNobody(room);
  addNotice(room, 'error', HOST_OFFLINE, member);
}

export function onMemberAudioMuteChanged(
  room: RoomManager,
  { member, mute }: { member: RoomMember; mute: boolean },
): void {
  const changed = { ...member, isAudioOn: !mute };
  const { seatMember, hostSeatMember, lastAudioBanState } = room.roomData;
  // Only the seat list seats anybody: a counsellor's microphone also closes on the way out.
  if (member.account === hostSeatMember?.account) room.set({ hostSeatMember: changed });
  if (member.account === seatMember?.account) room.set({ seatMember: changed });
  if (isMe(member.account) && !mute && lastAudioBanState) room.closeMicrophone();
}

export function applyAudioBan(room: RoomManager, { member, banned }: Ban) {
  if (!isMe(member?.uuid)) return;
  // Undefined counts as not banned, so a first event without a ban does not open the microphone.
  const from = Boolean(room.roomData.lastAudioBanState);
  const to = Boolean(banned);
  if (from === to) return voiceRoomLog('音频禁言状态未变化，跳过操作', { state: to });
  voiceRoomLog('音频禁言状态变化', { from, to });
  // Stored before the microphone is touched. When a ban is lifted, an old true would make
  // onMemberAudioMuteChanged close the microphone that opens here.
  room.set({ lastAudioBanState: to });
  if (to) room.closeMicrophone();
  else room.openMicrophone();
}

export function onMemberChatBanStateChanged(room: RoomManager, { member, banned }: Ban): void {
  if (isMe(member.uuid) && Boolean(banned) !== Boolean(room.roomData.banned)) {
    room.set(banned ? { banned, openChat: false } : { banned });
    showToast(banned ? '您已被禁言' : '您已被解禁，请遵守直播规范');
  }
  if (!room.isHost) return;
  // Taken out first, so a repeated ban lists nobody twice: from [a, b], a ban of a gives [b, a]
  // and its end gives [b].
  const others = room.roomData.bannedList?.filter((account) => account !== member.uuid) ?? [];
  room.set({ bannedList: banned ? [...others, member.uuid] : others });
}
