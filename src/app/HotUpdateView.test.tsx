/*
 * Plays the view's start against a timetable: the check answers after 400 ms or not in time, the
 * package lands at a chosen moment, and the pages must appear at releasedAt and not a millisecond
 * sooner. A row of the table fills the store and the mocks, then the view is loaded afresh and
 * drawn. That order matters, since the view works out while loading whether it may apply an
 * update.
 */
import { Text } from 'react-native';
import { beforeEach, expect, it, vi } from 'vitest';
import * as shell from '#/shell/nativeModule';
import type { UpdateInfo } from '#/shell/updates';
import { setUpDrawing, shown, wait } from '#/ui/testing';

const service = vi.hoisted(() => ({ check: vi.fn(), download: vi.fn(), apply: vi.fn() }));
vi.mock('#/shell/updateService', () => ({ updateService: service }));
const isSigned = vi.hoisted(() => vi.fn());
vi.mock('#/shell/updates', () => ({ isSigned }));

// What the view keeps for the whole run is new in each test; the phone's store is not.
const { store } = shell as unknown as typeof import('#/shell/testShell');
const draw = setUpDrawing();
const after = <Value,>(ms: number, value: Value) =>
  new Promise<Value>((resolve) => setTimeout(resolve, ms, value));

beforeEach(() => {
  vi.resetAllMocks();
  vi.resetModules();
  store.clear();
});

interface Case {
  answer?: UpdateInfo;
  /** When the package lies on the phone. */
  loadedAt?: number;
  genuine?: boolean;
  /** How long ago the service answered last. */
  lastAnswer?: number;
  releasedAt: number;
  applied?: boolean;
}

/**
 * Outlasts the test, yet stays under the 2^31 - 1 ms that a timer can hold; a longer delay would
 * fire almost at once.
 */
const never = 1e9;
it.each<[string, Case]>([
  ['nothing new', { answer: { upToDate: true }, releasedAt: 400 }],
  ['a version without updates', { answer: { expired: true }, releasedAt: 400 }],
  ['no answer', { releasedAt: 3000 }],
  ['an update in time', { answer: {}, loadedAt: 1500, releasedAt: 3000, applied: true }],
  ['an update that comes late', { answer: {}, loadedAt: 4000, releasedAt: 3000 }],
  ['an update of others', { answer: {}, loadedAt: 1500, genuine: false, releasedAt: 1500 }],
  ['a restart', { answer: {}, loadedAt: 1500, lastAnswer: 6000, releasedAt: 0 }],
])('%s', async (_, { answer, loadedAt, genuine = true, lastAnswer, releasedAt, applied }) => {
  if (lastAnswer) store.set('updateRnTime', `${Date.now() - lastAnswer}`);
  service.check.mockImplementation(() => after(answer ? 400 : never, answer));
  // The download starts once the check has answered at 400, so a loadedAt of 1500 leaves 1100 for
  // it.
  service.download.mockImplementation(() => after((loadedAt ?? never) - 400, {}));
  isSigned.mockReturnValue(genuine);

  const { HotUpdateView } = await import('./HotUpdateView');
  const pages = (
    <HotUpdateView>
      <Text>pages</Text>
    </HotUpdateView>
  );
  draw(pages);
  if (releasedAt) {
    await wait(releasedAt - 1);
    expect(shown()).toBe('');
    await wait(1);
  }
  expect(shown()).toBe('pages');
  // Gives the package that lands at 4000 time to arrive, so that a late apply would be counted.
  await wait(5000);
  expect(service.apply).toHaveBeenCalledTimes(applied ? 1 : 0);

  // Drawn anew after an error, the pages are not held back again.
  draw(null);
  draw(pages);
  expect(shown()).toBe('pages');
});
