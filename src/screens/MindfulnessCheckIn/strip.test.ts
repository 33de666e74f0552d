/*
 * Pins down the rules of the seven-day strip and the row layout of the prize grid. Small builders
 * make a week and a check-in reply, and tables of cases run them through the functions, including
 * days outside the run and empty lists.
 */
import { expect, it } from 'vitest';
import type { SignDay, SignPrize, SignResult } from '#/api/checkIn';
import { rowsOf } from './DynamicGrid';
import { iconOf, nextPrizeLine, prizesOfToday, prizesToShow, tip } from './strip';

const prize = { prizeName: '沐夕' } as SignPrize;
/**
 * The call week(3, 7) puts a prize on days 3 and 7 and null on the other five.
 */
const week = (...prizeDays: number[]): SignDay[] =>
  [1, 2, 3, 4, 5, 6, 7].map((days) => ({
    days,
    userSignPrizes: prizeDays.includes(days) ? [prize] : null,
  }));
/**
 * The 2 days to the next reward are fixed, so the number in the line stays 2 and only its wording
 * varies.
 */
const result = (consecutiveDays: number, signSevenDays = week(3, 7)): SignResult => ({
  consecutiveDays,
  signSevenDays,
  signInStatus: true,
  nextRewardDays: 2,
});

// Days 0 and 8 look up indexes -1 and 7, which do not exist, so they have no prizes. On day 4 with
// a prize on day 3 alone no later prize is found, and the plain wording is used.
it.each([
  [1, [3, 7], '再打卡 2 天可领取奖励！', false],
  [3, [3, 7], '再打卡 2 天可领取大礼包！', true],
  [6, [3, 7], '再打卡 2 天可领取大礼包！', false],
  [7, [3, 7], '恭喜解锁大礼包！', true],
  [4, [3], '再打卡 2 天可领取奖励！', false],
  [0, [3, 7], '再打卡 2 天可领取奖励！', false],
  [8, [3, 7], '再打卡 2 天可领取奖励！', false],
])('day %d with prizes on %j: %s', (day, prizeDays, line, hasPrizes) => {
  const checkedIn = result(day, week(...prizeDays));
  expect(nextPrizeLine(checkedIn)).toBe(line);
  expect(Boolean(prizesOfToday(checkedIn))).toBe(hasPrizes);
});

it.each([
  [2, 'signed signed gift ahead ahead ahead gift'],
  [3, 'signed signed won ahead ahead ahead gift'],
  [7, 'signed signed won signed signed signed won'],
])('draws day %d as %s', (reached, icons) => {
  expect(week(3, 7).map((day) => iconOf(day, reached))).toEqual(icons.split(' '));
});

it('takes an empty list of prizes for a prize day', () => {
  expect(iconOf({ days: 3, userSignPrizes: [] }, 1)).toBe('gift');
});

it('promises a prize for tomorrow only on the day before it', () => {
  expect([5, 6, 7].map((today) => tip(today, 7))).toEqual(['连签7天', '明天可领', '连签7天']);
});

// Day 5 has a prize but is not one of the two days; day 7 is one but has none here.
it('opens only the days 3 and 7, and only with prizes', () => {
  expect(week(3, 5).filter(prizesToShow)).toMatchObject([{ days: 3 }]);
});

// The short row comes first: 8 prizes make 2, 3 and 3.
it.each([
  ['', []],
  ['abc', ['abc']],
  ['abcd', ['a', 'bcd']],
  ['abcdefgh', ['ab', 'cde', 'fgh']],
])('lays out the prizes "%s" as %j', (items, rows) => {
  expect(rowsOf([...items], 3).map((row) => row.join(''))).toEqual(rows);
});
