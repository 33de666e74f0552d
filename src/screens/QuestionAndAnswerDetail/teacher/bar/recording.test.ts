import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { saveAnswerItem } from '#/api/answering';
import { checkTextNew } from '#/api/moderation';
import { uploadFile } from '#/api/uploads';
import { Permission } from '#/features/permissions/permission';
import { AudioManager } from '#/features/questions/audio/AudioManager';
import { roomManager } from '#/features/room/roomManager';
import { removeFile } from '#/platform/storedFiles';
import { crashClient } from '#/shell/crashClient';
import { LoadingService } from '#/shell/loading';
import { mdRNEventEmitter as shell } from '#/shell/testShell';
import { DialogUtils } from '#/ui/Dialog';
import { AudioRecorderManager } from './AudioRecorderManager';
import { RECORD_STATUS_ENUMS, Recording } from './recording';

vi.mock('#/api/answering', () => ({ saveAnswerItem: vi.fn() }));
vi.mock('#/api/moderation', () => ({ checkTextNew: vi.fn() }));
vi.mock('#/api/uploads', () => ({ uploadFile: vi.fn() }));
vi.mock('#/platform/storedFiles', () => ({ removeFile: vi.fn(async () => {}) }));
vi.mock('#/features/room/roomManager', () => ({
  roomManager: { checkMicrophone: async () => true, closeMicrophone: vi.fn() },
}));

const { START, PAUSE, CONTINUE } = RECORD_STATUS_ENUMS;
const path = '/documents/a.m4a';
const page = { getOrderStatus: vi.fn(), nextPlace: vi.fn(), onAnswer: vi.fn() };
let transcript: string;
let recording: Recording;
let leave: () => void;

const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);
const press = () => recording.onRecordChange(recording.getState().recordStatus);
const toasts = () => shell.showToast.mock.calls.map(([text]) => text);
const asked = () =>
  shell.nativeMethod.mock.calls.flatMap(([name]) => /^(\w+)Recording$/.exec(name)?.[1] ?? []);

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  transcript = '慢慢来';
  shell.nativeMethod.mockImplementation(async () => ({
    path,
    duration: 7900,
    content: transcript,
  }));
  vi.spyOn(Permission, 'requestMicrophonePermissionSync').mockResolvedValue(true);
  vi.mocked(checkTextNew).mockResolvedValue({ success: true, content: false });
  vi.mocked(uploadFile).mockResolvedValue({ success: true, content: 'https://files/a' });
  vi.mocked(saveAnswerItem).mockResolvedValue({ success: true, content: 1 });
  page.getOrderStatus.mockResolvedValue(true);
  page.nextPlace.mockReturnValue({ questionId: 'q', type: 2, order: 4 });
  recording = new Recording(page);
  leave = recording.attach(() => {});
});
afterEach(() => {
  leave();
  vi.useRealTimers();
});

test('two taps save one clip, into the step in which they were made', async () => {
  await press();
  await press();
  const taps = [recording.onRecordEnd(), recording.onRecordEnd(), press()];
  page.nextPlace.mockReturnValue({ questionId: 'q', type: 3, order: 1 });
  await Promise.all(taps);
  // The record button's press comes late, and is about a recording that has ended.
  await recording.onRecordChange(CONTINUE);

  const data = { type: 2, url: 'https://files/a', content: '慢慢来', order: 4, totalSeconds: 7 };
  expect(vi.mocked(saveAnswerItem).mock.calls).toEqual([['q', { contentType: 'audio', data }]]);
  expect(vi.mocked(uploadFile).mock.calls[0]?.[0].file).toEqual({
    uri: `file://${path}`,
    type: 'audio/m4a',
    name: 'a.m4a',
  });
  expect([asked(), toasts()]).toEqual([['start', 'pause', 'stop'], []]);
  expect(page.onAnswer).toHaveBeenCalledOnce();
});

test('a pause frees playback and does not count towards the limit', async () => {
  await press();
  await wait(250);
  expect(AudioManager.recording).toBe(true);
  await press();
  expect(AudioManager.recording).toBe(false);
  await wait(100);
  await press();
  expect(roomManager.closeMicrophone).toHaveBeenCalledTimes(2);
  await wait(49);
  expect(recording.getState()).toMatchObject({ recordStatus: PAUSE, elapsed: 299 });
  await wait(1);
  expect(saveAnswerItem).toHaveBeenCalledOnce();
  expect(recording.getState()).toMatchObject({ recordStatus: START, elapsed: 0 });
});

