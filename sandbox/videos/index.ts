import files from '@fastify/static';
import type { FastifyInstance } from 'fastify';

/** The videos beside this file; `scripts/previewVideo.mts` records them. */
export async function serveVideos(server: FastifyInstance) {
  await server.register(files, {
    root: import.meta.dirname,
    prefix: '/videos/',
    decorateReply: false,
    allowedPath: (path) => path.endsWith('.webm'),
  });
}
