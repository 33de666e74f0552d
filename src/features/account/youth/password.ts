import { pbkdf2 } from '@noble/hashes/pbkdf2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { asyncStore } from '#/platform/asyncStore';
import { YOUTH_PASSWORD_KEY } from '../youthUtils';

const digest = (password: string, salt: string) =>
  bytesToHex(pbkdf2(sha256, password, salt, { c: 1000, dkLen: 32 }));

/** A salt has to be new, not secret, and the phone's script engine has no better source. */
const newSalt = () => `${Date.now().toString(36)}${Math.random().toString(36).slice(2)}`;

/** One password a phone, whoever is logged in. Only its salted digest is kept. */
export function saveYouthPassword(password: string) {
  const salt = newSalt();
  return asyncStore.write(YOUTH_PASSWORD_KEY, `${salt}:${digest(password, salt)}`);
}

export async function isYouthPassword(entry: string) {
  const stored = (await asyncStore.read(YOUTH_PASSWORD_KEY)) ?? '';
  // Earlier versions kept the digits themselves.
  if (/^\d{4}$/.test(stored)) return entry === stored;
  const [salt, expected] = stored.split(':');
  return Boolean(salt && expected) && digest(entry, salt!) === expected;
}

export const removeYouthPassword = () => asyncStore.remove(YOUTH_PASSWORD_KEY);
