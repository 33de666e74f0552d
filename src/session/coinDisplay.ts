import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import StorageKeys from '#/shell/constants';
import { getDataSync } from '#/shell/storage';

let digested = { text: '', digest: '' };

/**
 * The key of the flag that shows or hides coins for the stored login. The login record holds
 * tokens and key names outlive a logout, so the record's digest stands for it. A page asks for
 * this while it draws, hence the last digest is kept.
 */
export function coinDisplayKey() {
  const text = getDataSync(StorageKeys.APP_TOKEN_KEY);
  if (text !== digested.text) {
    digested = { text, digest: text && bytesToHex(sha256(utf8ToBytes(text))) };
  }
  return StorageKeys.APP_DISPLAY_LUMICOINS + digested.digest;
}
