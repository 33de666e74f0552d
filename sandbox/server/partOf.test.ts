// @vitest-environment node
import fastify, { type InjectOptions } from 'fastify';
import { expect, it } from 'vitest';
import { partOf } from './partOf';

/**
 * `inject` asks this server without a port. Each route spreads its request and reply into
 * `partOf`, which sets the head itself.
 */
const server = fastify();
server.get('/letters', async (...call) => partOf(Buffer.from('abcdefghij'), ...call));
server.get('/empty', async (...call) => partOf(Buffer.from(''), ...call));

async function ask(range: string, url = '/letters', method: InjectOptions['method'] = 'GET') {
  const { statusCode, headers, body } = await server.inject({ method, url, headers: { range } });
  return [statusCode, headers['content-range'], body];
}

// The range that is sent, then status, `content-range` and body. Of ten bytes, `-2` starts at 10 -
// 2 = 8, and `7-99` is cut to end at 9.
it.each([
  ['bytes=0-1', 206, 'bytes 0-1/10', 'ab'],
  ['bytes=7-', 206, 'bytes 7-9/10', 'hij'],
  ['bytes=7-99', 206, 'bytes 7-9/10', 'hij'],
  ['bytes=-2', 206, 'bytes 8-9/10', 'ij'],
  ['bytes=-99', 206, 'bytes 0-9/10', 'abcdefghij'],
  ['bytes=10-', 416, 'bytes */10', ''],
  ['bytes=-0', 416, 'bytes */10', ''],
  ['bytes=-', 200, undefined, 'abcdefghij'],
  ['bytes=5-2', 200, undefined, 'abcdefghij'],
  ['bytes=0-1,4-5', 200, undefined, 'abcdefghij'],
  ['lines=0-1', 200, undefined, 'abcdefghij'],
])('%s is answered with %i', async (range, ...reply) => {
  expect(await ask(range)).toEqual(reply);
});

// With no bytes the start 0 is not below the end 0, hence 416. For HEAD the range is ignored,
// hence 200.
it('gives no part of nothing, and none to who asks for the head alone', async () => {
  expect(await ask('bytes=0-', '/empty')).toEqual([416, 'bytes */0', '']);
  expect(await ask('bytes=0-1', '/letters', 'HEAD')).toEqual([200, undefined, '']);
});
