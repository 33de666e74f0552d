/*
 * Shows the sheet that sells a follow-up. A request from `followBuyPopup` goes into state,
 * `useFollowBuy` turns it into goods, price and payment, and the sheet draws what comes back.
 * `isOpen` mirrors the visibility outside the state, so every path that opens or closes the sheet
 * has to set both.
 */
import { useRef, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import { SingleGoodsSheet } from '#/features/payments/SingleGoodsSheet';
import { CardCouponsDetail } from './CardCouponsDetail';
import { type FollowBuyRequest, followBuyPopup } from './followBuy';
import { useFollowBuy } from './useFollowBuy';
import { useReceiver } from './useReceiver';

/** Sells one follow-up to the counsellor who answered. */
export function FollowBuyPopup() {
  const [request, setRequest] = useState<FollowBuyRequest>({ visible: false, params: {} });
  const { visible, params } = request;
  /** Known before the next drawing, which a press that is due now would not wait for. */
  const isOpen = useRef(false);
  function onVisibleChange(next: FollowBuyRequest) {
    isOpen.current = next.visible;
    // A closing request leaves the earlier `successCb` in place, while its `params` replace the
    // old ones.
    setRequest((last) => ({
      ...next,
      successCb: (next.visible && next.successCb) || last.successCb,
    }));
  }
  // Each opening or closing registers the handler anew, so requests are ignored for the second
  // after it.
  useReceiver(followBuyPopup, onVisibleChange, [visible]);

  function close() {
    isOpen.current = false;
    setRequest((last) => ({ ...last, visible: false }));
  }

  const { handlePay, ...sale } = useFollowBuy(request, isOpen, close);
  // The press is reported before the payment starts, so it counts whatever becomes of the payment.
  function pay() {
    reportBuryingPoint('follow_buy_popup', { action: '支付按钮' });
    handlePay();
  }

  return (
    <SingleGoodsSheet {...sale} visible={visible} onClose={close} title="追问购买" onPay={pay}>
      <CardCouponsDetail
        title={params.content}
        card={params.selectCardList?.[0]}
        price={sale.goods?.price}
        payMethod={sale.payMethod}
      />
    </SingleGoodsSheet>
  );
}
