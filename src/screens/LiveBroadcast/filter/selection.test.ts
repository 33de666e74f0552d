/*
 * Pins what a tap does to the codes of one filter, and which query a selection turns into. Status
 * 0 is in both tables because it is falsy, yet has to be kept and to count as a filter.
 */
import { expect, it } from 'vitest';
import { emptySelection, filterQuery, isValidSearchParams, toggled } from './selection';

it.each([
  ['status', [1], 0, [1, 0]],
  ['status', [1, 0], 0, [1]],
  ['gender', [1], 2, [2]],
  ['gender', [2], 2, []],
] as const)('%s %j, tapped %j, becomes %j', (type, codes, code, after) => {
  // The rows are readonly, while toggled takes a mutable array, hence the copy.
  expect(toggled(type, [...codes], code)).toEqual(after);
});

const nothing = { masterLevels: [], skills: [], microphoneStatuses: [] };

it.each([
  [{}, nothing, false],
  [{ status: [0] }, { ...nothing, microphoneStatuses: [0] }, true],
  [{ gender: [2] }, { ...nothing, gender: 2 }, true],
  [
    { level: ['专家'], skill: ['星图'] },
    { ...nothing, masterLevels: ['专家'], skills: ['星图'] },
    true,
  ],
])('the selection %j asks %j', (chosen, query, filters) => {
  const asked = filterQuery({ ...emptySelection, ...chosen });
  // Strict, so a gender key that holds undefined would fail where none was chosen.
  expect(asked).toStrictEqual(query);
  expect(isValidSearchParams(asked)).toBe(filters);
});
