/*
 * Draws a movement towards 1 and then back to 0 while the fake animation's time stays at 0, so the
 * second drawing finds no way left to go and has to pause.
 */
import { expect, it } from 'vitest';
import { Moving } from './Moving';
import { setUpDrawing } from './testing';

const draw = setUpDrawing();
const frames = [
  { at: 0, opacity: 0 },
  { at: 1, opacity: 1 },
];

it('stays where it is when it is called back before its first frame', () => {
  const movement = {
    currentTime: 0,
    isRunning: false,
    play() {
      this.isRunning = true;
    },
    pause() {
      this.isRunning = false;
    },
    cancel() {},
  };
  // Nothing here moves `currentTime` on, which keeps the movement before its first frame.
  HTMLElement.prototype.animate = () => movement as unknown as Animation;
  draw(<Moving frames={frames} from={0} to={1} ms={300} />);
  expect(movement.isRunning).toBe(true);
  draw(<Moving frames={frames} from={0} to={0} ms={300} />);
  expect(movement.isRunning).toBe(false);
});
