import { randomUUID } from 'node:crypto';
import { mkdir, writeFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import multipart from '@fastify/multipart';
import files from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { refuse } from './area';

/** Kinds that a browser shows or plays without running anything in them. */
const extensions: Record<string, string> = {
  'image/jpeg': '.jpg',
  'image/png': '.png',
  'image/gif': '.gif',
  'image/webp': '.webp',
  'image/heic': '.heic',
  'audio/mpeg': '.mp3',
  'audio/mp4': '.m4a',
  'audio/x-m4a': '.m4a',
  'audio/aac': '.aac',
  'audio/wav': '.wav',
  'audio/ogg': '.ogg',
  'audio/webm': '.weba',
  'video/mp4': '.mp4',
  'video/webm': '.webm',
  'application/pdf': '.pdf',
};
const harmless = new Set(Object.values(extensions));

function extensionOf(type: string, name = '') {
  const own = extname(name).toLowerCase();
  return extensions[type.split(';', 1)[0]!] ?? (harmless.has(own) ? own : '.bin');
}

/**
 * Keeps every uploaded file under a name of our own and puts its address where the file stood in
 * the form, so that an answer finds it in its body.
 */
export async function acceptUploads(server: FastifyInstance, dir: string) {
  await server.register(multipart, {
    attachFieldsToBody: 'keyValues',
    limits: { fileSize: 100 * 1024 * 1024 },
    async onFile(part) {
      const name = randomUUID() + extensionOf(part.mimetype, part.filename);
      await mkdir(dir, { recursive: true });
      await writeFile(join(dir, name), await part.toBuffer());
      (part as typeof part & { value: string }).value = `/files/${name}`;
    },
  });

  await serveUploads(server, dir);
}

export async function serveUploads(server: FastifyInstance, dir: string) {
  await server.register(files, {
    root: dir,
    prefix: '/files/',
    decorateReply: false,
    index: false,
    setHeaders(reply, path) {
      reply.header('x-content-type-options', 'nosniff');
      reply.header('content-security-policy', 'sandbox');
      if (!harmless.has(extname(path))) reply.header('content-disposition', 'attachment');
    },
  });
}

/** A picture that was uploaded here or is drawn here, without its host; any other is refused. */
export const ownPicture = (address: unknown) =>
  /^(?:https?:\/\/[^/]+)?(\/(?:files|pictures)\/.+)$/.exec(String(address))?.[1] ??
  refuse('图片不存在');
