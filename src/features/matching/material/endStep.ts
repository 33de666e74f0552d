/*
 * Decides who may end the running step of an order, and carries that end out. endStep sends a
 * follow-up's end to endFollowUp and an answer's end to endAnswer, which uploads the captured
 * material first if it is the first answer. Since the order can change during these calls,
 * endAnswer looks it up again before it submits and before it touches the status.
 */
import type { MicroProduct } from '#/api/live';
import { UploadManager } from '#/api/uploadManager';
import { FileBizType } from '#/api/uploads';
import { text2SpeechAPI } from '#/api/voiceDelivery';
import { roomManager } from '#/features/room/roomManager';
import { VoiceDeliveryStatus } from '#/features/room/types';
import { FunctionUtils } from '#/navigation/functionUtils';
import { showToast } from '#/shell/toast';
import { CaptureKeys } from '#/ui/ScreenshotView';
import { testInsufficientTime } from '../counsellor/deliveryNotices';
import { currentOrder } from '../order';

const { answering, answered, followingUp, answeringFollowUp, complete } = VoiceDeliveryStatus;

/** The end button's words, for the person whose turn it is. */
export function endTitle({ status }: MicroProduct) {
  // Anyone else gets false instead of words, which hides the button.
  if (status === followingUp) return roomManager.isCurrentUserOrderHolder() && '点击结束追问';
  const isAnswer = status === answering || status === answeringFollowUp;
  return isAnswer && roomManager.identityIsTeacher() && '点击结束解答';
}

async function uploadMaterial() {
  // Asks for the capture under the key that AnswerToolShotView uses by default. Without a file the
  // answer is submitted with no picture.
  const file = await FunctionUtils.invoke<Promise<string>>(CaptureKeys.AnswerTheQuestion);
  return file ? (await UploadManager.uploadSingle(file, FileBizType.COMMUNITY)).url : undefined;
}

async function endAnswer(liveId: string, { status, questionId }: MicroProduct) {
  const { stay } = roomManager;
  // Gives the order as it is now, or undefined once the room has been left or another question has
  // taken its place.
  const sameOrder = () => {
    const order = currentOrder();
    return !stay.isOver && order?.questionId === questionId ? order : undefined;
  };

  const isFirst = status === answering;
  const toolIcon = isFirst ? await uploadMaterial() : undefined;
  if (!sameOrder()) return;
  const { success, errorMsg } = await text2SpeechAPI.submitMicroAnswer(
    liveId,
    isFirst ? 1 : 2,
    toolIcon,
  );

  const order = sameOrder();
  if (!order) return;
  if (!success) {
    roomManager.set({ errorMsg });
    testInsufficientTime();
  } else if (order.status === status) {
    // Otherwise the server's messages were faster, and may be a step further already.
    roomManager.update(() => {
      order.status = isFirst ? answered : complete;
    });
  }
}

async function endFollowUp(liveId: string, order: MicroProduct) {
  // Before the call: the next state may come ahead of its reply.
  order.appendAnswerEnd = true;
  try {
    const { success, errorMsg } = await text2SpeechAPI.endUserFollowUp(liveId);
    if (!success) throw new Error(errorMsg ?? 'The end was refused');
  } catch (error) {
    // The mark is taken back, or the holder would get no time-limit toast when the follow-up ends
    // later. The error goes on to the caller.
    order.appendAnswerEnd = undefined;
    throw error;
  }
}

/** Ends the answer, the follow-up or its answer, whichever is running. */
export async function endStep() {
  const order = currentOrder();
  const { liveId } = roomManager;
  if (!order) return;
  if (!liveId) return showToast('获取直播间信息失败');
  if (order.status === followingUp) await endFollowUp(liveId, order);
  else if (endTitle(order)) await endAnswer(liveId, order);
}
