/*
 * Drives the logger with a stubbed `fetch` for the remote log and the mocked shell for the log
 * file, switching between production and test by `active.env`. The open batch lives in the logger
 * module and passes from one test to the next, so the order of the tests matters: the first one
 * counts on an empty batch.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { RemoteLogBatch } from './cloudLog';
import { logger } from './logger';
import { mdRNEventEmitter as shell } from './testShell';

/**
 * `vi.mock` is moved above the imports, so the object that its factory uses has to be hoisted too.
 */
const active = vi.hoisted(() => ({ env: 'test' }));
vi.mock('./environment', () => ({
  LOGGER_TOPIC_ID: '00000000-0000-4000-8000-000000000001',
  // A getter, so that a test can change the environment after the logger has been imported; a
  // plain value would stay at "test".
  get ENV() {
    return active.env;
  },
  get IS_OPEN_LOG() {
    return active.env !== 'prod';
  },
}));

const request = vi.fn(async (_url: string, _init: RequestInit) => new Response());

const shellEntries = () => shell.nativeMethod.mock.calls.map(([, entry]) => entry);

beforeEach(() => {
  vi.clearAllMocks();
  vi.stubGlobal('fetch', request);
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

test('the 52nd entry sends the 51 before it', () => {
  for (let n = 1; n <= 51; n++) logger.info(n);
  expect(request).not.toHaveBeenCalled();
  // The batch holds 51 entries by now, so this one sends it and opens the next batch with itself
  // as the only entry.
  logger.info(52);
  expect(request).toHaveBeenCalledTimes(1);

  const [url, { headers, body }] = request.mock.calls[0]!;
  expect(url).toMatch(/\/tracklog\?topic_id=[\w-]{36}$/);
  expect(headers).toEqual({ 'Content-Type': 'application/json', 'x-cls-add-source': '1' });
  const batch: RemoteLogBatch = JSON.parse(String(body));
  expect(batch.source).toBe('');
  expect(batch.logs.map((entry) => entry.contents.message)).toEqual(
    Array.from({ length: 51 }, (_, n) => `[${n + 1}]`),
  );
  expect(batch.logs[0]?.contents).toMatchObject({ userId: '', logLevel: 'info', page: '' });
});

test('what has to arrive is sent at once, and a refusal is no success', async () => {
  // Joins the entry left over from the test before, hence `toContain` below instead of an exact
  // body.
  logger.error('report');
  await logger.sendNow();
  expect(String(request.mock.lastCall?.[1].body)).toContain('report');
  // `sendNow` has emptied the batch, so a second call finds nothing and makes no request.
  await logger.sendNow();
  expect(request).toHaveBeenCalledTimes(1);

  logger.error('another');
  // `fetch` resolves for a 503 as well, so the upload has to turn the status into a rejection
  // itself.
  request.mockResolvedValueOnce(new Response(null, { status: 503 }));
  await expect(logger.sendNow()).rejects.toThrow('503');
});

test('in production all but infos reach the log file of the shell', () => {
  active.env = 'prod';
  logger.debug('[im]', { n: 1 });
  logger.info('quiet');
  logger.warn('w');
  logger.error(new Error('broken'));
  expect(shellEntries()).toEqual([
    { logMessage: '["[im]",{"n":1}]', logLevel: 2, logPlatform: 1, tag: '[debug]' },
    { logMessage: '["w"]', logLevel: 3, logPlatform: 1, tag: '[warn]' },
    {
      logMessage: expect.stringContaining('"message":"broken","stack":"Error: broken'),
      logLevel: 1,
      logPlatform: 1,
      tag: '[error]',
    },
  ]);
  expect(console.error).not.toHaveBeenCalled();
});

test('elsewhere nothing does, and errors show in the console', () => {
  active.env = 'test';
  logger.debug('d');
  logger.error('e');
  expect(shellEntries()).toEqual([]);
  expect(console.error).toHaveBeenCalledWith('e');
});

test('a broken log file is told to the remote log only', async () => {
  active.env = 'prod';
  shell.nativeMethod.mockRejectedValue(new Error('disk full'));
  logger.warn('unwritten');
  // Lets the rejected write run through its `catch`, which adds the failure to the open batch.
  await new Promise((done) => setTimeout(done));
  expect(shell.nativeMethod).toHaveBeenCalledTimes(1);

  // The batch already holds entries, so 51 fillers are sure to overflow it and send the two that
  // are looked for.
  for (let n = 0; n < 51; n++) logger.info('filler');
  const batch: RemoteLogBatch = JSON.parse(String(request.mock.lastCall?.[1].body));
  const messages = batch.logs.map((entry) => entry.contents.message);
  const failure = messages.find((message) => message.includes('disk full'));
  expect(messages.indexOf(failure!)).toBe(messages.indexOf('["unwritten"]') + 1);
});
