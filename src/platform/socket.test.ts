/*
 * Checks what a caller of `openSocket` gets to hear, with the global `WebSocket` replaced by a
 * mock class. `open` hands back the instance that was made, and the tests play the network by
 * calling the handlers that `openSocket` has put on it.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { openSocket, type SocketOptions } from './socket';

afterEach(() => vi.unstubAllGlobals());

function open(options: SocketOptions) {
  const close = vi.fn();
  const made = vi.fn(
    class {
      /**
       * The initializer reads the outer `close`, so calls on the instance land in the mock that
       * `open` returns.
       */
      close = close;
    },
  );
  vi.stubGlobal('WebSocket', made);
  const socket = openSocket('ws://here/match?questionId=7', options);
  return { made, close, socket, raw: made.mock.instances[0] as unknown as WebSocket };
}

it('sends headers as values of the query, and subprotocols percent-encoded', () => {
  const { made } = open({ headers: { 'lumi-userId': 'a&b' }, protocols: ['one', 'brand=a (b)'] });
  expect(made).toHaveBeenCalledWith('ws://here/match?questionId=7&lumi-userId=a%26b', [
    'one',
    'brand%3Da%20%28b%29',
  ]);
});

// In the last case `fail` runs twice, for the error and for code 1006, and its flag lets only the
// first through.
it.each([
  { hasError: false, code: 1000, told: ['close'] },
  { hasError: false, code: 1006, told: ['error', 'close'] },
  { hasError: true, code: 1006, told: ['error', 'close'] },
])('tells $told of close $code (error before: $hasError)', ({ hasError, code, told }) => {
  const heard: string[] = [];
  const { raw } = open({ onError: () => heard.push('error'), onClose: () => heard.push('close') });
  if (hasError) raw.onerror?.(new Event('error'));
  raw.onclose?.({ code, reason: '' } as CloseEvent);
  expect(heard).toEqual(told);
});

it('closes again what Android opens although it was given up', () => {
  const onOpen = vi.fn();
  const { socket, close, raw } = open({ onOpen });
  socket.close(1000, '用户取消匹配');
  // Opening late runs the kept `hangUp` in place of `onOpen`, hence the second identical call.
  raw.onopen?.(new Event('open'));
  expect(onOpen).not.toHaveBeenCalled();
  expect(close.mock.calls).toEqual([
    [1000, '用户取消匹配'],
    [1000, '用户取消匹配'],
  ]);
});
