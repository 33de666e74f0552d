import { lumiCoinPayApi } from '#/api/coins';
import { type PlaceOrderResult, placeOrderApp } from '#/api/orders';
import { getMessage } from '#/lib/messages';
import { PayType } from '#/shell/constants';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { toLogText } from '#/shell/mask';
import nativeBridge from '#/shell/nativeBridge';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { alipayH5 } from './alipayPage';
import { AlreadyPaid } from './alreadyPaid';
import { IosIAP } from './iosIap';
import { kitAnswer } from './kitAnswer';
import type { PayRequest, PayResult } from './types';
import { opensAlipayPage } from './usePaying';

/** Pays for something; `types.ts` shows how. */
export function pay(request: PayRequest): Promise<PayResult> {
  logger.info('[支付]:', toLogText(request));
  if (opensAlipayPage(request.payType)) return alipayH5(request);
  switch (request.payType) {
    case PayType.ALIPAY:
      return alipay(request);
    case PayType.APPLE_PAY:
      return inAppPay(request);
    case PayType.LUMI_PAY:
      return lumiCoinPay(request);
    default:
      return wechatPay(request);
  }
}

async function preOrder({ skuId, payType, extraParams = {} }: PayRequest) {
  try {
    const reply = await placeOrderApp({ skuId, extraParams, payType });
    if (!reply.success) throw new Error(reply.errorMsg || '预下单失败');
    return (reply.content || {}) as Partial<PlaceOrderResult>;
  } catch (error) {
    logger.error('预下单错误', error);
    showToast(getMessage(error) || '支付失败，请重试');
    throw error;
  }
}

async function wechatPay(request: PayRequest): Promise<PayResult> {
  logger.info('[微信支付]:', toLogText(request));
  try {
    const { prepayPaymentResult } = await preOrder(request);
    const prepaid = JSON.parse(prepayPaymentResult ?? '');
    const reply = await kitAnswer(
      nativeBridge.requestPayment({
        partnerId: prepaid.partnerId,
        timeStamp: prepaid.timestamp,
        prepayId: prepaid.prepayId,
        packageValue: prepaid.packageVal,
        nonceStr: prepaid.nonceStr,
        sign: prepaid.sign,
      }),
    );
    if (reply.errCode !== 0) showToast(reply.errMsg || '支付失败,请重试');
    logger.info('[微信支付结果]:', reply);
    return { success: reply.errCode === 0, payType: PayType.WECHAT, ...reply };
  } catch (error) {
    logger.error('支付错误', error);
    throw error;
  }
}

async function alipay(request: PayRequest): Promise<PayResult> {
  logger.info('[支付宝支付]:PayData:', toLogText(request));
  try {
    const orderString = (await preOrder(request)).prepayPaymentResult ?? '';
    const reply = await kitAnswer(nativeBridge.requestAlipayPayment({ orderString }));
    const success = reply.resultStatus === '9000';
    if (!success) showToast(reply.memo || '支付失败,请重试');
    return { success, payType: PayType.ALIPAY, ...reply };
  } catch (error) {
    logger.error('[支付宝支付]错误', error);
    throw error;
  }
}

async function lumiCoinPay(request: PayRequest): Promise<PayResult> {
  showLoading('正在支付中...');
  try {
    const { id } = await preOrder(request);
    if (!id) {
      showToast('下单失败');
      return { success: false, payType: PayType.LUMI_PAY };
    }
    const reply = await lumiCoinPayApi(id).catch((error) => {
      // The coins may be gone although nobody told us.
      void store.dispatch(fetchLumiCoinBalance());
      throw error;
    });
    if (reply.errorMsg) showToast(reply.errorMsg);
    if (reply.success) void store.dispatch(fetchLumiCoinBalance());
    return { ...reply, payType: PayType.LUMI_PAY };
  } finally {
    hideLoading();
  }
}

/** Buys in the App Store; resolves once the server has delivered. */
export async function inAppPay(request: PayRequest): Promise<PayResult> {
  logger.info('[ios内购支付]:', toLogText(request));
  showLoading('获取中..');
  try {
    const { skufull, outTradeNo = '' } = await preOrder(request);
    await IosIAP.getInstance().buy({ skufull, outTradeNo });
    showToast('获取成功');
    return { success: true, payType: PayType.APPLE_PAY };
  } catch (error) {
    logger.error('[ios内购支付]错误', error);
    if (error instanceof AlreadyPaid) {
      showToast(error.message);
      // An earlier recharge may arrive right now.
      void store.dispatch(fetchLumiCoinBalance());
      return { success: false, payType: PayType.APPLE_PAY };
    }
    // The store's word for a purchase that was cancelled.
    const isCancel = getMessage(error).includes('SKErrorDomain error 2');
    showToast(isCancel ? '支付失败，请重试' : '支付失败');
    throw error;
  } finally {
    hideLoading();
  }
}
