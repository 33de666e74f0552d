/*
 * Checks how many skills fit a row and when "..." follows, using names of a chosen length, since
 * the width is estimated from the length alone.
 */
import { expect, test } from 'vitest';
import { renderSkills } from './SkillTags';

// A name counts 8 for each character plus 16, up to 200 for the line. After a 20 the mark's 24
// just fits (176 + 24 = 200); after a 21 it does not (184 + 24 = 208).
test.each<[string, number[], number, boolean]>([
  ['all fit into one line', [2, 2, 2, 2, 2], 5, false],
  ['the last one opens the second line', [4, 4, 4, 4, 4], 5, false],
  ['the second line holds one only', [2, 2, 2, 2, 2, 2, 2, 2], 7, true],
  ['a long one fills its line', [30, 2, 2], 2, true],
  ['the mark just fits', [23, 20, 2], 2, true],
  ['no room for the mark', [23, 21, 2], 2, false],
])('skill tags: %s', (_, lengths, shown, isMarked) => {
  const skills = lengths.map((length) => '星'.repeat(length));
  expect(renderSkills(skills)).toEqual([...skills.slice(0, shown), ...(isMarked ? ['...'] : [])]);
});
