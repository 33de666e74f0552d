/*
 * Checks on drawn widgets that a button ignores presses while its handler's promise is pending,
 * and that a picture's rounded corners land on a frame around it.
 */
import { act } from 'react';
import type { ImageStyle } from 'react-native';
import { expect, it, vi } from 'vitest';
import { BorderRadiusImage } from './BorderRadiusImage';
import { Button } from './Button';
import { press, setUpDrawing } from './testing';

const draw = setUpDrawing();

it('takes no second press while the promise of the first one runs', async () => {
  let finish = () => {};
  const save = vi.fn(() => new Promise<void>((done) => (finish = done)));
  draw(<Button title="保存" onPress={save} />);
  press('保存');
  press('保存');
  expect(save).toHaveBeenCalledTimes(1);
  // Inside `act`, so that the button has seen the promise settle before the next press.
  await act(async () => finish());
  press('保存');
  expect(save).toHaveBeenCalledTimes(2);
});

// Corners go clockwise from the top left. One named alone beats `borderRadius`: 8 with a top left
// of 0 gives 0, 8, 8, 8.
it.each<[ImageStyle, string[] | undefined]>([
  [{ borderRadius: 8, borderTopLeftRadius: 0 }, ['0px', '8px', '8px', '8px']],
  [{ borderBottomRightRadius: 4, margin: 10 }, ['0px', '0px', '4px', '0px']],
  [{ margin: 10 }, undefined],
])('cuts the corners of a picture by a frame: %o', (style, expected) => {
  draw(<BorderRadiusImage testID="picture" source={{ uri: 'a.png' }} style={style} />);
  const frame = document.querySelector('[data-testid=picture]')?.parentElement;
  // Without a radius there is no frame, and the picture sits directly in the body's first element.
  if (!expected) return expect(frame).toBe(document.body.firstElementChild);
  const css = getComputedStyle(frame!);
  expect([
    css.borderTopLeftRadius,
    css.borderTopRightRadius,
    css.borderBottomRightRadius,
    css.borderBottomLeftRadius,
  ]).toEqual(expected);
});
