/*
 * Drives `Recording` together with the real recorder and the real store of kept clips, while the
 * shell, the network and the clock are replaced. A test presses the button through `press`, moves
 * time with `wait`, and then reads three traces: the shell calls in `asked`, the messages in
 * `toasts` and the calls to the mocked services. `openPage` and `leave` stand for a page that
 * opens and closes. Kept clips live in a module and outlast a page, so the cleanup after a test
 * has to empty them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { queryQuestionRecord, saveAnswerItem } from '#/api/answering';
import { checkTextNew } from '#/api/moderation';
import type { QuestionRecord } from '#/api/questionRecords';
import { uploadFile } from '#/api/uploads';
import { Permission } from '#/features/permissions/permission';
import { AudioManager } from '#/features/questions/audio/AudioManager';
import { prepareTurns } from '#/features/questions/record';
import { roomManager } from '#/features/room/roomManager';
import { isAudioHeld } from '#/platform/heldAudio';
import { removeFile } from '#/platform/storedFiles';
import { clearTokenInfo } from '#/session/logout';
import StorageKeys from '#/shell/constants';
import { crashClient } from '#/shell/crashClient';
import { LoadingService } from '#/shell/loading';
import { mdRNEventEmitter as shell, store } from '#/shell/testShell';
import { AudioRecorderManager } from './AudioRecorderManager';
import { drop, dropIfSaved, isUnsent, keptOf } from './kept';
import { RECORD_STATUS_ENUMS, Recording } from './recording';

// Vitest lifts these calls above the imports, so the modules under test load the fakes. A factory
// replaces the whole module, which is why a constant is listed beside the functions.
vi.mock('#/api/answering', () => ({
  COUNSELLOR_QUESTION_DETAIL: '/detail',
  queryQuestionRecord: vi.fn(),
  saveAnswerItem: vi.fn(),
}));
vi.mock('#/api/moderation', () => ({ checkTextNew: vi.fn() }));
vi.mock('#/api/uploads', () => ({ uploadFile: vi.fn() }));
vi.mock('#/platform/storedFiles', () => ({ removeFile: vi.fn(async () => {}) }));
vi.mock('#/features/room/roomManager', () => ({
  roomManager: { checkMicrophone: async () => true, closeMicrophone: vi.fn() },
}));

/**
 * `PAUSE` is the status of a running recording and `CONTINUE` that of a paused one.
 */
const { START, PAUSE, CONTINUE } = RECORD_STATUS_ENUMS;
const path = '/documents/a.m4a';
/**
 * Stands in for the page's sender; tests change its answers midway to play a page that has moved
 * on.
 */
const page = { getOrderStatus: vi.fn(), nextPlace: vi.fn(), onAnswer: vi.fn() };
let transcript: string;
let recording: Recording;
let leave: () => void;

/**
 * The async form also lets promises settle between timers, so chains of awaited calls get through.
 */
const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);
/**
 * Passes the status of this moment, as a button does that is up to date.
 */
const press = () => recording.onRecordChange(recording.getState().recordStatus);
const toasts = () => shell.showToast.mock.calls.map(([text]) => text);
/**
 * Turns `startRecording` into `start`, and leaves out shell calls whose names do not end in
 * `Recording`.
 */
const asked = () =>
  shell.nativeMethod.mock.calls.flatMap(([name]) => /^(\w+)Recording$/.exec(name)?.[1] ?? []);

function openPage() {
  recording = new Recording(page);
  leave = recording.attach(() => {});
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  transcript = '慢慢来';
  // Each shell call gets this reply. Being truthy, it also counts as a successful start.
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
  openPage();
});
// Leaving stops what still records and keeps it under `q`. The wait lets that finish, so that the
// clip can be dropped before the next test; real timers come back last because the wait needs the
// fake ones.
afterEach(async () => {
  leave();
  await wait(1);
  const kept = keptOf('q');
  if (kept) drop(kept);
  vi.useRealTimers();
});

