/*
 * Checks the schedule's conversions and its order rule, starting from stored values as draftOf
 * reads them.
 */
import { expect, test } from 'vitest';
import { draftOf, isEndTimeEarlier, scheduleOf } from './schedule';

const stored = (onlineStartTime: string, onlineEndTime: string, sameDay: boolean) => ({
  onlineStartTime,
  onlineEndTime,
  sameDay,
  repeatDaysList: [3, 1],
});

// The last row ends at an earlier hour, yet passes because it ends on the next day.
test.each([
  ['10:00', '10:00', true, false],
  ['10:00', '09:59', true, true],
  ['09:30', '10:05', true, false],
  ['10:00', '09:00', false, false],
])('from %s to %s, same day %s: the end is earlier, %s', (from, to, sameDay, isEarlier) => {
  const { start, end } = draftOf(stored(from, to, sameDay));
  expect(isEndTimeEarlier(start, end)).toBe(isEarlier);
});

// '2:5' must come back padded as '02:05', and [3, 1] must not be sorted.
test('a stored schedule is saved again without its seconds, the days in their order', () => {
  expect(scheduleOf(draftOf(stored('20:00:00', '2:5', false)))).toEqual(
    stored('20:00', '02:05', false),
  );
});
