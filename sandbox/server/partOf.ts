import type { FastifyReply, FastifyRequest } from 'fastify';

/**
 * What a request wants of a file, with the reply's head to match. Safari repeats a sound only when
 * it can ask for its beginning again. Several parts at once, or none that make sense, get the whole.
 */
export function partOf(
  bytes: Uint8Array,
  { method, headers }: FastifyRequest,
  reply: FastifyReply,
) {
  const size = bytes.length;
  reply.header('accept-ranges', 'bytes');
  const asked = method === 'GET' ? headers.range : undefined;
  const [, first, last] = /^bytes=(?!-$)(\d*)-(\d*)$/i.exec(asked ?? '') ?? [];
  if (first === undefined || (first && last && Number(first) > Number(last))) return bytes;

  // Without a beginning it is the length of the end.
  const start = first ? Number(first) : Math.max(0, size - Number(last));
  const end = first && last ? Math.min(size, Number(last) + 1) : size;
  const hasPart = start < end;
  reply
    .code(hasPart ? 206 : 416)
    .header('content-range', `bytes ${hasPart ? `${start}-${end - 1}` : '*'}/${size}`);
  return bytes.subarray(start, end);
}
