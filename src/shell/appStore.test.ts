/*
 * Checks how `buy` treats a rejected request: a deferred payment resolves to undefined, while a
 * cancelled one is thrown on to the caller.
 */
import { requestPurchase } from 'expo-iap';
import { expect, it, vi } from 'vitest';

// `buy` compares `error.code` with this mocked `ErrorCode`, so its texts must equal those given to
// `failure` below.
vi.mock('expo-iap', () => ({
  ErrorCode: { DeferredPayment: 'deferred-payment', UserCancelled: 'user-cancelled' },
  requestPurchase: vi.fn(),
}));

// A plain import gives the browser's.
const { appStore } = await vi.importActual<typeof import('./appStore')>('./appStore.ts');

const failure = (code: string) => Object.assign(new Error(code), { code });
const order = { productId: 'p1', accountToken: 'order-1', isSubscription: false };

it('takes a purchase that waits for a parent for none yet, and not for a failure', async () => {
  vi.mocked(requestPurchase).mockRejectedValueOnce(failure('deferred-payment'));
  expect(await appStore.buy(order)).toBeUndefined();
  vi.mocked(requestPurchase).mockRejectedValueOnce(failure('user-cancelled'));
  await expect(appStore.buy(order)).rejects.toThrow('user-cancelled');
});
