/*
 * Tests `GoLive` from the button's tap to the opened room, with the room manager, the server,
 * moderation, toasts, loading and dialogs replaced by fakes. The real face check runs in between,
 * fed by a fake native answer. What the user would see gathers in `said`, and the tests answer
 * dialogs by taking them from there. `beforeEach` sets up a counsellor who may go live without a
 * face check; each test changes only what it is about.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { RoomSettings } from '#/api/live';
import { mdRNEventEmitter, printedLines } from '#/shell/testShell';
import type { DialogOptions } from '#/ui/Dialog';
import { GoLive } from './goLive';

/**
 * `vi.mock` is lifted above the imports, so its factories can use only objects that are made in
 * `vi.hoisted`.
 */
const { room, server, checkTextNew, said } = vi.hoisted(() => ({
  room: {
    roomData: {} as { isShowFloat?: boolean },
    // A plain function, so `vi.resetAllMocks` does not touch it; without a true here `goRoom`
    // would not be reached.
    isMe: () => true,
    checkMicrophone: vi.fn(),
    createLive: vi.fn(),
    checkLive: vi.fn(),
    saveLiveConfig: vi.fn(),
    goRoom: vi.fn(),
  },
  server: {
    volcengineCertNeedCert: vi.fn(),
    volcengineCertCertToken: vi.fn(),
    volcengineCertResult: vi.fn(),
  },
  checkTextNew: vi.fn(),
  said: { toasts: [] as string[], dialogs: [] as DialogOptions[], isLoading: false },
}));
vi.mock('#/features/room/roomManager', () => ({ roomManager: room }));
vi.mock('#/api/counsellors', () => server);
vi.mock('#/api/moderation', () => ({ checkTextNew }));
vi.mock('#/shell/toast', () => ({ showToast: (text: string) => void said.toasts.push(text) }));
vi.mock('#/shell/loading', () => ({
  showLoading: () => Object.assign(said, { isLoading: true }),
  hideLoading: () => Object.assign(said, { isLoading: false }),
}));
vi.mock('#/ui/Dialog', () => ({
  DialogUtils: { showDialog: (dialog: DialogOptions) => said.dialogs.push(dialog) },
}));

const settings = {
  title: '晚间答疑',
  labelOfLive: '感情',
  announcementText: '欢迎',
  backgroundUrl: 'bg',
} as RoomSettings;

let isPageOpen = true;
let page: GoLive;

/**
 * A timer fires only after the waiting promise callbacks have run, so a chain of mocked calls is
 * through by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
const faceAnswers = (answer: object) => mdRNEventEmitter.nativeMethod.mockResolvedValue(answer);

/**
 * Plays the user's tap on the newest dialog, which it removes from `said`. `onConfirm` returns
 * nothing to wait for, hence the second `settle`.
 */
async function confirm(title: string) {
  await settle();
  const dialog = said.dialogs.pop();
  expect(dialog?.title).toBe(title);
  dialog?.onConfirm?.();
  await settle();
}

function startFaceCheck() {
  server.volcengineCertNeedCert.mockResolvedValue(true);
  void page.create(settings);
  return confirm('直播前需进行人脸识别认证');
}

// `said` is refilled rather than replaced, because the fakes hold on to that very object. After
// the reset `volcengineCertNeedCert` gives undefined, which counts as no face check needed.
beforeEach(() => {
  vi.resetAllMocks();
  Object.assign(said, { toasts: [], dialogs: [] });
  room.roomData = {};
  room.checkMicrophone.mockResolvedValue(true);
  room.createLive.mockResolvedValue('880009');
  checkTextNew.mockResolvedValue({ success: true, content: false });
  server.volcengineCertResult.mockResolvedValue(true);
  server.volcengineCertCertToken.mockResolvedValue({
    credential: { sessionToken: 'SECRET-1', accessKeyId: 'SECRET-2', secretAccessKey: 'SECRET-3' },
    certToken: { bytedToken: 'SECRET-4', clientConfig: 'SECRET-5' },
  });
  isPageOpen = true;
  // The closure reads `isPageOpen` at each call, so a test can close the page halfway.
  page = new GoLive(() => isPageOpen);
});

// `isBusy` is set before the first wait, so the second call returns at once. `goRoom` never
// settles here, yet `create` ends and the loading goes, since nobody awaits it.
test('a second tap during the checks opens no second room, and a slow one can be left', async () => {
  room.goRoom.mockReturnValue(new Promise(() => {}));
  await Promise.all([page.create(settings), page.create(settings)]);
  expect(room.createLive).toHaveBeenCalledExactlyOnceWith({ ...settings, liveTitle: '晚间答疑' });
  expect(room.goRoom).toHaveBeenCalledExactlyOnceWith('880009', 'bg', true);
  expect(said.isLoading).toBe(false);
});

