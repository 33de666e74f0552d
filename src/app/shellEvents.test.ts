/*
 * Sends the shell's notification event as a record, as JSON text and as null. Each time
 * handleAppMessage must get the parsed message, {} for null, while the log holds it with the sid
 * masked.
 */
import { expect, it, vi } from 'vitest';
import { fromOutside, handleAppMessage } from '#/features/links';
import { logger } from '#/shell/logger';
import { sendFromShell } from '#/shell/testShell';
import { listenToShell, openWaiting } from './shellEvents';

// Only the handler is replaced; the real readAppMessage still does the parsing.
vi.mock('#/features/links', async (original) => ({
  ...(await original<object>()),
  handleAppMessage: vi.fn(),
}));

const link = { activityName: 'https://a.example/test?sid=secret' };
const masked = { activityName: 'https://a.example/test?sid=***' };

it.each([
  ['a record', link, link, masked],
  ['JSON text', JSON.stringify(link), link, masked],
  ['nothing', null, {}, {}],
])('takes a notification that comes as %s, and logs no session', (_, params, opened, logged) => {
  const info = vi.spyOn(logger, 'info');
  const stop = listenToShell(() => {});
  sendFromShell({ method: 'touchReceiveNotification', params });
  stop();
  // The request outlives stop(), because it waits in the module and not in the listener.
  openWaiting();
  expect(handleAppMessage).toHaveBeenLastCalledWith(opened, fromOutside);
  expect(info).toHaveBeenLastCalledWith('[imToCustomRoute]clickNotification', logged);
});
