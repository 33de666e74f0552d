import { phoneName } from '#/platform/device.web';
import type { AppStore, StoreError, StorePurchase } from '../appStore';
import { answerCall, serviceAnswer } from './calls';
import { orderDetails } from './features/payment';

interface Transaction {
  transactionId: string;
  productId: string;
  accountToken: string;
  isFinished: boolean;
}

const key = `${phoneName}/appStore`;
const read = (): Transaction[] => JSON.parse(localStorage.getItem(key) || '[]');
const write = (all: Transaction[]) => localStorage.setItem(key, JSON.stringify(all));

/** The sandbox reads it again. */
const receiptOf = (all: Transaction[]) => btoa(JSON.stringify(all));

function unfinished(): StorePurchase[] {
  const all = read();
  return all
    .filter(({ isFinished }) => !isFinished)
    .map(({ isFinished, ...transaction }) => ({ ...transaction, receipt: receiptOf(all) }));
}

const purchaseListeners = new Set<(purchase: StorePurchase) => void>();
const errorListeners = new Set<(error: StoreError) => void>();

function subscribe<Listener>(listeners: Set<Listener>, listener: Listener) {
  listeners.add(listener);
  return { remove: () => listeners.delete(listener) };
}

type Outcome = 'paid' | 'waiting' | 'failed' | 'cancelled';

async function askPerson(orderNumber: string): Promise<Outcome> {
  const { ask } = await import('#/platform/panels');
  return ask<Outcome>({
    title: 'App Store',
    text: '这里不会产生真实扣款',
    details: await orderDetails(orderNumber),
    choices: [
      { text: '购买', value: 'paid' },
      { text: '请家长批准', value: 'waiting', look: 'quiet' },
      { text: '购买失败', value: 'failed', look: 'danger' },
      { text: '取消', value: 'cancelled', look: 'quiet' },
    ],
    back: { value: 'cancelled' },
    sheet: true,
  });
}

/**
 * Plays the App Store. What was paid is kept over a reload until it is finished.
 * `phone.answer('appStoreBuy', 'paid')` saves the taps; "waiting" for somebody's approval, "failed"
 * and "cancelled" are the others.
 */
export const appStore: AppStore = {
  connect: () => serviceAnswer('appStoreConnect', {}, undefined),

  products: (ids) =>
    serviceAnswer(
      'appStoreProducts',
      { ids },
      ids.filter(Boolean).map((productId) => ({ productId })),
    ),

  async buy({ productId, accountToken }) {
    // Nothing is sold anew while an earlier purchase of it is unfinished: the store gives that one back.
    const earlier = unfinished().find((one) => one.productId === productId);
    if (earlier) return earlier;
    const outcome = await answerCall('appStoreBuy', { productId, accountToken }, () =>
      askPerson(accountToken),
    );
    if (outcome === 'failed' || outcome === 'cancelled') {
      const isCancel = outcome === 'cancelled';
      const message = isCancel ? 'The purchase was cancelled' : 'The purchase has failed';
      for (const listener of errorListeners) listener({ message, isCancel });
      throw new Error(message);
    }
    const transactionId = `${Date.now()}${Math.floor(Math.random() * 900 + 100)}`;
    // A phone gives the number back in capitals.
    const token = accountToken.toUpperCase();
    write([...read(), { transactionId, productId, accountToken: token, isFinished: false }]);
    // Approved while nobody looks, it is told of at the next start.
    if (outcome === 'waiting') return undefined;
    const purchase = unfinished().find((one) => one.transactionId === transactionId);
    if (purchase) for (const listener of purchaseListeners) listener(purchase);
    return purchase;
  },

  unfinished: async () => unfinished(),

  async finish(transactionId) {
    write(
      read().map((one) =>
        one.transactionId === transactionId ? { ...one, isFinished: true } : one,
      ),
    );
  },

  onPurchase(listener) {
    const waiting = unfinished();
    setTimeout(() => {
      if (purchaseListeners.has(listener)) waiting.forEach(listener);
    });
    return subscribe(purchaseListeners, listener);
  },

  onError: (listener) => subscribe(errorListeners, listener),
};