test('two taps save one clip, into the step in which they were made', async () => {
  await press();
  await press();
  // All three are called before any of them can finish, and the page moves to step 3 right after.
  // The saved type 2 shows that the place was fixed by then.
  const taps = [recording.onRecordEnd(), recording.onRecordEnd(), press()];
  page.nextPlace.mockReturnValue({ questionId: 'q', type: 3, order: 1 });
  await Promise.all(taps);
  // The record button's press comes late, and is about a recording that has ended.
  await recording.onRecordChange(CONTINUE);

  // A duration of 7900 ms is cut to 7 seconds, not rounded to 8.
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

// 250 seconds before the pause and 49 after it make 299; the 100 between them are left out. One
// more second reaches the limit of 300, and the recording is sent without a press.
test('a pause frees playback and does not count towards the limit', async () => {
  await press();
  await wait(250);
  expect([AudioManager.recording, isAudioHeld()]).toEqual([true, true]);
  await press();
  expect([AudioManager.recording, isAudioHeld()]).toEqual([false, false]);
  await wait(100);
  await press();
  // Once for the start and once for the resume, as the room may have taken the microphone back
  // during the pause.
  expect(roomManager.closeMicrophone).toHaveBeenCalledTimes(2);
  await wait(49);
  expect(recording.getState()).toMatchObject({ recordStatus: PAUSE, elapsed: 299 });
  await wait(1);
  expect(saveAnswerItem).toHaveBeenCalledOnce();
  expect(recording.getState()).toMatchObject({ recordStatus: START, elapsed: 0 });
});

test('pauses at the limit when the order cannot be checked, and can be sent later', async () => {
  // Only one check fails. It is used up at the limit, so the later end goes through.
  page.getOrderStatus.mockResolvedValueOnce(false);
  await press();
  await wait(310);
  expect([asked(), recording.getState().recordStatus]).toEqual([['start', 'pause'], CONTINUE]);
  await recording.onRecordEnd();
  expect(saveAnswerItem).toHaveBeenCalledOnce();
});

/**
 * A loaded question that holds one spoken item. The item's content is a JSON string, as
 * `prepareTurns` expects it.
 */
const heldBy = (url: string): QuestionRecord => {
  const item = { contentType: 'audio', data: { type: 2, url } };
  return { contents: [{ details: [{ id: 1, content: JSON.stringify(item) }] }] } as QuestionRecord;
};

test('only a recording that may not be said is dropped; a refused one waits for another try', async () => {
  const refusal = { success: false } as const;
  vi.mocked(uploadFile).mockResolvedValueOnce(refusal);
  vi.mocked(saveAnswerItem)
    .mockResolvedValueOnce({ ...refusal, errorMsg: '系统繁忙' })
    .mockResolvedValueOnce({ success: true, content: null });
  vi.mocked(queryQuestionRecord).mockResolvedValue({ success: true, content: heldBy('another') });
  await press();
  await press();
  await recording.onRecordEnd();
  // First the upload is refused, then the save with its own message, then a save is answered with
  // no content while the question shows only another recording. The third retry succeeds.
  for (const reason of ['上传失败', '系统繁忙', '上传失败']) {
    expect([toasts().at(-1), isUnsent('q')]).toEqual([reason, true]);
    await recording.sendAgain();
  }
  expect(isUnsent('q')).toBe(false);
  expect(removeFile).toHaveBeenCalledOnce();

  // Here `content: true` means that the words were found unfit. Such a clip is not offered again,
  // and its file goes too, the second one removed in this test.
  vi.mocked(checkTextNew).mockResolvedValue({ success: true, content: true });
  await press();
  await press();
  await recording.onRecordEnd();
  expect(toasts().at(-1)).toBe('当前内容存在不合规内容，请修改后重新发送');
  expect(isUnsent('q')).toBe(false);
  expect(removeFile).toHaveBeenCalledTimes(2);
});

test('a recording is kept until it has been sent, and uploaded and saved only once', async () => {
  const lost = new Error('timeout');
  vi.mocked(checkTextNew).mockRejectedValueOnce(lost);
  vi.mocked(uploadFile).mockRejectedValueOnce(lost);
  vi.mocked(saveAnswerItem).mockRejectedValueOnce(lost).mockRejectedValueOnce(lost);
  vi.mocked(queryQuestionRecord)
    .mockRejectedValueOnce(lost)
    .mockResolvedValueOnce({ success: true, content: heldBy('https://files/b') })
    .mockResolvedValueOnce({ success: true, content: heldBy('https://files/a') });
  await press();
  await press();
  await recording.onRecordEnd();
  // A call without a type would give step 5. The saved type 2 shows that a retry names the clip's
  // own step and asks only for a new order.
  page.nextPlace.mockImplementation((type = 5) => ({ questionId: 'q', type, order: 7 }));
  const calls = () =>
    [checkTextNew, uploadFile, saveAnswerItem].map((call) => vi.mocked(call).mock.calls.length);
  const seen = [calls()];
  for (let attempt = 0; attempt < 5; attempt++) {
    expect(isUnsent('q')).toBe(true);
    // It takes the place of another recording.
    await press();
    // Two taps at once count as one attempt, or the numbers below would grow by two.
    await Promise.all([recording.sendAgain(), recording.sendAgain()]);
    seen.push(calls());
  }
  // Counts of check, upload and save after the first try and each retry. A lost check or upload is
  // done again; after a lost save the question is asked first. That query is lost, then shows only
  // `b`, so the save is repeated, and at last shows `a`, so no third save is made.
  expect(seen).toEqual([
    [1, 0, 0],
    [2, 1, 0],
    [3, 2, 1],
    [3, 2, 1],
    [3, 2, 2],
    [3, 2, 2],
  ]);
  expect(vi.mocked(saveAnswerItem).mock.lastCall?.[1].data).toMatchObject({ type: 2, order: 7 });
  // The presses in the loop started nothing: the shell saw one start only.
  expect([isUnsent('q'), asked()]).toEqual([false, ['start', 'pause', 'stop']]);
  expect(removeFile).toHaveBeenCalledExactlyOnceWith(path);
});

test('a piece whose reply was lost is offered no more once the question shows it', async () => {
  vi.mocked(saveAnswerItem).mockRejectedValueOnce(new Error('timeout'));
  await press();
  await press();
  await recording.onRecordEnd();
  // A lost reply also calls `onAnswer`, since loading the question again is what can settle
  // whether the clip arrived.
  expect(page.onAnswer).toHaveBeenCalledOnce();
  dropIfSaved('q', prepareTurns(heldBy('https://files/b').contents));
  expect(isUnsent('q')).toBe(true);
  dropIfSaved('q', prepareTurns(heldBy('https://files/a').contents));
  expect(isUnsent('q')).toBe(false);
});

// One press leaves the recording running, two leave it paused. Either way leaving stops it and
// keeps the clip unsent, for its own question only.
test.each([
  ['runs', 1],
  ['is paused', 2],
])('a recording that %s when its page goes is offered by the next one', async (_, presses) => {
  for (let count = 0; count < presses; count++) await press();
  leave();
  await wait(1);
  expect([asked().at(-1), isUnsent('q'), isUnsent('another')]).toEqual(['stop', true, false]);
  expect(saveAnswerItem).not.toHaveBeenCalled();

  openPage();
  await recording.sendAgain();
  expect(saveAnswerItem).toHaveBeenCalledOnce();
  expect(isUnsent('q')).toBe(false);
});

// Two cases: a clip that was already kept when the login ended, and a recording that still ran
// then and is stopped only after another user has logged in. Neither may be offered to the second
// user, and both files are removed.
test('nothing recorded outlasts the login', async () => {
  const login = (userId: number) =>
    store.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId, token: 't' }));
  login(1);
  openPage();
  await press();
  leave();
  await wait(1);
  clearTokenInfo();
  expect([isUnsent('q'), vi.mocked(removeFile).mock.calls]).toEqual([false, [[path]]]);

  login(1);
  openPage();
  await press();
  clearTokenInfo();
  login(2);
  leave();
  await wait(1);
  expect([isUnsent('q'), vi.mocked(removeFile).mock.calls]).toEqual([false, [[path], [path]]]);
});

