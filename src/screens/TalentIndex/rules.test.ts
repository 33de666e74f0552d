/*
 * Pins down the page's pure rules at their limits, mostly as tables of an input and what it should
 * give. Neighbouring cases sit on both sides of a threshold, so moving a limit by one step shows
 * up here.
 */
import { expect, test } from 'vitest';
import type { CounselorDetail } from '#/api/counsellorPage';
import { figuresOf, getLiveTime, jumpBtnStatus, reviewCount, starFill } from './rules';
import { scrollJudge, sectionsOf } from './sections';

test('the count of reviews stops at 9999', () => {
  expect([9998, 9999].map(reviewCount)).toEqual(['9998', '9999+']);
});

// Fans keep their decimals, while hours are cut: 100000 / 60 is 1666.67 and reads 1666.
test.each<[CounselorDetail, string]>([
  [{ fansNum: 9999 }, '9999'],
  [{ fansNum: 10_000 }, '1万'],
  [{ fansNum: 12_345 }, '1.2345万'],
  [{ serviceDuration: 99_999 }, '99999分钟'],
  [{ serviceDuration: 100_000 }, '1666小时'],
])('the figure %o reads %s', (detail, text) => {
  expect(figuresOf(detail).map(({ value, unit }) => `${value}${unit}`)).toContain(text);
});

test.each<[CounselorDetail, string]>([
  [{ repeatDays: [3, '1'] }, '周三、周一 20:00-次日02:00'],
  [{ repeatDays: [7], onlineEndTime: '23:00', onlineEndTimeSameDay: true }, '周日 20:00-23:00'],
  [{ repeatDays: [] }, ''],
  [{ repeatDays: null }, ''],
  [{ repeatDays: [1], onlineStartTime: '' }, ''],
])('the schedule %o reads "%s"', (schedule, text) => {
  // Each case is spread over a schedule from 20:00 to 02:00 and names only what differs from it.
  expect(getLiveTime({ onlineStartTime: '20:00', onlineEndTime: '02:00', ...schedule })).toBe(text);
});

// A second line of 24 signs still fits and 25 folds; three lines fold however short they are.
test.each<[number[], boolean]>([
  [[60], false],
  [[61], true],
  [[3, 24], false],
  [[3, 25], true],
  [[1, 1, 1], true],
])('lines of %j signs fold: %s', (lengths, folds) => {
  expect(jumpBtnStatus(lengths.map((length) => '星'.repeat(length)).join('\n'))).toBe(folds);
});

test.each([
  [3.4, [1, 1, 1, 0, 0]],
  [3.41, [1, 1, 1, 0.5, 0]],
  [4.4, [1, 1, 1, 1, 0]],
  [4.5, [1, 1, 1, 1, 0.5]],
])('%d fills the stars %j', (score, fills) => {
  expect([1, 2, 3, 4, 5].map((place) => starFill(score, place))).toEqual(fills);
});

// The sections start at 600 and are read 152 below the offset. Offset 547 gives 699, inside
// certificates, which end at 700; 548 gives 700 and so fields. Offset 2148 gives 2300, the end of
// the last section, where no tab is left. Without certificates and service, reviews start at 800,
// reached at 648.
test.each([
  [true, -1, undefined],
  [true, 547, 'certificates'],
  [true, 548, 'fields'],
  [true, 748, 'service'],
  [true, 1148, 'reviews'],
  [true, 2148, undefined],
  [false, 0, 'fields'],
  [false, 648, 'reviews'],
])('human %s, at offset %d the tab is %s', (isHuman, offset, tab) => {
  const heights = { certificates: 100, fields: 200, service: 400, reviews: 1000 };
  expect(scrollJudge({ sections: sectionsOf(isHuman), start: 600, heights }, offset, 152)).toBe(
    tab,
  );
});
