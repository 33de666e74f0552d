import { isIos } from '#/platform/device';
import { nativeSdk } from './sdk';

interface Purchase {
  contentType: string;
  contentName: string;
  contentID: string;
  contentNumber?: number;
  paymentChannel: string;
  realCurrency: string;
  currencyAmount?: number;
  isSuccess?: boolean;
}

const attribution = nativeSdk('GDTActionSDK');

/** Tells the advertising network what became of the people it sent. */
export const GDTAction = {
  /** Each platform has an id and a key of its own; without them nothing is told. */
  init(actionSetId: string, secretKey: string) {
    if (!actionSetId || !secretKey) return;
    attribution('init', actionSetId, secretKey);
    GDTAction.start();
  },
  start: () => void attribution('start'),

  logAction(actionType: string, params: object = {}) {
    if (actionType) attribution('logAction', actionType, params);
  },
  reportAppLaunch: () => void attribution('reportAppLaunchAction'),
  reportPageView: () => GDTAction.logAction(isIos ? 'GDTSDKActionNamePageView' : 'pageView'),
  reportRegisterAction: (first: unknown, second: unknown) =>
    void attribution('reportRegisterAction', first, second),
  reportLoginAction: (first: unknown, second: unknown) =>
    void attribution('reportLoginAction', first, second),
  reportViewContent: (first: unknown, second: unknown, third: unknown) =>
    void attribution('reportViewContentAction', first, second, third),
  reportShare: (first: unknown, second: unknown) =>
    void attribution('reportShareAction', first, second),
  reportPurchase: (purchase: Purchase) =>
    void attribution(
      'reportPurchaseAction',
      purchase.contentType,
      purchase.contentName,
      purchase.contentID,
      purchase.contentNumber || 1,
      purchase.paymentChannel,
      purchase.realCurrency,
      purchase.currencyAmount ?? 0,
      purchase.isSuccess !== false,
    ),

  registerYLHAppId(first: unknown, second: unknown) {
    if (isIos) attribution('registerYLHAppId', first, second);
  },
  /** Apple's successor of the advertising id; an empty record on other phones. */
  getCaid: async () => ((isIos && (await attribution('getCaid'))) || {}) as object,
};
