/*
 * Plays sequences of app states to the component and checks what the voice room was told and how
 * often the notifications were cleared. The subscription is replaced by one that keeps the
 * listener in `change`, which each case then calls directly.
 */
import { AppState, type AppStateStatus } from 'react-native';
import { beforeEach, expect, it, vi } from 'vitest';
import { roomManager } from '#/features/room/roomManager';
import { nativeSyncMethod } from '#/shell/nativeCalls';
import { setUpDrawing } from '#/ui/testing';
import { AppStateListener } from './AppStateListener';

vi.mock('#/shell/nativeCalls', () => ({ nativeSyncMethod: vi.fn(), nativeMethod: vi.fn() }));
vi.mock('#/features/room/roomManager', () => ({ roomManager: { roomData: {} } }));

const draw = setUpDrawing();
let change: (state: AppStateStatus) => void;
beforeEach(() => {
  vi.mocked(nativeSyncMethod).mockClear();
  // The mocked room is one object shared by all cases. Without this reset, a row that expects
  // undefined would see what the case before it had written.
  roomManager.roomData.background = undefined;
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    change = listener as typeof change;
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>;
  });
});

it.each<[AppStateStatus[], boolean | undefined, returns: number]>([
  [['background'], true, 0],
  [['background', 'active'], false, 1],
  [['inactive', 'background'], true, 0],
  [['inactive'], undefined, 0],
  [['inactive', 'active'], false, 1],
  [['unknown', 'active'], undefined, 0],
])('after %j: in the background %s, %i returns', (states, background, returns) => {
  draw(<AppStateListener />);
  for (const state of states) change(state);
  expect(roomManager.roomData.background).toBe(background);
  expect(vi.mocked(nativeSyncMethod).mock.calls).toEqual(
    Array(returns).fill(['clearNotification']),
  );
});
