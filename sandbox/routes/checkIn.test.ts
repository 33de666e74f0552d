// @vitest-environment node
import { expect, it, onTestFinished, vi } from 'vitest';
import type { SignResult } from '#/api/checkIn';
import type { UserRight } from '#/api/masters';
import { startSandbox } from '../server/sandbox';

const customer = '100001';
const newcomer = '100002';

/**
 * Day 1 is 11 March 2027, at noon unless told otherwise. The zone is written out, so the result
 * does not depend on the machine's own.
 */
const setDay = (day: number, time = '12:00') =>
  vi.setSystemTime(new Date(`2027-03-${10 + day}T${time}:00+08:00`));

async function sandbox() {
  // Only `Date` is replaced; real timers keep running, which server and `fetch` need. The day is
  // set before the start because the seeded check-ins are reckoned from the current day.
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  setDay(1);
  const { addresses, close } = await startSandbox({ port: 0 });
  onTestFinished(close);
  return async <Content = SignResult>(path: string, user = newcomer) => {
    const headers = { 'lumi-userid': user };
    const reply = await fetch(`${addresses[0]}/lumi-server${path}`, { headers });
    return ((await reply.json()) as { content: Content }).content;
  };
}

it('credits the prizes of a week once, however often a day is checked in', async () => {
  const ask = await sandbox();
  // Adds up the rights of all masters, so a prize shows whichever master it is for.
  async function owned() {
    const rights = await ask<UserRight[]>('/mini/queryUserRight');
    return rights.reduce((sum, { rightNum }) => sum + rightNum, 0);
  }
  const before = await owned();
  const week: unknown[][] = [];
  for (let day = 1; day <= 8; day += 1) {
    setDay(day);
    // Two calls at once, as when the page is opened twice: both must give the same answer and the
    // prize only once.
    const [first, second] = await Promise.all([ask('/daily/sign'), ask('/daily/sign')]);
    expect(second).toEqual(first);
    // The prize total is a difference from the beginning, so it only grows: 2 on day 3, then 14
    // more on day 7, which makes 16. Day 8 is place 1 again and adds nothing.
    week.push([first.consecutiveDays, first.nextRewardDays, (await owned()) - before]);
  }
  // The place in the cycle, days to the next prize, questions and minutes won.
  expect(week).toEqual([
    [1, 2, 0],
    [2, 1, 0],
    [3, 4, 2],
    [4, 3, 2],
    [5, 2, 2],
    [6, 1, 2],
    [7, 3, 16],
    [1, 2, 16],
  ]);
});

it('begins a day at midnight in Shanghai, and a new streak after a gap', async () => {
  const ask = await sandbox();
  setDay(1, '23:59');
  // Two minutes lie between the two calls, but midnight in Shanghai does too. The streak is still
  // 1, from the day before, and today is not checked in yet.
  const evening = await ask('/daily/sign');
  setDay(2, '00:01');
  const morning = await ask('/daily/sign/record');
  expect(morning).toMatchObject({ consecutiveDays: 1, signInStatus: false });
  expect(morning.todayPositiveThought).not.toBe(evening.todayPositiveThought);
  // Day 2 was only looked at, not checked in, so the streak is broken on day 3.
  setDay(3);
  expect(await ask('/daily/sign/record')).toMatchObject({ consecutiveDays: 0 });
});

it("counts a person's like once, and for everybody", async () => {
  const ask = await sandbox();
  const { todayPositiveThoughtId: id, todayPositiveThoughtLikesCount: before } =
    await ask('/daily/sign/record');
  // Looks through the eyes of another customer: the count must change for them, while their own
  // like stays false. Liking twice adds 1 once, and status 2 takes it back.
  const seenAfter = async (status: number) => {
    await ask(`/daily/positive/thought/likes?id=${id}&status=${status}`);
    const other = await ask('/daily/sign/record', customer);
    expect(other.todayPositiveThoughtLikes).toBe(false);
    return other.todayPositiveThoughtLikesCount! - before!;
  };
  expect([await seenAfter(1), await seenAfter(1), await seenAfter(2)]).toEqual([1, 1, 0]);
});
