/*
 * Pins how pairs are named: the user's own profile leads whichever way round they come, two others
 * keep their order, and any other number gives an empty name.
 */
import { expect, it } from 'vitest';
import { pairName } from './pairName';

const own = { nickname: '小满', profileRelationId: 1 };
const lover = { nickname: '阿川', profileRelationId: 2 };
const friend = { nickname: '可可', profileRelationId: 5 };

it.each([
  [[own, lover], '小满和阿川'],
  [[lover, own], '小满和阿川'],
  [[friend, lover], '可可和阿川'],
  [[own], ''],
  [[own, lover, friend], ''],
  [null, ''],
])('%j are called "%s"', (profiles, name) => {
  expect(pairName(profiles)).toBe(name);
});
