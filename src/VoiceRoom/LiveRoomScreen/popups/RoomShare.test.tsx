/*
 * Draws the share popup for a room whose title holds an ampersand, presses a button and reads the
 * link that reaches the native bridge. The room's state is the real `roomManager`; the bridge's
 * `share`, the images, the safe area and the invitation request are replaced.
 */
import { expect, it, vi } from 'vitest';
import { roomManager } from '#/features/room/roomManager';
import nativeBridge from '#/shell/nativeBridge';
import { buttons, press, setUpDrawing, wait } from '#/ui/testing';
import { RoomShare } from './RoomShare';

vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/api/invitations', () => ({ firstShare: async () => ({}) }));

const draw = setUpDrawing();
const share = vi.spyOn(nativeBridge, 'share').mockResolvedValue({});

it('a live room is shared with WeChat, its title safe in the link', async () => {
  roomManager.update((data) => {
    data.showShare = true;
    data.roomInfo = { liveRecord: { liveTitle: '爱 & 工作' } } as typeof data.roomInfo;
  });
  draw(<RoomShare />);
  expect(buttons().filter((name) => name !== '关闭')).toEqual(['微信', '朋友圈']);
  press('朋友圈');
  await wait(600);
  const { webpageUrl = '' } = share.mock.calls[0]?.[0] ?? {};
  // An unescaped `&` would end the parameter, and the title would stop after "爱".
  expect(new URL(webpageUrl).searchParams.get('title')).toBe('正在直播中：爱 & 工作');
  // Sharing has to close the popup too.
  expect(roomManager.roomData.showShare).toBe(false);
});
