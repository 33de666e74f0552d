import {
  ErrorCode,
  fetchProducts,
  finishTransaction,
  getPendingTransactionsIOS,
  getReceiptDataIOS,
  initConnection,
  type Purchase,
  purchaseErrorListener,
  purchaseUpdatedListener,
  requestPurchase,
  requestReceiptRefreshIOS,
} from 'expo-iap';
import type { Subscription } from './contract';

/** Something that was paid for. The store keeps it until it is finished. */
export interface StorePurchase {
  transactionId: string;
  productId: string;
  /** The application's receipt, which names all its purchases. Empty: the store has none yet. */
  receipt: string;
  /** What the purchase was asked for with; the store may change its letter case. */
  accountToken?: string;
}

export interface StoreError {
  message: string;
  /** The person has closed the store's sheet. */
  isCancel: boolean;
}

/** What the application asks of the App Store. A browser plays it: `appStore.web.ts`. */
export interface AppStore {
  connect(): Promise<void>;
  /** Those of the products that are on sale. */
  products(ids: string[]): Promise<{ productId: string }[]>;
  /** Shows the store's sheet. `accountToken` is a UUID. No purchase: somebody else has to agree first. */
  buy(request: {
    productId: string;
    accountToken: string;
    isSubscription: boolean;
  }): Promise<StorePurchase | undefined>;
  unfinished(): Promise<StorePurchase[]>;
  /** A purchase that is finished already, or unknown, stays as it is. */
  finish(transactionId: string): Promise<void>;
  /** Tells of purchases just made and, after a start, of those that were left unfinished. */
  onPurchase(listener: (purchase: StorePurchase) => void): Subscription;
  onError(listener: (error: StoreError) => void): Subscription;
}

/** One at a time: a purchase is told of twice, and a refresh may ask for the Apple password. */
let refreshing: Promise<string> | undefined;

/** After a first purchase the receipt may not be on the phone yet. Empty: it cannot be had now. */
async function readReceipt() {
  const stored = await getReceiptDataIOS().catch(() => '');
  if (stored) return stored;
  refreshing ??= requestReceiptRefreshIOS()
    .catch(() => '')
    .finally(() => {
      refreshing = undefined;
    });
  return (await refreshing) || '';
}

async function described(purchase: Purchase): Promise<StorePurchase> {
  return {
    transactionId: purchase.id,
    productId: purchase.productId,
    receipt: await readReceipt(),
    accountToken: ('appAccountToken' in purchase && purchase.appAccountToken) || undefined,
  };
}

export const appStore: AppStore = {
  async connect() {
    if (!(await initConnection())) throw new Error('The App Store cannot be reached');
  },

  async products(ids) {
    const found = (await fetchProducts({ skus: ids, type: 'all' })) ?? [];
    return found.map(({ id }) => ({ productId: id }));
  },

  async buy({ productId, accountToken, isSubscription }) {
    const bought = await requestPurchase({
      type: isSubscription ? 'subs' : 'in-app',
      request: {
        apple: {
          sku: productId,
          appAccountToken: accountToken,
          andDangerouslyFinishTransactionAutomatically: false,
        },
      },
    }).catch((error) => {
      if (error.code === ErrorCode.DeferredPayment) return null;
      throw error;
    });
    const purchase = Array.isArray(bought) ? bought[0] : bought;
    return purchase ? described(purchase) : undefined;
  },

  unfinished: async () => Promise.all((await getPendingTransactionsIOS()).map(described)),

  async finish(transactionId) {
    const waiting = await getPendingTransactionsIOS();
    const purchase = waiting.find(({ id }) => id === transactionId);
    if (purchase) await finishTransaction({ purchase });
  },

  onPurchase: (listener) =>
    purchaseUpdatedListener((purchase) => void described(purchase).then(listener)),

  onError: (listener) =>
    purchaseErrorListener(({ code, message }) =>
      listener({ message, isCancel: code === ErrorCode.UserCancelled }),
    ),
};
