/*
 * Drives the payment sheet with its services mocked, and checks when a press may lead to a
 * portrait and when a portrait counts as bought. Each test starts with goods at 29 and an open
 * sheet, presses the button and then reads the calls of pay, createLovePortrait and onSuccess. The
 * list of created portraits is not emptied between tests, so expectations use its length and no
 * fixed id.
 */
import { Provider } from 'react-redux';
import { beforeEach, expect, it, vi } from 'vitest';
import { createLovePortrait } from '#/api/lovePortrait';
import { getLoveLovePortraitGoodsApi } from '#/api/orders';
import { pay } from '#/features/payments/pay';
import { Unsettled } from '#/features/payments/unsettled';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { press, setUpDrawing, wait } from '#/ui/testing';
import { LovePortraitPay } from './LovePortraitPay';

vi.mock('react-native-safe-area-context', async () => ({
  SafeAreaInsetsContext: (await import('react')).createContext(null),
  initialWindowMetrics: null,
}));
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/features/payments/pay', () => ({ pay: vi.fn() }));
vi.mock('#/features/payments/LumiCoinPay', () => ({ LumiCoinPay: () => null }));
vi.mock('#/features/payments/sheetParts/ContactService', () => ({ ContactService: () => null }));
vi.mock('#/api/orders', () => ({ getLoveLovePortraitGoodsApi: vi.fn() }));
// This server lists portraits as soon as they are created.
const created = vi.hoisted(() => [] as { reportId: number }[]);
// Vitest moves vi.mock above the imports, so the array that this factory uses has to come from
// vi.hoisted. The list is handed out as a copy, so one fetched earlier does not grow when another
// portrait is created.
vi.mock('#/api/lovePortrait', () => ({
  getLovePortraitList: async () => ({ success: true, content: [...created] }),
  createLovePortrait: vi.fn(async () => {
    const portrait = { reportId: created.length + 1 };
    created.push(portrait);
    return { success: true, content: portrait };
  }),
}));

const draw = setUpDrawing();
const onSuccess = vi.fn();
/**
 * Draws the sheet with the given props. Its onClose draws it again hidden and with the same id,
 * which is the part a parent would play.
 */
const sheet = (visible: boolean, id = 1) =>
  draw(
    <Provider store={store}>
      <LovePortraitPay
        {...{ visible, onSuccess }}
        gender={1}
        archiveData={{ id }}
        onClose={() => sheet(false, id)}
      />
    </Provider>,
  );
/**
 * The button holds a press back for 300 ms, so the wait has to outlast that and the purchase that
 * follows.
 */
async function buy() {
  press('确认并支付¥29');
  await wait(2000);
}

beforeEach(async () => {
  vi.clearAllMocks();
  const goods = { skuId: 5, price: 29, supportPayTypes: ['1' as const] };
  vi.mocked(getLoveLovePortraitGoodsApi).mockResolvedValue({ success: true, content: goods });
  sheet(true);
  await wait(0);
});

// The sheet is hidden while the press is still held back. When it arrives, handlePay finds isOpen
// false and returns before a portrait is created.
it('takes nothing from somebody who closes the sheet right after the press', async () => {
  press('确认并支付¥29');
  sheet(false);
  await wait(2000);
  expect(createLovePortrait).not.toHaveBeenCalled();
});

// Covers two kinds of refusal: an ordinary error thrown by pay, and an answer without success.
// Both attempts must reach pay, hence 2, and neither may reach onSuccess, hence 0.
it('does not take a portrait for bought when its payment was refused', async () => {
  vi.mocked(pay).mockRejectedValueOnce(new Error('已下架'));
  vi.mocked(pay).mockResolvedValueOnce({ success: false, payType: '1' });
  await buy();
  await buy();
  expect([pay, onSuccess].map((each) => vi.mocked(each).mock.calls.length)).toEqual([2, 0]);
  expect(showToast).not.toHaveBeenCalled();
});

// An Unsettled payment may have gone through, so the customer still gets the portrait. The total
// of two calls to pay shows one for each profile: the unsettled purchase is not charged again.
it('gives the portrait whose payment got no answer, and sells one about somebody else', async () => {
  vi.mocked(pay).mockRejectedValue(new Unsettled('lost'));
  await buy();
  expect(onSuccess).toHaveBeenLastCalledWith({ reportId: created.length });
  vi.mocked(pay).mockResolvedValue({ success: true, payType: '1' });
  // The first purchase closed the sheet, so it is drawn open again, now for profile 2. The short
  // wait lets its goods arrive before the button is pressed.
  sheet(true, 2);
  await wait(0);
  await buy();
  expect(pay).toHaveBeenCalledTimes(2);
  expect(onSuccess).toHaveBeenLastCalledWith({ reportId: created.length });
});
