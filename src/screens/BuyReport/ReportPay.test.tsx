/*
 * Presses the confirm button of `ReportPay` with payment, toasts and `findBought` mocked, and
 * checks which toast appears and how many orders go out. `sheet` draws the component with a price,
 * a `uuid` and its visibility, `confirm` presses, and `wait` lets the debounce and slow replies
 * pass. The `unsettled` module is not mocked, so unanswered payments go through its real handling.
 */
import { Provider } from 'react-redux';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { pay } from '#/features/payments/pay';
import { unsettle } from '#/features/payments/unsettled';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { buttons, press, setUpDrawing, wait } from '#/ui/testing';
import { ReportPay } from './ReportPay';

vi.mock('@react-navigation/native', () => ({ useNavigation: () => ({}) }));
vi.mock('react-native-safe-area-context', async () => ({
  SafeAreaInsetsContext: (await import('react')).createContext(null),
  initialWindowMetrics: null,
}));
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/features/payments/pay', () => ({ pay: vi.fn() }));
vi.mock('#/features/payments/agreementPage', () => ({}));
vi.mock('#/features/payments/LumiCoinPay', () => ({ LumiCoinPay: () => null }));

const findBought = vi.fn(async () => false);

const draw = setUpDrawing();
/**
 * The title is `确认支付` in coins and `确认并支付` otherwise; the beginning they share finds either.
 */
const confirm = () => press(buttons().find((name) => name?.startsWith('确认')) ?? '');

/** Only coins are offered, though WeChat is named as the first choice. */
function sheet(price: number, uuid: string, isVisible = true) {
  const lumiCoin = { lumiCoinBalance: 12, isBalanceKnown: true, isBalanceLost: false };
  vi.spyOn(store, 'getState').mockReturnValue({ ...store.getState(), lumiCoin } as never);
  draw(
    <Provider store={store}>
      <ReportPay
        {...{ price, uuid, findBought }}
        supportPayTypes={['4']}
        choosePayType="1"
        isVisibleTarotPay={isVisible}
        setIsVisibleTarotPay={() => {}}
      />
    </Provider>,
  );
}

beforeEach(() => {
  vi.mocked(showToast).mockClear();
  // The reset also drops what an earlier test queued or set on `pay`, so a test begins with a
  // payment that succeeds at once.
  vi.mocked(pay).mockReset().mockResolvedValue({ success: true, payType: '4' });
});

// The middle row lacks both coins and a `uuid` yet expects the message about coins, which fixes
// the order of the two checks.
it.each([
  [12, 'one', '支付成功'],
  [12.01, '', '余额不足请充值'],
  [12, '', '请刷新页面重新购买~'],
])('with 12 coins, %f for "%s" says %s', async (price, uuid, toast) => {
  sheet(price, uuid);
  confirm();
  // As long as the debounce of the button, so `buy` has run by the end of it.
  await wait(600);
  expect(vi.mocked(showToast).mock.calls).toEqual([[toast]]);
});

it('pays once for presses during a slow order and after it, but again after a failure', async () => {
  const slowly = (success: boolean) => () =>
    new Promise<never>((done) => setTimeout(done, 1000, { success }));
  // With presses every 700 ms and a debounce of 600, the first order runs from 600 to 1600 and
  // fails. Presses at 700 and 1400 fall into it and do nothing. The press at 2100 orders again
  // from 2700 to 3700 and succeeds; those from 4200 on find the report paid. That makes two orders
  // for ten presses.
  vi.mocked(pay).mockImplementationOnce(slowly(false)).mockImplementation(slowly(true));
  sheet(12, 'one');
  for (let count = 0; count < 10; count++) {
    confirm();
    await wait(700);
  }
  const order = { skuId: 0, extraParams: { uuid: 'one' }, payType: '4' };
  expect(vi.mocked(pay).mock.calls).toEqual([[order], [order]]);
});

it('stays locked until it is known whether a lost payment went through', async () => {
  vi.mocked(pay).mockImplementation(async () => unsettle(new Error('Network Error')));
  // `setTimeout` hands its third argument to `found`, so the look answers `true` after a second.
  // Presses come every 700 ms, so at least one falls within that second.
  findBought.mockImplementation(() => new Promise((found) => setTimeout(found, 1000, true)));
  sheet(12, 'lost');
  for (let count = 0; count < 5; count++) {
    confirm();
    await wait(700);
  }
  expect(pay).toHaveBeenCalledTimes(1);
  expect(vi.mocked(showToast).mock.calls).toEqual([['支付成功']]);
});

describe('after a payment without a word', () => {
  beforeEach(async () => {
    // Leaves the report `late` with a payment that got no answer and one look that found nothing,
    // which is where both tests below begin.
    vi.mocked(pay).mockImplementationOnce(async () => unsettle(new Error('Network Error')));
    findBought.mockReset().mockResolvedValueOnce(false);
    sheet(12, 'late');
    confirm();
    await wait(2500);
  });

  it('looks for the report before it calls its buyer short of coins', async () => {
    findBought.mockResolvedValueOnce(true);
    // A price above the 12 coins would bring the message about the balance if the order were tried
    // first.
    sheet(12.01, 'late');
    confirm();
    await wait(700);
    expect(vi.mocked(showToast).mock.calls).toEqual([['支付成功']]);
  });

  it('pays nothing for somebody who closes the sheet during the look', async () => {
    findBought.mockImplementation(() => new Promise((found) => setTimeout(found, 1000, false)));
    confirm();
    await wait(700);
    // The press has waited out its 600 ms and the look is about 100 ms old when the sheet closes.
    // The one call counted below is the payment from the setup.
    sheet(12, 'late', false);
    await wait(2000);
    expect(pay).toHaveBeenCalledTimes(1);
  });
});

it('pays nothing for somebody who has closed the sheet right after the press', async () => {
  sheet(12, 'one');
  confirm();
  // Half the debounce, so the sheet closes while the press is still waiting.
  await wait(300);
  sheet(12, 'one', false);
  await wait(600);
  expect(pay).not.toHaveBeenCalled();
});
