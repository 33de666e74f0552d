/*
 * Makes up voice questions and feeds them to the room's message list and to the grab queue,
 * without calling a server. One shared instance owns the timer, so at most one series runs at a
 * time, however often a panel is opened. Starting sends a question at once and then one every 10
 * seconds; stopping or logging out ends the series.
 */
import { defaultAvatar } from '#/api/constants';
import type { MicroQuestionData } from '#/api/matching';
import {
  microQuestionModalManager,
  VOICE_QUESTION,
} from '#/features/matching/counsellor/grabQueue';
import { roomManager } from '#/features/room/roomManager';
import { onLogout } from '#/session/logout';
import LogUtils from '#/shell/logUtils';

const TAG = 'TestMicroQuestionSender';
const log = (...items: unknown[]) => LogUtils.print(TAG, ...items);
const names = ['塔罗牌', '星盘分析', '八字命理', '占星咨询', '综合咨询'];
/**
 * A whole number from 0 to `limit - 1`; `below(5)` fits the indexes of the five names.
 */
const below = (limit: number) => Math.floor(Math.random() * limit);

/** Makes up questions to grab, on this phone only. It runs on when the debug page has closed. */
export class TestMicroQuestionSender {
  private timer?: ReturnType<typeof setInterval>;
  /**
   * The number of the next question, not of those sent. It is not reset by stopping, so a later
   * series goes on counting.
   */
  private questionCounter = 1;
  private isRunning = false;

  startSending() {
    // A second start would overwrite `timer`, and the first interval could then no longer be
    // cleared.
    if (this.isRunning) return log('测试消息发送已在运行中');
    this.isRunning = true;
    log('开始每10秒发送抢单消息');
    // `setInterval` first fires after 10 seconds, so the first question is sent by hand.
    this.sendTestMicroQuestion();
    this.timer = setInterval(() => this.sendTestMicroQuestion(), 10_000);
  }

  stopSending() {
    // Clearing an undefined timer does nothing, so stopping is allowed when nothing runs, as at
    // logout.
    clearInterval(this.timer);
    this.timer = undefined;
    this.isRunning = false;
    log('停止发送测试消息');
  }

  getRandomConsultTypeName = () => names[below(names.length)];

  sendTestMicroQuestion() {
    // Time and number together make up the question id, so two questions within one millisecond
    // still differ.
    const number = this.questionCounter;
    const time = Date.now();
    const userId = `test_user_${number}`;
    const ext = {
      askQuestionUserInfo: { userId, nickname: `测试用户${number}`, avatar: defaultAvatar },
      question: {
        questionId: `test_question_${time}_${number}`,
        consultType: 1 + below(4),
        consultTypeName: this.getRandomConsultTypeName(),
        userId,
      },
      questionType: VOICE_QUESTION,
      showState: 1,
    };
    const msg = { type: 'micro_question', ext };
    const message = { fromNick: '系统', fromUserUuid: 'system', msg, text: '', time };
    log(`发送第${number}个测试消息`, ext);
    // The newest message goes to the front, in a new array.
    roomManager.update(({ messages }) => ({ messages: [message, ...messages] }));
    this.triggerMicroQuestionHandler(message);
    this.questionCounter += 1;
  }

  /**
   * Hands the question straight to the queue. An error is logged and not passed on, so the counter
   * still advances and the interval goes on.
   */
  triggerMicroQuestionHandler(message: { msg: { ext: MicroQuestionData } }) {
    try {
      microQuestionModalManager.showModal(message.msg.ext);
    } catch (error) {
      LogUtils.printError(TAG, '触发消息处理失败', error);
    }
  }

  /**
   * Takes the question out of the queue only; its message stays in the room's list.
   */
  sendCloseMessage(questionId: string) {
    log('发送关闭消息', questionId);
    microQuestionModalManager.removeQuestion(questionId);
  }

  getStatus = () => ({ isRunning: this.isRunning, questionCounter: this.questionCounter });
}

export const testMicroQuestionSender = new TestMicroQuestionSender();

// The phone's next user gets none of them.
onLogout(() => testMicroQuestionSender.stopSending());
