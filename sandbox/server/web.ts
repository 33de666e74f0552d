import { readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import files from '@fastify/static';
import type { FastifyInstance } from 'fastify';

/** Such a name changes with the content, so a browser may keep the file for good. */
const hashed = /[.-][0-9a-f]{32}\.\w+(\.(br|gz))?$/;
const compressible = /\.(js|css|json|svg|ttf|wasm)$/;

/** Serves the built web application. */
export async function serveWebApp(server: FastifyInstance, dir: string) {
  await compressFiles(dir);
  await server.register(files, {
    root: dir,
    preCompressed: true,
    cacheControl: false,
    setHeaders(reply, path) {
      const kept = hashed.test(path);
      reply.header('cache-control', kept ? 'public, max-age=31536000, immutable' : 'no-cache');
    },
  });
}

/** Puts the compressed forms beside the files of a new build. */
async function compressFiles(dir: string) {
  const names = readdirSync(dir, { recursive: true, encoding: 'utf8' });
  const known = new Set(names);
  const fresh = names.filter(
    (name) => hashed.test(name) && compressible.test(name) && !known.has(`${name}.br`),
  );
  await Promise.all(
    fresh.map(async (name) => {
      const path = join(dir, name);
      const content = readFileSync(path);
      const params = { [constants.BROTLI_PARAM_QUALITY]: 6 };
      putWhole(`${path}.gz`, await promisify(gzip)(content));
      putWhole(`${path}.br`, await promisify(brotliCompress)(content, { params }));
    }),
  );
}

/** Other sandboxes may be serving the same folder: nobody ever sees half a file. */
function putWhole(path: string, content: Buffer) {
  const part = `${path}.${process.pid}`;
  writeFileSync(part, content);
  renameSync(part, path);
}
