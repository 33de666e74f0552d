/*
 * Runs the provider with a fake sound and reads the player through a small screen inside it. The
 * tests move what decides about playing: whether the sound has arrived, the user's setting, the
 * login, the room's closeShengYin and the shell's foreground and background events.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { roomManager } from '#/features/room/roomManager';
import { useMusicPlayer } from '#/features/settings/music';
import { loadLoop } from '#/platform/sound';
import { clearTokenInfo } from '#/session/logout';
import StorageKeys, { BackgroundMusic, SettingType } from '#/shell/constants';
import nativeBridge from '#/shell/nativeBridge';
import { store } from '#/shell/testShell';
import { setUpDrawing } from '#/ui/testing';
import { MusicPlayerProvider } from './MusicPlayerProvider';

vi.mock('#/assets/sounds/bg.mp3', () => ({ default: 'bg.mp3' }));
vi.mock('#/platform/sound', () => ({ loadLoop: vi.fn() }));

/**
 * The player calls catch on what play returns, so the fake has to return a promise.
 */
const sound = { play: vi.fn(async () => {}), stop: vi.fn(), release: vi.fn() };
const draw = setUpDrawing();
let player: ReturnType<typeof useMusicPlayer>;
function Screen() {
  // Taken again at every render, so the tests read the current isPlaying and not that of the first
  // drawing.
  player = useMusicPlayer();
  return null;
}
const start = () =>
  draw(
    <MusicPlayerProvider>
      <Screen />
    </MusicPlayerProvider>,
  );
/**
 * The provider imports the sound code on demand; this waits for that import and lets the resulting
 * state changes be drawn.
 */
const loaded = () => act(async () => void (await vi.dynamicImportSettled()));
const shell = (method: string) => act(() => nativeBridge.handleEvent({ method, params: {} }));

// Clearing forgets calls but keeps implementations, so loadLoop is given its sound again after the
// test that makes it fail. Room and store are shared too, and one test logs the user out.
beforeEach(() => {
  vi.clearAllMocks();
  vi.mocked(loadLoop).mockResolvedValue(sound);
  roomManager.roomData.closeShengYin = false;
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":7,"yxUserId":"yx7"}');
  store.set(SettingType.MUSIC, String(BackgroundMusic.PLAY));
});

it('plays while the application is in front and no room has the sound', async () => {
  start();
  // Without a loaded sound this request is dropped, not queued; the music that follows comes from
  // the setting.
  act(() => player.playMusic());
  expect(player.isPlaying).toBe(false);
  await loaded();
  expect(player.isPlaying).toBe(true);

  shell('applicationDidEnterBackground');
  expect([player.isPlaying, sound.stop.mock.calls.length]).toEqual([false, 1]);
  roomManager.roomData.closeShengYin = true;
  shell('applicationWillEnterForeground');
  expect(player.isPlaying).toBe(false);
  roomManager.roomData.closeShengYin = false;
  shell('applicationWillEnterForeground');
  // The second play is this return to the front; the first came with loading, and the return
  // during the room added none.
  expect([player.isPlaying, sound.play.mock.calls.length]).toEqual([true, 2]);
});

it('waits to be asked when the user wants no music', async () => {
  store.set(SettingType.MUSIC, String(BackgroundMusic.PAUSE));
  start();
  await loaded();
  shell('applicationWillEnterForeground');
  expect(player.isPlaying).toBe(false);
  // Asking directly passes over the stored setting, which is consulted only on loading and on
  // coming back to the front.
  act(() => player.playMusic());
  expect(player.isPlaying).toBe(true);
});

it('does not begin in a room that was entered while it loaded', async () => {
  start();
  roomManager.roomData.closeShengYin = true;
  await loaded();
  expect(sound.play).not.toHaveBeenCalled();
});

it('ends with its user, whatever page asks for it on its way out', async () => {
  start();
  await loaded();
  act(() => void clearTokenInfo());
  // The logout has already stopped the sound, and with no user logged in the player refuses to
  // start it again.
  act(() => player.playMusic());
  expect([player.isPlaying, sound.stop.mock.calls.length]).toEqual([false, 1]);
});

it('stays silent without its sound', async () => {
  vi.mocked(loadLoop).mockRejectedValue(new Error('broken'));
  start();
  await loaded();
  act(() => player.playMusic());
  expect(player.isPlaying).toBe(false);
});
