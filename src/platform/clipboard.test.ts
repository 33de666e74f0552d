/*
 * Checks the fallback of `copyToClipboard`: when `writeText` rejects, the answer is that of
 * `execCommand`, and the textarea it needed is gone afterwards.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { copyToClipboard } from './clipboard.web';

afterEach(() => vi.unstubAllGlobals());

it.each([true, false])('after a refusal it answers what the old way says: %s', async (isCopied) => {
  const writeText = () => Promise.reject(new Error('Not allowed'));
  vi.stubGlobal('navigator', { clipboard: { writeText } });
  document.execCommand = () => isCopied;
  expect(await copyToClipboard('一起来看')).toBe(isCopied);
  expect(document.querySelector('textarea')).toBeNull();
});
