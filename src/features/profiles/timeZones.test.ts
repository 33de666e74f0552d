/*
 * Checks which row stands for a zone given as text, as a number or not at all.
 */
import { expect, it } from 'vitest';
import { timeZoneIndex } from './timeZones';

it.each([
  ['8.00', 19],
  ['', 19],
  [undefined, 19],
  ['5.50', 16],
  [5.75, 16],
  ['-3.50', 7],
  ['-0.00', 11],
  ['-0.50', 10],
  [12.75, 23],
  ['13.00', -1],
  ['-11.50', -1],
  ['UTC', -1],
])('shows zone %s as row %s', (zone, row) => {
  expect(timeZoneIndex(zone)).toBe(row);
});
