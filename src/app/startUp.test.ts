import { expect, it, vi } from 'vitest';
import { startAutoTrack } from '#/analytics';
import { mdRNEventEmitter } from '#/shell/testShell';
import { startKits } from './startUp';

vi.mock('#/shell/nativeModule', () => import('#/shell/testShell'));
vi.mock('#/analytics', { spy: true });
vi.mock('#/features/room/roomManager', () => ({ roomManager: { initRtc() {} } }));
vi.mock('#/features/messaging/imManager', () => ({}));

it('starts automatic tracking although the shell could not start its kits', async () => {
  mdRNEventEmitter.nativeMethod.mockImplementation(async (name) => {
    if (name === 'initSdk') throw new Error('no network');
  });
  await startKits();
  expect(startAutoTrack).toHaveBeenCalledTimes(1);
});
