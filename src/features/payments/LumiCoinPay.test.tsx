/*
 * Tests the sheet that sells coins: which packages it shows, what it charges, and in what order it
 * closes and tells its caller. The coin list and `pay` are mocked, and two tests hold their
 * promises open to decide themselves when an answer comes. The balance of 12.1 reaches the sheet
 * through the real store.
 */
import { act } from 'react';
import { Provider } from 'react-redux';
import { beforeEach, expect, it, vi } from 'vitest';
import { coinListApi } from '#/api/coins';
import type { GoodsList } from '#/api/orders';
import type { ApiEnvelope } from '#/api/types';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { LumiCoinPay } from './LumiCoinPay';
import { pay } from './pay';

vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/platform/webView', () => ({ WebView: () => null }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('./pay', () => ({ pay: vi.fn() }));
vi.mock('#/api/coins', () => ({
  coinListApi: vi.fn(),
  lumiCoinCountApi: async () => ({ success: true, content: { lumiCoinBalance: 12.1 } }),
}));

const draw = setUpDrawing();
const sheet = (props: Parameters<typeof LumiCoinPay>[0]) =>
  draw(
    <Provider store={store}>
      <LumiCoinPay {...props} />
    </Provider>,
  );

/**
 * Each price also serves as the package's id and its number of coins. `selectorChooseId` is the
 * place of the last one, counted from 0: `reply(6, 30)` gives 1, and the tests that pay expect 30
 * to be charged.
 */
const reply = (...prices: number[]): ApiEnvelope<GoodsList> => ({
  success: true,
  content: {
    goodsDetailList: prices.map((price) => ({
      skuId: price,
      price,
      addCount: price,
      supportPayTypes: ['1', '2'],
    })),
    selectorChooseId: prices.length - 1,
  },
});
/**
 * Matches the start of the label, as more may follow the name. Despite the `!` it gives null when
 * there is no such row, which the test of the offered ways relies on.
 */
const radio = (name: string) =>
  document.querySelector<HTMLElement>(`[role=radio][aria-label^="${name}"]`)!;

beforeEach(() => {
  vi.clearAllMocks();
  vi.mocked(coinListApi).mockResolvedValue(reply(6, 30));
});

it('shows the packages for the price of now, whatever answers last', async () => {
  const answers: ((list: ApiEnvelope<GoodsList>) => void)[] = [];
  vi.mocked(coinListApi).mockImplementation(() => new Promise((answer) => answers.push(answer)));
  sheet({ price: 30 });
  sheet({ price: 300 });
  // The request for 300 is answered first and the older one for 30 after it. The older answer
  // comes last and must still be dropped.
  await act(async () => answers[1]?.(reply(328)));
  await act(async () => answers[0]?.(reply(30)));
  expect(shown()).toContain('¥328');
  expect(shown()).not.toContain('¥30');
});

it('charges what is ticked once, and closes before it tells its caller', async () => {
  const steps: string[] = [];
  vi.mocked(showToast).mockImplementation((text) => void steps.push(String(text)));
  // Replaced once `pay` is called, so the payment stays open until the test ends it.
  let answer = (_: { success: boolean; payType: '2' }) => {};
  vi.mocked(pay).mockImplementation(() => new Promise((paid) => (answer = paid)));

  sheet({
    price: 30,
    setVisible: (visible) => {
      steps.push(`visible ${visible}`);
      // Some callers keep the sheet only while it is open.
      draw(null);
    },
    paySuccessHandle: () => steps.push('goes on'),
  });
  await wait(0);
  act(() => radio('支付宝').click());
  press('立即充值');
  press('立即充值');
  await wait(600);
  // Falls while the payment is still open, so it must not start a second one.
  press('立即充值');
  await wait(600);
  expect(vi.mocked(pay).mock.calls).toEqual([[{ skuId: 30, payType: '2' }]]);

  await act(async () => answer({ success: true, payType: '2' }));
  // The sheet is gone after the first step, as `setVisible` draws nothing in its place; the caller
  // must hear of the payment all the same.
  expect(steps).toEqual(['visible false', 'goes on', '充值成功']);
});

it('stays open after a payment that failed', async () => {
  vi.mocked(pay).mockRejectedValue(new Error('预下单失败'));
  const setVisible = vi.fn();
  sheet({ price: 30, setVisible });
  await wait(0);
  press('立即充值');
  await wait(600);
  expect(pay).toHaveBeenCalledTimes(1);
  expect([setVisible.mock.calls, vi.mocked(showToast).mock.calls]).toEqual([[], []]);
  // A failure has to leave the button usable: this press pays again.
  press('立即充值');
  await wait(600);
  expect(pay).toHaveBeenCalledTimes(2);
});

// Without packages nothing is selected, so there is no chooser. In the second case the package is
// selected although `selectorChooseId` is null, and its `supportPayTypes` of null stands for no
// restriction.
it.each([
  ['no packages', null, false],
  [
    'a package for every way to pay',
    [{ skuId: 6, price: 6, addCount: 6, supportPayTypes: null }],
    true,
  ],
])('offers the ways to pay for %s', async (_, goodsDetailList, isOffered) => {
  const content = { goodsDetailList, selectorChooseId: null };
  vi.mocked(coinListApi).mockResolvedValue({ success: true, content });
  sheet({ price: 30 });
  await wait(0);
  expect(Boolean(radio('支付宝'))).toBe(isOffered);
});

it('says how many coins are missing once the balance is known', async () => {
  sheet({ price: 30 });
  expect(shown()).not.toContain('需充值');
  void store.dispatch(fetchLumiCoinBalance());
  await wait(1500);
  // 30 - 12.1 is shown with two decimals, the balance as `formatPrice` gives it.
  expect(shown()).toMatch(/需充值\s*17\.90\s*余额\s*12\.1/);
});
