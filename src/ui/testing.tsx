/*
 * Gives each test a fresh React root and the means to wait, read and press. `setUpDrawing`
 * registers hooks, so call it while tests are being collected, and use the function it returns
 * only once a test or a later hook runs.
 */
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, vi } from 'vitest';

/** Draws in a document whose clock stands still; for tests of widgets that move or wait. */
export function setUpDrawing() {
  let root: ReturnType<typeof createRoot>;
  beforeEach(() => {
    // Tells React that `act` is in use; without it updates would bring warnings.
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
    vi.useFakeTimers();
    document.body.innerHTML = '<div></div>';
    root = createRoot(document.body.firstElementChild!);
  });
  afterEach(() => {
    // Unmounts while the clock is still fake, so that effects clear the timers they set on it.
    act(() => root.unmount());
    vi.useRealTimers();
  });
  return (node: ReactNode) => act(() => root.render(node));
}

/**
 * The async form also lets promises settle between timers.
 */
export const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

export const shown = () => document.body.textContent ?? '';

export const buttons = () =>
  [...document.querySelectorAll<HTMLElement>('[role=button],button')].map(
    (button) => button.getAttribute('aria-label') ?? button.textContent,
  );

export function press(name: string) {
  const button = [...document.querySelectorAll<HTMLElement>('[role=button],button')].find(
    (each) => (each.getAttribute('aria-label') ?? each.textContent) === name,
  );
  if (!button) throw new Error(`No button "${name}" among ${buttons().join(', ')}`);
  act(() => button.click());
}
