/*
 * Checks that the poll survives one failed request and gives way at the second, so a customer
 * without a connection can still get into the application.
 */
import { expect, it, vi } from 'vitest';
import { server } from '#/api/testClient';
import { press, setUpDrawing, wait } from '#/ui/testing';
import { ChannelSource } from './ChannelSource';

vi.mock('#/api/client', () => import('#/api/testClient'));
// Draws the children alone, so the answers can be pressed without a real modal.
vi.mock('#/ui/LuMiModal', () => ({
  LuMiModal: ({ children }: { children?: unknown }) => children,
}));
vi.mock('#/ui/safeArea', () => ({
  TopStatusBarPlaceholderCompat: () => null,
  BottomNavBarPlaceholderCompat: () => null,
}));

const draw = setUpDrawing();

it('locks nobody out whose answer cannot be stored', async () => {
  const onClose = vi.fn();
  server.on('/lumi-server/origin/save', () => Promise.reject(new Error('Network Error')));
  draw(<ChannelSource showPopup data={['朋友', '广告']} onClose={onClose} />);
  press('朋友');
  await wait(0);
  // After one failure the poll stays, with its buttons open for another try.
  expect(onClose).not.toHaveBeenCalled();
  press('广告');
  await wait(0);
  expect(onClose).toHaveBeenCalledOnce();
});
