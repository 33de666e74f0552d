/*
 * Takes a payment request, places the order and pays for it by WeChat, Alipay, the App Store or
 * coins. `pay` is the way in: it remembers the user, lets `payBy` choose the method and refreshes
 * the coin balance at the end, whatever the outcome. Apart from Alipay's page, each method first
 * gets its order from `preOrder`. A definite failure of WeChat or Alipay resolves with `success:
 * false`, while an outcome nobody can tell rejects with `Unsettled`, so that callers don't take it
 * for unpaid.
 */
import { lumiCoinPayApi } from '#/api/coins';
import { type PlaceOrderResult, placeOrderApp } from '#/api/orders';
import { getMessage } from '#/lib/messages';
import { rememberUser } from '#/session/user';
import { PayType } from '#/shell/constants';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { toLogText } from '#/shell/mask';
import nativeBridge from '#/shell/nativeBridge';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { alipayH5 } from './alipayPage';
import { IosIAP } from './iosIap';
import { kitAnswer } from './kitAnswer';
import type { PayRequest, PayResult } from './types';
import { Refused, Unsettled, unsettle } from './unsettled';
import { opensAlipayPage } from './usePaying';

/** Alipay is still at it, or has lost its own connection. */
const ALIPAY_UNSURE = ['8000', '6004'];

/**
 * Handed down to the methods in place of `showToast`, so that the check of the user in `pay`
 * covers their messages too.
 */
type Say = (text: string) => void;

/** Pays for something; `types.ts` shows how. */
export async function pay(request: PayRequest): Promise<PayResult> {
  logger.info('[支付]:', toLogText(request));
  // Whoever uses the phone next hears nothing of the payment.
  const isSameUser = rememberUser();
  const say: Say = (text) => isSameUser() && showToast(text);
  try {
    const result = await payBy(request, say);
    // For another user the result is dropped, and control runs on to the throw at the end; an
    // error is swallowed in the same way.
    if (isSameUser()) return result;
  } catch (error) {
    if (isSameUser()) throw error;
  } finally {
    // The coins may be gone, or have come, although nobody said so.
    if (isSameUser()) void store.dispatch(fetchLumiCoinBalance());
  }
  throw new Error('The buyer has logged out');
}

function payBy(request: PayRequest, say: Say): Promise<PayResult> {
  // Has to come before the switch, which would send the same type to the Alipay app.
  if (opensAlipayPage(request.payType)) return alipayH5(request);
  switch (request.payType) {
    case PayType.ALIPAY:
      return alipay(request, say);
    case PayType.APPLE_PAY:
      return inAppPay(request, say);
    case PayType.LUMI_PAY:
      return lumiCoinPay(request, say);
    default:
      // Any type not named above, even an empty one, is paid by WeChat.
      return wechatPay(request, say);
  }
}

async function preOrder({ skuId, payType, extraParams = {} }: PayRequest, say: Say) {
  // Its own check, because the user may change while the order is being placed, before any payment
  // service is opened.
  const isSameUser = rememberUser();
  try {
    const { success, content, errorMsg } = await placeOrderApp({ skuId, extraParams, payType });
    // Nobody is asked to pay for the user before.
    if (!isSameUser()) throw new Error('The buyer has logged out');
    // Successful but empty content becomes an object without fields, so callers have to expect
    // each field to be undefined.
    if (success) return (content || {}) as Partial<PlaceOrderResult>;
    const reason = errorMsg || '预下单失败';
    // Only a refusal by the server is told here; when the request itself fails, control goes
    // straight to the catch.
    say(reason);
    throw new Error(reason);
  } catch (error) {
    logger.error('预下单错误', error);
    throw error;
  }
}

async function wechatPay(request: PayRequest, say: Say): Promise<PayResult> {
  logger.info('[微信支付]:', toLogText(request));
  try {
    const { prepayPaymentResult } = await preOrder(request, say);
    // Missing prepaid data becomes an empty text, which JSON.parse rejects, so WeChat isn't called
    // without it.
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
    if (reply.errCode !== 0) say(reply.errMsg || '支付失败,请重试');
    logger.info('[微信支付结果]:', reply);
    // The reply is spread last, so its fields win over those of the same name before it.
    return { success: reply.errCode === 0, payType: PayType.WECHAT, ...reply };
  } catch (error) {
    logger.error('支付错误', error);
    throw error;
  }
}

async function alipay(request: PayRequest, say: Say): Promise<PayResult> {
  logger.info('[支付宝支付]:PayData:', toLogText(request));
  try {
    const orderString = (await preOrder(request, say)).prepayPaymentResult ?? '';
    const reply = await kitAnswer(nativeBridge.requestAlipayPayment({ orderString }));
    // Must be checked before success: these codes would otherwise count as a failure, and the
    // buyer might pay twice.
    if (ALIPAY_UNSURE.includes(reply.resultStatus)) {
      const text = reply.memo || '还没有收到支付结果，请勿重复支付';
      say(text);
      throw new Unsettled(text);
    }
    const success = reply.resultStatus === '9000';
    if (!success) say(reply.memo || '支付失败,请重试');
    return { success, payType: PayType.ALIPAY, ...reply };
  } catch (error) {
    logger.error('[支付宝支付]错误', error);
    throw error;
  }
}

async function lumiCoinPay(request: PayRequest, say: Say): Promise<PayResult> {
  showLoading('正在支付中...');
  try {
    const { id } = await preOrder(request, say);
    if (!id) {
      say('下单失败');
      return { success: false, payType: PayType.LUMI_PAY };
    }
    // A call that fails leaves open whether the coins were taken, so it goes through `unsettle`; a
    // reply without success is a definite no and becomes `Refused` below.
    const reply = await lumiCoinPayApi(id).catch(unsettle);
    // A message from the server is shown even with a success; the general text is only for a
    // failure without one.
    const text = reply.errorMsg || (reply.success ? '' : '支付失败，请重试');
    if (text) say(text);
    if (!reply.success) throw new Refused(text);
    return { ...reply, payType: PayType.LUMI_PAY };
  } finally {
    hideLoading();
  }
}

/** Buys in the App Store; resolves once the server has delivered. */
export async function inAppPay(request: PayRequest, say: Say = showToast): Promise<PayResult> {
  logger.info('[ios内购支付]:', toLogText(request));
  showLoading('获取中..');
  try {
    const { skufull, outTradeNo = '' } = await preOrder(request, say);
    // Rejects unless the goods were delivered, so the success message below can't come too early.
    await IosIAP.getInstance().buy({ skufull, outTradeNo });
    say('获取成功');
    return { success: true, payType: PayType.APPLE_PAY };
  } catch (error) {
    logger.error('[ios内购支付]错误', error);
    // The store's word for a purchase that was cancelled.
    const isCancel = getMessage(error).includes('SKErrorDomain error 2');
    const failure = isCancel ? '支付失败，请重试' : '支付失败';
    // An `Unsettled` brings its own text, such as the request to wait for approval; calling it a
    // failure would invite a second purchase.
    say(error instanceof Unsettled ? error.message : failure);
    throw error;
  } finally {
    hideLoading();
  }
}
