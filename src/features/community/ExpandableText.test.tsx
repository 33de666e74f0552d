import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { setUpDrawing } from '#/ui/testing';
import { ExpandableText } from './ExpandableText';

vi.mock('#/ui/Glyph', () => ({ Glyph: () => null }));

const draw = setUpDrawing();

/** Nothing measures here, so the toolkit's own handler is told. */
function layOut(text: Element, height: number) {
  const { __reactLayoutHandler: tell } = text as unknown as Record<string, (event: object) => void>;
  act(() => tell?.({ nativeEvent: { layout: { width: 300, height } } }));
}

// In a larger system font the same three lines are higher.
it.each([
  { part: 78, whole: 78, hasMore: false },
  { part: 78, whole: 104, hasMore: true },
])('an arrow stands by a cut text only: %j', ({ part, whole, hasMore }) => {
  draw(<ExpandableText text="月亮" maxLines={3} />);
  const texts = [...document.querySelectorAll('*')].filter(
    ({ childElementCount, textContent }) => !childElementCount && textContent === '月亮',
  );
  layOut(texts[0]!, part);
  layOut(texts[1]!, whole);
  expect(Boolean(document.querySelector('[data-testid=more]'))).toBe(hasMore);
});
