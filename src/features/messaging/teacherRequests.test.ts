/*
 * Checks the listener that `handleImTeacherFetchInfo` sets up, against a server that refuses the
 * status and the text check. `send` passes a request through the bridge and waits briefly;
 * `answers` then gives what went back to the shell. Covered are refusals, an answer that the shell
 * rejects, a kind left unanswered, and a deletion.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { sendFromShell, mdRNEventEmitter as shell } from '#/shell/testShell';
import { DialogUtils } from '#/ui/Dialog';
import { handleImTeacherFetchInfo } from './teacherRequests';

vi.mock('#/api/client', () => import('#/api/testClient'));

const answers = () =>
  shell.nativeMethod.mock.calls.flatMap(([name, answer]) =>
    name === 'imFetchInfoRespose' ? [answer] : [],
  );

const settle = () => new Promise((resolve) => setTimeout(resolve, 5));
function send(request: object) {
  sendFromShell({ method: 'imFetchInfo', params: JSON.stringify({ requestId: '7', ...request }) });
  return settle();
}

beforeEach(() => {
  vi.clearAllMocks();
  server.reset();
  server.on('/lumi-live/live/micro/initial-status', () => refuse('今天休息'));
  server.on('/lumi-server/text/msgSecCheckHaveRisky', () => refuse('今天休息'));
  // Vitest runs a function returned from `beforeEach` as cleanup after the test.
  return handleImTeacherFetchInfo();
});

// A refused status comes back as null content with its parameters, while a refused text check must
// be an error, so that it cannot pass for a result.
test.each([
  ['initial-status', { id: 1 }, { content: null, requestParams: { id: 1 } }],
  ['msgSecCheckHaveRisky', { content: '你好' }, { error: 'net error' }],
  ['msgSecCheckHaveRisky', undefined, { error: 'net error' }],
])('%s with %j, refused, is answered %j', async (requestMethod, requestParams, answer) => {
  await send({ requestMethod, requestParams });
  expect(answers()).toEqual([{ requestId: '7', requestMethod, ...answer }]);
});

test('an answer that the shell refuses is followed by an error, so that nobody waits for ever', async () => {
  // Only the first call is refused, so the error that follows gets through.
  shell.nativeMethod.mockRejectedValueOnce(new Error('unreadable'));
  await send({ requestMethod: 'initial-status', requestParams: {} });
  expect(answers().slice(1)).toEqual([
    { requestId: '7', requestMethod: 'initial-status', error: 'net error' },
  ]);
});

test("a customer's kind of request gets no answer", async () => {
  await send({ requestMethod: 'miniImTop', requestParams: { masterId: '3', isTop: 1 } });
  expect([answers(), server.calls]).toEqual([[], []]);
});

test('only a confirmed deletion is answered, and the server hears nothing of it', async () => {
  const show = vi.spyOn(DialogUtils, 'showDialog');
  await send({ requestMethod: 'showDialog', requestParams: {} });
  const [dialog] = show.mock.calls[0]!;
  expect(dialog).toMatchObject({ title: '确定要删除吗?', confirmText: '删除' });
  // Cancelling sends nothing, so the single answer below comes from the confirmation.
  dialog.onCancel!();
  dialog.onConfirm!();
  await settle();
  expect(answers()).toEqual([{ requestId: '7', requestMethod: 'showDialog', selected: 'confirm' }]);
  expect(server.calls).toEqual([]);
});
