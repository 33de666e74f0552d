import {
  documentPath,
  fetchFile,
  fileSize,
  md5OfFile,
  moveFile,
  removeFile,
  writeFile,
} from '#/platform/storedFiles';

type OnProgress = (fraction: number) => void;

/** Digests come from a server and name a file, so nothing but a digest may pass. */
export const isMd5 = (text = '') => /^[0-9a-f]{32}$/i.test(text);

/** What is left of an address as the name of a file, never a way to another folder. */
function lastSegment(address: string) {
  const name = /^[^?#]*\/([^/?#]*)/.exec(address)?.[1] ?? '';
  return /^[\w-][\w.-]*$/.test(name) ? name : 'downloaded_file';
}

/** Gets large files, and goes on with what an earlier attempt has left. */
export const FileDownloader = {
  generateFileName: (address: string, md5 = '') =>
    isMd5(md5) ? `${md5.toLowerCase()}.file` : lastSegment(address),

  /** Answers the file's path. With a digest, only a file that has it. */
  async downloadFile(address: string, md5 = '', onProgress: OnProgress = () => {}) {
    if (md5 && !isMd5(md5)) throw new Error('The digest of the file is none.');
    const path = documentPath(FileDownloader.generateFileName(address, md5));
    const temp = `${path}.temp`;
    const isRight = async () => !md5 || (await md5OfFile(path)) === md5.toLowerCase();

    if ((await fileSize(path)) !== undefined) {
      // One that cannot be read is as useless as a wrong one.
      if (await isRight().catch(() => false)) return path;
      await FileDownloader.deleteFile(path);
    }
    await fetchInto(temp, address, onProgress);
    await moveFile(temp, path);
    if (!(await isRight())) throw new Error('Downloaded file MD5 mismatch.');
    return path;
  },

  async deleteFile(path: string) {
    // Whatever stays behind only takes room.
    await removeFile(path).catch(() => {});
  },
};

async function fetchInto(temp: string, address: string, onProgress: OnProgress) {
  const held = (await fileSize(temp)) ?? 0;
  const reply = await fetchFile(address, {
    headers: held ? { Range: `bytes=${held}-` } : undefined,
  });
  if (reply.status === 416 && held) {
    // Nothing follows what we hold, and still it was never finished: it can't be trusted.
    await removeFile(temp);
    return fetchInto(temp, address, onProgress);
  }
  if (reply.status !== 200 && reply.status !== 206) {
    throw new Error(`Download failed with status code ${reply.status}`);
  }
  if (!reply.body) throw new Error('The reply is empty.');

  // A server that knows no ranges sends the whole file again.
  const offset = reply.status === 206 ? held : 0;
  const total = Number(reply.headers.get('content-length')) + offset;
  await writeFile(temp, reply.body, {
    append: offset > 0,
    onWritten: (bytes) => onProgress(total > offset ? (offset + bytes) / total : 0),
  });
}
