/*
 * Buys a membership through the App Store: it places an order on the server, asks about changes to
 * a running subscription, then lets the store charge and deliver. The order comes first because
 * the purchase needs its `outTradeNo`.
 */
import { type GoodsSku, placeOrderApp } from '#/api/orders';
import { IosIAP } from '#/features/payments/iosIap';
import { Unsettled } from '#/features/payments/unsettled';
import { payOnce } from '#/features/payments/usePaying';
import { getMessage } from '#/lib/messages';
import { rememberUser } from '#/session/user';
import { PayType } from '#/shell/constants';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { checkAllowSubscribe } from './checkAllowSubscribe';

/** Whether the membership was bought and delivered; what went wrong the user has heard. */
export async function buyInAppStore(skuId: GoodsSku['skuId']) {
  // Taken before the first wait, so that an order answered after a change of user is dropped.
  const isSameUser = rememberUser();
  const reply = await payOnce(() => placeOrderApp({ skuId, payType: PayType.APPLE_PAY }));
  if (!reply || !isSameUser()) return false;
  if (!reply.success) {
    showToast(reply.errorMsg);
    return false;
  }
  const { skufull, outTradeNo = '', ...change } = reply.content ?? {};
  // Nothing else waits for this answer: a dialog can be replaced before anybody gives one.
  if (!(await checkAllowSubscribe(change))) return false;

  // Errors are caught inside, so `payOnce` gets a plain result and `finally` hides the loading
  // sign either way.
  const purchase = await payOnce(async () => {
    showLoading('获取中..');
    try {
      await IosIAP.getInstance().buy({ skufull, outTradeNo });
      return { isDelivered: true };
    } catch (error) {
      logger.error('[聊愈会员]内购失败', error);
      // Without a `skufull`, or with an empty product list, the product could not be found, which
      // gets a different text from a failed payment.
      const isUnknown = !skufull || getMessage(error) === '产品列表为空';
      if (error instanceof Unsettled) showToast(error.message);
      else showToast(isUnknown ? '获取商品失败' : '支付失败');
      return { isDelivered: false };
    } finally {
      hideLoading();
    }
  });
  return Boolean(purchase?.isDelivered);
}