// `enter` returns what runs when another page covers this one. In the second case that comes
// before the start has finished, so the pause has to follow it. The 400 seconds exceed the limit,
// yet nothing is sent, as the time stands still.
test.each(['before', 'while'])('a page above pauses a recording that began %s', async (when) => {
  const cover = recording.enter();
  const pressed = press();
  if (when === 'before') await pressed;
  cover();
  await wait(400);
  expect([asked(), recording.getState().recordStatus]).toEqual([['start', 'pause'], CONTINUE]);
  expect(saveAnswerItem).not.toHaveBeenCalled();
});

/**
 * Answers `true` after five seconds; `setTimeout` passes its third argument on to `resolve`.
 */
const slowly = () => new Promise<boolean>((resolve) => setTimeout(resolve, 5000, true));

// The first question's recording is caught in four states when a second question opens. It must be
// stopped and kept under `q`, and whatever still comes back for it late must not touch the
// recording of `r`.
test.each(['is paused', 'is being paused', 'is being resumed', 'waits for the order'])(
  'a recording that %s stays with its question when another one records',
  async (state) => {
    const cover = recording.enter();
    await press();
    // The next shell call is the pause that `cover` brings about, so the second page opens while
    // it is pending.
    if (state === 'is being paused') shell.nativeMethod.mockImplementationOnce(slowly);
    if (state === 'is being resumed') {
      await press();
      shell.nativeMethod.mockImplementationOnce(slowly);
      void press();
    }
    if (state === 'waits for the order') {
      page.getOrderStatus.mockImplementationOnce(slowly);
      void recording.onRecordEnd();
    }
    cover();
    await wait(1);

    const place = { questionId: 'r', type: 0, order: 1 };
    const other = new Recording({ ...page, nextPlace: () => place });
    const leaveOther = other.attach(() => {});
    other.enter();
    await wait(1);
    expect([isUnsent('q'), isUnsent('r')]).toEqual([true, false]);
    await other.onRecordChange(START);
    // Longer than the five seconds of the slow calls, so their late answers arrive while `r`
    // records.
    await wait(10);
    expect(recording.getState().recordStatus).toBe(START);
    // The question below may be released and closed meanwhile.
    leave();
    await wait(1);
    expect([other.getState().recordStatus, AudioManager.recording]).toEqual([PAUSE, true]);
    await other.onRecordEnd();
    // Even where the end of `q` was only waiting for the order check, its `true` came too late:
    // `r` alone is saved.
    expect(vi.mocked(saveAnswerItem).mock.calls).toMatchObject([['r', { data: { type: 0 } }]]);
    expect(isUnsent('q')).toBe(true);
    leaveOther();
  },
);

