/*
 * Tests how the user's own music behaves around a stay in a room. It is stopped and held on
 * entering; when the room ends it resumes only if the app is in front.
 */
import { act, useState } from 'react';
import { expect, test, vi } from 'vitest';
import type { RoomInfo } from '#/api/live';
import { MusicPlayerContext } from '#/features/settings/music';
import { isAudioHeld } from '#/platform/heldAudio';
import { store } from '#/store';
import { togglePlaying } from '#/store/music';
import { setUpDrawing } from '#/ui/testing';
import { roomManager } from '../roomManager';
import type { RoomData } from '../types';
import { useRoomUpkeep } from './useRoomUpkeep';

/**
 * Hoisted for the mock below, which reads it at each call, so a test can change it midway.
 */
const app = vi.hoisted(() => ({ inFront: true }));
vi.mock('#/platform/appState', () => ({
  isInFront: () => app.inFront,
  onInFront: () => () => {},
}));

const draw = setUpDrawing();

function Upkeep() {
  [, roomManager.floatStatus] = useState<RoomData>();
  useRoomUpkeep();
  return null;
}

test.each([
  ['comes back after a room', true, 1],
  ['keeps still when the room ends in the background', false, 0],
])("the user's music %s", async (_, inFront, plays) => {
  // Checked at the moment of the call: the hold has to be released before the music starts again.
  const playMusic = vi.fn(() => expect(isAudioHeld()).toBe(false));
  const music = { isPlaying: true, playMusic, stopMusic: vi.fn() };
  store.dispatch(togglePlaying(true));
  app.inFront = true;
  draw(
    <MusicPlayerContext value={music}>
      <Upkeep />
    </MusicPlayerContext>,
  );
  await act(async () => roomManager.set({ roomInfo: {} as RoomInfo, closeShengYin: true }));
  expect(music.stopMusic).toHaveBeenCalledTimes(1);
  expect(isAudioHeld()).toBe(true);

  // Set only now, so that both cases enter the room in front and differ just in how they leave it.
  app.inFront = inFront;
  await act(async () => roomManager.reset());
  expect(music.playMusic).toHaveBeenCalledTimes(plays);
});
