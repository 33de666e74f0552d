/*
 * Checks how the wheel of `SlowTouch` behaves when presses overlap and their promises end out of
 * order.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { SlowTouch } from './SlowTouch';
import { Text } from './Text';
import { press, setUpDrawing, wait } from './testing';

const draw = setUpDrawing();
const turns = () => Boolean(document.querySelector('[role=progressbar]'));

it('says that it waits until the last press has ended, and can be pressed meanwhile', async () => {
  // Keeps the resolver of each press, so that the test decides which ends first.
  const ends: (() => void)[] = [];
  const onPress = vi.fn(() => new Promise<void>((end) => ends.push(end)));
  draw(
    <SlowTouch onPress={onPress}>
      <Text>关注</Text>
    </SlowTouch>,
  );
  press('关注');
  await wait(150);
  expect(turns()).toBe(false);
  await wait(50);
  expect(turns()).toBe(true);
  press('关注');
  expect(onPress).toHaveBeenCalledTimes(2);
  // The second press ends first; one is still running, so the wheel stays.
  await act(async () => ends[1]?.());
  expect(turns()).toBe(true);
  await act(async () => ends[0]?.());
  expect(turns()).toBe(false);
});