test('a recording waits until the phone has given out the one before', async () => {
  await press();
  await press();
  const slow = async () => (await slowly()) && { path, duration: 7900 };
  // Meant for the stop that `other.enter()` causes. After 4 seconds it is still pending and no
  // second start has gone out; after 6 it is done and the start follows.
  shell.nativeMethod.mockImplementationOnce(slow);
  const other = new Recording({
    ...page,
    nextPlace: () => ({ questionId: 'r', type: 0, order: 1 }),
  });
  const leaveOther = other.attach(() => {});
  other.enter();
  void other.onRecordChange(START);
  await wait(4);
  expect(asked()).toEqual(['start', 'pause', 'stop']);
  await wait(2);
  expect(asked()).toEqual(['start', 'pause', 'stop', 'start']);
  expect([isUnsent('q'), other.getState().recordStatus]).toEqual([true, PAUSE]);
  leaveOther();
});

test('a recording without words is saved unchecked, and reported', async () => {
  transcript = '';
  // The check would fail on each call, so the saved answer shows that it was skipped.
  vi.mocked(checkTextNew).mockRejectedValue(new Error('没有内容'));
  const capture = vi.spyOn(crashClient, 'capture');
  await press();
  await press();
  await recording.onRecordEnd();
  expect(page.onAnswer).toHaveBeenCalledOnce();
  expect(capture.mock.calls[0]?.[0]).toMatchObject({ level: 'info', message: 'RecordEmptyError' });
});

test('nothing else can be pressed while the phone ends a recording', async () => {
  const showLoading = vi.fn();
  LoadingService.setLoadingRef({ showLoading, hideLoading() {} });
  await press();
  await press();
  shell.nativeMethod.mockImplementationOnce(slowly);
  void recording.onRecordEnd();
  await wait(1);
  expect(showLoading).toHaveBeenCalledOnce();
  // Completes the five seconds, so the slow stop is over before the cleanup.
  await wait(4);
});

// Each row names what is under way when the page goes, and the shell calls that may follow. A
// permission granted too late starts nothing, while a start already asked for is followed by its
// stop. The 400 seconds would bring out a limit timer that was left running.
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

// After the refusal both the shown status and the recorder's own flag must be back at rest;
// otherwise the second press would not reach the shell.
test('a start that the shell refuses can be tried again', async () => {
  shell.nativeMethod.mockRejectedValueOnce(new Error('busy'));
  await press();
  expect([toasts(), recording.getState().recordStatus]).toEqual([['录音失败'], START]);
  await press();
  expect([asked(), recording.getState().recordStatus]).toEqual([['start', 'start'], PAUSE]);
});
