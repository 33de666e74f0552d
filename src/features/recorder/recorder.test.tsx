/*
 * Runs the sheet, its hook and the recorder object together, above mocks of the platform, the
 * upload, the toast and the alert. The mocks keep the progress callbacks they are given, so a test
 * itself says how much was heard or how far the playing has come. Buttons are pressed by their
 * labels, and the counter and hint are read as one text, such as 59"录音中.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { uploadFile } from '#/api/uploads';
import { alert } from '#/platform/alert';
import { setPermission } from '#/platform/permissions.web';
import type { Playback } from '#/platform/player';
import { showToast } from '#/shell/toast';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { RecordModal } from './RecordModal';

// The package as published loads the phone's toolkit here.
vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/platform/alert', () => ({ alert: vi.fn() }));
vi.mock('#/api/uploads', () => ({ uploadFile: vi.fn() }));

/** The platform's recorder and player; a test moves their time. */
const platform = vi.hoisted(() => ({
  hear: (_length: number) => {},
  play: (_playback: Playback) => {},
  start: vi.fn(),
  stop: vi.fn(),
  played: [] as string[],
}));
vi.mock('#/platform/recorder', () => ({
  recordingPath: () => 'blob:voice',
  fileExists: async () => true,
  startRecorder: async (_name: string, onProgress: (length: number) => void) => {
    // Waits before it hands over the callback, which lets a test delay the start or make it fail.
    await platform.start();
    platform.hear = onProgress;
    return { stop: platform.stop };
  },
}));
vi.mock('#/platform/player', () => ({
  startPlayer: async (_uri: string, onProgress: (playback: Playback) => void) => {
    platform.play = onProgress;
    // The calls are kept in one list because their order matters: it tells a resumed playback from
    // a new one.
    platform.played.push('start');
    return {
      pause: () => platform.played.push('pause'),
      resume: async () => platform.played.push('resume'),
      stop: () => platform.played.push('stop'),
    };
  },
}));

const draw = setUpDrawing();
const onClose = vi.fn();
const onSave = vi.fn();
const show = (visible = true) =>
  draw(<RecordModal visible={visible} onClose={onClose} handleSaveIntroduce={onSave} />);

/**
 * The wait outlasts the lock of 1000 ms that follows a tap; without it the next tap would be
 * ignored.
 */
const tap = async (name: string) => {
  press(name);
  await wait(1000);
};
const hear = (length: number) => act(async () => platform.hear(length));
/**
 * Playing counts as ended within 100 ms of the duration, here from 8950 on. So 9000 ends it and
 * 4000 does not.
 */
const playTo = (currentPosition: number) =>
  act(async () => platform.play({ currentPosition, duration: 9_050 }));
const record = async (length: number) => {
  await tap('点击录音');
  await hear(length);
};

beforeEach(() => {
  vi.clearAllMocks();
  setPermission('microphone', 'granted');
  platform.start.mockReset().mockResolvedValue(undefined);
  platform.stop.mockResolvedValue('blob:voice');
  platform.played = [];
  vi.mocked(uploadFile).mockResolvedValue({ success: true, content: '/files/voice' });
});

// 59900 ms is rounded down to 59, and 60000 reaches the limit and stops the recorder. The two
// later lengths find no recording to stop.
it('stops after a minute, once, and saves the minute', async () => {
  show();
  await record(59_900);
  expect(shown()).toContain('59"录音中');
  for (const length of [60_000, 60_100, 60_200]) await hear(length);
  expect(platform.stop).toHaveBeenCalledTimes(1);
  expect(shown()).toContain('60"点击播放');

  await tap('保存');
  expect(onSave).toHaveBeenCalledWith({ url: '/files/voice', time: 60 });
  expect(showToast).toHaveBeenCalledWith('保存成功');
  await wait(200);
  expect(onClose).toHaveBeenCalledTimes(1);
});

// 300 ms is rounded down to 0, which stopping raises to 1.
it('counts less than a second as one', async () => {
  show();
  await record(300);
  await tap('录音中');
  expect(shown()).toContain('1"点击播放');
});

// At 4000 the counter shows 9 - 4 = 5, and the tap after the pause resumes. At 9000 the player is
// stopped and the counter returns to 9, so the next tap starts a new one. The note is saved while
// 6 seconds are left, yet with time 9, because the length is taken and not the counter.
it('goes on where it was paused, saves the whole length, and starts anew after the end', async () => {
  show();
  await record(9_000);
  await tap('录音中');
  await tap('点击播放');
  await playTo(4_000);
  expect(shown()).toContain('5"点击暂停');
  await tap('点击暂停');
  await tap('点击播放');
  await playTo(9_000);
  expect(shown()).toContain('9"点击播放');
  await tap('点击播放');
  await playTo(3_000);
  await tap('点击暂停');
  expect(platform.played).toEqual(['start', 'pause', 'resume', 'stop', 'start', 'pause']);
  await tap('保存');
  expect(onSave).toHaveBeenCalledWith({ url: '/files/voice', time: 9 });
});

// The failed start gives false, and the hook turns that into an error without a message. The alert
// therefore falls back to 重试.
it('says so when the microphone does not start', async () => {
  platform.start.mockRejectedValueOnce(new Error('NotReadableError'));
  show();
  await tap('点击录音');
  expect(alert).toHaveBeenCalledWith('录音失败', '重试');
  expect(shown()).toContain('0"点击录音');
});

// The start hangs until started is called, by which time the sheet has closed and the recorder
// object was reset. The one stop is that of the late recorder, and no alert appears because the
// note is no longer the same.
it('never records behind a closed sheet', async () => {
  let started = () => {};
  platform.start.mockReturnValueOnce(
    new Promise<void>((resolve) => {
      started = resolve;
    }),
  );
  show();
  await tap('点击录音');
  await tap('关闭');
  show(false);
  started();
  await wait(0);
  expect(platform.stop).toHaveBeenCalledTimes(1);
  expect(alert).not.toHaveBeenCalled();
});

// A refusal, a missing address and a lost connection end alike: one toast, no call to onSave, and
// the recording still there to be saved again.
it.each([
  ['refuses', () => Promise.resolve({ success: false as const, errorMsg: '文件过大' })],
  ['gives no address', () => Promise.resolve({ success: true as const, content: '' })],
  ['is out of reach', () => Promise.reject(new Error('offline'))],
])('keeps the recording when the server %s', async (_trouble, reply) => {
  vi.mocked(uploadFile).mockImplementationOnce(reply);
  show();
  await record(2_000);
  await tap('录音中');
  await tap('保存');
  expect(vi.mocked(showToast).mock.calls).toEqual([['保存失败']]);
  expect(onSave).not.toHaveBeenCalled();
  expect(shown()).toContain('2"点击播放');
});

// Uses press without the wait, so the sheet is hidden while the question for the microphone is
// still pending. The tap then finds another note and ends before the recorder is started.
it('records nothing when the sheet has closed before the microphone was given', async () => {
  show();
  press('点击录音');
  show(false);
  await wait(1000);
  expect(platform.start).not.toHaveBeenCalled();
});
