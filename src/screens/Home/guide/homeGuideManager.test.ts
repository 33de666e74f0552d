/*
 * Runs the shared guide manager against a fake clock and a mocked recommendation. Each test places
 * a card, moves the time and looks at the last count that the card was told. Since the manager is
 * one object for all tests, each must leave it closed and with no timer running.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { reportBuryingPoint } from '#/analytics';
import { type GuideRecommendation, recommendCounselor } from '#/api/home';
import { clearTokenInfo } from '#/session/logout';
import { homeGuideManager as guide, IDLE } from './homeGuideManager';

vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
vi.mock('#/api/home', () => ({ recommendCounselor: vi.fn() }));

const offer = (countdown = 10) =>
  ({ consultantInfo: { countdown, userId: 7, nickname: '子墨' } }) as GuideRecommendation;
/**
 * The async form also lets promises settle between timers, which the step from answer to countdown
 * needs.
 */
const pass = vi.advanceTimersByTimeAsync;
const answerAfter = (ms: number, answer: GuideRecommendation | null) =>
  vi
    .mocked(recommendCounselor)
    .mockImplementation(() => new Promise((resolve) => setTimeout(resolve, ms, answer)));

let shown: number;
const place = (userId?: string) =>
  guide.init(userId, (count) => {
    shown = count;
  });

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  answerAfter(1000, offer());
});
// Closing comes first, while the fake timers that the countdown was started with are still in
// place.
afterEach(() => {
  guide.close();
  vi.useRealTimers();
});

it('asks after two seconds, counts down, and closes for good', async () => {
  place('1');
  await pass(1999);
  expect(recommendCounselor).not.toHaveBeenCalled();
  // Two seconds of delay and one for the answer: at 3000 ms the full 10 is shown.
  await pass(1001);
  expect(shown).toBe(10);
  await pass(4000);
  expect(shown).toBeCloseTo(6);
  // 10.1 seconds after the start the count has passed zero, so the manager has closed itself.
  await pass(6100);
  expect(shown).toBe(-1);
  expect(vi.getTimerCount()).toBe(0);
  expect(vi.mocked(reportBuryingPoint).mock.calls).toMatchObject([
    ['belichtung_melden', { counselor_user_id: 7, location: '首页底部弹窗' }],
  ]);
});

it('runs out while the phone sleeps', async () => {
  place('1');
  await pass(3000);
  // Moves the clock without firing timers. The next tick finds over 60 seconds gone, more than the
  // 10 on offer.
  vi.setSystemTime(Date.now() + 60_000);
  await pass(50);
  expect(shown).toBe(-1);
});

it.each([
  ['nobody', () => answerAfter(0, null)],
  ['no countdown', () => answerAfter(0, offer(0))],
  ['a failure', () => vi.mocked(recommendCounselor).mockRejectedValue(new Error('offline'))],
])('stays idle after %s', async (_, arrange) => {
  arrange();
  place('1');
  await pass(5000);
  // The manager must be back at `IDLE` and not closed, so that a later start may ask again.
  expect([shown, guide.count]).toEqual([IDLE, IDLE]);
});

it.each([
  ['nobody is logged in', () => place()],
  ['the card has gone', () => place('1')()],
  ['the drawer has opened', () => [place('1'), guide.close()]],
])('asks nothing when %s', async (_, arrange) => {
  arrange();
  await pass(5000);
  expect(recommendCounselor).not.toHaveBeenCalled();
});

it.each([
  ['the drawer has opened', () => guide.close()],
  ['the user has logged out', clearTokenInfo],
])('drops an answer that comes after %s', async (_, interrupt) => {
  place('1');
  // The request went out at 2000 ms and its answer is due at 3000, so the interruption falls
  // between them.
  await pass(2500);
  interrupt();
  await pass(1000);
  expect(shown).toBe(-1);
  expect(reportBuryingPoint).not.toHaveBeenCalled();
});

// The first request leaves at 2000 ms and would answer at 5000; the second card comes at 2500,
// asks at 4500 and is answered at 7500.
it('runs one countdown when a new card asks before the old answer is in', async () => {
  answerAfter(3000, offer());
  const remove = place('1');
  await pass(2500);
  remove();
  place('1');
  await pass(5000 + 2000);
  // 9500 ms have passed in all, two seconds of them in the countdown: 10 - 2 = 8.
  expect(shown).toBeCloseTo(8);
  guide.close();
  expect(vi.getTimerCount()).toBe(0);
});
