/*
 * Checks when styles reach the page's sheet, by looking for their numbers in its text. The bare
 * import of `./stylesWhenRead` counts for its effect, the replaced `StyleSheet.create`. Both tests
 * look into the same sheet, so each style has a number of its own.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { StyleSheet, View } from 'react-native';
import { expect, it, vi } from 'vitest';
import './stylesWhenRead';

const written = () => {
  const { sheet } = document.getElementById('react-native-stylesheet') as HTMLStyleElement;
  return [...sheet!.cssRules].map(({ cssText }) => cssText).join();
};

it('writes a style when it is first read, and keeps it as it was given', () => {
  const title = { letterSpacing: 11 };
  const styles = StyleSheet.create({ title, text: { letterSpacing: 12 }, line: { top: 13 } });
  // Listing the names runs no getter, so none of the three numbers is written yet.
  expect(Object.keys(styles)).toEqual(['title', 'text', 'line']);
  expect(written()).not.toMatch(/1[123]px/);

  expect(styles.title).toBe(title);
  expect(written()).toContain('11px');
  expect(StyleSheet.flatten([styles.title, styles.text])).toEqual({ letterSpacing: 12 });
  expect(written()).not.toContain('13px');
  // Spreading reads `line` too and so writes it, which is why the check for 13px comes before.
  expect({ ...styles }).toEqual({ title, text: { letterSpacing: 12 }, line: { top: 13 } });
});

it('gives a view classes, as a style that was written at once does', () => {
  const styles = StyleSheet.create({ line: { top: 14 } });
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const page = document.createElement('div');
  const root = createRoot(page);
  act(() => root.render(<View style={[styles.line, { left: 15 }]} />));
  // Only the plain `left` stays inline; `top` has gone into a class.
  expect(page.firstElementChild!.getAttribute('style')).toBe('left: 15px;');
  act(() => root.unmount());
  expect(written()).toContain('14px');
});
