/*
 * Keeps the questions on offer in one shared list and tells its listeners when that list changes.
 * Each entry carries its own end time, but no timer runs here: expired entries go when
 * cleanExpiredQuestions is called. The id of a running grab is kept beside the list and protects
 * that question's place, also against removeQuestion. Setting or clearing that id notifies nobody.
 */
import type { MicroQuestionData } from '#/api/matching';
import { roomManager } from '#/features/room/roomManager';
import { roomSlots } from '#/features/room/slots';
import { onLogout } from '#/session/logout';
import LogUtils from '#/shell/logUtils';
import { Listeners } from '../listeners';

export const TEXT_QUESTION = 3;
export const VOICE_QUESTION = 4;
/** So long an announced question can be grabbed. */
export const GRAB_SECONDS = 30;

interface QueuedMicroQuestion {
  questionData: MicroQuestionData;
  /**
   * In milliseconds, on the clock of Date.now().
   */
  endTime: number;
}

const log = (...items: unknown[]) => LogUtils.print('MicroQuestionModalManager', ...items);
const idOf = ({ questionData }: QueuedMicroQuestion) => questionData.question.questionId;

/** The paid questions that a counsellor can grab right now. The first one is shown. */
export class MicroQuestionModalManager extends Listeners {
  private questionQueue: QueuedMicroQuestion[] = [];
  private grabbingQuestionId?: string;

  /** The newest comes first, but never before the one that is being grabbed. */
  showModal(questionData: MicroQuestionData) {
    const { question, questionType } = questionData;
    const { questionId } = question;
    // A room holds one voice order at a time, so further voice questions are turned away here,
    // while text questions still get in.
    if (questionType === VOICE_QUESTION && roomManager.roomData.currentMicrophoneProduct) {
      return log('直播间已有语音交付订单，忽略新的语音订单', { questionId, questionType });
    }

    const queue = this.questionQueue;
    const known = queue.find((entry) => idOf(entry) === questionId);
    // A repeat refreshes the data in place and keeps both position and end time.
    if (known) known.questionData = questionData;
    else {
      // While A is being grabbed, B gives [A, B] and then C gives [A, C, B]. With no grab running,
      // C would come first.
      const place = queue[0] && idOf(queue[0]) === this.grabbingQuestionId ? 1 : 0;
      queue.splice(place, 0, { questionData, endTime: Date.now() + GRAB_SECONDS * 1000 });
    }
    this.notifyListeners();
  }

  removeQuestion(questionId: string) {
    if (questionId === this.grabbingQuestionId) return log('正在抢单中，不移除订单', questionId);
    if (!this.drop((entry) => idOf(entry) === questionId)) return;
    log('移除订单', { questionId, remainingCount: this.getQueueLength() });
    this.notifyListeners();
  }

  /** Spares nothing, not even the question that is being grabbed. */
  cleanExpiredQuestions() {
    if (!this.drop(({ endTime }) => endTime <= Date.now())) return;
    // With the list empty, the mark has nothing left to hold in place. If other questions remain,
    // it stays until the grab ends.
    if (!this.isVisible()) this.grabbingQuestionId = undefined;
    this.notifyListeners();
  }

  /**
   * Leaves the grab mark as it is; whoever needs that gone as well clears it separately.
   */
  hideModal() {
    this.questionQueue = [];
    this.notifyListeners();
  }

  isVisible = () => this.questionQueue.length > 0;
  getCurrentQuestionData = () => this.questionQueue[0]?.questionData;
  getAllQuestions = () => this.questionQueue.map(({ questionData }) => questionData);
  getQueueLength = () => this.questionQueue.length;
  getGrabbingQuestionId = () => this.grabbingQuestionId;

  /**
   * The id of the room's current voice order. The wrapper compares it with the first question to
   * recognise a win whose reply never came.
   */
  getGrabbedSuccessQuestionId = () =>
    roomManager.roomData.currentMicrophoneProduct?.questionId || undefined;

  /** In whole seconds. */
  getCurrentQuestionRemainingTime() {
    const [head] = this.questionQueue;
    // Rounded up, so 9,200 ms left read as 10 and 0 appears only when the time is really over. An
    // empty queue gives 0 too.
    return head ? Math.max(0, Math.ceil((head.endTime - Date.now()) / 1000)) : 0;
  }

  setGrabbingQuestion(questionId: string) {
    this.grabbingQuestionId = questionId;
    log('设置正在抢单的订单', questionId);
  }

  clearGrabbingQuestion() {
    log('清除抢单状态', this.grabbingQuestionId);
    this.grabbingQuestionId = undefined;
  }

  /**
   * Drops the listeners without telling them, so whatever is drawn at that moment does not follow.
   */
  dispose() {
    this.questionQueue = [];
    this.listeners = [];
  }

  /** Whether there was anything to drop. */
  private drop(isGone: (entry: QueuedMicroQuestion) => boolean) {
    const before = this.getQueueLength();
    this.questionQueue = this.questionQueue.filter((entry) => !isGone(entry));
    return this.getQueueLength() < before;
  }
}

export const microQuestionModalManager = new MicroQuestionModalManager();

roomSlots.microQuestionModalManager = microQuestionModalManager;
// Both steps are needed, since emptying the list does not lift the grab mark, which would
// otherwise pass to the next user.
onLogout(() => {
  microQuestionModalManager.hideModal();
  microQuestionModalManager.clearGrabbingQuestion();
});