/**
 * Flags just the one text given, so a row can fail the title or the announcement alone.
 */
const checkAnswers = (risky: string) =>
  checkTextNew.mockImplementation(async (text) => ({ success: true, content: text === risky }));

test.each<[string, () => unknown]>([
  ['当前正在直播中', () => Object.assign(room.roomData, { isShowFloat: true })],
  ['标题包含违规词汇，请修改后再开始直播', () => checkAnswers('晚间答疑')],
  ['公告内容包含违规词汇，请修改后再发布', () => checkAnswers('欢迎')],
  ['审核繁忙', () => checkTextNew.mockRejectedValue(new Error('审核繁忙'))],
])('"%s" stops both going live and saving', async (toast, arrange) => {
  // The second call also shows that the first one, though stopped, left the button working.
  arrange();
  await page.create(settings);
  await page.create(settings, true);
  expect(said.toasts).toEqual([toast, toast]);
  expect(room.createLive).not.toHaveBeenCalled();
  expect(room.saveLiveConfig).not.toHaveBeenCalled();
});

// `create` runs up to its first moderation call before the page closes; the check after both texts
// then ends it.
test('who leaves the page during the checks does not go on the air', async () => {
  const submit = page.create(settings);
  isPageOpen = false;
  await submit;
  expect(room.createLive).not.toHaveBeenCalled();
});

// Closes the page inside the microphone question, which only the second look at `isPageOpen` can
// notice.
test('nor does who leaves it while the microphone is asked for', async () => {
  room.checkMicrophone.mockImplementation(async () => {
    isPageOpen = false;
    return true;
  });
  await page.create(settings);
  expect(room.createLive).not.toHaveBeenCalled();
});

// Both answers must end in the toast for a failed authorisation, not in a TypeError from reading
// `credential`.
test.each([null, {}])('%j in place of the credentials fails with a sentence', async (answer) => {
  server.volcengineCertCertToken.mockResolvedValue(answer);
  await startFaceCheck();
  expect(said).toEqual({ toasts: ['鉴权失败'], dialogs: [], isLoading: false });
});

// The first dialog is left unanswered in `said`; `confirm` pops the second.
test('the button works again when its question was pushed aside by another dialog', async () => {
  server.volcengineCertNeedCert.mockResolvedValue(true);
  await page.create(settings);
  await startFaceCheck();
  expect(server.volcengineCertCertToken).toHaveBeenCalledOnce();
});

// The first answer has no `jsonData`, so nothing is reported and a retry is offered. The second
// passes with '0' as a string, and its report lacks `image_env` and `facelive_info`.
test('a retry has a token of its own; the server gets the best picture, the log nothing', async () => {
  const images = { image_best: 'SECRET-face', image_env: 'SECRET-room' };
  faceAnswers({ errorCode: -1 });
  await startFaceCheck();
  expect(said.isLoading).toBe(false);
  faceAnswers({ errorCode: '0', jsonData: { images, facelive_info: 'raw', id: 7 } });
  await confirm('您的人脸识别未通过');

  expect(server.volcengineCertCertToken).toHaveBeenCalledTimes(2);
  expect(JSON.parse(server.volcengineCertResult.mock.lastCall?.[0].resultJson)).toEqual({
    images: { image_best: 'SECRET-face' },
    id: 7,
    result: true,
  });
  expect(said.toasts).toEqual(['认证成功']);
  expect(room.goRoom).toHaveBeenCalledOnce();
  // The log must name the native call, which proves that it was written at all, but hold none of
  // the values marked SECRET.
  expect(printedLines().join()).toContain('startFaceLive');
  expect(printedLines().join()).not.toContain('SECRET');
});

// The status comes once as a number and once as a string, as both must find their sentence. A
// failed attempt with `jsonData` is still reported.
test.each([
  [210713, '当前设备环境存在风险，请稍后再试'],
  ['210207', '身份信息不匹配，请联系客服进行身份信息更改'],
])('status %s is reported and offers no retry', async (status_code, toast) => {
  faceAnswers({ errorCode: -1, jsonData: { algorithm_base_resp: { status_code } } });
  await startFaceCheck();
  expect(said).toEqual({ toasts: [toast], dialogs: [], isLoading: false });
  expect(server.volcengineCertResult).toHaveBeenCalledOnce();
  expect(room.createLive).not.toHaveBeenCalled();
});
