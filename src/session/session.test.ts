/*
 * Checks that what is derived from the stored login follows it: user, identity, youth mode, coin
 * key and pending saves. Each test switches users by writing the login's text straight into the
 * store, so a value remembered for longer than its login makes a test fail.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import StorageKeys from '#/shell/constants';
import { store } from '#/shell/testShell';
import { coinDisplayKey } from './coinDisplay';
import { chooseIdentity, identityIsCustomer, identityIsStu, identityIsTeacher } from './identity';
import { savesInTurn } from './inTurn';
import { getTokenInfo } from './tokenInfo';
import { currentUser, isMe, refreshUser } from './user';
import { isYouth, setYouth } from './youthFlag';

const login = (text: string) => store.set(StorageKeys.APP_TOKEN_KEY, text);
const identity = () => [identityIsStu(), identityIsTeacher(), identityIsCustomer()];

beforeEach(() => {
  store.clear();
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

// Three ways to be nobody: no text, text that parses to null, and text that does not parse.
test.each(['', 'null', '{"userId":'])('a stored login "%s" is nobody', (text) => {
  login(text);
  expect(getTokenInfo()).toEqual({});
  expect(currentUser()).toBeUndefined();
  // With nobody logged in both own ids are undefined, which must match neither a missing id nor
  // the word "undefined".
  expect([isMe(undefined), isMe(''), isMe('undefined')]).toEqual([false, false, false]);
});

test('user, identity and youth mode follow the stored login', () => {
  login('{"userId":7,"yxUserId":"im7"}');
  chooseIdentity('2');
  setYouth(true);
  // `toBe` asks for the very same object, which parsing the text again would not give.
  expect(currentUser()).toBe(currentUser());
  expect([isMe('7'), isMe(7), isMe('im7'), isMe('im8')]).toEqual([true, true, true, false]);
  expect(identity()).toEqual([false, true, false]);
  expect(isYouth()).toBe(true);

  // Identity and youth mode are stored under the user's id, so what 7 chose does not show for 8.
  login('{"userId":8}');
  expect(isMe(8)).toBe(true);
  expect(identity()).toEqual([false, false, false]);
  expect(isYouth()).toBe(false);

  login('');
  expect(refreshUser()).toBeUndefined();
  // Without a user id there is nothing to store the choice under, so it is dropped.
  chooseIdentity('2');
  expect(identity()).toEqual([false, false, false]);

  // The text differs from the first login of 7, but the id is the same, so the earlier choice is
  // back.
  login('{"userId":7}');
  expect(identity()).toEqual([false, true, false]);
});

test('each stored login has its own coin flag, whose key does not hold the login', () => {
  expect(coinDisplayKey()).toBe('displayLumiCoins');
  login('{"userId":7,"userToken":"secret"}');
  const key = coinDisplayKey();
  // A SHA-256 digest has 32 bytes, hence 64 hex digits after the name.
  expect(key).toMatch(/^displayLumiCoins[\da-f]{64}$/);
  login('{"userId":7,"userToken":"other"}');
  expect(coinDisplayKey()).not.toBe(key);
  login('');
  expect(coinDisplayKey()).toBe('displayLumiCoins');
});

test("a save that hangs says nothing about the next user's settings", async () => {
  const saves = savesInTurn();
  login('{"userId":7}');
  // This promise never settles, so the save stays open; only the change of user stops it from
  // counting as busy.
  void saves.add(() => new Promise(() => {}));
  expect(saves.isBusy()).toBe(true);
  login('{"userId":8}');
  expect(saves.isBusy()).toBe(false);
});
