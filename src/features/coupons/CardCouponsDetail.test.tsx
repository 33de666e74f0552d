/*
 * Checks that a tap on a coupon opens its link and reports the use only when the coupon is usable
 * and has a link.
 */
import { expect, test, vi } from 'vitest';
import { reportBuryingPoint } from '#/analytics';
import { handleAppMessage } from '#/features/links';
import { press, setUpDrawing } from '#/ui/testing';
import { CardCouponsDetail } from './CardCouponsDetail';

vi.mock('#/features/links', () => ({ handleAppMessage: vi.fn() }));
vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));

const draw = setUpDrawing();
const coupon = { title: '体验券', description: '', obtainTime: '今天', statusDesc: '去使用' };

test.each([
  [1, 'index?routeName=Explore', true],
  [1, null, false],
  [2, 'index?routeName=Explore', false],
])('a coupon of status %i with the link %s leads on: %s', (status, action, leadsOn) => {
  // The mocks are shared by all cases, so calls from an earlier one would otherwise be counted
  // here.
  vi.clearAllMocks();
  draw(<CardCouponsDetail item={{ ...coupon, status, action }} />);
  // The label is the coupon's texts run together: title, time, the empty description, then the
  // status.
  press('体验券获得时间 今天去使用');
  expect([
    vi.mocked(handleAppMessage).mock.calls,
    vi.mocked(reportBuryingPoint).mock.calls,
  ]).toEqual(
    leadsOn
      ? [[[{ activityName: action }]], [['my_coupon_goto_use', { coupon_title: '体验券' }]]]
      : [[], []],
  );
});
