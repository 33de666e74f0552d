/*
 * Plays App Store sales and restores against a simulated store and server. A test announces
 * purchases or errors through the listeners that the code under test has registered, and the
 * server records what it is asked to verify. Two lists then tell the outcome: what was sent for
 * checking, and which transactions were finished. All tests share one IosIAP instance, so recorded
 * calls, storage and the instance's events are cleared before each.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import type { StoreError, StorePurchase } from '#/shell/appStore';
import { mdRNEventEmitter } from '#/shell/testShell';
import { IapOrderStore } from './iapOrderStore';
import { IosIAP } from './iosIap';
import { inAppPay } from './pay';
import { Unsettled } from './unsettled';

vi.mock('#/api/client', () => import('#/api/testClient'));

/**
 * Hoisted because vi.mock moves above the imports, and its factory needs this object by then.
 */
const appStore = vi.hoisted(() => ({
  connect: vi.fn(async () => {}),
  products: async (ids: string[]) => ids.map((productId) => ({ productId })),
  buy: vi.fn(),
  unfinished: vi.fn(async (): Promise<StorePurchase[]> => []),
  finish: vi.fn(async (_id: string) => {}),
  // Does nothing until onPurchase puts the registered listener here; a later registration takes
  // the place of the former one.
  tell: (_purchase: StorePurchase) => {},
  onPurchase(listener: (purchase: StorePurchase) => void) {
    appStore.tell = listener;
    return { remove() {} };
  },
  fail: (_error: StoreError) => {},
  onError(listener: (error: StoreError) => void) {
    appStore.fail = listener;
    return { remove() {} };
  },
}));
vi.mock('#/shell/appStore', () => ({ appStore }));

const verify = '/lumi-server/V3/iosVerifyReceipt';
const iap = IosIAP.getInstance();
/**
 * Without an account token the store names no order, and only the record in IapOrderStore can tell
 * which one was paid.
 */
const purchase = (transactionId: string, accountToken?: string): StorePurchase => ({
  transactionId,
  productId: 'p1',
  receipt: 'receipt',
  accountToken,
});
const finished = () => appStore.finish.mock.calls.flat();
/**
 * Gives one entry for each recorded call: the order number of the sale, then transaction and order
 * in pairs. A sale reads ['order-1', 't1:order-1'], while a restore has '' in the first place.
 */
const checked = () =>
  server.calls.map(({ sent }) => {
    const { outTradeNo, orderParam } = sent as {
      outTradeNo: string;
      orderParam: { transactionId: string; applicationUsername: string }[];
    };
    return [
      outTradeNo,
      ...orderParam.map((one) => `${one.transactionId}:${one.applicationUsername}`),
    ];
  });

beforeEach(async () => {
  server.reset();
  vi.clearAllMocks();
  localStorage.clear();
  iap.removeAllEvent();
  // Set anew each time, because clearing the mocks forgets their calls but not an implementation
  // that an earlier test put in.
  appStore.buy.mockImplementation(async () => {
    const bought = purchase('t1', 'ORDER-1');
    appStore.tell(bought);
    return bought;
  });
});

/**
 * Turns success and failure into one string, so a test can compare either directly.
 */
const buy = () =>
  iap.buy({ skufull: 'p1', outTradeNo: 'order-1' }).then(
    () => 'delivered',
    (error: Error) => error.message,
  );

const awaitsVerdict = '已付款，正在等待 App Store 确认，重新打开应用后到账，请勿重复购买';

