import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';

/** The files of a browser phone; they end with the page. */
const files = new Map<string, Blob>();

export const documentPath = (name: string) => `/documents/${name}`;

/** These two are for what plays the system's own parts: the shell's recorder and the upload. */
export const storeFile = (path: string, content: Blob) => void files.set(path, content);
export const storedFile = (path: string) => files.get(path);

export const fileSize = async (path: string) => files.get(path)?.size;

export async function moveFile(from: string, to: string) {
  const file = files.get(from);
  if (!file) throw new Error(`There is no file ${from}`);
  files.set(to, file);
  files.delete(from);
}

export async function removeFile(path: string) {
  files.delete(path);
}

const PIECE = 1024 * 1024;

export async function md5OfFile(path: string) {
  const file = files.get(path);
  if (!file) return undefined;
  const digest = md5.create();
  // Reading a piece lets the page move in between.
  for (let from = 0; from < file.size; from += PIECE)
    digest.update(new Uint8Array(await file.slice(from, from + PIECE).arrayBuffer()));
  return bytesToHex(digest.digest());
}

export async function writeFile(
  path: string,
  body: ReadableStream<Uint8Array<ArrayBuffer>>,
  { append, onWritten }: { append: boolean; onWritten: (bytes: number) => void },
) {
  const pieces: BlobPart[] = append ? [files.get(path) ?? ''] : [];
  const reader = body.getReader();
  let written = 0;
  try {
    for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
      pieces.push(piece.value);
      written += piece.value.length;
      onWritten(written);
    }
  } finally {
    files.set(path, new Blob(pieces));
  }
}

export const fetchFile = (address: string, options?: { headers?: Record<string, string> }) =>
  fetch(address, options);
