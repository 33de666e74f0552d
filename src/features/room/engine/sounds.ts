/*
 * Plays the room's audio by two routes: short effects go to the room kit under fixed effect ids,
 * and music goes to the phone's own player. The music's state is one promise, replaced by each new
 * piece and cleared by a stop, so a callback can tell whether its piece is still current. The seat
 * reminder loops until it is stopped and keeps a flag for that.
 */
import { runAfter } from '#/platform/backgroundTimer';
import { type Playback, type Player, startPlayer } from '#/platform/player';
import { stopVibrating, vibrate } from '#/platform/vibration';
import { settings } from '#/shell/settings';
import { notify } from './notifications';
import type { RoomState } from './roomState';
import { soundPaths } from './soundFiles';
import { ignore, ignoring } from './stay';

const { SOUND_HOST, TAROT_SOUND_HOST } = settings;
const SEAT_REMINDER = 1;
const ENDLESS = -1;

/** The room's effects, which only this phone hears, and the music of those who wait outside an anonymous link. */
export class RoomSounds {
  readonly soundFiles = soundPaths.music.map((path) => SOUND_HOST + path);
  isLooping = false;
  /** The seat reminder is ringing. */
  isRunning = false;
  /** The piece that loads or plays. */
  private soundInstance?: Promise<Player | undefined>;

  constructor(private readonly room: RoomState) {}

  getRandomSoundFile() {
    // Math.random stays below 1, so the index stays inside the list: with two pieces, 0.7 gives
    // floor(1.4) = 1.
    return this.soundFiles[Math.floor(Math.random() * this.soundFiles.length)]!;
  }

  /** A piece that cannot be loaded ends the music. */
  play(isLooping = false) {
    // Must come before the next line, because stopping also clears isLooping.
    this.stop();
    this.isLooping = isLooping;
    const onProgress = ({ currentPosition, duration }: Playback) => {
      // Progress of a replaced piece is ignored. The negated comparison also treats a missing
      // duration as not finished.
      if (this.soundInstance !== piece || !(currentPosition >= duration)) return;
      if (this.isLooping) this.play(true);
      else this.stop();
    };
    const piece = startPlayer(this.getRandomSoundFile(), onProgress).catch(ignore);
    this.soundInstance = piece;
  }

  stop() {
    this.isLooping = false;
    // A piece that is still loading is stopped once its promise settles; one that failed to load
    // yields undefined and is skipped.
    this.soundInstance?.then((player) => player?.stop());
    this.soundInstance = undefined;
  }

  /** Rings for a request or an invitation until it is stopped. */
  playShangMaiTiXIng() {
    vibrate(500, 1000);
    // Ends just the vibration; the sound goes on until stopShangMaiTiXIng.
    runAfter(5000, stopVibrating);
    if (this.room.roomData.background) {
      const notice = this.room.isHost
        ? { title: '您有一个用户连麦申请', body: '当前有人请求连麦，点击立即接听！' }
        : { title: '上麦提醒', body: '当前已到您的麦序，点击立即上麦！' };
      notify({ ...notice, duration: 5000 });
    }
    this.playEffect(SEAT_REMINDER, SOUND_HOST + soundPaths.seatReminder, ENDLESS);
    this.isRunning = true;
  }

  stopShangMaiTiXIng() {
    if (!this.isRunning) return;
    this.isRunning = false;
    ignoring(() => this.room.kit.stopEffect({ effectId: SEAT_REMINDER }));
  }

  playShangMai() {
    this.playEffect(2, SOUND_HOST + soundPaths.seatChange);
  }

  playJoinRoom() {
    this.playEffect(3, SOUND_HOST + soundPaths.memberJoined);
  }

  playBulletRoom() {
    this.playEffect(4, SOUND_HOST + soundPaths.chatText);
  }

  playQuestionReminder() {
    if (this.room.roomInfo) this.playEffect(5, TAROT_SOUND_HOST + soundPaths.questionReminder);
  }

  private playEffect(effectId: number, path: string, loopCount = 1) {
    const option = {
      path,
      loopCount,
      sendEnabled: false,
      sendVolume: 0,
      playbackEnabled: true,
      playbackVolume: 200,
      startTimestamp: 0,
      progressInterval: 2000,
      sendWithAudioType: 'NERtcAudioStreamTypeMain',
    };
    ignoring(() => this.room.kit.playEffect({ effectId, option }));
  }
}
