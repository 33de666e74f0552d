import { type IapOrderParam, iosVerifyReceipt, type PlaceOrderResult } from '#/api/orders';
import { appStore, type StoreError, type StorePurchase } from '#/shell/appStore';
import type { Subscription } from '#/shell/contract';
import { ENV } from '#/shell/environment';
import { hideLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { IapOrderStore } from './iapOrderStore';
import { Unsettled } from './unsettled';

interface Options {
  /** What to look up in the store. */
  productIdentifiers?: string[];
  /** `live`: the purchase just made; else an earlier one, delivered late. */
  finishCb?: (success: boolean, live: boolean, reason?: Error) => void;
  params?: { outTradeNo?: string };
}

// What the buyer hears when the goods have not come, and yet it is no failure.
const AWAITS_APPROVAL = '购买申请已发出，批准后自动到账，请勿重复购买';
const AWAITS_VERDICT = '已付款，正在等待 App Store 确认，重新打开应用后到账，请勿重复购买';
const EARLIER_DELIVERED = '此前付款的商品已到账，本次没有扣款';

const SUBSCRIPTIONS = 'com.vornel.lumen.renewal';

const orderParam = (purchase: StorePurchase, orderNumber: string): IapOrderParam => ({
  transactionId: purchase.transactionId,
  productId: purchase.productId,
  applicationUsername: orderNumber,
  productCount: 1,
});

/** The store may change the letter case of an order's number. */
const isSame = (token: string, orderNumber: string) =>
  token.toLowerCase() === orderNumber.toLowerCase();

/**
 * Purchases in the App Store. What somebody has paid stays with the store until the server has
 * given its verdict on the receipt; until then every start offers it to the server again.
 */
export class IosIAP {
  productIdentifiers: string[];
  products: { productId: string }[] = [];
  /** The server's number of the order that is being bought; empty: none. */
  applicationUsername = '';
  params: { outTradeNo?: string };
  finishCb?: Options['finishCb'];
  payEventObj?: Subscription;
  purchaseErrorSubscription?: Subscription;

  private static instance?: IosIAP;
  private connection?: Promise<void>;

  static getInstance(options: Options = {}) {
    IosIAP.instance ??= new IosIAP(options);
    return IosIAP.instance;
  }

  private constructor({ productIdentifiers = [], finishCb, params = { outTradeNo: '' } }: Options) {
    this.productIdentifiers = productIdentifiers;
    this.finishCb = finishCb;
    this.params = params;
  }

  /** Forgets the purchase in progress. */
  clearData() {
    this.applicationUsername = '';
    this.params = {};
    this.finishCb = undefined;
  }

  async setupTransactionObserver() {
    // Somebody is paying: the listeners are there, and their answer must not get lost.
    if (this.applicationUsername) return;
    this.removeAllEvent();
    try {
      await this.connect();
    } catch (error) {
      logger.error('IAP:Error in setupTransactionObserver:', error);
    }
  }

  /** Opens the connection unless it is open. Its listeners last as long as it does. */
  private connect() {
    this.connection ??= appStore.connect().then(
      () => this.addPurchaseListener(),
      (error) => {
        this.connection = undefined;
        throw error;
      },
    );
    return this.connection;
  }

  isIosIap() {
    return true;
  }

  /** Offers the server what was paid but never delivered. */
  async restoreYub() {
    logger.debug('IAP:restoreYub', this.applicationUsername, this.params);
    if (ENV !== 'prod') return;
    try {
      const purchases = await appStore.unfinished();
      if (purchases.length) void this.restore(purchases);
    } catch (error) {
      logger.error('IAP:Error in restoreYub: ', error);
    }
  }

  async restore(purchases: StorePurchase[]) {
    try {
      const receipt = (await this.getLocalReceiptData()) || purchases[0]?.receipt;
      // The server could only call them invalid, and they would be finished undelivered.
      if (!receipt) return;
      const orders: IapOrderParam[] = [];
      for (const purchase of purchases) {
        const orderNumber = await this.orderNumberOf(purchase);
        if (orderNumber) orders.push(orderParam(purchase, orderNumber));
      }
      if (!orders.length) {
        logger.debug('IAP:restore no valid purchases to process.');
        return;
      }
      const { success, content } = await iosVerifyReceipt(receipt, '', orders);
      if (!success || !content?.verifySuccess) return;
      await this.finishTransaction(content.transactionIds);
      await this.finishTransaction(content.invalidTransactionIds);
      void store.dispatch(fetchLumiCoinBalance());
      this.finishCb?.(true, false);
    } catch (error) {
      logger.error('IAP:Error in restore:', error);
    }
  }

  /**
   * A purchase that belongs to no order is dropped. One whose order can't be read now waits, and
   * the one in progress has its own check.
   */
  private async orderNumberOf(purchase: StorePurchase) {
    const { transactionId, accountToken } = purchase;
    if (this.isInProgress(purchase)) return undefined;
    try {
      const orderNumber =
        (await IapOrderStore.readData(transactionId)) || accountToken?.toLowerCase();
      if (orderNumber) return orderNumber;
    } catch (error) {
      logger.error('IAP:restore order cannot be read now:', error);
      return undefined;
    }
    logger.info('IAP:restore skipping purchase with empty applicationUsername:', transactionId);
    void this.finishTransaction([transactionId]);
    void IapOrderStore.deleteData(transactionId);
  }

  async getLocalReceiptData() {
    try {
      const [purchase] = await appStore.unfinished();
      return purchase?.receipt ?? '';
    } catch (error) {
      logger.error('IAP:Error in getLocalReceiptData:', error);
      return '';
    }
  }

  /**
   * Buys the product of an order that the server has placed. Resolves once the server has
   * delivered it; everything else rejects, with an `Unsettled` when it is paid for all the same, or
   * may yet be.
   */
  async buy({ skufull, outTradeNo }: Pick<PlaceOrderResult, 'skufull' | 'outTradeNo'>) {
    if (!skufull) throw new Error('SKUFULL 为空');
    this.productIdentifiers = [skufull];
    const [product] = await this.getProductList();
    if (!product) throw new Error('产品列表为空');

    await new Promise<void>((resolve, reject) => {
      this.params = { outTradeNo };
      this.finishCb = (success, live, reason) => {
        if (!live) return;
        if (success) resolve();
        else reject(reason ?? new Error('支付失败'));
      };
      const purchase = {
        productIdentifier: product.productId,
        applicationUsername: outTradeNo,
      };
      this.pay(purchase).catch(reject);
    });
  }

  /** Resolves when the store's sheet has closed; `finishCb` learns whether the goods were delivered. */
  async pay(order: { productIdentifier: string; applicationUsername: string }) {
    const { productIdentifier, applicationUsername } = order;
    this.applicationUsername = applicationUsername;
    hideLoading();
    try {
      await this.connect();
      const purchase = await appStore.buy({
        productId: productIdentifier,
        accountToken: applicationUsername,
        isSubscription: productIdentifier.startsWith(SUBSCRIPTIONS),
      });
      if (!purchase) throw new Unsettled(AWAITS_APPROVAL);
      if (purchase.accountToken && !isSame(purchase.accountToken, applicationUsername))
        throw await this.deliverEarlier(purchase);
      if (purchase.transactionId && applicationUsername)
        void IapOrderStore.saveData(purchase.transactionId, applicationUsername);
      return purchase;
    } catch (error) {
      logger.error('IAP:pay end error', error);
      if (this.applicationUsername === applicationUsername) this.clearData();
      throw error;
    }
  }

  /**
   * The store sells nothing anew while an earlier purchase of it is unfinished: it charges nothing,
   * gives that one back, and does not tell its listeners again. Any verdict makes way for the next
   * purchase. Resolves with what to answer the buyer, whose new order stays unpaid.
   */
  private async deliverEarlier(purchase: StorePurchase) {
    const orderNumber = await this.orderNumberOf(purchase);
    const verdict =
      orderNumber && purchase.receipt ? await this.verify(purchase, orderNumber) : undefined;
    if (verdict === undefined) return new Unsettled(AWAITS_VERDICT);
    await this.finishTransaction([purchase.transactionId]);
    return verdict ? new Unsettled(EARLIER_DELIVERED) : new Error('支付失败');
  }

  async getProductList() {
    await this.connect();
    this.products = await appStore.products(this.productIdentifiers);
    return this.products;
  }

  addPurchaseListener() {
    this.removeListeners();
    this.payEventObj = appStore.onPurchase((purchase) => void this.purchaseUpdated(purchase));
    this.purchaseErrorSubscription = appStore.onError((error) => this.purchaseFailed(error));
  }

  /** The store also tells of purchases from earlier runs; they leave the one in progress alone. */
  private isInProgress({ accountToken, productId }: StorePurchase) {
    if (!this.applicationUsername) return false;
    return accountToken
      ? isSame(accountToken, this.applicationUsername)
      : this.productIdentifiers.includes(productId);
  }

  private async purchaseUpdated(purchase: StorePurchase) {
    const { transactionId, receipt } = purchase;
    logger.debug('IAP:purchase updated:', transactionId);
    if (!this.isInProgress(purchase)) {
      if (receipt) await this.restore([purchase]);
      return;
    }
    const { applicationUsername, finishCb } = this;
    const { outTradeNo } = this.params;
    const verdict = receipt
      ? await this.verify(purchase, applicationUsername, outTradeNo)
      : undefined;

    // Whoever hears the answer may start the next purchase at once.
    if (this.applicationUsername === applicationUsername) this.clearData();
    const reason = verdict === undefined ? new Unsettled(AWAITS_VERDICT) : undefined;
    finishCb?.(verdict === true, true, reason);
    // Without a verdict it stays with the store, and the next start offers it again.
    if (verdict !== undefined) await this.finishTransaction([transactionId]);
  }

  /** What the server says of one purchase; undefined when it gives no verdict. */
  private async verify(purchase: StorePurchase, orderNumber: string, outTradeNo?: string) {
    const order = orderParam(purchase, orderNumber);
    try {
      const reply = await iosVerifyReceipt(purchase.receipt, outTradeNo, [order]);
      if (!reply.success || !reply.content) return undefined;
      const { verifySuccess, transactionIds, invalidTransactionIds } = reply.content;
      if (verifySuccess) {
        await this.finishTransaction(transactionIds);
        await this.finishTransaction(invalidTransactionIds);
      }
      return verifySuccess ?? undefined;
    } catch {
      // `iosVerifyReceipt` has written the reason down.
      return undefined;
    }
  }

  /** Ends no purchase: its own call rejects, and some of these errors belong to none. */
  private purchaseFailed({ message, isCancel }: StoreError) {
    logger.error('IAP:purchase error', message);
    if (isCancel) showToast('支付失败，请重试');
  }

  removeAllEvent() {
    this.removeListeners();
    this.connection = undefined;
    this.clearData();
  }

  private removeListeners() {
    this.payEventObj?.remove();
    this.purchaseErrorSubscription?.remove();
  }

  /** One that cannot be finished now is offered again by the store. */
  async finishTransaction(transactionIds?: string[] | null) {
    for (const id of transactionIds ?? []) {
      try {
        await appStore.finish(id);
      } catch (error) {
        logger.error('IAP:finishTransaction error', id, error);
      }
    }
  }
}
