/*
 * Exercises the shared command bus: registering and removing functions, passing arguments and
 * results through, and logging. The log module is spied on, so its calls can be counted.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { voiceRoomLog } from '#/shell/logUtils';
import { FUNCTION_KEY_NET_STATUS, FunctionUtils } from './functionUtils';

vi.mock('#/shell/logUtils', { spy: true });

// The bus is one object for all tests here, so a function left under "key" would leak into the
// next one.
beforeEach(() => {
  vi.clearAllMocks();
  FunctionUtils.unRegister('key');
});

// `removeFirst` runs after its function was replaced and must leave the newer one in place.
it('keeps one function a key, and a remover touches only its own', () => {
  const removeFirst = FunctionUtils.register('key', () => 'first');
  const removeSecond = FunctionUtils.register('key', () => 'second');
  removeFirst();
  expect(FunctionUtils.invoke('key')).toBe('second');
  removeSecond();
  expect(FunctionUtils.invoke('key')).toBeUndefined();
});

// The empty first entry shows that a call without an argument passes none, not an undefined one. A
// promise comes back unawaited.
it('hands over one argument or all of them, and the result as it is', () => {
  const pending = Promise.resolve();
  const fn = vi.fn((..._: unknown[]) => pending);
  FunctionUtils.register('key', fn);
  expect(FunctionUtils.invoke('key')).toBe(pending);
  FunctionUtils.invoke('key', 1);
  FunctionUtils.invokeByParams('key', 1, 0);
  expect(fn.mock.calls).toEqual([[], [1], [1, 0]]);
});

// Nothing is registered under "key" here, yet the call is logged, because logging comes before the
// lookup.
it('logs every call but the ceaseless ones, circular arguments too', () => {
  const circular: Record<string, unknown> = {};
  circular.self = circular;
  FunctionUtils.invoke('key', circular);
  FunctionUtils.invoke(FUNCTION_KEY_NET_STATUS, []);
  FunctionUtils.invoke('Dev_Manager_invoke');
  expect(vi.mocked(voiceRoomLog).mock.calls).toEqual([
    ['FunctionUtils', 'invoke', 'key', circular],
  ]);
});
