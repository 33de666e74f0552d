/*
 * Checks that the hook reports how the page ended exactly once, whichever way it ends. The
 * listener is added before the page is drawn, so a report made too early would be heard as well.
 */
import { expect, it } from 'vitest';
import nativeBridge, { BindPhoneResult } from '#/shell/nativeBridge';
import { setUpDrawing } from '#/ui/testing';
import { useBindPhoneResult } from './useBindPhoneResult';

const draw = setUpDrawing();
let result: ReturnType<typeof useBindPhoneResult>;
function Page() {
  result = useBindPhoneResult();
  return null;
}

it.each([
  ['left at once', () => {}, [false]],
  [
    'bound',
    () => {
      result.noteBound();
      result.tell();
    },
    [true],
  ],
  ['left while the login is still being refreshed', () => result.noteBound(), [true]],
])('tells once how the page ended: %s', (_name, act, expected) => {
  const heard: boolean[] = [];
  const stop = nativeBridge.addListener(BindPhoneResult, (isBound: boolean) => heard.push(isBound));
  draw(<Page />);
  act();
  // Drawing null unmounts Page, which runs the hook's cleanup; the extra tell after it must add
  // nothing.
  draw(null);
  result.tell();
  expect(heard).toEqual(expected);
  stop();
});
