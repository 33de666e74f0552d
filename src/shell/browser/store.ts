/*
 * Keeps text and numbers in localStorage under a prefix with the phone's name, so phones of
 * different names share no entries.
 */
import { phoneName } from '#/platform/device.web';

/** The shell's key-value store: text only, and an empty text is no entry. */
const keyOf = (key: string) => `${phoneName}/store/${key}`;

export function writeString(key: string, value: string) {
  if (value === '') localStorage.removeItem(keyOf(key));
  else localStorage.setItem(keyOf(key), value);
  return true;
}

export const readString = (key: string, fallback: string) =>
  localStorage.getItem(keyOf(key)) ?? fallback;

export const writeNumber = (key: string, value: number) => writeString(key, String(value));

export function readNumber(key: string, fallback: number) {
  // Empty text is never stored, so here it can stand for a missing entry; a stored "0" still gives
  // 0.
  const stored = readString(key, '');
  return stored === '' ? fallback : Number(stored);
}
