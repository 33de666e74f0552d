/*
 * Drives the payment sheet through `onPaymentOption`, the call a page would make, and checks what
 * reaches `pay`, the callbacks and the toast. `pay` is replaced by a promise that stays open until
 * the test calls `answer`, so a test can act while a payment is still running. The sheet is drawn
 * anew before each test, which registers its handler; a request can arrive only after that. The
 * waits let the 300 ms given to `usePayPress` go by.
 */
import { act } from 'react';
import { Provider } from 'react-redux';
import { beforeEach, expect, it, vi } from 'vitest';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { pay } from '../pay';
import type { PayResult } from '../types';
import { onPaymentOption, PaymentOption } from '.';
import type { PaymentOptionRequest } from './channel';

// Focus becomes a plain effect, so drawing the sheet registers its handler without any navigation
// around it.
vi.mock('@react-navigation/native', async () => {
  const { useEffect } = await import('react');
  return { useFocusEffect: useEffect };
});
vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('../pay', () => ({ pay: vi.fn() }));
vi.mock('../agreementPage', () => ({ openAgreementPage() {} }));

const draw = setUpDrawing();
let answer: (result: Pick<PayResult, 'success'>) => void;
beforeEach(() => {
  vi.clearAllMocks();
  // Set again for each test: `clearAllMocks` drops the recorded calls, but one test below leaves
  // `pay` rejecting.
  vi.mocked(pay).mockImplementation(
    ({ payType }) =>
      new Promise((paid) => {
        answer = (result) => paid({ ...result, payType: payType || '1' });
      }),
  );
  draw(
    <Provider store={store}>
      <PaymentOption />
    </Provider>,
  );
});
const ask = (request: PaymentOptionRequest) => act(() => onPaymentOption(request));

it('pays what was confirmed, whatever is asked for in between', async () => {
  const [first, second] = [vi.fn(), vi.fn()];
  ask({ skuId: 1, payMethod: '2', extraParams: { from: 'a' }, successCb: first });
  press('确认支付');
  press('确认支付');
  // The sheet now holds goods 2, yet the order must still carry goods 1 and method 2, as they were
  // at the press.
  ask({ skuId: 2, payMethod: '4', successCb: second });
  await wait(300);
  press('确认支付');
  await wait(300);
  const order = { skuId: 1, payType: '2', extraParams: { from: 'a' } };
  expect(vi.mocked(pay).mock.calls).toEqual([[order]]);

  await act(async () => answer({ success: true }));
  await wait(400);
  expect(first.mock.calls).toEqual([[{ success: true, payType: '2', platform: 'android' }]]);
  expect(second).not.toHaveBeenCalled();
  // The sheet stays open because it now shows another request than the one that was paid.
  expect(shown()).toContain('确认支付');
});

it('forgets the callback of the request before, and pays by the row that is ticked', async () => {
  const before = vi.fn();
  ask({ skuId: 1, successCb: before });
  // Method 3 has no row, so the sheet falls back to method 1 and pays by that.
  ask({ skuId: 2, payMethod: '3' });
  press('确认支付');
  await wait(300);
  await act(async () => answer({ success: true }));
  await wait(400);
  expect(vi.mocked(pay).mock.lastCall?.[0]).toMatchObject({ skuId: 2, payType: '1' });
  expect(before).not.toHaveBeenCalled();
  expect(shown()).toBe('');
});

it('sells nothing that has no number, and stays open after a failure', async () => {
  const told = vi.fn();
  ask({ skuId: 0, successCb: told });
  press('确认支付');
  await wait(300);
  expect(vi.mocked(showToast).mock.calls).toEqual([['商品信息有误，无法支付']]);
  expect(told).not.toHaveBeenCalled();

  vi.mocked(pay).mockRejectedValue(new Error('预下单失败'));
  ask({ skuId: 1, payMethod: '1', successCb: told });
  press('确认支付');
  await wait(700);
  expect(told.mock.calls).toEqual([[{ success: false, payType: '1', platform: 'android' }]]);
  expect(shown()).toContain('确认支付');
});

// The second tap comes at 350 ms and the answer at 400; a second later there is still one payment,
// so the tap was not kept for afterwards.
it.each([true, false])('drops a tap made during a payment that ends with %s', async (success) => {
  ask({ skuId: 1, payMethod: '4' });
  press('确认支付');
  await wait(350);
  press('确认支付');
  await wait(50);
  await act(async () => answer({ success }));
  await wait(1000);
  expect(pay).toHaveBeenCalledTimes(1);
});
