import type { LocalFile } from './uploadBody';

export type { LocalFile };

async function read(uri: string) {
  const path = uri.replace(/^file:\/\//, '');
  if (!path.startsWith('/')) return (await fetch(uri)).blob();
  const { storedFile } = await import('./storedFiles.web');
  const content = storedFile(path);
  // Fetching the path would give the application's own page.
  if (!content) throw new Error(`There is no file ${path}`);
  return content;
}

/** That it still shows says nothing: the browser's pictures outlast a reload, its files don't. */
export const isStillThere = (uri: string) =>
  read(uri).then(
    () => true,
    () => false,
  );

/** Files of a browser are stored ones, or live behind object addresses, whose ending tells no type. */
export async function uploadBody({ uri, name, type }: LocalFile): Promise<Blob> {
  const content = await read(uri);
  const known = type !== 'application/octet-stream';
  return new File([content], name, { type: known ? type : content.type || type });
}
