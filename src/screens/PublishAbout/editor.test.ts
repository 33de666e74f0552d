/*
 * Tests releasing, leaving and draft restoring without a screen: the functions work on a plain
 * state object, while storage, session and network calls are mocked. `phone` plays the device,
 * with one stored draft and one logged-in user. Each test starts with the draft 'kept', so its
 * later value tells whether the draft was cleared. Many tests change the state or the user from
 * within a mocked call, which is how something happens in the middle of a release.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { publishPostRelease } from '#/api/community';
import { checkTextNewV2 } from '#/api/moderation';
import type { ArchiveProfile } from '#/api/profiles';
import { UploadManager } from '#/api/uploadManager';
import { showToast } from '#/shell/toast';
import { createLeaving, readDraft } from './draft';
import {
  areSamePeople,
  type Change,
  type PublishEditorState,
  shownReading,
  wantedPicture,
  withPeople,
  withToolPicture,
} from './record';
import { createRelease } from './release';

/**
 * Vitest moves `vi.mock` above the imports, so the object its factories refer to is created with
 * `vi.hoisted`.
 */
const phone = vi.hoisted(() => ({ draft: '', userId: 'her' }));
// There is a single slot whatever the key, which is why the tests can pass an empty `draftKey`.
vi.mock('#/shell/storage', () => ({
  getDataSync: () => phone.draft,
  setDataSync: (_key: string, draft: string) => Object.assign(phone, { draft }),
}));
// The id is read at the call and compared later, so changing `phone.userId` in between counts as a
// logout.
vi.mock('#/session/user', () => ({
  rememberUser: () => {
    const { userId } = phone;
    return () => userId === phone.userId;
  },
}));
vi.mock('#/api/community', () => ({ publishPostRelease: vi.fn() }));
vi.mock('#/api/uploadManager', () => ({ UploadManager: { upload: vi.fn() } }));
vi.mock('#/api/uploads', () => ({ FileBizType: { COMMUNITY: 8 } }));
vi.mock('#/api/moderation', () => ({
  checkTextNewV2: vi.fn(async (text: string) => ({
    success: !text.includes('赌博'),
    content: text.replace('笨', '*'),
  })),
}));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));

const cards = { type: 1, name: '卡牌' };
/**
 * A complete post by default. `change` replaces whole fields: a given `toolData` is not merged
 * with this one.
 */
const record = (change: Change = {}): PublishEditorState => ({
  textTitle: '标题',
  textContent: '正文',
  tools: [cards],
  toolData: { selectTool: cards },
  ...change,
});

/**
 * `latest` returns the one object that `updateState` writes into, so a change made during an await
 * is seen by the code that goes on afterwards. `leave` is the dialog's confirm button, which
 * leaves and keeps the draft.
 */
function editing(type: number, change?: Change) {
  const state = record(change);
  const onReleased = vi.fn();
  const editor = { latest: () => state, updateState: (more: object) => Object.assign(state, more) };
  const { question } = createLeaving(editor, { type, draftKey: '', closePage() {} });
  const press = createRelease(editor, { type, draftKey: '', onReleased });
  return { state, onReleased, press, leave: question.onConfirm! };
}

const [upload, publish] = [vi.mocked(UploadManager.upload), vi.mocked(publishPostRelease)];

// Clearing the mocks forgets their calls but not their implementations, so the upload and the post
// get their normal answers again here. The returned function runs after each test.
beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  phone.draft = 'kept';
  upload.mockResolvedValue([]);
  publish.mockResolvedValue({ postId: 7 });
  return () => vi.useRealTimers();
});

// The presses come at 0, 1500 and 3000 ms, within the 5000 ms of the upload. The expected content
// has the moderator's asterisk, which proves that the checked text is sent and not the typed one.
it('makes one post of presses during a slow upload, from the checked text', async () => {
  upload.mockImplementation(() => new Promise((done) => setTimeout(done, 5000, [])));
  const { press, onReleased } = editing(2, { textContent: '我好笨' });
  for (const _ of [1, 2, 3]) {
    // Not awaited, because the fake clock moves on the next line and the upload could never end
    // before that.
    void press();
    await vi.advanceTimersByTimeAsync(1500);
  }
  await vi.runAllTimersAsync();
  expect(publish.mock.calls).toEqual([
    [{ type: 2, title: '标题', content: '我好*', imageUrls: [] }],
  ]);
  expect(onReleased.mock.calls).toEqual([[{ postId: 7, type: 2, tool: cards }]]);
});

