import { File, FileMode, Paths } from 'expo-file-system';
import { getInfoAsync } from 'expo-file-system/legacy';

/** The path of a file in the application's documents, as the system's own parts take it. */
export const documentPath = (name: string) => pathOf(new File(Paths.document, name));

const pathOf = (file: File) => decodeURI(file.uri).replace(/^file:\/\//, '');
const fileAt = (path: string) => new File(`file://${encodeURI(path)}`);

/** In bytes; nothing when there is no such file. */
export async function fileSize(path: string) {
  const file = fileAt(path);
  return file.exists ? file.size : undefined;
}

/** Takes the place of a file that has the new name already. */
export const moveFile = (from: string, to: string) =>
  fileAt(from).move(fileAt(to), { overwrite: true });

export async function removeFile(path: string) {
  const file = fileAt(path);
  if (file.exists) file.delete();
}

/** 32 small hexadecimal digits. The system counts them beside the script, which would take minutes. */
export async function md5OfFile(path: string) {
  const info = await getInfoAsync(fileAt(path).uri, { md5: true });
  return info.exists ? info.md5 : undefined;
}

/** Writes a reply's body behind what the file holds, or in its place, piece by piece as it comes. */
export async function writeFile(
  path: string,
  body: ReadableStream<Uint8Array>,
  { append, onWritten }: { append: boolean; onWritten: (bytes: number) => void },
) {
  const file = fileAt(path);
  if (!file.exists) file.create();
  const handle = file.open(append ? FileMode.Append : FileMode.Truncate);
  const reader = body.getReader();
  let written = 0;
  try {
    for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
      handle.writeBytes(piece.value);
      written += piece.value.length;
      onWritten(written);
    }
  } finally {
    handle.close();
  }
}

/** The only one on a phone whose reply can be read while it comes. */
export { fetch as fetchFile } from 'expo/fetch';
