/*
 * Tests the gift of a coupon package when customers change and answers come late. Each request for
 * a detail stays open until the test answers it through `answers`, so replies can be put in any
 * order. The toast serves as the record of what a press led to.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { type CouponDetail, getCouponDetail, sendUserCoupon } from '#/api/coupons';
import type { ApiEnvelope } from '#/api/types';
import { showToast } from '#/shell/toast';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { PackageExchangeModal } from './PackageExchangeModal';
import { onPackageExchangePopup } from './popups';

vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/api/coupons', () => ({ getCouponDetail: vi.fn(), sendUserCoupon: vi.fn() }));

const draw = setUpDrawing();
/**
 * By customer. A second request for the same one replaces the first, so an answer goes to the
 * latest.
 */
const answers: Record<string, (allowExchange?: boolean) => Promise<void>> = {};
beforeEach(() => {
  vi.clearAllMocks();
  vi.mocked(getCouponDetail).mockImplementation(
    ({ userId }) =>
      new Promise<ApiEnvelope<CouponDetail>>((answer) => {
        const content = { title: `给${userId}`, priceText: '价值 ￥ 66', contentList: [] };
        answers[userId] = (allowExchange) =>
          act(async () =>
            answer({ success: true, content: { ...content, allowExchange } as never }),
          );
      }),
  );
  vi.mocked(sendUserCoupon).mockResolvedValue({ success: true, content: true });
});
const open = (userId?: string, successCb?: () => void) =>
  act(() => onPackageExchangePopup({ visible: true, userId, successCb }));
/**
 * Gives the text of the last toast so far, or undefined if there was none.
 */
async function send() {
  press('发送');
  await wait(0);
  return vi.mocked(showToast).mock.lastCall?.[0];
}
const refusal = '该用户已兑换过，不可再兑换';

it('sends only what has been seen, and to the customer whose detail allows it', async () => {
  draw(<PackageExchangeModal />);
  open('a');
  expect(shown()).toContain('价值 ¥50');
  open('b');
  // Comes when `b` is already being asked about, so it is dropped. The press below finds nothing
  // known of `b`: it asks again and toasts nothing.
  await answers.a?.(true);
  expect(shown()).not.toContain('给a');
  expect(await send()).toBeUndefined();
  await answers.b?.();
  expect(shown()).toContain('给b');
  expect(shown()).toContain('价值 ¥66');
  await wait(300);
  expect(await send()).toBe(refusal);

  open('c');
  await send();
  open('d');
  // A yes for `c` must not count for `d`, whose own detail is still to come.
  await answers.c?.(true);
  await wait(300);
  vi.mocked(getCouponDetail).mockResolvedValueOnce({ success: false, errorMsg: '系统繁忙' });
  expect(await send()).toBe('系统繁忙');
  await wait(300);
  await send();
  await answers.d?.(true);
  // Too soon after the presses before it: although `d` is now allowed, nothing is sent until 300
  // ms have passed.
  await send();
  expect(sendUserCoupon).not.toHaveBeenCalled();
  await wait(300);
  await send();
  expect(vi.mocked(sendUserCoupon).mock.calls).toEqual([[{ userId: 'd', rightType: '20001' }]]);
});

it('closes and calls back after a gift, and stays open after a refusal', async () => {
  const given = vi.fn();
  draw(<PackageExchangeModal />);
  open('a', given);
  await answers.a?.(true);
  // Holds for one call; the second press gets the success set in `beforeEach`.
  vi.mocked(sendUserCoupon).mockResolvedValueOnce({
    success: false,
    errorMsg: '没有赠送权限',
  } as never);
  expect(await send()).toBe('没有赠送权限');
  await wait(400);
  expect([shown().includes('发送'), given.mock.calls.length]).toEqual([true, 0]);
  await send();
  await wait(400);
  expect([shown(), given.mock.calls.length]).toEqual(['', 1]);
});
