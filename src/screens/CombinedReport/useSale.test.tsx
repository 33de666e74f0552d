/*
 * Checks that choosing another pair while a payment is unsettled does not lead to a second
 * payment. The number the fake server returns stands for the chosen pair, and the mocked `pay`
 * leaves its outcome open each time.
 */
import { Provider } from 'react-redux';
import { expect, it, vi } from 'vitest';
import { server } from '#/api/testClient';
import { pay } from '#/features/payments/pay';
import { unsettle } from '#/features/payments/unsettled';
import StorageKeys from '#/shell/constants';
import { store as stored } from '#/shell/testShell';
import { store } from '#/store';
import { getUserSelectProfile } from '#/store/profiles';
import { setUpDrawing, wait } from '#/ui/testing';
import { useSale } from './useSale';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/features/payments/pay', () => ({ pay: vi.fn() }));

const draw = setUpDrawing();
let sale: ReturnType<typeof useSale>;
function Page() {
  sale = useSale();
  return null;
}

it('does not take a pair for unpaid because another one was chosen during the look', async () => {
  stored.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId: 1 }));
  let compositeDetailId = 1;
  server.on('/lumi-server/astrolabe/homePage', () => ({ goodsDetailVO: { skuId: 5, price: 9 } }));
  server.on('/lumi-server/astrolabe/profile/default', () => ({ compositeDetailId }));
  // An open outcome is the point here: the next attempt has to find out whether the report is
  // bought before it may pay again.
  vi.mocked(pay).mockImplementation(async () => unsettle(new Error('Network Error')));
  await store.dispatch(getUserSelectProfile());
  draw(
    <Provider store={store}>
      <Page />
    </Provider>,
  );
  await wait(0);
  void sale.onPay();
  await wait(2000);
  expect(pay).toHaveBeenCalledTimes(1);

  // The server now has pair 2, while the rendered hook still holds pair 1. The look must notice
  // the difference and stop; taking pair 2's "not bought" for an answer about pair 1 would call
  // `pay` again.
  compositeDetailId = 2;
  void sale.onPay();
  await wait(2000);
  expect(pay).toHaveBeenCalledTimes(1);
});
