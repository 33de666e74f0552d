/*
 * Checks that an animation whose document can't be fetched still reports its end.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, it, vi } from 'vitest';
import { Lottie } from './lottie';

vi.mock('lottie-web/build/player/lottie_light', () => ({ default: { loadAnimation: vi.fn() } }));
afterEach(() => void vi.unstubAllGlobals());

it('ends once for every start when its address is dead', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  vi.stubGlobal('fetch', () => Promise.reject(new Error('No connection')));
  const root = createRoot(document.createElement('div'));
  const onEnd = vi.fn();
  // The first round ends through the failed load. The second changes only `restart`, so nothing is
  // fetched again and the remembered failure has to report.
  for (const restart of [1, 2]) {
    act(() => root.render(<Lottie source="/gone.json" restart={restart} onEnd={onEnd} />));
    await vi.waitFor(() => expect(onEnd).toHaveBeenCalledTimes(restart));
  }
  act(() => root.unmount());
});
