import { type AiFeedback, userFeedback } from '#/api/masters';
import { showToast } from '#/shell/toast';

export const UNRATED = -1;
export const GOOD = 1;
export const BAD = 2;

/** What the sheet collects. */
export type Reasons = Pick<AiFeedback, 'feedbackLabel' | 'feedbackReason'>;

/** Sends a rating and thanks for it at once: nobody waits to hear whether it arrived. */
export function rate({
  messageId,
  sessionId,
  feedbackType,
  feedbackScore = 0,
  feedbackLabel = '',
  feedbackReason = '',
}: Partial<AiFeedback> & Pick<AiFeedback, 'feedbackType'>) {
  showToast('感谢您的反馈');
  void userFeedback({
    messageId: messageId ?? '',
    sessionId: sessionId ?? '',
    feedbackType,
    feedbackScore,
    feedbackLabel,
    feedbackReason,
  });
}
