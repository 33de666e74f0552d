import { File } from 'expo-file-system';

export interface LocalFile {
  /** A file address or a plain path. */
  uri: string;
  name: string;
  type: string;
}

const fileAt = (uri: string) => new File(uri.startsWith('/') ? `file://${uri}` : uri);

/** Whether a temporary file is still there to be uploaded. */
export const isStillThere = async (uri: string) => fileAt(uri).exists;

/**
 * What a multipart form takes for a local file. The phone's `fetch` reads a part through `bytes`
 * and refuses the older form `{uri, name, type}`.
 */
export async function uploadBody({ uri, name, type }: LocalFile): Promise<Blob> {
  const file = fileAt(uri);
  return { name, type, bytes: () => file.bytes() } as unknown as Blob;
}