// A row holds the server's answer, what the buyer is told and which ids are finished. In the first
// row t1 comes twice, from the server's list and again at the end, and the invalid 'bad' is
// finished too. Without a verdict the list stays empty, so the store still holds the purchase for
// a later restore.
it.each([
  [
    'confirms it',
    () => ({ verifySuccess: true, transactionIds: ['t1', 't0'], invalidTransactionIds: ['bad'] }),
    'delivered',
    ['t1', 't0', 'bad', 't1'],
  ],
  [
    'confirms it without lists',
    () => ({ verifySuccess: true, transactionIds: null, invalidTransactionIds: null }),
    'delivered',
    ['t1'],
  ],
  ['rejects it', () => ({ verifySuccess: false }), '支付失败', ['t1']],
  ['gives no verdict', () => ({}), awaitsVerdict, []],
  ['refuses to answer', () => refuse('忙'), awaitsVerdict, []],
  [
    'cannot be reached',
    () => {
      throw new Error('offline');
    },
    awaitsVerdict,
    [],
  ],
])(
  'answers the buyer and finishes the purchase only on a verdict: the server %s',
  async (_, answer, outcome, ids) => {
    server.on(verify, answer);
    expect(await buy()).toBe(outcome);
    // Finishing may still be under way when the buyer has the answer, hence the wait.
    await vi.waitFor(() => expect(finished()).toEqual(ids));
    expect(checked()).toEqual([['order-1', 't1:order-1']]);
  },
);

it('refuses to sell while the store cannot be reached', async () => {
  // Fails just once: the second purchase proves that a failed connection is tried again and not
  // remembered.
  appStore.connect.mockRejectedValueOnce(new Error('no store'));
  expect(await buy()).toBe('no store');
  server.on(verify, () => ({ verifySuccess: true }));
  expect(await buy()).toBe('delivered');
});

it('delivers a purchase that waited for a parent, and calls it no failure', async () => {
  server.on(verify, () => ({ verifySuccess: true, transactionIds: ['t1'] }));
  appStore.buy.mockImplementation(async () => {
    // The store reports the delay as an error, too.
    appStore.fail({ message: 'deferred', isCancel: false });
    // No purchase yet, so the buyer hears that the request is out. The call of tell further down
    // plays the approval.
    return undefined;
  });
  expect(await buy()).toBe('购买申请已发出，批准后自动到账，请勿重复购买');
  appStore.tell(purchase('t1', 'ORDER-1'));
  await vi.waitFor(() => expect(finished()).toEqual(['t1']));
  // No sale waits any longer, so the first place is empty and the order travels with the
  // transaction alone.
  expect(checked()).toEqual([['', 't1:order-1']]);
});

it('delivers an earlier purchase without touching the one in progress', async () => {
  server.on(verify, () => ({ verifySuccess: true, transactionIds: ['t0'] }));
  let pay = () => {};
  appStore.buy.mockImplementation(
    () =>
      new Promise((resolve) => {
        pay = () => {
          appStore.tell(purchase('t1', 'order-1'));
          resolve(purchase('t1', 'order-1'));
        };
      }),
  );
  const outcome = vi.fn();
  buy().then(outcome);
  // The sale has to be with the store before the replay arrives, or there would be nothing in
  // progress to disturb.
  await vi.waitFor(() => expect(appStore.buy).toHaveBeenCalled());
  // Neither a replay nor a new set-up, after a login, ends the wait.
  appStore.tell(purchase('t0', 'order-0'));
  await iap.setupTransactionObserver();
  await vi.waitFor(() => expect(finished()).toEqual(['t0']));
  expect(outcome).not.toHaveBeenCalled();

  pay();
  await vi.waitFor(() => expect(outcome).toHaveBeenCalledWith('delivered'));
  expect(checked()).toEqual([
    ['', 't0:order-0'],
    ['order-1', 't1:order-1'],
  ]);
});

