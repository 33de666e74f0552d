import { useEffect, useReducer, useState } from 'react';
import type { MicroQuestionData } from '#/api/matching';
import { roomManager } from '#/features/room/roomManager';
import { RoomUtils } from '#/navigation/roomUtils';
import LogUtils from '#/shell/logUtils';
import { currentOrder } from '../order';
import { microQuestionModalManager as queue, TEXT_QUESTION, VOICE_QUESTION } from './grabQueue';
import { MicroQuestionModal } from './MicroQuestionModal';

const TAG = 'MicroQuestionModalWrapper';
const log = (...items: unknown[]) => LogUtils.print(TAG, ...items);

/** The queue's first question, unless the room has no ear for it. */
function offeredQuestion() {
  const head = queue.getCurrentQuestionData();
  // The order of a won grab comes into the room ahead of the grab's reply.
  const isGrabbing = head?.question.questionId === queue.getGrabbingQuestionId();
  return head?.questionType === VOICE_QUESTION && currentOrder() && !isGrabbing ? undefined : head;
}

/** Shows a counsellor the questions to grab, and starts the answer of a won one. */
export function MicroQuestionModalWrapper() {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => queue.addListener(redraw), []);
  /** Kept until it is confirmed or closed, whatever becomes of the queue. */
  const [won, setWon] = useState<MicroQuestionData>();

  const head = queue.getCurrentQuestionData();
  const offered = offeredQuestion();
  const questionData = won ?? offered;

  // A grab whose reply got lost is won all the same once the room holds its order.
  useEffect(() => {
    if (!head || won) return;
    const { questionType, question } = head;
    const { questionId } = question;
    if (offered) log('显示正常抢单弹窗', { questionId });
    else if (questionId === queue.getGrabbedSuccessQuestionId()) {
      log('显示抢单成功状态', { questionId, questionType });
      setWon(head);
    } else {
      log('已有语音交付订单，隐藏新的语音抢单弹窗', {
        orderId: currentOrder()?.questionId,
        questionType,
      });
    }
  }, [head, offered, currentOrder()?.questionId]);

  function finish() {
    setWon(undefined);
    queue.hideModal();
  }

  function handleClose() {
    if (won) {
      log('抢单成功弹窗关闭');
      return finish();
    }
    const first = queue.getCurrentQuestionData();
    if (first) queue.removeQuestion(first.question.questionId);
    else queue.hideModal();
  }

  function handleGrabSuccess(questionId: string, grabbed: MicroQuestionData) {
    const isText = grabbed.questionType === TEXT_QUESTION;
    if (!isText && currentOrder()?.questionId !== questionId) return;
    log(isText ? '文字交付抢单成功，显示弹窗' : '语音交付抢单成功，显示弹窗');
    setWon({ ...grabbed, question: { ...grabbed.question, questionId } });
  }

  function handleGrabSuccessConfirm() {
    if (!won) return;
    const { questionType, question } = won;
    log('抢单成功确认', { questionType, questionId: question.questionId });
    if (questionType === TEXT_QUESTION) {
      RoomUtils.removeRoom();
      roomManager.navigate('QuestionAndAnswerDetail', { questionId: question.questionId });
    } else if (currentOrder()?.questionType === VOICE_QUESTION) {
      roomManager
        .openMicrophone()
        .catch((error) => LogUtils.printError(TAG, '自动开麦失败', error));
    }
    finish();
  }

  return (
    <MicroQuestionModal
      visible={Boolean(questionData) && roomManager.identityIsTeacher()}
      questionData={questionData}
      isGrabSuccessState={Boolean(won)}
      grabSuccessQuestionType={won?.questionType}
      onClose={handleClose}
      onGrabSuccess={handleGrabSuccess}
      onGrabSuccessConfirm={handleGrabSuccessConfirm}
      onGrabEnd={redraw}
    />
  );
}
