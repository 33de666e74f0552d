// @vitest-environment node
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startBackend } from './testBackend';

let server: Awaited<ReturnType<typeof startBackend>>;
beforeEach(async () => {
  server = await startBackend();
});
afterEach(async () => {
  vi.useRealTimers();
  await server.stop();
});

const picture = (name: string) => `data:,bytes#/${name}`;
const stored = { success: true, content: 'https://files/1' };

test.each<[string, () => Promise<unknown>, string, string, string, string[]]>([
  [
    'a picture of a post',
    () => server.uploadImgSimple(picture('a.PNG'), server.FileBizType.COMMUNITY),
    '/lumi-live/file/upload',
    'a.PNG',
    'image/png',
    ['fileBizType=8'],
  ],
  [
    'a screenshot',
    () => server.uploadScreenshot(picture('shot.jpg')),
    '/lumi-live/file/upload',
    'shot.jpg',
    'image/jpeg',
    ['fileBizType=6'],
  ],
  [
    'a picked picture',
    () =>
      server.uploadImageFile(
        { path: picture('a.gif'), filename: 'b', mime: 'image/webp' },
        { b: 1, a: 2 },
      ),
    '/lumi-server/mini/uploadFile',
    'b',
    'image/webp',
    ['b=1', 'a=2'],
  ],
  [
    'a recording',
    () =>
      server.uploadFile({
        path: '/lumi-live/file/upload',
        file: { uri: picture('x'), name: 'answer.aac', type: 'audio/aac' },
        params: { id: 5 },
      }),
    '/lumi-live/file/upload?id=5',
    'answer.aac',
    'audio/aac',
    ['fileBizType=5'],
  ],
])('%s arrives as a form, the file first', async (_name, upload, url, name, type, fields) => {
  server.respond = (call) => call.answer(stored);
  await expect(upload()).resolves.toEqual(stored);

  const [call] = server.calls;
  const form = await new Response(call?.body, {
    headers: { 'Content-Type': call?.headers['content-type'] ?? '' },
  }).formData();
  const parts = form as unknown as Iterable<[string, File | string]>;
  const [[key, file] = [], ...others] = [...parts];
  expect([call?.url, key]).toEqual([url, 'file']);
  expect(file).toMatchObject({ name, type });
  expect(await (file as File).text()).toBe('bytes');
  expect(others.map((field) => field.join('='))).toEqual(fields);
});

test('a long upload lends its patience to nobody', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const ends: string[] = [];
  const note = (name: string) => () => ends.push(name);
  const long = server.uploadScreenshot(picture('a.png')).catch(note('long'));
  const short = server.uploadScreenshot(picture('b.png')).catch(note('short'));
  const received = async (count: number) => {
    while (server.calls.length < count) await new Promise((next) => setImmediate(next));
  };
  await received(2);
  server.calls.find(({ body }) => body.includes('b.png'))?.answer(stored);
  await short;
  const other = server.request({ path: '/live/a' }).catch(note('other'));
  await received(3);

  vi.advanceTimersByTime(30_000);
  await other;
  expect(ends).toEqual(['other']);
  vi.advanceTimersByTime(30_000);
  await long;
  expect(ends).toEqual(['other', 'long']);
});

test('a refused file is an answer; a failed recording is logged and fails', async () => {
  const refusal = { success: false, content: null, errorMsg: '文件过大' };
  server.respond = (call) => call.answer(refusal);
  await expect(server.uploadScreenshot(picture('a.png'))).resolves.toEqual(refusal);

  server.respond = (call) => call.drop();
  const file = { uri: picture('x'), name: 'a.aac', type: 'audio/aac' };
  await expect(server.uploadFile({ path: '/lumi-live/file/upload', file })).rejects.toThrow();
  expect(server.logs.at(-1)?.[0]).toBe('文件上传失败:');
});
