/*
 * Draws the question sheet with its network, payment and recharge parts replaced, and checks when
 * a press leads to an order. Each test sets what `queryGoodsList` answers, draws the sheet for a
 * master type, and presses the button by its title, which holds the price once goods are there.
 * Toasts and calls to `pay` are then counted, because a refused press shows itself only there.
 */
import { act } from 'react';
import { Provider } from 'react-redux';
import { beforeEach, expect, it, vi } from 'vitest';
import { type GoodsList, type GoodsSku, queryGoodsList } from '#/api/orders';
import type { ApiEnvelope } from '#/api/types';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import { pay } from '../pay';
import { TarotPay } from '.';

vi.mock('@react-navigation/native', () => ({ useFocusEffect: () => {} }));
vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('../pay', () => ({ pay: vi.fn() }));
vi.mock('../agreementPage', () => ({ openAgreementPage() {} }));
// Stands in for the recharge sheet with one word, so that the drawn text shows whether it is open.
vi.mock('../LumiCoinPay', () => ({
  LumiCoinPay: ({ visible }: { visible: boolean }) => (visible ? '充值' : null),
}));
vi.mock('#/api/orders', () => ({ queryGoodsList: vi.fn() }));

const draw = setUpDrawing();
const onChargeSucc = vi.fn();
const sheet = (masterType?: number) =>
  draw(
    <Provider store={store}>
      <TarotPay
        master={{ masterType }}
        residueTimes={2}
        useProvider={false}
        isVisibleTarotPay
        setIsVisibleTarotPay={() => {}}
        onChargeSucc={onChargeSucc}
        navigation={{ navigate() {} }}
      />
    </Provider>,
  );
/**
 * The number serves as both price and `skuId`, so a price in the button's title also tells which
 * goods would be ordered.
 */
const pack = (price: number, choosePayType?: '1' | '4'): GoodsSku => ({
  skuId: price,
  price,
  addCount: 1,
  choosePayType,
  supportPayTypes: ['1', '4'],
});
const reply = (...goodsDetailList: GoodsSku[]): ApiEnvelope<GoodsList> => ({
  success: true,
  content: { goodsDetailList, selectorChooseId: 0 },
});
/**
 * Replaces `getState` for code that reads the balance straight from the store; `restoreAllMocks`
 * takes it away before the next test.
 */
const setBalance = (lumiCoinBalance: number) =>
  vi
    .spyOn(store, 'getState')
    .mockReturnValue({ ...store.getState(), lumiCoin: { lumiCoinBalance } } as never);
const toasts = () => vi.mocked(showToast).mock.calls.map(([text]) => text);

beforeEach(() => {
  vi.restoreAllMocks();
  vi.mocked(showToast).mockClear();
  onChargeSucc.mockClear();
  vi.mocked(pay).mockReset().mockResolvedValue({ success: true, payType: '4' });
  vi.mocked(queryGoodsList).mockReset();
});

it('orders nothing before there are goods, and never one master’s for another', async () => {
  // Holds the open queries in the order they were made: 0 is for master 5, 1 for master 7.
  const answers: ((list: ReturnType<typeof reply>) => void)[] = [];
  vi.mocked(queryGoodsList).mockImplementation(() => new Promise((answer) => answers.push(answer)));
  sheet();
  expect(queryGoodsList).not.toHaveBeenCalled();
  sheet(5);
  // With no goods yet the press ends silently: neither an order nor a toast.
  press('确认并支付');
  await wait(3500);
  expect([pay, showToast].map((each) => vi.mocked(each).mock.calls.length)).toEqual([0, 0]);

  sheet(7);
  await act(async () => answers[1]?.(reply(pack(7))));
  // The answer for master 5 comes last and must not replace the goods of master 7, which is on
  // show.
  await act(async () => answers[0]?.(reply(pack(5))));
  expect(buttons()).toContain('确认并支付 ¥7');
  sheet(5);
  expect(buttons()).toContain('确认并支付');
});

it('counts 3.5 s from every press that was let through', async () => {
  vi.mocked(queryGoodsList).mockResolvedValue(reply(pack(30)));
  vi.mocked(pay).mockResolvedValue({ success: false, payType: '1' });
  sheet(5);
  const payments = [];
  // The presses fall at 0, 3400, 3500 and 6900 ms. The one at 3400 is refused and does not restart
  // the clock, so 3500 pays; 6900 is only 3400 after that and is refused.
  for (const pause of [0, 3400, 100, 3400]) {
    await wait(pause);
    press('确认并支付 ¥30');
    await wait(0);
    payments.push(vi.mocked(pay).mock.calls.length);
  }
  expect(payments).toEqual([1, 1, 2, 2]);
});

it('starts no payment while another one waits, however long that takes', async () => {
  vi.mocked(queryGoodsList).mockResolvedValue(reply(pack(30)));
  let answer = (_: { success: boolean; payType: '1' }) => {};
  vi.mocked(pay).mockImplementation(() => new Promise((paid) => (answer = paid)));
  sheet(5);
  await wait(0);
  press('确认并支付 ¥30');
  // This press is refused for coming 1000 ms after the first. The next one comes at 3500, when the
  // time is up, and is refused because the payment is still open.
  await wait(1000);
  press('确认并支付 ¥30');
  await wait(2500);
  // The first payment still waits.
  press('确认并支付 ¥30');
  expect(toasts()).toEqual(['请等待一段时间后再尝试', '请等待一段时间后再尝试']);
  await act(async () => answer({ success: true, payType: '1' }));
  // The pack names no method of its own, so the order goes out with an empty `payType`.
  expect(vi.mocked(pay).mock.calls).toEqual([[{ skuId: 30, payType: '' }]]);
  expect(onChargeSucc.mock.calls).toEqual([[true]]);
});

it.each([
  [30, 1, ['支付成功']],
  [29.9, 0, ['余额不足请充值']],
])('with %s coins, 30 are paid %s times', async (balance, times, texts) => {
  setBalance(balance);
  vi.mocked(queryGoodsList).mockResolvedValue(reply(pack(30, '4')));
  sheet(5);
  await wait(0);
  press('确认并支付 30币');
  await wait(0);
  expect(pay).toHaveBeenCalledTimes(times);
  expect(toasts()).toEqual(texts);
  // The recharge sheet is drawn last, so its word ends the text exactly when the coins fell short.
  expect(shown().endsWith('充值')).toBe(times === 0);
});