it.each([
  ['delivers it', () => ({ verifySuccess: true, transactionIds: ['t1'] }), '已到账', true],
  ['rejects it', () => ({ verifySuccess: false }), '支付失败', true],
  ['refuses to answer', () => refuse('忙'), '正在等待', false],
])(
  'the store gives an undelivered purchase back instead of selling anew, and the server %s',
  async (_, answer, text, isFinished) => {
    // Leaves t1 paid but without a verdict, which is the state in which the store hands it back.
    server.on(verify, () => refuse('忙'));
    expect(await buy()).toBe(awaitsVerdict);

    // Its listeners hear of a purchase only once.
    appStore.buy.mockImplementation(async () => purchase('t1', 'ORDER-1'));
    server.reset();
    server.on(verify, answer);
    const again = iap.buy({ skufull: 'p1', outTradeNo: 'order-2' });
    await expect(again).rejects.toThrow(text);
    // Although order-2 was asked for, t1 is checked under order-1, the order its money was paid
    // for.
    expect(checked()).toEqual([['', 't1:order-1']]);
    expect(finished().includes('t1')).toBe(isFinished);
    // The record must not move to order-2, or a later restore would deliver the wrong order.
    expect(await IapOrderStore.readData('t1')).toBe('order-1');
  },
);

it('restores what has an order, drops what has none, and keeps what cannot be told now', async () => {
  server.on(verify, () => ({ verifySuccess: true, transactionIds: ['stored', 'named'] }));
  await IapOrderStore.saveData('stored', 'order-1');
  // Only the first read fails, the one for 'unread'. That says nothing about its order, so it is
  // neither checked nor finished.
  const read = vi.spyOn(IapOrderStore, 'readData').mockImplementationOnce(async () => {
    throw new Error('locked');
  });
  await iap.restore([
    purchase('unread'),
    purchase('stored'),
    purchase('named', 'ORDER-2'),
    purchase('nobody'),
  ]);
  read.mockRestore();
  expect(checked()).toEqual([['', 'stored:order-1', 'named:order-2']]);
  // 'nobody' has neither record nor token and is finished first, as it needs no answer from the
  // server.
  expect(finished()).toEqual(['nobody', 'stored', 'named']);
});

it('keeps every entry of the index when several are written at once', async () => {
  await Promise.all(['a', 'b', 'c'].map((id) => IapOrderStore.saveData(id, `order ${id}`)));
  await Promise.all([IapOrderStore.deleteData('b'), IapOrderStore.saveData('a', 'order d')]);
  // b is gone, and saving a again changed its order without adding a second entry.
  expect(await IapOrderStore._getStoredKeys()).toEqual(['a', 'c']);
  expect(await IapOrderStore.readData('a')).toBe('order d');
  await IapOrderStore.deleteAllData();
  expect([await IapOrderStore.readData('a'), await IapOrderStore._getStoredKeys()]).toEqual([
    null,
    [],
  ]);
});

it('keeps a purchase without a receipt for the next restore, and does not call it failed', async () => {
  const bought = { ...purchase('t1'), receipt: '' };
  appStore.buy.mockImplementation(async () => {
    appStore.tell(bought);
    return bought;
  });
  server.on('/lumi-server/pay/place/order', () => ({ skufull: 'p1', outTradeNo: 'order-1' }));
  await expect(inAppPay({ skuId: 1, payType: '3' })).rejects.toBeInstanceOf(Unsettled);
  const toasts = mdRNEventEmitter.showToast.mock.calls.map(([text]) => text);
  expect(toasts).toEqual([expect.stringContaining('已付款')]);

  server.reset();
  server.on(verify, () => ({ verifySuccess: true, transactionIds: ['t1'] }));
  // This purchase carries no token, so the restores below depend on the record and must wait until
  // it is written.
  await vi.waitFor(async () => expect(await IapOrderStore.readData('t1')).toBe('order-1'));
  // The store still has no receipt, so this restore sends nothing and finishes nothing.
  appStore.unfinished.mockResolvedValueOnce([bought]);
  await iap.restore([bought]);
  expect([checked(), finished()]).toEqual([[], []]);

  // Now the receipt is there, and the same transaction is checked under its recorded order and
  // finished.
  appStore.unfinished.mockResolvedValueOnce([purchase('t1')]);
  await iap.restore([purchase('t1')]);
  expect([checked(), finished()]).toEqual([[['', 't1:order-1']], ['t1']]);
});
