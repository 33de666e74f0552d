/*
 * Plays the shell's part: `ask` sends a request as an event, the listener from `imRequests`
 * handles it, and the tests read what was answered, shown or sent to the server. The client, the
 * dialog, the loading notice and the bridge are replaced by test doubles, and `beforeEach` clears
 * the calls they recorded.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { Permission } from '#/features/permissions/permission';
import { defaultConfig } from '#/session/defaultConfig';
import { LoadingService } from '#/shell/loading';
import { sendFromShell, mdRNEventEmitter as shell } from '#/shell/testShell';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { deleteSession } from './deleteSession';
import { ImFetchInfoListener } from './imRequests';

// Vitest hoists this above the imports, so the handlers' requests end at `server` and not on the
// network.
vi.mock('#/api/client', () => import('#/api/testClient'));

const answers = () =>
  shell.nativeMethod.mock.calls
    .filter(([name]) => name === 'imFetchInfoRespose')
    .map(([, answer]) => answer);
const toasts = () => shell.showToast.mock.calls.map(([text]) => text);
/**
 * Notices in the order they came, with null for each hiding.
 */
const loading: (string | null)[] = [];
let dialog: DialogOptions;

const settled = () => new Promise((resolve) => setTimeout(resolve, 5));
async function ask(requestMethod: string, requestParams?: object) {
  // `JSON.stringify` drops an undefined `requestParams`, so leaving it out sends a request without
  // any.
  const params = JSON.stringify({ requestId: '7', requestMethod, requestParams });
  sendFromShell({ method: 'imFetchInfo', params });
  await settled();
}

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(DialogUtils, 'closeDialog').mockImplementation(() => {});
  vi.spyOn(DialogUtils, 'showDialog').mockImplementation((options) => {
    dialog = options;
  });
  loading.length = 0;
  LoadingService.setLoadingRef({
    showLoading: (text) => loading.push(text),
    hideLoading: () => loading.push(null),
  });
  defaultConfig.hideTarot = false;
  server.reset();
  // Registering ends the listener of the test before, so no request is answered twice.
  ImFetchInfoListener(deleteSession);
});

// Strings pass unchanged, null and undefined become an empty text, and the rest goes through
// `JSON.stringify`, so 12 arrives as '12'.
test.each([
  ['a text', '在吗', '在吗'],
  ['a number', 12, '12'],
  ['a record', { a: 1 }, '{"a":1}'],
  ['nothing', undefined, ''],
])('a request that answers %s gives the shell its text', async (_name, content, text) => {
  server.on('/lumi-im/some', () => content);
  await ask('reqNetwork', { path: '/lumi-im/some', params: { id: 1 } });
  expect(server.calls).toEqual([{ path: '/lumi-im/some', sent: { id: 1 } }]);
  expect(answers()).toEqual([{ requestId: '7', requestMethod: 'reqNetwork', content: text }]);
});

// With `isNew` the envelope itself is the answer, so the shell reads the refusal there instead of
// getting an error.
test('a new request gets the whole reply, a refusal too', async () => {
  server.on('/lumi-im/some', () => refuse('今天休息'));
  await ask('reqNetwork', { path: '/lumi-im/some', isNew: true });
  expect(JSON.parse(String(answers()[0]?.content))).toEqual({
    success: false,
    content: null,
    errorMsg: '今天休息',
  });
});

// A path must begin with one slash that neither a slash nor a backslash follows. The check throws
// before the request is made, so the server records nothing.
test.each([
  'https://elsewhere.example/steal',
  '//elsewhere.example/steal',
  '/\\elsewhere.example',
  undefined,
])('%s is no path', async (path) => {
  await ask('reqNetwork', { path });
  expect(server.calls).toEqual([]);
  expect(answers()).toEqual([{ requestId: '7', requestMethod: 'reqNetwork', error: 'net error' }]);
});

// The two kinds that change something also answer `content: false`; the others carry the error
// alone.
test.each([
  ['initial-status', '/lumi-live/live/micro/initial-status', {}],
  ['msgSecCheckHaveRisky', '/lumi-server/text/msgSecCheckHaveRisky', {}],
  ['updateAiSessions', '/lumi-server/mini/myTalk/last/history', {}],
  ['miniImTop', '/lumi-server/mini/im/master/top', { content: false }],
  ['miniImHide', '/lumi-server/mini/im/master/hide', { content: false }],
])('%s tells the shell when the server refuses', async (kind, path, also) => {
  server.on(path, () => refuse('今天休息'));
  await ask(kind, { content: '你好', masterId: '3', isTop: '0' });
  expect(server.paths()).toEqual([path]);
  expect(answers()).toEqual([{ requestId: '7', requestMethod: kind, error: 'net error', ...also }]);
});

