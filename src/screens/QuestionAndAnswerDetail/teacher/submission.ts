/*
 * Submits a finished answer in two stages: checks and a question to the user, then the sending
 * itself. `onAnswerConfirm` stops at the first check that fails, and only the confirmed dialog
 * starts `submit`. That one gets its reply from `send`, reloads the question whatever came back,
 * and reports a refusal last.
 */
import { submitAnswer } from '#/api/answering';
import type { Id } from '#/api/calls';
import { UploadManager } from '#/api/uploadManager';
import { FileBizType } from '#/api/uploads';
import { FunctionUtils } from '#/navigation/functionUtils';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import { CaptureKeys } from '#/ui/ScreenshotView';
import { AudioRecorderManager } from './bar/AudioRecorderManager';
import { isUnsent, keptOf } from './bar/kept';
import { tellIncomplete } from './notices';
import type { GetOrderStatus } from './useOrderStatus';

/** The plain key is that of a live room's panel, which shows another customer's cards. */
export const toolShotKey = (questionId: Id) => `${CaptureKeys.AnswerTheQuestion}_${questionId}`;

export interface Submission {
  questionId: Id;
  getOrderStatus: GetOrderStatus;
  onUpdate: () => Promise<void>;
}

export async function onAnswerConfirm(submission: Submission) {
  if (!(await submission.getOrderStatus())) return;
  // Comes before the broader check below, which a kept recording would also trip, so that the user
  // reads the more specific message.
  if (isUnsent(submission.questionId)) return showToast('录音还没有发出，请点麦克风重新发送或放弃');
  if (AudioRecorderManager.getRecordStatus() || keptOf(submission.questionId))
    return showToast('请录完解答后再提交～');
  DialogUtils.showDialog({
    title: '确定要提交吗？',
    description: '提交后不能继续解答，您的解答将展示给用户',
    onCancel: () => {},
    onConfirm: () => submit(submission),
  });
}

async function submit({ questionId, onUpdate }: Submission) {
  showLoading();
  // A failure is logged and leaves `reply` undefined, so neither message at the end appears and
  // the reloaded question shows how things stand.
  const reply = await send(questionId).catch((error) => logger.error('提交解答失败', error));
  // It may have arrived all the same, now or at an earlier try, with only the reply lost.
  await onUpdate().finally(hideLoading);
  if (reply?.errorMsg) tellIncomplete(reply.errorMsg);
  else if (reply && !reply.content) showToast('提交失败，请重试');
}

async function send(questionId: Id) {
  const file = await FunctionUtils.invoke<Promise<string>>(toolShotKey(questionId));
  // Without a file the answer goes out without a picture, but a failed upload rejects and ends the
  // submission before `submitAnswer`.
  const picture = file ? await UploadManager.uploadSingle(file, FileBizType.COMMUNITY) : null;
  return submitAnswer(questionId, picture?.url);
}
