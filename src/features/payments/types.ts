import type { Id } from '#/api/calls';
import type { PayType } from '#/shell/constants';

/**
 * How every sheet buys:
 *
 *     const { isPaying, payOnce } = usePaying();               // payments/usePaying.ts
 *     const result = await payOnce(() => pay({ skuId, payType }));  // payments/pay.ts
 *     if (result?.success) …
 *
 * `payOnce` gives undefined when another payment still waits for its answer: that press buys
 * nothing. `pay` tells the person itself what went wrong. It resolves with `success` false when
 * nothing was paid, and rejects when something broke on the way or was refused; catch that and end
 * there.
 *
 * Goods that can be looked for are bought by `payUnlessBought` (payments/unsettled.ts) inside
 * `payOnce`, so that a lost answer sells nothing twice.
 */
export interface PayRequest {
  skuId: Id;
  /** Anything else than a `PayType` is paid by WeChat. */
  payType: `${PayType}` | '';
  /** For the server, which gets them unchanged. */
  extraParams?: Record<string, unknown>;
}

export interface PayResult {
  success: boolean;
  payType: `${PayType}`;
  /** WeChat's answer. */
  errCode?: number;
  errMsg?: string;
  /** Alipay's answer. */
  resultStatus?: string;
  memo?: string;
  /** The server's answer to a payment from coins: for a question, `addRightVO` with its id. */
  content?: unknown;
  errorMsg?: string;
}
