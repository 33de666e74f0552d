/*
 * Reads the countdown before the server has answered, right after, and a second later, and checks
 * that unmounting stops its timer.
 */
import { expect, it, vi } from 'vitest';
import { checkInviteActive, type InviteActivity } from '#/api/invitations';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { Countdown } from './Countdown';

vi.mock('#/api/invitations', () => ({ checkInviteActive: vi.fn() }));

const draw = setUpDrawing();
const MINUTE = 60_000;

// 90 minutes are written as 01, 30 and 00. Without an end, `activityDuration` counts in hours, and
// 100 of them stay hours instead of turning into days.
it.each<[string, (now: number) => Partial<InviteActivity>, string, string]>([
  ['an end', (now) => ({ countdownTimeStamp: now + 90 * MINUTE }), '01时30分00', '01时29分59'],
  ['a past end', (now) => ({ countdownTimeStamp: now - 1 }), '00时00分00', '00时00分00'],
  ['more than four days', () => ({ activityDuration: 100 }), '100时00分00', '99时59分59'],
  ['neither', () => ({}), '时分', '时分'],
])('counts down to %s', async (_, activity, atOnce, afterASecond) => {
  const content = { state: 1, activityDuration: 0, ...activity(Date.now()) };
  vi.mocked(checkInviteActive).mockResolvedValue({ success: true, content });
  draw(<Countdown />);
  expect(shown()).toBe('福利时分秒后失效');
  // No time passes here; it only lets the mocked answer arrive.
  await wait(0);
  expect(shown()).toBe(`福利${atOnce}秒后失效`);
  await wait(1000);
  expect(shown()).toBe(`福利${afterASecond}秒后失效`);
  draw(null);
  expect(vi.getTimerCount()).toBe(0);
});
