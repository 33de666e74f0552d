/*
 * Checks the limit on ticked options by counting those chosen after one tap.
 */
import { expect, test } from 'vitest';
import { chosenNames, type Option, toggled } from './goodAt';

test.each([
  ['a sixth is ticked', 5, 9, 6, 6],
  ['a seventh is refused', 6, 9, 6, undefined],
  ['one of eight can be unticked', 8, 0, 6, 7],
  ['without a limit all can be ticked', 9, 9, undefined, 10],
])('%s', (_title, chosen, tapped, most, after) => {
  // The first `chosen` of ten options are ticked, so a tap at a place below that number unticks:
  // with 8 chosen, place 0 leaves 7 despite the limit of 6.
  const options = [...'0123456789'].map((name, place) => ({ name, isChosen: place < chosen }));
  const changed = toggled(options, options[tapped] as Option, most);
  expect(changed && chosenNames(changed).length).toBe(after);
});
