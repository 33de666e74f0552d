/*
 * Tests downloads that are verified by MD5, against a fake `fetch` that serves 1000 known bytes. A
 * finished file is named by its digest, and unfinished data lies beside it with `.temp` added. The
 * tests write one or the other to set up an earlier state, then check the ranges asked for, the
 * progress and the stored result.
 */
import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { beforeEach, expect, it, vi } from 'vitest';
import { documentPath, fileSize, md5OfFile, writeFile } from '#/platform/storedFiles';
import { FileDownloader } from './fileDownloader';

// The real functions keep working; the spies only allow a single call to be replaced.
vi.mock('#/platform/storedFiles', { spy: true });

const address = 'https://example.com/app/lumi.apk';
const content = Uint8Array.from({ length: 1000 }, (_, index) => index % 251);
const digest = bytesToHex(md5(content));
const path = documentPath(`${digest}.file`);
const temp = `${path}.temp`;

const body = (...pieces: Uint8Array<ArrayBuffer>[]) =>
  new ReadableStream<Uint8Array<ArrayBuffer>>({
    start(stream) {
      for (const piece of pieces) stream.enqueue(piece);
      stream.close();
    },
  });
const store = (file: string, bytes: Uint8Array<ArrayBuffer>) =>
  writeFile(file, body(bytes), { append: false, onWritten() {} });

/** Answers a range as asked, unless told otherwise. */
const server = vi.fn(async (_address: string, options?: { headers?: { Range?: string } }) => {
  // "bytes=400-" gives 400; without a header it is 0 and the whole content follows.
  const start = Number(/\d+/.exec(options?.headers?.Range ?? '') ?? 0);
  if (start >= content.length) return new Response(null, { status: 416 });
  const rest = content.slice(start);
  // Two pieces, so that progress is reported on the way and not only at the end.
  const half = rest.length / 2;
  return new Response(body(rest.slice(0, half), rest.slice(half)), {
    status: start ? 206 : 200,
    headers: { 'content-length': String(rest.length) },
  });
});
const asked = () => server.mock.calls.map(([, options]) => options?.headers?.Range);

beforeEach(async () => {
  // Forgets the calls but keeps the server's behaviour.
  server.mockClear();
  vi.stubGlobal('fetch', server);
  // Stored files outlive a test, and a leftover would change what the next one asks for.
  await FileDownloader.deleteFile(path);
  await FileDownloader.deleteFile(temp);
});

it('takes any case of a digest, and a finished file without a download', async () => {
  // The path is built from the digest in lower case, so both spellings have to lead to one file.
  expect(await FileDownloader.downloadFile(address, digest.toUpperCase())).toBe(path);
  expect(await FileDownloader.downloadFile(address, digest)).toBe(path);
  expect(server).toHaveBeenCalledTimes(1);
  expect(await fileSize(temp)).toBeUndefined();
});

it('goes on where an interrupted download ended', async () => {
  await store(temp, content.slice(0, 400));
  const progress: number[] = [];
  await FileDownloader.downloadFile(address, digest, (fraction) => progress.push(fraction));
  expect(asked()).toEqual(['bytes=400-']);
  // The 400 bytes already held count: 400 + 300 of 1000 is 0.7.
  expect(progress).toEqual([0.7, 1]);
});

it('starts afresh when nothing follows what it holds', async () => {
  await store(temp, content);
  expect(await FileDownloader.downloadFile(address, digest)).toBe(path);
  // From byte 1000 nothing is left, so the server answers 416, and the second question goes out
  // without a range.
  expect(asked()).toEqual(['bytes=1000-', undefined]);
});

it('takes the whole file from a server that knows no ranges', async () => {
  await store(temp, content.slice(0, 400));
  // Status 200 means the body begins at byte 0. Appended to the 400 bytes it would make 1400 and
  // another digest.
  server.mockResolvedValueOnce(new Response(body(content), { status: 200 }));
  await FileDownloader.downloadFile(address, digest);
  expect(await md5OfFile(path)).toBe(digest);
});

it('refuses a file with another digest, and replaces it the next time', async () => {
  // One byte is missing in front, so the download completes but its digest differs.
  server.mockResolvedValueOnce(new Response(body(content.slice(1)), { status: 200 }));
  const download = () => FileDownloader.downloadFile(address, digest);
  await expect(download()).rejects.toThrow('Downloaded file MD5 mismatch.');
  expect(await download()).toBe(path);
});

it('keeps what it has when the server fails', async () => {
  await store(temp, content.slice(0, 400));
  server.mockResolvedValueOnce(new Response('', { status: 503 }));
  await expect(FileDownloader.downloadFile(address, digest)).rejects.toThrow(
    'Download failed with status code 503',
  );
  // The error body must not replace the stored bytes, from which the next attempt can go on.
  expect(await fileSize(temp)).toBe(400);
});

// A valid digest names the file. Otherwise the last part of the address does, without its query,
// and a fixed name steps in when that part is empty, is ".." or hides slashes. None of the
// resulting names contains a path separator.
it.each([
  [address, digest, `${digest}.file`],
  [`${address}?v=1/2`, '', 'lumi.apk'],
  ['https://example.com/app/', '', 'downloaded_file'],
  ['https://example.com/app/..', '', 'downloaded_file'],
  ['https://example.com/..%2F..%2Fsecret', '', 'downloaded_file'],
  [address, '../../databases/store', 'lumi.apk'],
])('names the file of %s with the digest "%s"', (from, md5, name) => {
  expect(FileDownloader.generateFileName(from, md5)).toBe(name);
});

it('asks for nothing with a digest that is none', async () => {
  await expect(FileDownloader.downloadFile(address, '../../store')).rejects.toThrow();
  // The digest is checked before the request, not after the bytes have come.
  expect(server).not.toHaveBeenCalled();
});

it('downloads anew when the digest of a stored file cannot be read', async () => {
  await store(path, content);
  // Fails only the first reading, that of the stored file; the new download is verified for real.
  // An unreadable file counts as one that doesn't match.
  vi.mocked(md5OfFile).mockRejectedValueOnce(new Error('unreadable'));
  expect(await FileDownloader.downloadFile(address, digest)).toBe(path);
  expect(server).toHaveBeenCalledTimes(1);
});
