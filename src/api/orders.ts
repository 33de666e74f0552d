import type { PayType } from '#/shell/constants';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { contentOr, get, type Id, type PageResult, post } from './calls';
import type { ApiEnvelope } from './types';

/** Something on sale. */
export interface GoodsSku {
  skuId: Id;
  title?: string | null;
  /** In yuan; a coin costs one. */
  price: number;
  /** Before the discount, in fen. */
  basePrice?: number | null;
  /** Questions of a pack, or coins of a package. */
  addCount?: number | null;
  describes?: string | null;
  subDescribes?: string | null;
  discountInfo?: string | null;
  discountList?: unknown[] | null;
  /** A picture. */
  coinDiscountInfo?: string | null;
  recommendInfo?: string | null;
  aboutPriceInfo?: string | null;
  hintLanguage?: string | null;
  suffixHintLanguage?: string | null;
  buyNum?: string | null;
  createTime?: string | null;
  expireTime?: string | null;
  choosePayType?: `${PayType}` | null;
  supportPayTypes: `${PayType}`[] | null;
  /** Whether this user may buy it. */
  allowExchange?: boolean | null;
}

export interface GoodsList {
  goodsDetailList: GoodsSku[] | null;
  /** Position of the one to preselect. */
  selectorChooseId: number | null;
}

export const queryGoodsList = (query: { masterType: number }) =>
  get<GoodsList>('/order/queryGoodsList', query);

/** "20001" is the package of link coupons. */
export const getLianMaiCouponGoodsApi = (rightType = '20001') =>
  post<GoodsSku>('/lumi-server/order/queryCouponGoods', { rightType });

/** "20003" is the love portrait. */
export const getLoveLovePortraitGoodsApi = (rightType = '20003') =>
  post<GoodsSku>('/lumi-server/order/queryGoodsByRightType', { rightType });

export interface PlaceOrderResult {
  id: Id;
  /** The App Store's purchase carries this number and asks for the product `skufull`. */
  outTradeNo: string;
  skufull?: string | null;
  /** What WeChat (as JSON text) or Alipay is started with. */
  prepayPaymentResult?: string | null;
  /** A change of membership. */
  subscribeContent?: string | null;
  subscribeType?: number | null;
}

export const placeOrderApp = (order: {
  skuId: Id;
  payType: `${PayType}` | '';
  extraParams?: Record<string, unknown>;
}) => post<PlaceOrderResult>('/pay/place/order', order);

/** A purchase of the App Store that the server shall check. */
export interface IapOrderParam {
  transactionId: string;
  productId: string;
  applicationUsername: string;
  productCount: 1;
}

export interface ReceiptVerdict {
  verifySuccess?: boolean | null;
  transactionIds?: string[] | null;
  invalidTransactionIds?: string[] | null;
}

/** Restored purchases have no order number. */
export async function iosVerifyReceipt(
  receiptData = '',
  outTradeNo = '',
  orderParam: IapOrderParam[] = [],
) {
  logger.debug('IAP:iosVerifyReceipt:', outTradeNo, orderParam);
  try {
    const order = { receiptData, outTradeNo, orderParam };
    const verdict = await post<ReceiptVerdict>('/V3/iosVerifyReceipt', order);
    logger.debug('IAP:iosVerifyReceipt res:', verdict);
    return verdict;
  } catch (error) {
    logger.error('IAP:iosVerifyReceipt error:', error);
    throw error;
  }
}

/** A paid service, as both sides see it on its card. */
export interface OrderRecord {
  questionId: string;
  questionStatus: number;
  /** In ms. */
  closeOrderTimeStamp?: number | null;
  /** 3: a quick question to everybody. */
  questionType?: number | null;
  type: string;
  numberOfPeopleAnsweringQuestions?: number | null;
  description: string;
  payType: Id;
  price: Id;
  paymentTime: string;
  paymentMethod?: string | null;
  payTypeName?: string | null;
  /** 1 a link, 4 a counsellor's product, else a question. */
  orderType: number;
  liveId?: string | null;
  counselorUserId?: Id | null;
  outTradeNo?: string | null;
  showEvaluate?: number | null;
  isEvaluated?: number | null;
}

/** The customer's own orders. */
export const orderListApi = (pageNo: number, pageSize: number) =>
  post<PageResult<OrderRecord>>('/order/list', { pageNo, pageSize });

/** A counsellor's product that was bought. `masterId` is the counsellor's user id. */
export interface MasterOrderInfo {
  masterAvatar: string;
  goodName: string;
  outTradeNo: string;
  paymentTime: string;
  masterId: Id;
}

export const queryMasterOrder = (order: { outTradeNo: string }) =>
  get<MasterOrderInfo>('/order/master', { ...order });

export async function chargeList() {
  const { content } = await get<{ chargeList?: unknown[] } | null>('/order/queryChargeList');
  return content?.chargeList ?? [];
}

export const createOrder = (order: object) => post('/order/unifiedOrderMini', order);

/** These two answer their record as JSON text. */
export const createV3Order = (order: object) => parsed(post<string>('/V3/unifiedOrder', order));
export const createV3OrderApp = (order: object) =>
  parsed(post<string>('/V3/unifiedOrderApp', order));

async function parsed(reply: Promise<ApiEnvelope<string>>): Promise<unknown> {
  const { content, errorMsg } = await reply;
  if (!content) throw new Error(errorMsg || 'The order has no content');
  return JSON.parse(content);
}

export async function getOrder(order: object) {
  showLoading('获取中..');
  try {
    const { content } = await post('/V3/ios/order', order);
    if (content) logger.debug('IAP:getOrder:content', content);
    else logger.debug('IAP:getOrder: no content found');
    return content || null;
  } catch (error) {
    logger.error('IAP:getOrder_error:', error);
    throw error;
  } finally {
    hideLoading();
  }
}

export const getSkuDescription = (query: object) =>
  contentOr(get<unknown[] | null>('/mini/skuDescription', query), []);
