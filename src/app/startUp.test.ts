/*
 * Checks that startKits goes on after a kit fails, and that it leaves only a room held before the
 * start. roomManager is a double whose roomInfo the second test changes between starts.
 */
import { expect, it, vi } from 'vitest';
import { startAutoTrack } from '#/analytics';
import { mdRNEventEmitter } from '#/shell/testShell';
import { startKits } from './startUp';

// The real functions still run; the spies only record their calls.
vi.mock('#/analytics', { spy: true });
const roomManager = vi.hoisted(() => ({
  roomInfo: undefined as object | undefined,
  async initRtc() {},
  exitRoom: vi.fn(async () => {}),
}));
vi.mock('#/features/room/roomManager', () => ({ roomManager }));
vi.mock('#/features/contact/imManager', () => ({}));

it('starts automatic tracking although the shell could not start its kits', async () => {
  mdRNEventEmitter.nativeMethod.mockImplementation(async (name) => {
    if (name === 'initSdk') throw new Error('no network');
  });
  await startKits();
  expect(startAutoTrack).toHaveBeenCalledTimes(1);
});

it('leaves the room of an earlier start, and none that a link opens while the kits are slow', async () => {
  roomManager.roomInfo = {};
  await startKits();
  expect(roomManager.exitRoom).toHaveBeenCalledTimes(1);

  roomManager.roomInfo = undefined;
  roomManager.initRtc = async () => {
    roomManager.roomInfo = {};
  };
  // The room now appears during the kits' own calls to the shell, after startKits has looked for
  // an old one.
  mdRNEventEmitter.nativeMethod.mockImplementation(roomManager.initRtc);
  await startKits();
  // Lets work that startKits does not await finish, so that a late exitRoom would be counted.
  await new Promise((resolve) => setTimeout(resolve));
  expect(roomManager.exitRoom).toHaveBeenCalledTimes(1);
});
