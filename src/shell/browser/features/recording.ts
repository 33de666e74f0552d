/*
 * Records one take at a time, held in `take`: starting sets it, pausing and resuming need it, and
 * stopping removes it, stores the sound and answers with its path.
 */
import { device } from '#/platform/device.web';
import type { Take } from '#/platform/take.web';

let take: Take | undefined;

function running() {
  if (!take) throw new Error('Nothing is being recorded');
  return take;
}

/** The shell's recorder. A browser understands no speech: the transcript is the device record's. */
export const recording = {
  async startRecording() {
    const { startTake } = await import('#/platform/take.web');
    // A start during a running take keeps that take.
    take ??= await startTake();
    return true;
  },

  pauseRecording() {
    running().pause();
    return true;
  },

  resumeRecording() {
    running().resume();
    return true;
  },

  async stopRecording() {
    const ending = running();
    // Cleared before the wait, so that a second stop throws instead of ending the same take twice.
    take = undefined;
    const sound = await ending.stop();
    const { documentPath, storeFile } = await import('#/platform/storedFiles.web');
    const extension = /webm|ogg/.exec(sound.type)?.[0] ?? 'mp4';
    const path = documentPath(`answer-${Date.now()}.${extension}`);
    storeFile(path, sound);
    return { path, duration: ending.length(), content: device.transcript };
  },
};
