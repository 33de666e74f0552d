/*
 * Plays the purchase of the coupon package through the drawn popup, from the call that opens it to
 * the request for payment. The goods request, `pay` and the toast are mocked, while the delays and
 * the popup's state are real, so the tests step through time with `wait`. `beforeEach` sets a
 * package that may be bought and a payment that succeeds; a test overrides either before the step
 * that reads it.
 */
import { act } from 'react';
import { Provider } from 'react-redux';
import { beforeEach, expect, it, vi } from 'vitest';
import { type GoodsSku, getLianMaiCouponGoodsApi } from '#/api/orders';
import { ConfigSettingsContext } from '#/features/settings/configSettings';
import { pressBackKey } from '#/platform/backKey.web';
import { defaultConfig } from '#/session/defaultConfig';
import { mdRNEventEmitter } from '#/shell/testShell';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { pay } from '../pay';
import { onLianMaiCouponExchangePopup } from '../popups';
import { LianMaiCouponExchangePopup } from '.';

// Vitest lifts `vi.mock` above the imports, so the factory has to fetch `createContext` itself.
vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});
vi.mock('#/platform/webView', () => ({ WebView: () => null }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('../pay', () => ({ pay: vi.fn() }));
vi.mock('#/api/orders', () => ({ getLianMaiCouponGoodsApi: vi.fn() }));

const draw = setUpDrawing();
const popup = (switches: Partial<typeof defaultConfig> = {}) =>
  draw(
    <Provider store={store}>
      <ConfigSettingsContext value={{ ...defaultConfig, ...switches }}>
        <LianMaiCouponExchangePopup />
      </ConfigSettingsContext>
    </Provider>,
  );
/**
 * The awaited `act` lets the mocked answer arrive, so the price is on the button when the test
 * goes on.
 */
const open = (successCb?: () => void) =>
  act(async () => onLianMaiCouponExchangePopup({ visible: true, successCb }));
const goods: GoodsSku = { skuId: 7, price: 10, supportPayTypes: ['1', '4'], allowExchange: true };
const answerWith = (content?: GoodsSku) =>
  vi
    .mocked(getLianMaiCouponGoodsApi)
    .mockResolvedValue({ success: Boolean(content), content } as never);
const choose = (name: string) =>
  act(() => document.querySelector<HTMLElement>(`[role=radio][aria-label=${name}]`)?.click());
// Clearing forgets the calls but keeps what a mock returns, so an answer changed by one test has
// to be set again for the next.
beforeEach(() => {
  vi.clearAllMocks();
  mdRNEventEmitter.getAppParameter.mockReturnValue({ brand: 'vivo' });
  vi.mocked(pay).mockResolvedValue({ success: true, payType: '1' });
  answerWith(goods);
});

it('pays once for a burst, in the way chosen by then, and calls back the one who asked', async () => {
  const bought = vi.fn();
  popup();
  await open(bought);
  // This opening brings no callback; the one from the first must still be called, and once.
  await open();
  press('确认并支付10币');
  press('确认并支付10币');
  await wait(400);
  expect(pay).not.toHaveBeenCalled();
  // At 400 ms nothing is paid yet. The choice made now is the one that counts when `pay` is
  // called, by 600 ms.
  choose('微信支付');
  await wait(200);
  expect(vi.mocked(pay).mock.calls).toEqual([[{ skuId: 7, payType: '1' }]]);
  await wait(400);
  expect([shown(), bought.mock.calls.length]).toEqual(['', 1]);
  expect(showToast).toHaveBeenCalledWith('兑换成功');
});

it('asks to agree first, where the settings want that', async () => {
  mdRNEventEmitter.getAppParameter.mockReturnValue({ brand: 'huawei' });
  answerWith({ ...goods, allowExchange: false });
  popup({ hideTarotAndAstroOnline: true });
  await open();
  press('确认并支付10币');
  await wait(300);
  expect(shown()).toContain('请详读并同意');
  // Whether it may be bought is then the server's to say.
  press('同意并继续');
  await wait(300);
  expect(pay).toHaveBeenCalledTimes(1);
});

it('sells nothing that the server does not allow', async () => {
  popup();
  // Early enough, though the popup is drawn: the package is only asked for when it becomes
  // visible.
  answerWith({ ...goods, allowExchange: false });
  await open();
  press('确认并支付10币');
  await wait(600);
  expect(vi.mocked(showToast).mock.calls).toEqual([['已购买过，不能重复购买']]);
  expect(pay).not.toHaveBeenCalled();
});

it('only asks for a package that did not come, and sells it once it has been seen', async () => {
  popup();
  // The first request fails, so the button has no price. Pressing it asks again, and the press
  // right behind it, on a price that has only just come, must not buy.
  vi.mocked(getLianMaiCouponGoodsApi).mockRejectedValueOnce(new Error('Network Error'));
  await open();
  press('确认并支付--币');
  await wait(0);
  press('确认并支付10币');
  await wait(600);
  expect(vi.mocked(showToast).mock.calls).toEqual([['请选择充值金额']]);
  expect(pay).not.toHaveBeenCalled();
  press('确认并支付10币');
  await wait(600);
  expect(pay).toHaveBeenCalledOnce();
});

it('pays once for two slow taps, also when the first is refused in between', async () => {
  vi.mocked(pay).mockResolvedValue({ success: false, payType: '4' });
  popup();
  await open();
  press('确认并支付10币');
  await wait(400);
  // By the first test, `pay` has not been called yet at 400 ms. The first tap's refusal therefore
  // falls within the next wait, and must not let this tap pay as well.
  press('确认并支付10币');
  await wait(1000);
  expect(pay).toHaveBeenCalledTimes(1);
});

it('pays nothing once it is closed', async () => {
  popup();
  await open();
  press('确认并支付10币');
  await wait(400);
  // The payment is still waiting at 400 ms, so closing has to stop a tap that was made before it.
  press('关闭');
  await wait(1000);
  expect(pay).not.toHaveBeenCalled();
});

it('closes at the back key, also under the question about the agreement', async () => {
  mdRNEventEmitter.getAppParameter.mockReturnValue({ brand: 'huawei' });
  popup({ hideTarotAndAstroOnline: true });
  await open();
  press('确认并支付10币');
  await wait(300);
  expect(shown()).toContain('请详读并同意');
  // One press takes away the question and the sheet beneath it.
  act(() => pressBackKey());
  await wait(400);
  expect(shown()).toBe('');
});
