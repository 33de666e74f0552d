/*
 * Follows log lines and chat bot alerts from `LogUtils` to the two places where they end: the
 * shell's log, read back through `printedLines`, and a stubbed `fetch`. The failure cases break
 * one of these at a time and check that the caller notices nothing.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { calls } from './browser/calls';
import LogUtils from './logUtils';
import { provide } from './owners';
import { printedLines, mdRNEventEmitter as shell } from './testShell';

const request = vi.fn(async (_url: string, _init: RequestInit) => new Response());

// Clearing forgets the recorded calls but keeps the implementation of `request`, so
// `mock.calls[0]` is the current test's own first request.
beforeEach(() => {
  vi.clearAllMocks();
  vi.stubGlobal('fetch', request);
});

test('a print is one line of bracketed items', () => {
  LogUtils.print('RoomLog', 3, true, undefined, null, ['a'], {});
  expect(printedLines()).toEqual([
    '[rn log] [LogUtils] [RoomLog] [3] [true] [undefined] [null] [["a"]] [{}]',
  ]);
});

test('an alert names the user and holds no credentials', () => {
  provide({ currentUser: () => ({ userId: 7, yxUserId: 'im7' }) });
  LogUtils.send2FeiShu('上麦申请失败', { seatIndex: 3, token: 'secret' });

  // Nothing is awaited before this, so the alert has to reach `fetch` within the call itself.
  const [url, { body }] = request.mock.calls[0]!;
  expect(url).toMatch(/\/open-apis\/bot\/v2\/hook\/[\w-]{36}$/);
  // `seatIndex` stays because numbers are not masked, the token's text is, and the ids come last
  // because they are assigned onto the fields.
  const lines = ['seatIndex: 3\n', 'token: ***\n', 'userId: 7\n', 'yxUserId: im7\n'];
  const message = {
    msg_type: 'post',
    content: {
      post: {
        zh_cn: { title: '上麦申请失败', content: [lines.map((text) => ({ tag: 'text', text }))] },
      },
    },
  };
  expect(JSON.parse(String(body))).toEqual(message);
  expect(calls.at(-1)).toMatchObject({ method: 'chatBot', params: message });
});

test('an alert that does not arrive is printed, and nobody fails', async () => {
  request.mockRejectedValueOnce(new Error('offline'));
  LogUtils.send2FeiShu('title');
  await vi.waitFor(() => expect(printedLines().at(-1)).toContain('[sendFeiShuError] [offline]'));

  // The queued throw hits the first print, and `printSafely` catches it; the console is muted
  // because the error is shown there when `IS_OPEN_LOG` is on.
  shell.syncNativeMethod.mockImplementationOnce(() => {
    throw new Error('disk full');
  });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => LogUtils.send2FeiShu('title')).not.toThrow();
});
