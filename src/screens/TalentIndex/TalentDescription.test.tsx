/*
 * Draws the introduction on both sides of the folding limit, at 60 and 61 signs, and checks that
 * its end is cut off only while a button offers the rest.
 */
import { expect, it } from 'vitest';
import { buttons, press, setUpDrawing } from '#/ui/testing';
import { TalentDescription } from './TalentDescription';

const draw = setUpDrawing();
const isCut = () =>
  [...document.querySelectorAll('*')].some((text) => getComputedStyle(text).textOverflow !== '');

it('only a text that can be unfolded loses its end', () => {
  // In a large font these take four lines.
  draw(<TalentDescription describes={'星'.repeat(60)} />);
  expect([isCut(), buttons()]).toEqual([false, []]);
  draw(<TalentDescription describes={'星'.repeat(61)} />);
  expect([isCut(), buttons()]).toEqual([true, ['更多']]);
  press('更多');
  expect([isCut(), buttons()]).toEqual([false, ['收起']]);
});
