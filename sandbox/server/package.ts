import { createHash } from 'node:crypto';
import { Readable } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';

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
    const [, from] = /^bytes=(\d+)-$/.exec(request.headers.range ?? '') ?? [];
    const start = Number(from ?? 0);
    const size = content.length;
    reply.header('accept-ranges', 'bytes').header('cache-control', 'no-store');
    if (start >= size) return reply.code(416).header('content-range', `bytes */${size}`).send();
    if (from) reply.code(206).header('content-range', `bytes ${start}-${size - 1}/${size}`);
    return reply
      .type('application/vnd.android.package-archive')
      .header('content-length', size - start)
      .send(Readable.from(slowly(content.subarray(start))));
  });
}
