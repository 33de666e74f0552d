/*
 * Checks how microphone counts are shortened and how many feature tags fit in a row.
 */
import { expect, it, vi } from 'vitest';
import { getShowTagCount } from './FeatureList';
import { formatMicrophoneCount } from './microphoneCount';

// With lengths left unscaled, the tag widths do not depend on a window.
vi.mock('#/platform/windowSize', () => ({ size: (length: number) => length }));

// Digits are cut, not rounded, so 9999 gives 9k; from 99,999 on the text stays at 9.9w.
it.each([
  [0, '0'],
  [999, '999'],
  [1000, '1k'],
  [9999, '9k'],
  [10_000, '1w'],
  [12_345, '1.2w'],
  [99_999, '9.9w'],
  [1_000_000, '9.9w'],
])('%i links are "%s"', (count, text) => {
  expect(formatMicrophoneCount(count)).toBe(text);
});

it.each([
  [[2, 4, 3, 5], 3],
  [[16], 1],
  [[17, 1], 0],
  // 52 + 62 + 62 is all the room there is.
  [[4, 5, 5], 3],
  [[], 0],
])('of features with names of %j signs %i fit', (lengths, fitting) => {
  const features = lengths.map((length) => ({ name: '星'.repeat(length) }));
  expect(getShowTagCount(features as never)).toHaveLength(fitting);
});
