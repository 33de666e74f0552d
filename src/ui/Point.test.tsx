/*
 * Checks that a drawn `Point` becomes the current route of the analytics and gives it up again
 * without disturbing a route that came after it. Focus is a plain flag read by the mocked hook,
 * and the spies write down each report before passing it on.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { routeAnalytics } from '#/analytics/routeAnalytics';
import { Point } from './Point';
import { setUpDrawing, wait } from './testing';

/**
 * `vi.mock` is lifted above the imports, so what its factory refers to has to be lifted too.
 */
const screen = vi.hoisted(() => ({ isFocused: true }));
vi.mock('@react-navigation/native', async () => {
  const { useEffect } = await import('react');
  return {
    // The flag is not state, so a change of it is noticed at the next drawing.
    useFocusEffect: (effect: () => void) =>
      useEffect(() => (screen.isFocused ? effect() : undefined), [effect, screen.isFocused]),
  };
});

const draw = setUpDrawing();
const events: string[] = [];
/**
 * Taken before the spies replace them, or the mocks would call themselves.
 */
const { onPageExposure, onPageClose } = routeAnalytics;
beforeEach(() => {
  events.length = 0;
  screen.isFocused = true;
  vi.spyOn(routeAnalytics, 'onPageExposure').mockImplementation((name, params) => {
    events.push(`+${name}${JSON.stringify(params)}`);
    onPageExposure.call(routeAnalytics, name, params);
  });
  vi.spyOn(routeAnalytics, 'onPageClose').mockImplementation(() => {
    // Closing is told no name, so it is read before the route is closed.
    const name = routeAnalytics.getCurrentRoute()?.routeName;
    if (name) events.push(`-${name}`);
    onPageClose.call(routeAnalytics);
  });
});

it('is the current page while it is there, with the values of now', async () => {
  // The second 1 comes in a new object with the same content and must report nothing. The 2 closes
  // the page and opens it again.
  for (const n of [1, 1, 2]) {
    draw(<Point pageName="live_page" params={{ n }} />);
    await wait(0);
  }
  draw(<Point key="other" pageName="1v1_page" />);
  await wait(0);
  draw(null);
  expect(events).toEqual([
    '+live_page{"n":1}',
    '-live_page',
    '+live_page{"n":2}',
    '-live_page',
    '+1v1_page{}',
    '-1v1_page',
  ]);
});

it('takes over from its screen, which is reported after it has got the focus', async () => {
  draw(<Point pageName="live_page" />);
  // Runs before the microtask that `Point` has queued, so `Point` reports last.
  routeAnalytics.onPageExposure('LiveBroadcast');
  await wait(0);
  expect(routeAnalytics.getCurrentRoute()?.routeName).toBe('live_page');
});

it('leaves the next route alone that took over before the screen lost focus', async () => {
  draw(<Point pageName="live_page" />);
  await wait(0);
  act(() => routeAnalytics.onPageExposure('Setting'));
  screen.isFocused = false;
  draw(<Point pageName="live_page" />);
  expect(routeAnalytics.getCurrentRoute()?.routeName).toBe('Setting');
});
