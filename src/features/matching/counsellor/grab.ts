/*
 * Sends a grab to the server and brings its outcome to the queue, the room and the counsellor. The
 * question is marked as being grabbed for the length of the call, which holds its place in the
 * queue. User and room are noted before the wait and compared afterwards, so a late reply does not
 * touch another user's state or another room's order.
 */
import type { MicroProduct } from '#/api/live';
import type { MicroQuestionData } from '#/api/matching';
import { type GrabResult, text2SpeechAPI } from '#/api/voiceDelivery';
import { roomManager } from '#/features/room/roomManager';
import { VoiceDeliveryStatus } from '#/features/room/types';
import LogUtils from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { microQuestionModalManager as queue, VOICE_QUESTION } from './grabQueue';

const TAG = 'MicroQuestionModal';
const WON = 1;

function takeOrder(content: GrabResult) {
  roomManager.update((data) => {
    const before = data.currentMicrophoneProduct;
    // Fields of the reply override those the room already has, and the ones it lacks are kept.
    const order = { ...before, ...content, questionType: VOICE_QUESTION } as MicroProduct;
    order.answerStartTime ??= Date.now();
    order.status ??= VoiceDeliveryStatus.answering;
    // A slow reply may be older than what the room has heard since.
    if (before?.questionId === order.questionId)
      order.status = Math.max(order.status, before.status ?? 0);
    data.currentMicrophoneProduct = order;
  });
}

/** Tries to win a question, and tells the counsellor when that failed. Gives the id of a won one. */
export async function handleGrabOrder({ question, questionType }: MicroQuestionData) {
  const { liveId, user } = roomManager;
  const isSameUser = () => roomManager.user?.userId === user?.userId;
  queue.setGrabbingQuestion(question.questionId);
  try {
    const { success, content } = await text2SpeechAPI.grabMicroQuestion(question.questionId);
    if (!isSameUser()) return undefined;
    // Lands in the catch below, so the question stays on offer instead of counting as lost.
    if (success && !content) throw new Error('The reply has no content.');
    if (!success || content?.grabStatus !== WON) {
      showToast('非常遗憾，未抢单成功');
      // The mark has to go first, because removeQuestion refuses the question that is being
      // grabbed.
      queue.clearGrabbingQuestion();
      queue.removeQuestion(question.questionId);
      return undefined;
    }

    LogUtils.print(TAG, '抢单成功', content);
    if (questionType !== VOICE_QUESTION)
      LogUtils.print(TAG, '文字交付抢单成功，不设置currentMicrophoneProduct');
    else if (liveId && liveId === roomManager.liveId) takeOrder(content);
    return content.questionId ?? question.questionId;
  } catch (error) {
    LogUtils.printError(TAG, '抢单失败', error);
    if (isSameUser()) showToast('抢单失败，请稍后重试');
    return undefined;
  } finally {
    // Runs after each of the returns above. After a change of user, the mark could belong to the
    // new user's grab and is left alone.
    if (isSameUser()) queue.clearGrabbingQuestion();
  }
}
