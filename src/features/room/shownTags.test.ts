import { expect, test } from 'vitest';
import { getShowTagCount } from './shownTags';

test.each([
  [[4, 4, 4, 2], 3],
  [[14], 1],
  [[15], 0],
  // The first that is too long ends the row, though a later one would fit.
  [[4, 12, 2], 1],
  [[], 0],
])('of skills with %j characters a card shows %i', (lengths, count) => {
  const tags = lengths.map((length) => '星'.repeat(length));
  expect(getShowTagCount(tags, 130)).toBe(count);
});
