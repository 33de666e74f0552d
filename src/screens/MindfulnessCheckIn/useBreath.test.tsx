/*
 * Checks the countdown hook through a tiny page that prints the seconds, or 'due' once it has
 * ended. The mocked analytics calls show which way it ended, and that it ended only once.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { reportBuryingPoint } from '#/analytics';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { useBreath } from './useBreath';

vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
beforeEach(() => void vi.clearAllMocks());

const draw = setUpDrawing();
/**
 * Set again at each render, so a test calls the handler of the latest one.
 */
let tap: () => void;
function Page({ isDone = false }) {
  const { isSignedInToday, seconds, onQuickSign } = useBreath(isDone);
  tap = onQuickSign;
  return isSignedInToday ? 'due' : seconds;
}
const reports = () => vi.mocked(reportBuryingPoint).mock.calls.map(([event]) => event);

// The last tap comes after the end and must add no report of its own.
it('shows 5 to 0 for a second each and is due with the sixth tick', async () => {
  draw(<Page />);
  const seen = [];
  for (let tick = 0; tick <= 7; tick += 1) {
    seen.push(shown());
    await wait(1000);
  }
  act(tap);
  expect(seen).toEqual(['5', '4', '3', '2', '1', '0', 'due', 'due']);
  expect(reports()).toEqual(['remind_count_click']);
});

// The tap at 200 ms falls within the 500 ms limit and is ignored. Of the later two, the first
// clears the timer and the second finds none, so one report is left.
it('is ended by a double tap once, but not by that which opened the page', async () => {
  draw(<Page />);
  await wait(200);
  act(tap);
  expect(shown()).toBe('5');
  await wait(2000);
  act(() => {
    tap();
    tap();
  });
  expect(shown()).toBe('due');
  await wait(10_000);
  expect(reports()).toEqual(['signin_click']);
});

it('does not count for somebody who has checked in', async () => {
  draw(<Page isDone />);
  expect(shown()).toBe('due');
  act(tap);
  await wait(10_000);
  expect(reports()).toEqual([]);
});

// Drawing null unmounts the page; a timer still running would send its report during the wait.
it('leaves no timer behind', async () => {
  draw(<Page />);
  await wait(2000);
  draw(null);
  await wait(10_000);
  expect(reports()).toEqual([]);
});
