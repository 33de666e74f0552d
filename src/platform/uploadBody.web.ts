import type { LocalFile } from './uploadBody';

export type { LocalFile };

/** Files of a browser live behind object addresses, which have no ending that tells the type. */
export async function uploadBody({ uri, name, type }: LocalFile): Promise<Blob> {
  const content = await (await fetch(uri)).blob();
  const known = type !== 'application/octet-stream';
  return new File([content], name, { type: known ? type : content.type || type });
}
