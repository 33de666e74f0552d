/*
 * Checks that `useDetails` copes with replies that come late, fail or arrive after closing. `load`
 * parks each promise in `replies` by its id, so the test settles them in an order of its choosing.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { FunctionUtils } from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { setUpDrawing, shown } from '#/ui/testing';
import { useDetails } from './useDetails';

vi.mock('#/navigation/roomUtils', () => ({ RoomUtils: { showToast: vi.fn() } }));

const draw = setUpDrawing();
const replies: Record<string, { resolve(data: string): void; reject(why: string): void }> = {};
const load = (id: string) =>
  new Promise<string>((resolve, reject) => {
    replies[id] = { resolve, reject };
  });
const Sheet = () => useDetails('sheet', load).details;
/**
 * Without an id this closes the sheet. `void` keeps `act` from awaiting what `invoke` returns, as
 * the load is still open.
 */
const open = (id?: string) => act(async () => void FunctionUtils.invoke('sheet', id));
const answer = (id: string) => act(async () => replies[id]?.resolve(`data of ${id}`));

it('shows the latest opening only, keeps it when the next fails, and stays closed', async () => {
  draw(<Sheet />);
  await open('a');
  await open('b');
  await answer('b');
  // The reply to a comes last but belongs to an older opening, so b stays.
  await answer('a');
  expect(shown()).toBe('data of b');

  await open('c');
  await act(async () => replies.c?.reject('用户不存在'));
  expect([shown(), vi.mocked(RoomUtils.showToast).mock.calls]).toEqual([
    'data of b',
    [['用户不存在']],
  ]);

  await open('d');
  await open();
  await answer('d');
  expect(shown()).toBe('');
});
