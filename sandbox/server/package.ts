import { createHash } from 'node:crypto';
import { Readable } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';
import { partOf } from './partOf';

/** Stands for a package of the Android application: nothing in it can be installed. */
const content = Uint8Array.from({ length: 4_000_000 }, (_, index) => index % 251);

export const packageFile = {
  path: '/files/chengguan-lumi.apk',
  md5: createHash('md5').update(content).digest('hex'),
};

/** At a pace at which a person sees the percentage move. */
async function* slowly(bytes: Uint8Array) {
  for (let from = 0; from < bytes.length; from += 200_000) {
    yield bytes.subarray(from, from + 200_000);
    await wait(60);
  }
}

/** Serves the package, also from a byte on, as an interrupted download asks for it. */
export function servePackage(server: FastifyInstance) {
  server.get(packageFile.path, (request, reply) => {
    const part = partOf(content, request, reply);
    return reply
      .type('application/vnd.android.package-archive')
      .header('cache-control', 'no-store')
      .header('content-length', part.length)
      .send(Readable.from(slowly(part)));
  });
}
