import { reportBuryingPoint } from '#/analytics';
import { FunctionUtils, GENERAL_PAYMENT_OPTIONS_MANAGE } from '#/navigation/functionUtils';
import type { PayMethod } from '../payMethods';

export interface PaymentOptionResult {
  success: boolean;
  payType: PayMethod;
  platform: 'ios' | 'android' | 'other';
}

export interface PaymentOptionRequest {
  /** The goods; 0 is none. */
  skuId?: number;
  /** Chosen from the start; otherwise the one chosen the last time. */
  payMethod?: PayMethod | '';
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

/** The sheet that answers. Gives back what removes this one, and no other. */
export const register = (handler: (request: PaymentOptionRequest) => void) =>
  FunctionUtils.register(GENERAL_PAYMENT_OPTIONS_MANAGE, handler);