const chart = { selectTool: { type: 2, name: '星图' }, dangan: [{ id: 1 } as ArchiveProfile] };
const noPicture = { listImg: [] };
const otherTool = { toolData: { selectTool: cards } };

// Either the picture in the list or the selected tool is enough to send the chart. It stays behind
// when both are gone.
it.each<{ change: Change; isSent: boolean }>([
  { change: noPicture, isSent: true },
  { change: otherTool, isSent: true },
  { change: { ...noPicture, ...otherTool }, isSent: false },
])('after $change the chart is sent: $isSent', async ({ change, isSent }) => {
  const withChart = record({ toolData: chart });
  // `change` is spread last, so it can take away the picture that `withToolPicture` has just put
  // in.
  const { press, onReleased } = editing(2, {
    ...withChart,
    ...withToolPicture(withChart, 'chart'),
    ...change,
  });
  await press();
  expect(publish.mock.calls[0]?.[0].tool).toBe(isSent ? JSON.stringify(chart) : undefined);
  expect(onReleased.mock.calls[0]?.[0].tool).toBe(isSent ? chart.selectTool : cards);
});

// The upload swaps person 1 for person 2, so the release under way no longer matches what is
// shown. The second press starts over and sends person 2.
it('publishes nothing when the reading was exchanged during the upload', async () => {
  const { state, press } = editing(2, { toolData: chart, cacheData: { toolData: chart } });
  upload.mockImplementation(async () => {
    Object.assign(state, withPeople(state, [{ id: 2 } as ArchiveProfile]));
    return [];
  });
  await press();
  expect(publish).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  // Without this the second upload would exchange the people again.
  upload.mockResolvedValue([]);
  await press();
  expect(publish.mock.calls[0]?.[0].tool).toContain('"id":2');
});

it('sends nothing for somebody who has logged out during the upload', async () => {
  // The promise is kept and awaited later, so the user changes while the release is still running.
  const pressed = editing(3).press();
  phone.userId = 'him';
  await pressed;
  expect(publish).not.toHaveBeenCalled();
  expect(phone.draft).toBe('kept');
});

it.each([
  {
    what: 'is told to whom a notification led away',
    isLed: true,
    told: [['网络请求失败，请重试']],
  },
  { what: 'is no news to whom left by themselves', isLed: false, told: [] },
])('a release that ended with its editor $what', async ({ isLed, told }) => {
  // Setting `isClose` alone is how the editor ends from outside. `leave` goes through the dialog's
  // answer, which sets `isDropped` as well, and that case stays silent.
  const { state, press, leave } = editing(3);
  upload.mockImplementation(async () => {
    if (isLed) state.isClose = true;
    else leave();
    return [];
  });
  await press();
  expect(publish).not.toHaveBeenCalled();
  expect(vi.mocked(showToast).mock.calls).toEqual(told);
});

it('publishes nothing when the editor goes during the last check', async () => {
  const { state, press } = editing(3);
  // The answers are used up in order, the body first and then the title. The editor closes within
  // the second one, the last moment before the post would go out.
  vi.mocked(checkTextNewV2)
    .mockResolvedValueOnce({ success: true, content: '正文' })
    .mockImplementationOnce(async () => {
      state.isClose = true;
      return { success: true, content: '标题' };
    });
  await press();
  expect(publish).not.toHaveBeenCalled();
});

// The post exists by then, so its draft has to go, but there is no editor left whose page could be
// changed.
it('clears the draft and changes no page when the editor went after the post did', async () => {
  const { state, press, onReleased } = editing(3);
  publish.mockImplementation(async () => {
    state.isClose = true;
    return { postId: 7 };
  });
  await press();
  expect(phone.draft).toBe('');
  expect(onReleased).not.toHaveBeenCalled();
});

