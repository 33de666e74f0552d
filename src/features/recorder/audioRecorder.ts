/*
 * Joins the platform's recorder and player in one shared object, together with the permission
 * questions, the upload and the log. A recording runs from startRecorder to stopRecorder, after
 * which startPlayer and uploadAudio use the finished file. The audioRecorderPlayer object doubles
 * as a token: a start remembers it while waiting, and finds a different one if resetRecorder ran
 * meanwhile. A recorder that fails to start gives false, while a refused permission and failures
 * in stopping or playing are thrown to the caller.
 */
import { uploadFile } from '#/api/uploads';
import { timeout } from '#/lib/timing';
import { alert } from '#/platform/alert';
import { isIos } from '#/platform/device';
import { checkPermission, requestPermission } from '#/platform/permissions';
import { type Playback, type Player, startPlayer } from '#/platform/player';
import {
  fileExists,
  type Recorder,
  recordingPath,
  requestAndroidMicrophone,
  startRecorder,
} from '#/platform/recorder';
import { openSettings } from '#/platform/settingsPage';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';

/** Each recording takes the place of the last one. */
const file = isIos
  ? { name: 'audio.wav', type: 'audio/wav' }
  : { name: 'audio.mp4', type: 'audio/mp4' };

const log = (text: string, ...details: unknown[]) => logger.error(`[录音] ${text}`, ...details);

const showSettings = () => {
  openSettings().catch((error) => log('打开设置失败:', error));
};

const explainRefusal = () =>
  alert('需要录音权限', '请在设置中允许访问麦克风', [
    { text: '取消', style: 'cancel' },
    { text: '去设置', onPress: showSettings },
  ]);

/** Records a voice and plays it back. There is one recording at a time in the whole application. */
class VoiceRecorder {
  /** What runs now. A reset puts a new record in its place, and what is still starting then ends. */
  private audioRecorderPlayer: { recorder?: Recorder; player?: Player } = {};
  /**
   * The platform gets a small function that looks this up at each call. Clearing the field
   * therefore silences a recorder whose reports still arrive.
   */
  private recordBackListener?: (length: number) => void;
  private playBackListener?: (playback: Playback) => void;
  private isRecording = false;
  private isPlaying = false;
  /** Of the last recording on an iPhone. */
  private iosAudioFullPath = '';

  isRecordingNow = () => this.isRecording;
  isPlayingNow = () => this.isPlaying;
  getAudioPath = () => (isIos ? file.name : recordingPath(file.name));
  removePlayBackListener = () => {
    this.playBackListener = undefined;
  };

  async checkAndRequestPermission() {
    try {
      const status = await checkPermission('microphone');
      if (status === 'granted') return true;
      // On an iPhone, denied means that the system can still ask, and its answer stands without a
      // further alert. Any other status but granted goes straight to the alert there. Android asks
      // first and explains only after a refusal.
      if (isIos && status === 'denied')
        return (await requestPermission('microphone')) === 'granted';
      const granted = !isIos && (await this.requestAndroidPermission());
      if (!granted) explainRefusal();
      return granted;
    } catch (error) {
      log('权限检查失败:', error);
      return false;
    }
  }

  async requestAndroidPermission() {
    try {
      return await requestAndroidMicrophone({
        title: '需要录音权限',
        message: '需要访问麦克风才能进行录音',
        buttonNeutral: '稍后询问',
        buttonNegative: '取消',
        buttonPositive: '确定',
      });
    } catch (error) {
      log('请求权限失败:', error);
      // A failed request counts as a refusal, so the caller goes on to the explanation.
      return false;
    }
  }

  /** Ends whatever runs, also what has not quite begun. */
  async resetRecorder() {
    const { recorder, player } = this.audioRecorderPlayer;
    // Replaced before anything is awaited, so that a start still under way sees the change as soon
    // as it resumes. The old recorder and player were taken out first, to be stopped below.
    this.audioRecorderPlayer = {};
    this.recordBackListener = undefined;
    this.playBackListener = undefined;
    this.isRecording = false;
    this.isPlaying = false;
    this.iosAudioFullPath = '';
    try {
      player?.stop();
      await recorder?.stop();
    } catch (error) {
      log('重置失败:', error);
    }
  }

