/*
 * Feeds the badge from its two sources, shell messages for private chats and a fake server for the
 * community, and reads the number it draws. Time is moved on with `wait`, so the polling shows in
 * the count of server calls.
 */
import { act } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { server } from '#/api/testClient';
import { FUNCTION_KEY_NEW_MSG, FunctionUtils } from '#/navigation/functionUtils';
import StorageKeys from '#/shell/constants';
import { sendFromShell, mdRNEventEmitter as shell, store } from '#/shell/testShell';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { MsgCountView } from './MsgCountView';

vi.mock('#/api/client', () => import('#/api/testClient'));
// With a plain effect, being mounted stands for being in front, and `draw(null)` for leaving the
// tabs.
vi.mock('@react-navigation/native', async (original) => ({
  ...(await original<object>()),
  useFocusEffect: (await import('react')).useEffect,
}));

const path = '/lumi-community/message/quantity';
const draw = setUpDrawing();
const imCount = (params: string) =>
  act(() => sendFromShell({ method: 'imUpdateBadgeSum', params }));

beforeEach(() => {
  vi.clearAllMocks();
  store.clear();
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":"1","yxUserId":"yx1"}');
  server.reset();
});

test('counts private messages and the community, up to 99', async () => {
  server.on(path, () => ({ likesAndFavorites: 1 }));
  draw(<MsgCountView width={75} />);
  expect(shown()).toBe('');
  await wait(100);
  expect(shown()).toBe('1');
  // One like is added to each badge: 3 + 1 = 4, 98 + 1 = 99, and 99 + 1 is over the limit. Broken
  // JSON keeps the 3 from before, while a badge that is no number counts as 0.
  for (const [params, text] of [
    ['{"badge":"3"}', '4'],
    ['{"badge"', '4'],
    ['{"badge":98}', '99'],
    ['{"badge":99}', '99+'],
    ['{"badge":"many"}', '1'],
  ] as const) {
    imCount(params);
    expect(shown()).toBe(text);
  }
  // Counts that the server leaves out reach the shell as 0, and a missing interval as 60 seconds.
  expect(shell.nativeMethod).toHaveBeenCalledWith('setNewMessageCommunity', {
    likesAndFavorites: 1,
    newFollows: 0,
    comments: 0,
    seconds: 60,
  });
});

test('asks again when the server wants it, until the tabs are covered', async () => {
  server.on(path, () => ({ comments: 2, seconds: 30 }));
  draw(<MsgCountView width={75} />);
  await wait(100);
  await wait(30_000);
  expect(server.calls).toHaveLength(2);

  server.on(path, () => {
    throw new Error('Network Error');
  });
  await wait(30_000);
  expect(shown()).toBe('2');
  FunctionUtils.invoke(FUNCTION_KEY_NEW_MSG);
  await wait(0);
  // Two good polls, one failed poll and the request by hand.
  expect(server.calls).toHaveLength(4);

  draw(null);
  await wait(120_000);
  expect(server.calls).toHaveLength(4);
});

test('agents have no community', async () => {
  // The key begins with the `userId` stored in `beforeEach`.
  store.set(`1${StorageKeys.APP_USER_TYPE}`, '3');
  draw(<MsgCountView width={75} />);
  await wait(100_000);
  expect(server.calls).toEqual([]);
  imCount('{"badge":5}');
  expect(shown()).toBe('5');
});
