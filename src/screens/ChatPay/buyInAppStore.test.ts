/*
 * Checks `buyInAppStore` from the order to the result, with the server, the store, the dialog and
 * the toast replaced by mocks. `checkAllowSubscribe` is not mocked, so the tables also cover which
 * dialog it builds for each kind of subscription change.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { type PlaceOrderResult, placeOrderApp } from '#/api/orders';
import { IosIAP } from '#/features/payments/iosIap';
import { Unsettled } from '#/features/payments/unsettled';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import { buyInAppStore } from './buyInAppStore';

vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/ui/Dialog', () => ({ DialogUtils: { showDialog: vi.fn() } }));
vi.mock('#/api/orders', () => ({ placeOrderApp: vi.fn() }));
// `vi.mock` is hoisted above the imports, so the store has to be created inside the factory.
// `getInstance` returns the same object each time, which makes the `buy` taken below the one that
// the tested code calls.
vi.mock('#/features/payments/iosIap', () => {
  const store = { buy: vi.fn() };
  return { IosIAP: { getInstance: () => store } };
});

const { buy } = vi.mocked(IosIAP.getInstance());
/**
 * Sets the server's answer to a good order with some fields changed; an explicit `undefined`
 * removes a default.
 */
const order = (change: Partial<PlaceOrderResult>) =>
  vi.mocked(placeOrderApp).mockResolvedValue({
    success: true,
    content: { id: 1, outTradeNo: 'n1', skufull: 'month', ...change },
  });
beforeEach(() => {
  vi.clearAllMocks();
  // Clearing the mocks drops their calls but not their behaviour, so a rejection set by one test
  // has to be overwritten here.
  buy.mockResolvedValue(undefined);
});

const content = '确定升级吗？';
// Each row gives the changed order fields, the button pressed and whether a purchase follows. Type
// 9 stands for an unknown value, which still gets a choice; types 2 and 3 with a text end without
// a purchase even on confirm.
it.each([
  [{ subscribeType: 3 }, undefined, true],
  [{ subscribeType: 0, subscribeContent: content }, 'onConfirm', true],
  [{ subscribeType: 1, subscribeContent: content }, 'onConfirm', true],
  [{ subscribeType: 1, subscribeContent: content }, 'onCancel', false],
  [{ subscribeType: 9, subscribeContent: content }, 'onCancel', false],
  [{ subscribeType: 2, subscribeContent: content }, 'onConfirm', false],
  [{ subscribeType: 3, subscribeContent: content }, 'onConfirm', false],
] as const)('%o, answered by %s: bought %s', async (change, button, isBought) => {
  order(change);
  // The dialog is answered as soon as it is shown. The first row has no text, so no dialog appears
  // and no button is needed.
  vi.mocked(DialogUtils.showDialog).mockImplementation((dialog) => dialog[button!]?.());
  expect(await buyInAppStore(301)).toBe(isBought);
  expect(buy.mock.calls).toEqual(isBought ? [[{ skufull: 'month', outTradeNo: 'n1' }]] : []);
  const dialog = vi.mocked(DialogUtils.showDialog).mock.lastCall?.[0];
  // Types 2 and 3 get a dialog without `onCancel`, as there is nothing to choose.
  const hasChoice = dialog && !([2, 3] as number[]).includes(change.subscribeType);
  expect(Boolean(dialog?.onCancel)).toBe(Boolean(hasChoice));
});

// An `Unsettled` error is shown in its own words. Others become one of two general texts,
// depending on the message or a missing `skufull`.
it.each([
  [{}, new Error('支付失败'), '支付失败'],
  [{}, new Unsettled('已付款，正在等待'), '已付款，正在等待'],
  [{}, new Error('产品列表为空'), '获取商品失败'],
  [{ skufull: undefined }, new Error('SKUFULL 为空'), '获取商品失败'],
])('%o, %s: %s', async (change, error, text) => {
  order(change);
  buy.mockRejectedValue(error);
  expect(await buyInAppStore(301)).toBe(false);
  expect(vi.mocked(showToast).mock.calls).toEqual([[text]]);
});

it('says why the server takes no order', async () => {
  vi.mocked(placeOrderApp).mockResolvedValue({ success: false, errorMsg: '商品已下架' } as never);
  expect(await buyInAppStore(301)).toBe(false);
  expect(vi.mocked(showToast).mock.calls).toEqual([['商品已下架']]);
});
