import { AudioManager } from '#/features/questions/audio/AudioManager';
import { runEvery } from '#/platform/backgroundTimer';
import { rememberUser } from '#/session/user';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import type { GetOrderStatus } from '../useOrderStatus';
import { AudioRecorderManager as recorder } from './AudioRecorderManager';
import { drop, keep, keptOf, sendKept } from './kept';
import { type Clip, type Place, RECORDING_FAILED } from './saving';

/** Named after what the record button does next. */
export enum RECORD_STATUS_ENUMS {
  START,
  PAUSE,
  CONTINUE,
}
const { START, PAUSE, CONTINUE } = RECORD_STATUS_ENUMS;

/** Of one recording, without its pauses. */
export const MAX_SECONDS = 300;

/** What sending needs of the page, as it is at that moment. */
export type Sender = {
  getOrderStatus: GetOrderStatus;
  /** In the step that is shown, or in another one. */
  nextPlace: (step?: number) => Place;
  onAnswer: () => void;
};

/** The phone has one recorder. This one had it last, and may have a paused recording in it. */
let lastUser: Recording | undefined;

const atRest = { recordStatus: START, elapsed: 0, isWaveMoving: false };

/** The recordings of one bar. */
export class Recording {
  private state = atRest;
  private isCovered = false;
  private readonly isSameUser = rememberUser();
  private listener?: () => void;
  private timer?: { since: number; stop: () => void };
  /** While one action is under way, all others do nothing. */
  isBusy = false;

  constructor(private readonly sender: Sender) {}

  getState = () => this.state;

  /** For the bar. */
  attach = (listener: () => void) => {
    this.listener = listener;
    return () => {
      this.listener = undefined;
      this.end();
    };
  };

  /** Gives the recorder free. What was recorded is kept for when its question is in front again. */
  private end() {
    if (lastUser !== this) return;
    lastUser = undefined;
    const hasBegun = this.state.recordStatus !== START;
    const place = this.sender.nextPlace();
    this.reset();
    void recorder.clearRecording().then((recorded) => {
      if (!hasBegun || !recorded) return;
      // After a logout it is nobody's.
      const settle = this.isSameUser() ? keep : drop;
      settle({ recorded, place });
    });
  }

  /** For a page that comes to the front. Under another one nobody could end its recording. */
  enter = () => {
    if (lastUser !== this) lastUser?.end();
    this.isCovered = false;
    return () => {
      this.isCovered = true;
      if (this.state.recordStatus === PAUSE) void this.act(() => this.pause());
    };
  };

  /** The record button acts a moment after its press, and only if it still shows the same. */
  onRecordChange = (shown: RECORD_STATUS_ENUMS) => {
    AudioManager.pauseCurrentAudio();
    return this.act(async () => {
      if (this.isCovered || shown !== this.state.recordStatus || this.kept()) return;
      if (shown === PAUSE) return this.pause();
      lastUser = this;
      try {
        if (shown === CONTINUE) await recorder.resumeRecording();
        else if (!(await recorder.startRecording())) return;
      } catch (error) {
        // A browser may have no recorder, or its own question about the microphone was refused.
        if (lastUser === this) showToast(RECORDING_FAILED);
        throw error;
      }
      if (lastUser !== this) return;
      this.run();
      if (this.isCovered) await this.pause();
    });
  };

  onRecordEnd = () =>
    this.act(async () => {
      if (this.state.recordStatus === START) return;
      const place = this.sender.nextPlace();
      if (!(await this.sender.getOrderStatus())) {
        // At the limit it is still running. Paused, it can be sent once more.
        if (this.state.recordStatus === PAUSE) await this.pause();
        return;
      }
      if (lastUser !== this) return;
      // The phone takes a moment, in which the answer could be submitted without this piece.
      showLoading();
      const recorded = await this.stop()
        .catch(() => showToast(RECORDING_FAILED))
        .finally(hideLoading);
      if (recorded) await this.send({ recorded, place });
    });

  private async send(clip: Clip) {
    if (!this.isSameUser()) return drop(clip);
    const isSaved = await sendKept(clip);
    // Where nobody knows whether it was saved, the question itself tells.
    if (isSaved !== false && clip.url) this.sender.onAnswer();
  }

  private kept = () => keptOf(this.sender.nextPlace().questionId);

  /** Into the step in which it was spoken. */
  sendAgain = () =>
    this.act(async () => {
      if (!(await this.sender.getOrderStatus())) return;
      const clip = this.kept();
      if (!clip || clip.isSending) return;
      clip.place = this.sender.nextPlace(clip.place.type);
      await this.send(clip);
    });

  dropKept = () =>
    this.act(async () => {
      const clip = this.kept();
      if (clip && !clip.isSending) drop(clip);
    });

  cancelRecord = () =>
    this.act(async () => {
      if (this.state.recordStatus !== CONTINUE) return;
      await recorder.deleteAudioFile((await this.stop()).path);
    });

  private async act(action: () => Promise<void>) {
    if (this.isBusy) return;
    this.isBusy = true;
    try {
      await action();
    } catch (error) {
      logger.error('[解答录音]', error);
    } finally {
      this.isBusy = false;
    }
  }

  private run() {
    this.timer ??= {
      since: Date.now() - this.state.elapsed * 1000,
      stop: runEvery(1000, () => this.tick()),
    };
    AudioManager.setRecording(true);
    this.set({ recordStatus: PAUSE, isWaveMoving: true });
  }

  private tick() {
    this.set({ elapsed: this.elapsed() });
    if (this.state.elapsed >= MAX_SECONDS) void this.onRecordEnd();
  }

  private async pause() {
    const isPaused = await recorder.pauseRecording();
    // It was ended meanwhile, and another question may be recording by now.
    if (lastUser !== this) return;
    if (isPaused) {
      this.set({ recordStatus: CONTINUE, elapsed: this.elapsed() });
      this.stopTimer();
    }
    this.set({ isWaveMoving: false });
    AudioManager.setRecording(false);
  }

  private stop() {
    this.reset();
    return recorder.stopRecording();
  }

  private reset() {
    this.stopTimer();
    AudioManager.setRecording(false);
    this.set(atRest);
  }

  /** By the clock: ticks come late, or not at all while the phone sleeps. */
  private elapsed() {
    return this.timer ? (Date.now() - this.timer.since) / 1000 : this.state.elapsed;
  }

  private stopTimer() {
    this.timer?.stop();
    this.timer = undefined;
  }

  private set(change: Partial<typeof atRest>) {
    this.state = { ...this.state, ...change };
    this.listener?.();
  }
}
