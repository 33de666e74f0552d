// @vitest-environment node
import { expect, test } from 'vitest';
import { removeFile, storeFile } from './storedFiles.web';
import { uploadBody } from './uploadBody.web';

const path = '/documents/answer.mp4';

// A plain path and a file address must lead to the same stored entry, and once that is removed the
// error must name the path.
test.each([path, `file://${path}`])('%s goes up for as long as it is stored', async (uri) => {
  const file = { uri, name: 'answer.mp4', type: 'audio/mp4' };
  storeFile(path, new Blob(['sound']));
  expect(await (await uploadBody(file)).text()).toBe('sound');
  await removeFile(path);
  await expect(uploadBody(file)).rejects.toThrow(path);
});
