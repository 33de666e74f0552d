import type { MicroProduct } from '#/api/live';
import type { MicroQuestionData } from '#/api/matching';
import { isRecord, textOf } from '#/lib/json';
import { identityIsTeacher } from '#/session/identity';
import { voiceRoomLog } from '#/shell/logUtils';
import type { RoomManager } from '../roomManager';
import { roomSlots } from '../slots';
import type { RtcWarning } from '../types';
import { ignore } from './stay';

type Handler = (room: RoomManager, ext: Record<string, unknown>) => void;

const BALANCE_LOW = 4;
const TIME_USED_UP = 5;
const TEXT_QUESTION = 3;
const VOICE_QUESTION = 4;

const onLiveInfo: Handler = (room, ext) => {
  if (room.roomInfo) room.set({ roomInfo: { ...room.roomInfo, liveChange: { ...ext } } });
  room.upMember();
};

const onBill: Handler = (room, ext) => {
  const { roomInfo, isOnSeat, seatMember } = room.roomData;
  if (!roomInfo) return;
  room.set({ roomInfo: { ...roomInfo, microChange: { ...ext } } });
  if (ext.microPhoneTimeStatus === BALANCE_LOW && isOnSeat) room.set({ showPayWarn: true });
  if (ext.microPhoneTimeStatus === TIME_USED_UP && seatMember) {
    if (room.isHost) room.kit.kickSeat({ account: seatMember.account }).catch(ignore);
    else if (isOnSeat) room.kit.leaveSeat().catch(ignore);
  }
  room.upMember();
};

const onWarning: Handler = (room, ext) => {
  const toYxUserId = textOf(ext.toYxUserId);
  if (!toYxUserId || toYxUserId !== room.user?.yxUserId) return;
  room.set({ rtcWarn: { ...ext, toYxUserId } as RtcWarning });
};

/** A paid question is announced to counsellors, or withdrawn. */
const handleMicroQuestionMessage: Handler = (room, ext) => {
  if (!identityIsTeacher() || !isRecord(ext.question)) return;
  const data = { ...ext, questionType: ext.questionType ?? VOICE_QUESTION } as MicroQuestionData;
  const { question, questionType, showState } = data;
  const named = { questionId: question.questionId, questionType };
  if (questionType !== TEXT_QUESTION && questionType !== VOICE_QUESTION) {
    return voiceRoomLog('直播间无法识别此订单 micro_question 消息:', named);
  }
  if (room.roomData.currentMicrophoneProduct) {
    return voiceRoomLog('直播间已有语音交付订单，忽略新的语音订单 micro_question 消息:', named);
  }
  if (showState === 1) roomSlots.microQuestionModalManager?.showModal(data);
  if (showState === 2) roomSlots.microQuestionModalManager?.removeQuestion(question.questionId);
};

/** The guest seat is locked for the holder of an order, or released. */
const handleMicroUserMessage: Handler = (room, { micro, userId, yxUserId, nickname, avatar }) => {
  voiceRoomLog('收到麦位锁定/释放消息', { micro, userId, nickname });
  if (micro === false) return releaseSeat(room);
  if (micro !== true) return;
  const userInfo = { userId, yxUserId, nickname, avatar } as MicroProduct['userInfo'];
  room.update((data) => {
    if (data.currentMicrophoneProduct) data.currentMicrophoneProduct.userInfo = userInfo;
    else data.currentMicrophoneProduct = { questionId: '', userInfo };
  });
};

export function releaseSeat(room: RoomManager) {
  room.set({
    // Or the check after joining would bring the order back from the record.
    roomInfo: room.roomInfo && { ...room.roomInfo, microProduct: undefined },
    currentMicrophoneProduct: undefined,
    microphoneProductFinish: true,
  });
  room.stay.after(5000, () => {
    if (!room.roomData.currentMicrophoneProduct) room.set({ microphoneProductFinish: false });
  });
}

const handleVoiceTimeChangeMessage: Handler = (room, ext) => {
  const { roomInfo, currentMicrophoneProduct: running } = room.roomData;
  // In the first second of a stay the order is in the room's record only, and is taken from there.
  if (roomInfo?.microProduct && !running) {
    room.roomInfo = { ...roomInfo, microProduct: { ...roomInfo.microProduct, ...ext } };
  }
  // In place: a message that repeats the order's state is no change to its listeners.
  room.update(({ currentMicrophoneProduct: order }) => {
    if (order) Object.assign(order, ext);
  });
};

/** What the server tells the room; never listed. */
export const serverHandlers: ReadonlyMap<string, Handler> = new Map([
  ['live_info', onLiveInfo],
  ['micro_info', onBill],
  ['rtc_security', onWarning],
  ['micro_question', handleMicroQuestionMessage],
  ['micro_user', handleMicroUserMessage],
  ['voice_time_change', handleVoiceTimeChangeMessage],
]);
