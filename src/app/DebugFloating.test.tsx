/*
 * Drags and taps the button with mouse events and checks that it follows the pointer, settles at a
 * side and is pressed by a tap only. The window is 375 by 812 and `size` returns its argument, so
 * the button of 60 starts at 315, 100 and can go no lower than 752.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { setUpDrawing, wait } from '#/ui/testing';
import { DebugFloating } from './DebugFloating';

vi.mock('#/platform/windowSize', () => ({
  size: (length: number) => length,
  windowWidth: 375,
  windowHeight: 812,
}));

const draw = setUpDrawing();
const button = () => document.querySelector<HTMLElement>('button,[role=button]')!;
/**
 * Reads x and y from the drawn transform. A spring near its end can leave a number like 1e-7, so
 * exponents are matched too; adding 0 turns the -0 of Math.round into 0, which toEqual tells
 * apart.
 */
const corner = () =>
  button()
    .parentElement!.style.transform.match(/-?[\d.]+(e-?\d+)?/g)!
    .map((length) => Math.round(Number(length)) + 0);

let time = 0;
function mouse(type: string, dx = 0, dy = 0) {
  const at = { clientX: 340 + dx, clientY: 130 + dy };
  const event = new MouseEvent(type, { bubbles: true, buttons: 1, ...at });
  // The responder skips a move that has the time of the one before.
  time += 16;
  for (const [name, value] of Object.entries({
    timeStamp: time,
    pageX: at.clientX,
    pageY: at.clientY,
  }))
    Object.defineProperty(event, name, { value });
  act(() => void button().dispatchEvent(event));
}

/** Answers where the button was just before the mouse let go. */
async function drag(dx: number, dy: number) {
  mouse('mousedown');
  mouse('mousemove', dx / 2, dy / 2);
  mouse('mousemove', dx, dy);
  const held = corner();
  mouse('mouseup', dx, dy);
  mouse('click', dx, dy);
  await wait(3000);
  return held;
}

it.each([
  ['left of the middle', -165, 40, [0, 140]],
  ['right of the middle', -90, 40, [315, 140]],
  ['above the window', -300, -200, [0, 0]],
  ['below the window', 20, 900, [315, 752]],
])('follows the finger, and dropped %s settles at a side', async (_, dx, dy, settled) => {
  const onPress = vi.fn();
  draw(<DebugFloating onPress={onPress} />);
  expect(await drag(dx, dy)).toEqual([315 + dx, 100 + dy]);
  expect(corner()).toEqual(settled);
  expect(onPress).not.toHaveBeenCalled();
});

it('takes ten points for a tap, also after a drag', async () => {
  const onPress = vi.fn();
  draw(<DebugFloating onPress={onPress} />);
  await drag(-300, 50);
  // Ten is not more than the limit of ten, so this is a tap and the place stays as the first drag
  // left it.
  await drag(10, -10);
  expect(corner()).toEqual([0, 150]);
  expect(onPress).toHaveBeenCalledOnce();
});