test('a conversation is pinned and released under a notice', async () => {
  await ask('miniImTop', { masterId: '3', isTop: 1 });
  await ask('miniImTop', { masterId: '3', isTop: '0' });
  expect(loading).toEqual(['置顶中...', null, '取消置顶中...', null]);
});

test('AI conversations are not listed while their features are hidden', async () => {
  await ask('updateAiSessions');
  expect(answers()).toMatchObject([{ content: '[]' }]);
  defaultConfig.hideTarot = true;
  await ask('updateAiSessions');
  // The count stays at one: while hidden, the request is dropped without an answer.
  expect(answers()).toHaveLength(1);
});

test('a permission is asked for, or the settings are offered without waiting', async () => {
  const request = vi.spyOn(Permission, 'requestPermissionAsync').mockResolvedValue(false);
  await ask('requestPermission', { permission: 'photo' });
  expect(request).toHaveBeenCalledWith('photo');
  await ask('requestPermission', { permission: 'photo', showDialog: true });
  expect(dialog.confirmText).toBe('去开启');
  // Without parameters the destructuring throws, and the handler turns that into an error answer.
  await ask('requestPermission');
  expect(answers()).toMatchObject([{ content: false }, { content: true }, { error: 'net error' }]);
});

test('a dialog has the buttons that have a text', async () => {
  await ask('showDialogNew', { title: '好吗', confirmText: '好', cancelText: '' });
  expect(dialog).toMatchObject({ title: '好吗', onCancel: undefined, onAlert: undefined });
  dialog.onConfirm?.();
  expect(answers()).toEqual([
    { requestId: '7', requestMethod: 'showDialogNew', selected: 'confirm' },
  ]);
});

// In the last row the server would say false, yet `content` is true: without a `sessionId` it is
// never asked.
test.each([
  ['the server deletes it', 's1', (): unknown => true, true, '删除成功'],
  ['the server refuses', 's1', (): unknown => refuse('不行'), false, '删除失败'],
  ['only the shell has it', undefined, (): unknown => false, true, '删除成功'],
])('deleting a conversation: %s', async (_name, sessionId, reply, content, told) => {
  server.on('/lumi-server/mini/myTalk/del', reply);
  let take = () => {};
  await ask('showDialog', { title: '', businessInfo: { type: 'deleteSession', sessionId } });
  // The empty title is kept, since only null or undefined takes the default; the missing
  // `confirmText` becomes 删除.
  expect(dialog).toMatchObject({ title: '', confirmText: '删除', notAutoClose: true });

  // Holds back the shell's acceptance of the answer until `take` is called, to show that the toast
  // waits for it.
  shell.nativeMethod.mockReturnValueOnce(
    new Promise((resolve) => {
      take = () => resolve({});
    }),
  );
  dialog.onConfirm?.();
  await settled();
  expect(server.calls.map(({ sent }) => sent)).toEqual(sessionId ? [{ masterId: 's1' }] : []);
  expect(answers()).toMatchObject([{ content, selected: 'confirm' }]);
  expect(toasts()).toEqual([]);
  take();
  await settled();
  expect(toasts()).toEqual([told]);
});

test('one listener answers, also after another login, and none once it has ended', async () => {
  const stopOld = ImFetchInfoListener(deleteSession);
  const stop = ImFetchInfoListener(deleteSession);
  // Ending an older listener must leave the newer one running.
  stopOld();
  await ask('updateAiSessions');
  expect(answers()).toHaveLength(1);
  stop();
  await ask('updateAiSessions');
  expect(answers()).toHaveLength(1);
});

// In turn: a kind without a handler, a dialog without `businessInfo`, a check without parameters,
// which throws before any request, and JSON cut short.
test('what others answer, and what nobody can read, gets no answer', async () => {
  await ask('messageCenterInfo', {});
  await ask('showDialog', { title: '好吗' });
  await ask('msgSecCheckHaveRisky');
  sendFromShell({ method: 'imFetchInfo', params: '{"requestId' });
  await settled();
  expect(answers()).toEqual([]);
});
