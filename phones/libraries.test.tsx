import { beforeEach, expect, it, jest } from '@jest/globals';
import { render } from '@testing-library/react-native';
import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { AudioTextCard } from '#/features/questions/audio/AudioTextCard';
import { MSG_TYPE } from '#/features/questions/record';
import { loadClip } from '#/platform/clip';
import { holdAudio } from '#/platform/heldAudio';
import { startPlayer } from '#/platform/player';
import { loadLoop } from '#/platform/sound';
import type { playedPlayer } from './player';

const players = () =>
  jest
    .mocked(createAudioPlayer)
    .mock.results.map(({ value }) => value as unknown as ReturnType<typeof playedPlayer>);

beforeEach(() => {
  jest.clearAllMocks();
});

it('leaves the sound of the phone to whoever holds it', async () => {
  const letGo = holdAudio();
  await loadClip('a.mp3').play();
  await startPlayer('a.mp3', () => {});
  expect(setAudioModeAsync).not.toHaveBeenCalled();
  expect(players().map(({ play }) => play.mock.calls.length)).toEqual([1, 1]);
  letGo();
  await loadClip('a.mp3').play();
  expect(setAudioModeAsync).toHaveBeenCalledTimes(1);
});

it('silences music that the phone takes up again by itself', async () => {
  const loading = loadLoop('a.mp3');
  const [player] = players();
  player!.tell({ isLoaded: true });
  const music = await loading;
  await music.play();
  player!.tell({ isLoaded: true, playing: true });
  expect(player!.pause).not.toHaveBeenCalled();
  music.stop();
  player!.tell({ isLoaded: true, playing: true });
  expect(player!.pause).toHaveBeenCalledTimes(2);
});

it('tells of a sound that cannot be read, and frees its player', async () => {
  const loading = loadLoop('a.mp3');
  players()[0]!.tell({ isLoaded: false, playbackState: 'idle', error: 'broken' });
  await expect(loading).rejects.toThrow('broken');
  expect(players()[0]!.isReleased).toBe(true);
});

it('frees the players of spoken answers with their bubbles', () => {
  const answers = ['1', '2', '3'].map((id) => (
    <AudioTextCard key={id} id={id} contentType={MSG_TYPE.AUDIO} url={`${id}.mp3`} />
  ));
  const { unmount } = render(<>{answers}</>);
  expect(players()).toHaveLength(3);
  unmount();
  expect(players().every(({ isReleased }) => isReleased)).toBe(true);
});
