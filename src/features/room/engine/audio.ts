import { Permission } from '#/features/permissions/permission';
import { getMessage } from '#/lib/messages';
import { identityIsStu } from '#/session/identity';
import { isMe } from '#/session/user';
import { getDeviceBrand } from '#/shell/deviceBrand';
import { logger } from '#/shell/logger';
import { voiceRoomLog } from '#/shell/logUtils';
import { nativeMethodRtcParse } from '#/shell/nativeCalls';
import { getDataSync, setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import type { RoomManager } from '../roomManager';
import { VoiceDeliveryStatus } from '../types';
import { VoiceManager } from '../voiceManager';
import { MicrophonePermissionHelper } from './microphonePermission';
import { showServiceNotice } from './notifications';
import { ignore } from './stay';

/** Set once a Huawei phone has told why the microphone is needed. */
const EXPLAINED_KEY = 'microphone_permission';

/** Hears everybody in the room, or nobody. */
export function subscribe(room: RoomManager, on: boolean): void {
  voiceRoomLog('subscribe', on);
  room.kit.subscribeAllRemoteAudioStreamsparams({ subscribe: on });
}

/** Silences the room for a customer, or lets it sound again; without an argument, the other way round. */
export function switchMute(room: RoomManager, mute: boolean = !room.roomData.mute): void {
  if (!identityIsStu()) return;
  voiceRoomLog('switchMute', mute);
  room.set({ mute });
  const { isOnSeat, hostSeatMember, seatMember } = room.roomData;
  // An anonymous link that is only announced keeps nobody out yet, and may never begin.
  subscribe(room, !mute && Boolean(isOnSeat || !room.stay.anonymousGuest));
  if (!mute) return;
  for (const member of [hostSeatMember, seatMember]) {
    if (member) VoiceManager.resetVoice(member.account, 0);
  }
}

/** During an order the counsellor and the holder speak in turns. */
function whyNotSpeak(room: RoomManager) {
  const order = room.roomData.currentMicrophoneProduct;
  if (!order) return undefined;
  const { answering, followingUp, answeringFollowUp } = VoiceDeliveryStatus;
  if (room.isCurrentUserOrderHolder()) {
    if (order.status !== followingUp) return '老师回答中，您处于禁麦状态，请认真倾听';
  } else if (room.isHost && order.status !== answering && order.status !== answeringFollowUp) {
    return '用户追问中，您处于禁麦状态，请认真倾听';
  }
}

/** The microphone's button. */
export function switchVoice(room: RoomManager) {
  voiceRoomLog('switchVoice');
  if (!room.roomData.isOnSeat && !room.isCurrentUserOrderHolder()) return;
  if (room.me?.isAudioOn) {
    return DialogUtils.showDialog({
      title: '是否关闭麦克风音量',
      alertText: '确定',
      onCancel: () => voiceRoomLog('switchVoice', '取消'),
      onAlert: room.stay.guard(() => closeMicrophone(room)),
    });
  }
  const reason = whyNotSpeak(room);
  if (reason) showToast(reason);
  else openMicrophone(room);
}

/** Says whether the microphone is open now; never fails. */
export async function openMicrophone(room: RoomManager): Promise<boolean> {
  const { stay } = room;
  const closings = stay.microphoneClosings;
  // The checks take time, in which the seat may be lost or the word pass to the other side.
  const isWanted = () =>
    !stay.isOver && room.roomData.isOnSeat && closings === stay.microphoneClosings;
  if (!isWanted()) {
    voiceRoomLog('openMicrophone isOnSeat=false');
    return false;
  }
  // The listener closes a banned microphone again, also when the bans could not be read here.
  await checkAudioBanned(room).catch(ignore);
  voiceRoomLog('openMicrophone');
  if (!isWanted() || !(await checkMicrophone(room)) || !isWanted()) return false;

  const isOpen = await room.kit.unmuteMyAudio().then(
    () => true,
    () => false,
  );
  voiceRoomLog('unmuteMyAudio', isOpen);
  if (!isOpen) showToast('打开失败');
  if (!isOpen || room.roomData.isOnSeat) return isOpen;
  // The seat went while the kit was opening it.
  room.kit.muteMyAudio().catch(ignore);
  return false;
}

export function closeMicrophone(room: RoomManager) {
  if (!room.roomData.isOnSeat) return voiceRoomLog('closeMicrophone isOnSeat=false');
  voiceRoomLog('closeMicrophone');
  room.stay.microphoneClosings += 1;
  room.kit.muteMyAudio().then(
    () => voiceRoomLog('muteMyAudio', true),
    (error) => voiceRoomLog('muteMyAudio', false, getMessage(error)),
  );
}

/** Whether the counsellor has banned the user's microphone; a new ban closes it. */
export async function checkAudioBanned(room: RoomManager): Promise<boolean> {
  const { stay } = room;
  const members = await nativeMethodRtcParse<{ uuid: string }[]>('getAudioBannedMembers');
  const accounts = members.map(({ uuid }) => uuid);
  const banned = accounts.some(isMe);
  voiceRoomLog('checkAudioBanned', accounts, banned);

  const from = Boolean(room.roomData.lastAudioBanState);
  if (banned !== from && !stay.isOver) {
    voiceRoomLog('checkAudioBanned 状态变化', { from, to: banned });
    room.set({ lastAudioBanState: banned });
    if (banned) closeMicrophone(room);
  }
  return banned;
}

/** Whether the microphone may be used. Asks for it, and tells of a refusal; never fails. */
export async function checkMicrophone(room: RoomManager): Promise<boolean> {
  voiceRoomLog('checkMicrophone');
  const { stay } = room;
  const wasGranted = await MicrophonePermissionHelper.checkMicrophonePermission();
  logger.info(`[语聊房]检查麦克风权限：${wasGranted}`);
  if (wasGranted) return true;

  await checkHw();
  const isGranted = await MicrophonePermissionHelper.requestMicrophonePermission();
  if (!isGranted) Permission.showCustomPermissionAlert('microphone');
  else if (!stay.isOver) {
    room.set({ showMicrophone: false });
    // The service records in the background only if it was started with the permission.
    showServiceNotice();
  }
  return isGranted;
}

/** Huawei wants the reason told before the system asks. */
export async function checkHw() {
  if (getDeviceBrand() !== 'huawei' || getDataSync(EXPLAINED_KEY)) return;
  await new Promise((resolve) =>
    DialogUtils.showDialog({
      title: '权限请求',
      description: '璐米想获取您麦克风权限，用于您发起连麦时音频通话。',
      onConfirm() {
        setDataSync(EXPLAINED_KEY, 'requested');
        requestAnimationFrame(resolve);
      },
    }),
  );
}
