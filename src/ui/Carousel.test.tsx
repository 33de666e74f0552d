/*
 * Checks that a carousel turns by itself, and that a lone page never starts to.
 */
import { Animated } from 'react-native';
import { expect, it, vi } from 'vitest';
import { Carousel } from './Carousel';
import { setUpDrawing, wait } from './testing';

const draw = setUpDrawing();

it.each([
  [2, 2],
  [1, 0],
])('%i pages turn %i times in two pauses', async (count, turns) => {
  const timing = vi.spyOn(Animated, 'timing').mockClear();
  const pages = Array.from({ length: count }, (_, index) => <i key={index} />);
  draw(<Carousel pages={pages} width={100} pause={8000} />);
  // Turns begin after 8000 ms and, with 1000 ms of movement and another pause, at 17000.
  await wait(17_000);
  expect(timing).toHaveBeenCalledTimes(turns);
});
