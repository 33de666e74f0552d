import { holdAudio } from '#/platform/heldAudio';
import { Utils } from '#/shell/appUtils';
import { getDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';

interface PlayerEntry {
  id: string;
  /** Starts the clip, or lets it go on. */
  play(onEnd: () => void): Promise<void>;
  pause(): Promise<void>;
}

const NONE = -1;
const SETTLE_MS = 300;

const tellOfFailure = () => showToast('播放失败，请刷新再试');

/** Sees to it that one clip of an answer plays at a time, and none into an open microphone. */
class AnswerAudio {
  playingList: PlayerEntry[] = [];
  currentPlayAudioId: string | typeof NONE = NONE;
  /** The customer wants background music, so it has to give way to a clip. */
  appBgMusicPlaying = false;
  recording = false;
  private letSound?: () => void;
  /** A switch between clips is under way. */
  loading = false;
  private request?: ReturnType<typeof setTimeout>;

  /** A tap on a bubble: plays its clip, or pauses it. Of a burst of taps the last one counts. */
  playAudioInstance(id: string) {
    clearTimeout(this.request);
    this.request = setTimeout(() => this.toggle(id), SETTLE_MS);
  }

  init() {
    this.appBgMusicPlaying = Utils.isMusicPlay();
  }

  getAppBgMusicPlaying() {
    return this.appBgMusicPlaying;
  }

  /** Returns what takes the entry out again. */
  pushAudioInstance(entry: PlayerEntry) {
    this.playingList.push(entry);
    return () => {
      this.playingList = this.playingList.filter((other) => other !== entry);
      this.forget(entry.id);
    };
  }

  resetCurrentPlayAudioId() {
    this.currentPlayAudioId = NONE;
  }

  /** Also a clip that was tapped a moment ago stays silent. */
  pauseCurrentAudio() {
    clearTimeout(this.request);
    this.find(this.currentPlayAudioId)?.pause().catch(tellOfFailure);
    this.resetCurrentPlayAudioId();
  }

  clearAudioInstance() {
    clearTimeout(this.request);
    this.playingList = [];
    this.resetCurrentPlayAudioId();
    this.appBgMusicPlaying = false;
    this.setRecording(false);
  }

  /** A reminder rings all the same: had it set up the phone's sound, an iPhone would go deaf. */
  setRecording(flag: boolean) {
    this.recording = flag;
    this.letSound?.();
    this.letSound = flag ? holdAudio() : undefined;
  }

  private find(id: string | typeof NONE) {
    return this.playingList.find((entry) => entry.id === id);
  }

  private forget(id: string) {
    if (this.currentPlayAudioId === id) this.resetCurrentPlayAudioId();
  }

  private async toggle(id: string) {
    if (getDataSync('MicrophoneOnStatus') === 'open')
      return showToast('正在直播，请关闭直播后再进行操作!');
    if (this.loading) return;
    if (this.recording) return showToast('正在录音中，请稍后再试');

    this.loading = true;
    try {
      const before = this.currentPlayAudioId;
      await this.find(before)?.pause();
      this.resetCurrentPlayAudioId();
      if (id !== before) this.start(id);
    } catch {
      tellOfFailure();
    } finally {
      this.loading = false;
    }
  }

  /** Nobody waits for the sound: on a slow network it could not be paused meanwhile. */
  private start(id: string) {
    const entry = this.find(id);
    if (!entry) return;
    this.currentPlayAudioId = id;
    entry
      .play(() => this.forget(id))
      .catch(() => {
        this.forget(id);
        tellOfFailure();
      });
  }
}

export const AudioManager = new AnswerAudio();
