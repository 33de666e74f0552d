import { afterEach, beforeEach, vi } from 'vitest';
import { server } from '#/api/testClient';
import StorageKeys from '#/shell/constants';
import { sendFromShell, mdRNEventEmitter as shell, store as storage } from '#/shell/testShell';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { sockets } from './testSockets';

// What the tests of every conversation begin with: a clock that stands, user "u1", and talk "t1".

export const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
export const on = (path: string, answer: (sent: never) => unknown) =>
  server.on(`/lumi-server${path}`, answer);
export const sent = <Body = Record<string, unknown>>(path: string) =>
  server.calls
    .filter((call) => call.path === `/lumi-server${path}`)
    .map((call) => call.sent as Body);
export const late = (ms: number, content: unknown) => () =>
  new Promise((resolve) => setTimeout(resolve, ms, content));
export const toasts = () => shell.showToast.mock.calls.map(([text]) => text);
export const login = (userId: string) =>
  storage.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId }));

/** The phone ends the application in the background: only what was stored by then is left. */
export function endApplication({ close }: { close: () => void }) {
  sendFromShell({ method: 'applicationDidEnterBackground', params: '' });
  const stored = [...storage];
  close();
  for (const [key, value] of stored) storage.set(key, value);
}

export const shown: { dialog?: DialogOptions } = {};
/** They close what the test has left open. */
export const closers: (() => void)[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  vi.spyOn(DialogUtils, 'showDialog').mockImplementation((options) => {
    shown.dialog = options;
  });
  vi.stubGlobal('fetch', async () => Response.json({}));
  shown.dialog = undefined;
  sockets.length = 0;
  storage.clear();
  server.reset();
  login('u1');

  let talks = 1;
  on('/mini/judgeBeforeStartTalk', () => ({ sessionId: 't1' }));
  on('/mini/startNewTalk', () => ({ sessionId: `t${++talks}` }));
});

afterEach(async () => {
  for (const close of closers.splice(0)) close();
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
