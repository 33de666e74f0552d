import { Permission } from '#/features/permissions/permission';
import { roomManager } from '#/features/room/roomManager';
import { removeFile } from '#/platform/storedFiles';
import { nativeMethod } from '#/shell/nativeCalls';
import { showToast } from '#/shell/toast';

export interface Recorded {
  /** A plain path, whose ending names the type of sound. */
  path: string;
  /** In milliseconds. */
  duration: number;
  /** The transcript. */
  content?: string | null;
}

const NOT_STARTED = '没有开始录制';

function refuse() {
  showToast(NOT_STARTED);
  return false;
}

/** Records spoken answers through the shell, which also writes down what is said. */
class AnswerRecorder {
  /** Also while paused. */
  private isRecording = false;
  private clearings = 0;
  private starting?: Promise<unknown>;
  private stopping?: Promise<unknown>;

  async startRecording(): Promise<unknown> {
    if (this.isRecording) return true;
    const { clearings } = this;
    const isWanted = () => clearings === this.clearings;

    if (!(await Permission.requestMicrophonePermissionSync())) {
      if (isWanted()) Permission.showCustomPermissionAlert('microphone');
      return false;
    }
    // The phone may still be giving out another question's recording, and would add this one to it.
    await this.stopping;
    // The person may think about the system's question for longer than the page lives.
    if (!(await roomManager.checkMicrophone()) || !isWanted()) return false;
    roomManager.closeMicrophone();

    this.isRecording = true;
    let started: unknown;
    try {
      this.starting = nativeMethod('startRecording');
      started = await this.starting;
    } finally {
      if (!started && isWanted()) this.isRecording = false;
    }
    return isWanted() && started;
  }

  async pauseRecording(): Promise<unknown> {
    return this.isRecording ? nativeMethod('pauseRecording') : refuse();
  }

  async resumeRecording(): Promise<unknown> {
    if (!this.isRecording) return refuse();
    roomManager.closeMicrophone();
    return nativeMethod('resumeRecording');
  }

  async stopRecording() {
    if (!this.isRecording) {
      refuse();
      throw new Error(NOT_STARTED);
    }
    this.isRecording = false;
    const recorded = this.stop();
    this.stopping = recorded.catch(() => {}); // Whoever asked for the stop hears of it.
    return recorded;
  }

  private async stop() {
    // A stop that overtook its start would leave the microphone on.
    await this.starting;
    return nativeMethod<Recorded>('stopRecording');
  }

  /** Ends a recording that is under way or about to begin, and gives back what it has. */
  async clearRecording() {
    this.clearings += 1;
    // A failure is in the shell's log, and nobody is left to be told.
    if (this.isRecording) return this.stopRecording().catch(() => undefined);
  }

  getRecordStatus = () => this.isRecording;

  deleteAudioFile = (path: string) =>
    removeFile(path).then(
      () => true,
      () => false,
    );
}

export const AudioRecorderManager = new AnswerRecorder();