test('pauses at the limit when the order cannot be checked, and can be sent later', async () => {
  page.getOrderStatus.mockResolvedValueOnce(false);
  await press();
  await wait(310);
  expect([asked(), recording.getState().recordStatus]).toEqual([['start', 'pause'], CONTINUE]);
  await recording.onRecordEnd();
  expect(saveAnswerItem).toHaveBeenCalledOnce();
});

const refusal = { success: false } as const;

test.each<[string, () => unknown]>([
  ['录音失败', () => vi.mocked(checkTextNew).mockResolvedValue(refusal)],
  [
    '当前内容存在不合规内容，请修改后重新发送',
    () => vi.mocked(checkTextNew).mockResolvedValue({ success: true, content: true }),
  ],
  ['上传失败', () => vi.mocked(uploadFile).mockResolvedValue(refusal)],
  ['已释放', () => vi.mocked(saveAnswerItem).mockResolvedValue({ ...refusal, errorMsg: '已释放' })],
])('a recording that is not saved says "%s" and leaves no file', async (toast, spoil) => {
  spoil();
  await press();
  await press();
  await recording.onRecordEnd();
  expect(toasts()).toEqual([toast]);
  expect(page.onAnswer).not.toHaveBeenCalled();
  expect(removeFile).toHaveBeenCalledWith(path);
});

test.each([
  ['check', () => vi.mocked(checkTextNew).mockRejectedValueOnce(new Error())],
  ['upload', () => vi.mocked(uploadFile).mockRejectedValueOnce(new Error())],
])('a recording whose %s got no reply is kept, and sent again or dropped', async (_, breakLine) => {
  const ask = vi.spyOn(DialogUtils, 'showDialog');
  async function record() {
    breakLine();
    await press();
    await press();
    await recording.onRecordEnd();
    return ask.mock.lastCall?.[0];
  }
  const question = await record();
  expect([removeFile, saveAnswerItem].map((call) => vi.mocked(call).mock.calls)).toEqual([[], []]);
  question?.onConfirm?.();
  await wait(1);
  expect(saveAnswerItem).toHaveBeenCalledOnce();
  expect(page.onAnswer).toHaveBeenCalledOnce();
  expect(removeFile).toHaveBeenCalledExactlyOnceWith(path);

  (await record())?.onCancel?.();
  await wait(1);
  expect(saveAnswerItem).toHaveBeenCalledOnce();
  expect(removeFile).toHaveBeenCalledTimes(2);
});

test('a recording whose reply was lost is looked for in the question', async () => {
  vi.mocked(saveAnswerItem).mockRejectedValue(new Error('timeout'));
  await press();
  await press();
  await recording.onRecordEnd();
  expect(page.onAnswer).toHaveBeenCalledOnce();
});

test('a recording without words is saved although the check refuses it, and reported', async () => {
  transcript = '';
  vi.mocked(checkTextNew).mockResolvedValue(refusal);
  const capture = vi.spyOn(crashClient, 'capture');
  await press();
  await press();
  await recording.onRecordEnd();
  expect(page.onAnswer).toHaveBeenCalledOnce();
  expect(capture.mock.calls[0]?.[0]).toMatchObject({ level: 'info', message: 'RecordEmptyError' });
});

const slowly = () => new Promise<boolean>((resolve) => setTimeout(resolve, 5000, true));

test('nothing else can be pressed while the phone ends a recording', async () => {
  const showLoading = vi.fn();
  LoadingService.setLoadingRef({ showLoading, hideLoading() {} });
  await press();
  await press();
  shell.nativeMethod.mockImplementationOnce(slowly);
  void recording.onRecordEnd();
  await wait(1);
  expect(showLoading).toHaveBeenCalledOnce();
});

test.each<[string, () => unknown, string[]]>([
  [
    'the question of permission',
    () => vi.mocked(Permission.requestMicrophonePermissionSync).mockImplementation(slowly),
    [],
  ],
  ["the shell's start", () => shell.nativeMethod.mockImplementationOnce(slowly), ['start', 'stop']],
  ['the recording', () => {}, ['start', 'stop']],
])('leaving during %s leaves the microphone off', async (_name, slowDown, calls) => {
  slowDown();
  void press();
  await wait(1);
  leave();
  await wait(400);
  expect([asked(), toasts()]).toEqual([calls, []]);
  expect([AudioRecorderManager.getRecordStatus(), AudioManager.recording]).toEqual([false, false]);
  expect(saveAnswerItem).not.toHaveBeenCalled();
});

test('a start that the shell refuses can be tried again', async () => {
  shell.nativeMethod.mockRejectedValueOnce(new Error('busy'));
  await press();
  expect(recording.getState().recordStatus).toBe(START);
  await press();
  expect([asked(), recording.getState().recordStatus]).toEqual([['start', 'start'], PAUSE]);
});
