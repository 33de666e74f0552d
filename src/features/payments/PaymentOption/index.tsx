/*
 * Draws the sheet on which the user picks a way to pay and confirms, and carries the payment
 * through. `usePopupStatus` supplies the current request and the ticked method; a press freezes
 * both into a closure, and `buy` turns them into an order for `pay`. A new request may replace the
 * current one while a payment runs, so the outcome goes to the callback of the request that was
 * paid.
 */
import { useRef } from 'react';
import { isAndroid, isIos } from '#/platform/device';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { Card } from '#/ui/Card';
import { BuyButton } from '../BuyButton';
import { OnSheet } from '../OnSheet';
import { MethodRow } from '../PaymentMethod';
import { PaySheet } from '../PaySheet';
import { pay } from '../pay';
import type { PayMethod } from '../payMethods';
import { ContactService } from '../sheetParts';
import { payOnce, usePayPress } from '../usePaying';
import type { PaymentOptionRequest } from './channel';
import { methods, usePopupStatus } from './usePopupStatus';

export { onPaymentOption } from './channel';

const platform = isIos ? 'ios' : isAndroid ? 'android' : 'other';

/** Sells what the page around it asks for with `onPaymentOption`. */
export function PaymentOption() {
  const { visible, request, payMethod, onPayMethodChange, onClose } = usePopupStatus();
  // Follows the newest draw, while `buy` keeps the `request` of the draw it was made in; comparing
  // the two tells whether the sheet has moved on.
  const shown = useRef(request);
  shown.current = request;

  async function buy({ skuId, extraParams, successCb }: PaymentOptionRequest, payType: PayMethod) {
    if (!skuId) return showToast('商品信息有误，无法支付');
    logger.debug(`[支付方式]handlePay, payMethod:${payType}`);
    const order = { skuId, payType, extraParams: { ...extraParams } };
    // `pay` has told the user what went wrong.
    const result = await payOnce(() => pay(order).catch(() => ({ success: false })));
    // Without a result there was no attempt to report, so the callback stays silent.
    if (!result) return;
    if (result.success) {
      // The page may have asked for something else by now.
      if (shown.current === request) onClose();
      showToast('支付成功');
    }
    successCb?.({ success: result.success, payType, platform });
  }

  // What was confirmed is what is paid, whatever the page asks for in between.
  const confirmed = useRef(() => {});
  const confirm = usePayPress(() => visible && confirmed.current(), 300);
  const press = () => {
    // Stored before `confirm` runs, because `usePayPress` is handed a function that reads this ref
    // when it is called.
    confirmed.current = () => void buy(request, payMethod);
    confirm();
  };

  return (
    <PaySheet
      visible={visible}
      onClose={onClose}
      title="支付方式"
      bottom={<BuyButton title="确认支付" onPress={press} />}
    >
      <OnSheet>
        <Card rows>
          {methods.map((method) => (
            <MethodRow
              key={method}
              method={method}
              ticked={method === payMethod}
              onPress={() => onPayMethodChange(method)}
            />
          ))}
        </Card>
      </OnSheet>
      <ContactService />
    </PaySheet>
  );
}
