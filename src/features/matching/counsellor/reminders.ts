import { counselorUserInfo } from '#/api/counsellors';
import { soundPaths } from '#/features/room/engine/soundFiles';
import { RandomMusicPlayer, roomManager } from '#/features/room/roomManager';
import { FUNCTION_KEY_QUESTION_REMINDER, FunctionUtils } from '#/navigation/functionUtils';
import { loadClip } from '#/platform/clip';
import { onLogout } from '#/session/logout';
import LogUtils from '#/shell/logUtils';
import nativeBridge from '#/shell/nativeBridge';
import { nativeMethod } from '#/shell/nativeCalls';
import { settings } from '#/shell/settings';

export interface QuestionReminderPayload {
  /** Without it nobody is reminded. */
  consultantOnline?: boolean | null;
  userId?: string | null;
  questionId?: string | null;
  nickname?: string | null;
  avatar?: string | null;
}

/** The questions that customers have just put to this counsellor, until the popup is dismissed. */
class Manager {
  /** In the order of their arrival. */
  cache: QuestionReminderPayload[] = [];
  private logouts = 0;

  async receiveMessage(payload: QuestionReminderPayload) {
    const { consultantOnline, userId, questionId } = payload;
    if (!consultantOnline || !userId || !questionId) return;
    const isKnown = () =>
      this.cache.some((other) => other.questionId === questionId && other.userId === userId);

    if (!isKnown()) {
      const { logouts } = this;
      // Without the card the reminder shows as it was pushed.
      const card = await counselorUserInfo(userId, { quiet: true }).catch(() => undefined);
      if (logouts !== this.logouts) return;
      if (!isKnown()) {
        if (card && !roomManager.roomData.seatMember) this.playSound();
        const nickname = card?.remark || payload.nickname;
        this.cache.push({ ...payload, nickname, avatar: card?.avatar || payload.avatar });
        // The popup shows all the same.
        nativeMethod('foldKeyboardFocus').catch(() => {});
      }
    }
    FunctionUtils.invoke(FUNCTION_KEY_QUESTION_REMINDER);
  }

  playSound() {
    if (roomManager.roomInfo) return RandomMusicPlayer.playQuestionReminder();
    const clip = loadClip(settings.TAROT_SOUND_HOST + soundPaths.questionReminder);
    // What does not load, or what a browser will not play, stays silent.
    Promise.all([clip.loaded, clip.play(clip.release)]).catch(clip.release);
  }

  forgetUser() {
    this.logouts += 1;
    this.cache = [];
  }
}

export const questionReminderManager = new Manager();
onLogout(() => questionReminderManager.forgetUser());

/** Hears the shell's reminders; returns what ends that. */
export const listenForQuestions = () =>
  nativeBridge.addListener('onQuestionReminder', (text: string) => {
    if (!roomManager.identityIsTeacher()) return;
    try {
      void questionReminderManager.receiveMessage(Object(JSON.parse(text)));
    } catch (error) {
      LogUtils.printError('QuestionReminder', error);
    }
  });
