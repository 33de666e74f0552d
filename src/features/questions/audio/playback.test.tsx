/*
 * Runs real bubbles, `useAnswerClip` and the real `AudioManager` against a fake clip, fake music
 * and a fake microphone state, all kept in `world`. Tests tap the buttons, let time pass with
 * `wait`, and compare what sounds and what the bubbles show. Since the manager is one object for
 * the whole module, it is emptied before each test. Two further tests cover the length of the wave
 * and how `UserChat` shows drawn cards.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { cardBaseUrl } from '#/features/tarot/deck';
import { timeout } from '#/lib/timing';
import { showToast } from '#/shell/toast';
import { buttons, setUpDrawing, shown, wait } from '#/ui/testing';
import { UserChat } from '../turns/UserChat';
import { AudioManager } from './AudioManager';
import { AudioTextCard } from './AudioTextCard';
import { getWaveCount } from './AudioWave';

/**
 * `vi.mock` factories are moved above the imports, so what they refer to has to be hoisted along
 * with them.
 */
const world = vi.hoisted(() => ({
  microphone: '',
  hasMusic: true,
  load: () => Promise.resolve(),
  /** By their addresses, with what ends them. */
  sounding: new Map<string, () => void>(),
}));
vi.mock('#/shell/storage', () => ({ getDataSync: () => world.microphone }));
// Music counts as playing throughout, yet the manager knows of it only after `init`, which the
// music test calls halfway.
vi.mock('#/shell/appUtils', () => ({ Utils: { isMusicPlay: () => true } }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/shell/logger', () => ({ logger: { error: vi.fn() } }));
vi.mock('expo-image', () => ({
  // A plain `img`, so that the last test can read the addresses from the page.
  Image: ({ source }: { source: string }) => <img src={source} alt="" />,
}));
vi.mock('#/features/settings/music', () => ({
  useMusicPlayer: () => ({
    playMusic: () => Object.assign(world, { hasMusic: true }),
    stopMusic: () => Object.assign(world, { hasMusic: false }),
  }),
}));
// The load is asked for when the clip is made, so a test that swaps `world.load` affects later
// clips only. A fake clip never ends by itself: the test calls the stored `onEnd`.
vi.mock('#/platform/clip', () => ({
  loadClip: (url: string) => ({
    loaded: world.load(),
    async play(onEnd: () => void) {
      if (url === 'refusing') throw new Error();
      world.sounding.set(url, onEnd);
    },
    // Pausing and releasing both take the address out, so the map holds just the clips that sound.
    pause: () => world.sounding.delete(url),
    release: () => world.sounding.delete(url),
  }),
}));

const render = setUpDrawing();
beforeEach(() => {
  vi.clearAllMocks();
  const load = () => Promise.resolve();
  Object.assign(world, { microphone: '', hasMusic: true, load, sounding: new Map() });
  // Otherwise the recording flag or a tap still waiting could reach into the next test.
  AudioManager.clearAudioInstance();
});

/**
 * All bubbles get the same `id`, as the manager tells them apart by the one from `useId`.
 */
async function show(...urls: string[]) {
  render(
    urls.map((url) => (
      <AudioTextCard key={url} id={1} contentType="audio" url={url} totalSeconds={9} />
    )),
  );
  // Lets the load settle, since the button is disabled until then.
  await wait(0);
}
/**
 * The ending 语音 matches both the play and the pause label, so an index means the same bubble in
 * either state. The default wait is just the time the manager lets a burst of taps settle.
 */
async function tap(index: number, ms = 300) {
  act(() => document.querySelectorAll<HTMLElement>('[aria-label$=语音]')[index]!.click());
  await wait(ms);
}
const sounding = () => [...world.sounding.keys()];

it('plays one clip at a time, and each keeps its seconds until it ends', async () => {
  await show('a', 'b');
  await tap(0, 2300);
  // The first 300 of each wait go to settling. Clip a has played 2300 when b takes over, which
  // makes two full seconds and leaves 7; b then plays 1000 and leaves 8.
  await tap(1, 1300);
  expect([sounding(), shown()]).toEqual([['b'], '7"8"']);
  await tap(1, 3000);
  expect([sounding(), shown()]).toEqual([[], '7"8"']);
  // Far more than the 7 seconds left, so the display has to stop at 0 instead of going negative.
  await tap(0, 20_000);
  expect(shown()).toBe('0"8"');
  act(world.sounding.get('a')!);
  expect(shown()).toBe('9"8"');
  expect(buttons()).not.toContain('暂停语音');
});

it('takes only the last of quick taps', async () => {
  await show('a', 'b');
  await tap(0, 200);
  await tap(1, 200);
  expect(sounding()).toEqual([]);
  // The second tap came at 200 and started the wait anew, so b begins at 500.
  await wait(100);
  expect(sounding()).toEqual(['b']);
});

it.each([
  ['正在直播，请关闭直播后再进行操作!', 'a', () => Object.assign(world, { microphone: 'open' })],
  ['正在录音中，请稍后再试', 'a', () => AudioManager.setRecording(true)],
  ['播放失败，请刷新再试', 'refusing', () => {}],
])('stays silent with "%s"', async (toast, url, prepare) => {
  await show(url);
  // After the bubble is drawn and before the tap, because the manager looks at microphone and
  // recording only once the tap has settled.
  prepare();
  await tap(0);
  expect(showToast).toHaveBeenCalledExactlyOnceWith(toast);
  expect(sounding()).toEqual([]);
  expect(buttons()).toContain('播放语音');
});

it('loads what could not be loaded at a tap, and plays the one that was tapped last', async () => {
  world.load = () => Promise.reject(new Error());
  await show('a', 'b');
  await tap(0);
  // The failed loads at drawing were only logged; the toast comes from the tap.
  expect(showToast).toHaveBeenCalledExactlyOnceWith('播放失败，请刷新再试');
  world.load = () => timeout(1000);
  await tap(0);
  await tap(1);
  // Clip a finishes loading first, but finds that the current id is now b's and returns without a
  // sound or a toast.
  await wait(1000);
  expect(sounding()).toEqual(['b']);
  expect(showToast).toHaveBeenCalledOnce();
});

it("lets the customer's music give way, and leaves the counsellor's alone", async () => {
  await show('a', 'b');
  await tap(0);
  // Without `init` the manager takes no music into account, as on a counsellor's page.
  expect(world.hasMusic).toBe(true);
  AudioManager.init();
  await tap(1);
  expect(world.hasMusic).toBe(false);
  await tap(1);
  expect(world.hasMusic).toBe(true);
});

it('forgets a bubble that goes while it plays', async () => {
  await show('a', 'b');
  await tap(0);
  await show('b');
  expect(sounding()).toEqual([]);
  expect(AudioManager.playingList).toHaveLength(1);
  expect(AudioManager.currentPlayAudioId).toBe(-1);
  // Neither the countdown of the bubble nor a waiting tap may outlive it.
  expect(vi.getTimerCount()).toBe(0);
});

it('draws a longer wave for a longer clip', () => {
  // One stretch for each 12 seconds begun, at most 5: 13 gives 2, 48 gives 4, and 300 would give
  // 25 but is cut to 5.
  expect([0, 1, 12, 13, 48, 49, 300].map(getWaveCount)).toEqual([0, 1, 1, 2, 4, 5, 5]);
});

it('fetches drawn cards only, and shows any other address as the text it is', () => {
  const texts = [`${cardBaseUrl}1.PNG--愚者 · 正位`, 'http://elsewhere.test/x.png--看'];
  const messageList = texts.map((content, id) => ({
    id,
    content: { contentType: 'text' as const, data: { content } },
  }));
  render(<UserChat messageList={messageList} />);
  expect([...document.querySelectorAll('img')].map((image) => image.getAttribute('src'))).toEqual([
    `${cardBaseUrl}1.PNG`,
  ]);
  expect(shown()).toBe(`愚者 · 正位${texts[1]}`);
});