  /** Tells whether it records. `onProgress` gets the length so far, in milliseconds. */
  async startRecorder(onProgress: (length: number) => void) {
    if (this.isRecording || this.isPlaying) {
      await this.resetRecorder();
      await timeout(100);
    }
    // Has to come after the reset above, which puts in a new object. Taken earlier, it would
    // differ at the check below and the new recorder would be stopped.
    const own = this.audioRecorderPlayer;
    if (!(await this.checkAndRequestPermission())) {
      await this.resetRecorder();
      // useVoiceNote looks for 限 in this message and then shows no alert of its own. A text
      // without that character would bring a second alert after the refusal.
      throw new Error('未获得录音权限');
    }

    this.removePlayBackListener();
    try {
      const recorder = await startRecorder(file.name, (length) =>
        this.recordBackListener?.(length),
      );
      // A reset came while the microphone was starting. It could not reach this recorder, which
      // was not stored yet, so the recorder is stopped here.
      if (own !== this.audioRecorderPlayer) {
        await recorder.stop();
        return false;
      }
      own.recorder = recorder;
    } catch (error) {
      log('开始录音失败:', error);
      return false;
    }
    this.isRecording = true;
    this.recordBackListener = onProgress;
    return true;
  }

  /** Gives the path of the recording; null when there was nothing to stop. */
  async stopRecorder() {
    const { recorder } = this.audioRecorderPlayer;
    if (!this.isRecording || !recorder) return null;
    // The flag and the recorder are cleared before the wait, so a second call in the meantime gets
    // null and does not stop the same recorder twice.
    this.isRecording = false;
    this.recordBackListener = undefined;
    this.audioRecorderPlayer.recorder = undefined;
    try {
      const path = await recorder.stop();
      // Elsewhere the path follows from the file name; here it is known only from the recorder's
      // answer.
      if (isIos) this.iosAudioFullPath = path;
      return path;
    } catch (error) {
      log('停止录音失败:', error);
      throw error;
    }
  }

  /**
   * A check that fails counts as a missing file.
   */
  checkFileExists = (path: string) =>
    fileExists(path).catch((error) => {
      log('检查文件失败:', error);
      return false;
    });

  /** Gives the address on the server, or nothing; the user has been told by then. */
  async uploadAudio(): Promise<string | undefined> {
    const uri = this.recordedFile();
    if (!uri || !(await this.checkFileExists(uri))) {
      log('音频文件不存在，无法上传');
      return;
    }
    try {
      const reply = await uploadFile({ path: '/lumi-live/file/upload', file: { uri, ...file } });
      // Success without an address is handled as a failure and falls through to the last toast.
      if (reply.success && reply.content) {
        showToast('保存成功');
        return reply.content;
      }
      log('上传失败:', reply);
    } catch (error) {
      log('上传失败:', error);
    }
    showToast('保存失败');
  }

  /** Plays the recording from its start. */
  async startPlayer(onProgress: (playback: Playback) => void) {
    const own = this.audioRecorderPlayer;
    own.player?.stop();
    own.player = undefined;
    this.playBackListener = onProgress;
    await this.attempt('播放失败:', async () => {
      const player = await startPlayer(this.recordedFile(), (playback) =>
        this.playBackListener?.(playback),
      );
      // The same check as for the recorder: after a reset nobody else holds this player, so it is
      // stopped and isPlaying stays false.
      if (own !== this.audioRecorderPlayer) return player.stop();
      own.player = player;
      this.isPlaying = true;
    });
  }

  async pausePlayer() {
    if (!this.isPlaying) return;
    await this.attempt('暂停播放失败:', () => this.audioRecorderPlayer.player?.pause());
    // Comes after the attempt, which throws on failure. A player that could not be paused thus
    // still counts as playing.
    this.isPlaying = false;
  }

  async resumePlayer() {
    await this.attempt('继续播放失败:', () => this.audioRecorderPlayer.player?.resume());
    this.isPlaying = true;
  }

  /**
   * Also works when nothing was ever played, since the call on a missing player is skipped;
   * deleting an unplayed recording relies on this. If stopping throws, the player and its listener
   * are kept.
   */
  async stopPlayer() {
    await this.attempt('停止播放失败:', () => this.audioRecorderPlayer.player?.stop());
    this.audioRecorderPlayer.player = undefined;
    this.isPlaying = false;
    this.removePlayBackListener();
  }

  private recordedFile = () => (isIos ? this.iosAudioFullPath : recordingPath(file.name));

  /**
   * Logs the failure and throws it on, so the lines after an attempt run only when the action
   * succeeded.
   */
  private async attempt(failure: string, action: () => unknown) {
    try {
      await action();
    } catch (error) {
      log(failure, error);
      throw error;
    }
  }
}

/**
 * Shared by whoever imports it: starting a recording in one place ends what another place is
 * recording or playing.
 */
export const AudioRecorder = new VoiceRecorder();
