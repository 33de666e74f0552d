/*
 * Checks that of two views mounted under one capture key the front one answers, and that the key
 * falls back to the lower view once the front one is gone.
 */
import { expect, test, vi } from 'vitest';
import { FunctionUtils } from '#/navigation/functionUtils';
import { ScreenshotView } from './ScreenshotView';
import { Text } from './Text';
import { setUpDrawing } from './testing';

// Capturing yields the text inside the view, so the result tells which page answered.
vi.mock('#/platform/capture', () => ({
  capture: (view: { current: HTMLElement }) => view.current.textContent,
}));

const draw = setUpDrawing();

const stack = (...names: string[]) => (
  <>
    {names.map((name) => (
      <ScreenshotView key={name} captureKey="page" holdsKey={name === names.at(-1)}>
        <Text>{name}</Text>
      </ScreenshotView>
    ))}
  </>
);

test('the key goes back to the page below when the one in front closes', () => {
  draw(stack('青禾'));
  draw(stack('青禾', '子墨'));
  expect(FunctionUtils.invoke('page')).toBe('子墨');
  draw(stack('青禾'));
  expect(FunctionUtils.invoke('page')).toBe('青禾');
});
