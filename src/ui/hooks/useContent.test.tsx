/*
 * Follows `useContent` through a failed request, a refused one and a good one, counting how often
 * it asks. A mocked focus effect lets the test bring the page into sight at will.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { useContent } from './useContent';
import { retrying } from './useOnSight';

/**
 * Hoisted because `vi.mock` is moved above the imports and its factory needs this object.
 */
const page = vi.hoisted(() => ({ focus: () => {} }));
vi.mock('@react-navigation/native', async () => {
  const { useEffect } = await import('react');
  return {
    useFocusEffect: (effect: () => void) =>
      useEffect(() => {
        // Keeps the latest effect, so that calling it later acts as a return to the page.
        page.focus = effect;
        return effect();
      }, [effect]),
  };
});

const draw = setUpDrawing();

it('asks at each sight, and with each "重试", until the server has answered', async () => {
  const ask = vi.fn();
  function Page() {
    // As text, undefined (no answer yet) and null (nothing there) can be told apart.
    return String(useContent<string>(ask));
  }
  async function look(times = 1, see: () => unknown = () => page.focus()) {
    for (let time = 0; time < times; time += 1) act(see);
    await wait(100);
    return shown();
  }

  ask.mockRejectedValue(new Error('Network Error'));
  draw(<Page />);
  expect(shown()).toBe('undefined');
  expect(await look()).toBe('null');
  ask.mockResolvedValue({ success: false, content: null });
  expect(await look(2)).toBe('null');
  // Two sights in a row added just one request to the first.
  expect(ask).toHaveBeenCalledTimes(2);
  ask.mockResolvedValue({ success: true, content: '问题' });
  expect(
    await look(
      1,
      retrying(() => {}),
    ),
  ).toBe('问题');
  await look(3);
  expect(ask).toHaveBeenCalledTimes(3);
});