// 1001 characters are one more than allowed. The second title has the word that the mocked check
// refuses.
it.each([
  [{ textContent: '长'.repeat(1001) }, '最多只能输入1000个字哦'],
  [{ textTitle: '赌博' }, '标题包含违规词汇，请修改后再提交'],
])('tells why nothing was sent (%#)', async (change, toast) => {
  await editing(3, change).press();
  expect(showToast).toHaveBeenCalledWith(toast);
  expect(publish).not.toHaveBeenCalled();
});

// The server's own message is shown if it is not empty, except with code -1, which gets the
// general text. The draft stays in each case.
it.each([
  { refusal: { code: 7, errorMsg: '账号已被禁言' }, toast: '账号已被禁言' },
  { refusal: { code: 7, errorMsg: '' }, toast: '网络请求失败，请重试' },
  { refusal: { code: -1, errorMsg: '网络请求失败' }, toast: '网络请求失败，请重试' },
  { refusal: new Error('timeout'), toast: '网络请求失败，请重试' },
])('says "$toast" when the post fails with $refusal', async ({ refusal, toast }) => {
  publish.mockRejectedValue(refusal);
  const { onReleased, press } = editing(3);
  await press();
  expect(vi.mocked(showToast).mock.calls).toEqual([[toast]]);
  expect([onReleased.mock.calls, phone.draft]).toEqual([[], 'kept']);
});

// Each character is one picture, and 'O' is the reading's earlier one. A full list of nine loses
// its first picture to the new one, 'O' is replaced, and a short list grows by one.
it.each([
  { before: '123456789', after: 'N23456789' },
  { before: 'O12345678', after: 'N12345678' },
  { before: '12', after: 'N12' },
])('puts a new picture of the reading first: %o', ({ before, after }) => {
  const state = record({ listImg: [...before], cacheData: { url: 'O' } });
  expect(withToolPicture(state, 'N').listImg).toEqual([...after]);
});

// Order and `defaultSelection` do not count, but the number of people and the birth time do.
it('takes a corrected profile for another choice, but not a pair in another order', () => {
  const [her, him] = [1, 2].map(
    (id) => ({ id, birthTimeStr: '08:30', defaultSelection: id }) as ArchiveProfile,
  ) as [ArchiveProfile, ArchiveProfile];
  expect(areSamePeople([her, him], [{ ...him, defaultSelection: 1 }, her])).toBe(true);
  expect(areSamePeople([her, him], [her])).toBe(false);
  expect(areSamePeople([her], [{ ...her, birthTimeStr: '20:30' }])).toBe(false);
});

// `makeTaLuoUrl` tells that the picture was still to be made, so `readDraft` leaves the cards in
// place. The lock of the animation and the capture progress are dropped.
it('restores a draft that was saved during a draw unlocked, and still wanting its picture', () => {
  const toolData = { selectTool: cards, card: [] };
  const captureImg = [true, true, true];
  phone.draft = JSON.stringify(record({ toolData, isAnim: true, makeTaLuoUrl: true, captureImg }));
  const restored = record(readDraft(''));
  expect(restored.isAnim ?? restored.captureImg).toBeUndefined();
  expect(wantedPicture(restored)).toBe('cards');
});

// Without `makeTaLuoUrl` the cards are deleted from `toolData`, so the reading can come only from
// `cacheData`, and just while its picture 'cards' is in the list.
it.each([true, false])('keeps the drawn cards of a draft with their picture: %s', (hasPicture) => {
  const toolData = { selectTool: cards, card: [] };
  const listImg = hasPicture ? ['cards'] : [];
  phone.draft = JSON.stringify(
    record({ toolData, listImg, cacheData: { url: 'cards', toolData } }),
  );
  expect(shownReading(record(readDraft('')))).toEqual(hasPicture ? toolData : undefined);
});

// `Object()` turns null and plain strings into objects, so taking them apart does not throw, and
// the missing title then gives the empty draft.
it.each(['', '{"text', 'null', '"正文"', '{}'])('takes %j for no draft', (draft) => {
  phone.draft = draft;
  expect(readDraft('')).toEqual({});
});
