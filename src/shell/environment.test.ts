/*
 * Checks how the environment is picked, how the key-value store turns values into texts, and what
 * the version functions give for good, missing and failing answers of the shell. `chooseEnv` is
 * tested as a pure function, while the other two parts run against the mocked shell, whose answers
 * each step sets just before the call.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { chooseEnv } from './environment';
import { getDataSync, removeDataSync, setDataSync } from './storage';
import { mdRNEventEmitter as shell } from './testShell';
import { getVersionEnv, getVersionInfoSync, isHuaWei } from './version';

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

// "constructor" is inherited by every plain object, so a check with `in` would take it for a row;
// `Object.hasOwn` does not.
test.each([
  ['', 'prod', 'prod'],
  ['', 'dev', 'test'],
  ['dev', 'prod', 'dev'],
  ['staging', 'prod', 'prod'],
  ['constructor', 'dev', 'test'],
])('stored "%s" in a %s build works on %s', (stored, built, env) => {
  expect(chooseEnv(stored, built)).toBe(env);
});

test('the store keeps texts and never fails', () => {
  setDataSync('k', 12);
  expect(getDataSync('k')).toBe('12');
  setDataSync('k', true);
  expect(getDataSync('k')).toBe('true');
  removeDataSync('k');
  expect(getDataSync('k')).toBe('');

  const broken = () => {
    throw new Error('store is gone');
  };
  // The array below is evaluated from left to right: `setDataSync` uses up the first queued throw
  // and `removeDataSync` the second, as both go through `writeString`.
  shell.writeString.mockImplementationOnce(broken).mockImplementationOnce(broken);
  shell.readString.mockImplementationOnce(broken);
  expect([setDataSync('k', 1), removeDataSync('k'), getDataSync('k')]).toEqual([false, false, '']);
});

test('what the shell tells of the application and the device', () => {
  shell.getAppParameter.mockReturnValue({ channelBrand: 'huawei', appVersion: '4.16.2' });
  expect(getVersionEnv('-')).toBe('huawei-4.16.2-prod');
  expect(isHuaWei()).toBe(true);

  // No answer and a failing call differ: null gives the brand "cglumi", a throw an empty one.
  shell.getAppParameter.mockReturnValue(null);
  expect(getVersionInfoSync()).toMatchObject({ channelBrand: 'cglumi', buildVersion: 0 });

  shell.getAppParameter.mockImplementation(() => {
    throw new Error('no shell');
  });
  expect(getVersionInfoSync()).toMatchObject({ channelBrand: '', appVersion: '' });
});
