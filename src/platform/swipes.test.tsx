/*
 * Renders a view with each of the two drag styles and expects no `style` attribute on its element,
 * since inline styles would show there.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { expect, it, vi } from 'vitest';
import { anyWay, sideways } from './swipes';

// Only there does the toolkit write `user-select` in Safari's way too.
it.each([sideways, anyWay])('comes to a view by the style sheet: %o', (style) => {
  // React's `act` wants this flag; it finishes rendering before the attribute is looked at.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const page = document.createElement('div');
  const root = createRoot(page);
  act(() => root.render(<View style={style} />));
  expect(page.firstElementChild!.hasAttribute('style')).toBe(false);
  act(() => root.unmount());
});
