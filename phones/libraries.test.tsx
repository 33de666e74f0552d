/*
 * Checks what the application asks of the phone's libraries for sound, the keyboard, permissions,
 * screenshots and photos. Most tests call a platform function or draw a component, then compare
 * the calls that the mocks recorded. The sound tests also play the phone's side: they fetch the
 * player from the results of `createAudioPlayer`, send it states by `tell`, and look at its calls
 * and at whether it was released.
 */
import { beforeEach, expect, it, jest } from '@jest/globals';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { getPermissionsAsync } from 'expo-notifications';
import { DeviceEventEmitter, KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { AudioTextCard } from '#/features/questions/audio/AudioTextCard';
import { MSG_TYPE } from '#/features/questions/record';
import { FunctionUtils } from '#/navigation/functionUtils';
import { loadClip } from '#/platform/clip';
import { isIos } from '#/platform/device';
import { pickFile } from '#/platform/filePicker';
import { holdAudio } from '#/platform/heldAudio';
import { checkPermission } from '#/platform/permissions';
import { startPlayer } from '#/platform/player';
import { startRecorder } from '#/platform/recorder';
import { loadLoop } from '#/platform/sound';
import { PageLayer } from '#/ui/PageLayer';
import { Screen } from '#/ui/Screen';
import { ScreenshotView } from '#/ui/ScreenshotView';
import type { playedPlayer } from './player';

jest.mock('expo-image-picker', () => ({
  ...jest.requireActual<object>('expo-image-picker'),
  launchImageLibraryAsync: jest.fn(async () => ({ assets: null })),
}));

/**
 * In the order of their creation, and only those made since the mocks were last cleared.
 */
const players = () =>
  jest
    .mocked(createAudioPlayer)
    .mock.results.map(({ value }) => value as unknown as ReturnType<typeof playedPlayer>);

beforeEach(() => {
  // Clears calls and results but keeps the implementations, so `players()` starts out empty while
  // the mocks still answer.
  jest.clearAllMocks();
});

it('leaves the sound of the phone to whoever holds it', async () => {
  // While the hold lasts, both ways of playing must sound once each without setting the audio
  // mode. After `letGo` the next clip sets it again.
  const letGo = holdAudio();
  await loadClip('a.mp3').play();
  await startPlayer('a.mp3', () => {});
  expect(setAudioModeAsync).not.toHaveBeenCalled();
  expect(players().map(({ play }) => play.mock.calls.length)).toEqual([1, 1]);
  letGo();
  await loadClip('a.mp3').play();
  expect(setAudioModeAsync).toHaveBeenCalledTimes(1);
});

it('plays a reminder beside a recording without ending that', async () => {
  const recorder = await startRecorder('voice.wav', () => {});
  await loadClip('a.mp3').play();
  // Recorder and clip together make a single call, and it still allows recording: a second one
  // from the clip could end the recording.
  expect(jest.mocked(setAudioModeAsync).mock.calls).toEqual([
    [expect.objectContaining({ allowsRecording: true, interruptionMode: 'mixWithOthers' })],
  ]);
  // The stop rejects for want of a file, yet the audio mode must have been set a second time by
  // then.
  await expect(recorder.stop()).rejects.toThrow('no file');
  expect(setAudioModeAsync).toHaveBeenCalledTimes(2);
});

it('silences music that the phone takes up again by itself', async () => {
  // Not awaited here, because the test itself has to send the loaded state first. The player is
  // read right after the call, so `loadLoop` must create it without waiting.
  const loading = loadLoop('a.mp3');
  const [player] = players();
  player!.tell({ isLoaded: true });
  const music = await loading;
  expect(setAudioModeAsync).toHaveBeenCalledWith(
    expect.objectContaining({ interruptionMode: 'mixWithOthers' }),
  );
  await music.play();
  player!.tell({ isLoaded: true, playing: true });
  expect(player!.pause).not.toHaveBeenCalled();
  music.stop();
  player!.tell({ isLoaded: true, playing: true });
  // One pause comes from `stop`, the other answers the playing state that arrives after it. The
  // same state before `stop` caused none.
  expect(player!.pause).toHaveBeenCalledTimes(2);
});

it('tells of a sound that cannot be read, and frees its player', async () => {
  const loading = loadLoop('a.mp3');
  // The load must reject with the text of the error instead of waiting for a loaded state.
  players()[0]!.tell({ isLoaded: false, playbackState: 'idle', error: 'broken' });
  await expect(loading).rejects.toThrow('broken');
  expect(players()[0]!.isReleased).toBe(true);
});

it('frees the players of spoken answers with their bubbles', () => {
  const answers = ['1', '2', '3'].map((id) => (
    <AudioTextCard key={id} id={id} contentType={MSG_TYPE.AUDIO} url={`${id}.mp3`} />
  ));
  const { unmount } = render(<View>{answers}</View>);
  // Checked before unmounting, since `every` is also true of an empty list.
  expect(players()).toHaveLength(3);
  unmount();
  // `isReleased` is the one property that can still be read from a released player; another name
  // would throw.
  expect(players().every(({ isReleased }) => isReleased)).toBe(true);
});

it.each([
  { hasHeader: false, height: 812 },
  { hasHeader: true, height: 812 - 44 },
])('keeps a page clear of the keyboard: %j', async ({ hasHeader, height }) => {
  render(
    <PageLayer hasHeader={hasHeader}>
      <Screen />
    </PageLayer>,
  );
  // The view that is measured and padded is the first child of `KeyboardAvoidingView`, so the
  // layout event goes there.
  const page = screen.UNSAFE_getByType(KeyboardAvoidingView).children[0] as typeof screen.root;
  const layout = { x: 0, y: 0, width: 375, height };
  // `KeyboardAvoidingView` calls `persist` on the event, which a plain object lacks. The layout
  // has to come before the keyboard, because the overlap is computed from it.
  await act(async () => void fireEvent(page, 'layout', { nativeEvent: { layout }, persist() {} }));
  await act(async () => {
    DeviceEventEmitter.emit(isIos ? 'keyboardWillShow' : 'keyboardDidShow', {
      endCoordinates: { screenX: 0, screenY: 512, width: 375, height: 300 },
    });
  });
  // Without a header the overlap is 812 - 512 = 300. Under one the page measures 768 from its own
  // top, so the header's 44 must be taken off the keyboard's position: 768 - (512 - 44) = 300.
  expect(StyleSheet.flatten(page.props.style).paddingBottom).toBe(300);
});

it('knows that notifications are switched off', async () => {
  const off = { granted: false, canAskAgain: false };
  // Holds for one call; later ones are granted again.
  jest.mocked(getPermissionsAsync).mockResolvedValueOnce(off as never);
  expect(await checkPermission('notifications')).toBe('blocked');
});

it.each([
  [800, false],
  [4000, true],
])('takes a picture of a page %d points high', async (height, useRenderInContext) => {
  render(<ScreenshotView captureKey="page" />);
  // Nothing is measured in a test, so the height has to be sent before the picture is taken.
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { height } } });
  // Finds the view by its `captureKey`.
  await FunctionUtils.invoke('page');
  const options = expect.objectContaining({ useRenderInContext });
  expect(captureRef).toHaveBeenCalledWith(expect.anything(), options);
});

it('asks for photos that every phone can show', async () => {
  await pickFile();
  // Spreading false adds nothing, so the quality is checked on iOS alone.
  expect(launchImageLibraryAsync).toHaveBeenCalledWith(
    expect.objectContaining({
      preferredAssetRepresentationMode: 'compatible',
      ...(isIos && { quality: 0.9 }),
    }),
  );
});
