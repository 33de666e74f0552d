/*
 * Saves, checks and removes the password against a Map put in place of the phone's asynchronous
 * store, so the tests can also look at the stored text or plant their own. The Map is shared by
 * all the tests and emptied before each.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { isYouthPassword, removeYouthPassword, saveYouthPassword } from './password';

/**
 * Mock factories run before the imports of this module, so the Map they close over has to be
 * hoisted as well.
 */
const stored = vi.hoisted(() => new Map<string, string>());
vi.mock('#/platform/asyncStore', () => ({
  asyncStore: {
    read: async (name: string) => stored.get(name) ?? null,
    write: async (name: string, text: string) => void stored.set(name, text),
    remove: async (name: string) => void stored.delete(name),
  },
}));
vi.mock('../youthUtils', () => ({ YOUTH_PASSWORD_KEY: 'youth_password' }));

beforeEach(() => stored.clear());

test('keeps a digest that only the right digits match, and another one each time', async () => {
  // As on the phone.
  vi.stubGlobal('crypto', undefined);
  await saveYouthPassword('0123');
  const first = stored.get('youth_password');
  expect(first).not.toContain('0123');
  expect(await isYouthPassword('0123')).toBe(true);
  expect(await isYouthPassword('0124')).toBe(false);

  await saveYouthPassword('0123');
  expect(stored.get('youth_password')).not.toBe(first);
  vi.unstubAllGlobals();
});

// An empty text has no salt, and 'damaged' has no colon and so no digest: both are refused before
// anything is compared.
test.each([
  ['1234', '1234', true],
  ['1234', '4321', false],
  ['', '1234', false],
  ['damaged', '1234', false],
])('with %j stored, %s counts: %s', async (text, entry, expected) => {
  stored.set('youth_password', text);
  expect(await isYouthPassword(entry)).toBe(expected);
});

test('nothing matches a removed password', async () => {
  await saveYouthPassword('1234');
  await removeYouthPassword();
  expect(await isYouthPassword('1234')).toBe(false);
});
