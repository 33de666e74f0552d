import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { FunctionUtils, GENERAL_PAYMENT_OPTIONS_MANAGE } from '#/navigation/functionUtils';
import { isIos } from '#/platform/device';
import { PayType } from '#/shell/constants';
import { reportBuryingPoint } from '#/shell/owners';
import { showToast } from '#/shell/toast';
import { pay } from './pay';
import { payOnce } from './usePaying';

export interface PaymentOptionResult {
  success: boolean;
  payType: `${PayType}`;
  platform: 'ios' | 'android' | 'other';
}

export interface PaymentOptionRequest {
  /** The goods; 0 is none. */
  skuId?: number;
  /** Chosen from the start. */
  payMethod?: `${PayType}` | '';
  /** For the order. */
  extraParams?: object;
  /** After each attempt to pay; closing the sheet is none. */
  successCb?: (result: PaymentOptionResult) => void;
}

/** Lets the user pay for something in the way they choose. */
export function onPaymentOption(request: PaymentOptionRequest) {
  FunctionUtils.invoke(GENERAL_PAYMENT_OPTIONS_MANAGE, request);
  reportBuryingPoint('general_payment_options', {});
}

/** Pays at once, in the way that was asked for. */
async function buy({ skuId, payMethod, extraParams, successCb }: PaymentOptionRequest) {
  if (!skuId) return showToast('商品信息有误，无法支付');
  const payType = payMethod || PayType.WECHAT;
  const request = { skuId, payType, extraParams: { ...extraParams } };
  const result = await payOnce(() => pay(request).catch(() => ({ success: false })));
  if (!result) return;
  if (result.success) showToast('支付成功');
  successCb?.({ success: result.success, payType, platform: isIos ? 'ios' : 'android' });
}

export function PaymentOption() {
  // Of several web pages, the one on top asks.
  useFocusEffect(
    useCallback(() => FunctionUtils.register(GENERAL_PAYMENT_OPTIONS_MANAGE, buy), []),
  );
  return null;
}
