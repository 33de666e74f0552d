import { useRef, useState } from 'react';
import { AgreementModal, useAgreementModal } from '#/features/payments/agreement';
import { BottomBar } from '#/features/payments/BottomBar';
import { coinAgreement } from '#/features/payments/coinAgreement';
import { OnSheet } from '#/features/payments/OnSheet';
import { PaymentMethod } from '#/features/payments/PaymentMethod';
import { PaySheet } from '#/features/payments/PaySheet';
import { CustomWebView } from '#/features/webPages/CustomWebView';
import { reportBuryingPoint } from '#/shell/owners';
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
    setRequest((last) => ({
      ...next,
      successCb: (next.visible && next.successCb) || last.successCb,
    }));
  }
  useReceiver(followBuyPopup, onVisibleChange, [visible]);

  const agreement = useAgreementModal([coinAgreement]);
  const [page, setPage] = useState<{ uri: string; title: string }>();
  function close() {
    isOpen.current = false;
    setRequest((last) => ({ ...last, visible: false }));
    setPage(undefined);
    agreement.closeModal();
  }

  const { goods, payMethod, onPayMethodChange, handlePay } = useFollowBuy(request, isOpen, close);
  function pay() {
    reportBuryingPoint('follow_buy_popup', { action: '支付按钮' });
    handlePay();
  }

  return (
    <PaySheet
      visible={visible}
      onClose={close}
      title="追问购买"
      zIndex={1_000_000_000}
      bottom={
        <BottomBar
          price={goods?.price ?? undefined}
          payMethod={payMethod}
          handlePay={pay}
          openModal={() => agreement.ensureAgreed(pay)}
          setUrl={setPage}
          isRredArgeement={agreement.isAgreed}
          setIsRredArgeement={agreement.setIsAgreed}
        />
      }
      above={
        <>
          <AgreementModal
            passesBackKey
            visible={agreement.showAgreementPopup}
            onClose={agreement.closeModal}
            onAgree={agreement.onAgree}
            agreementList={agreement.agreementList}
            goWeb={setPage}
          />
          {page && <CustomWebView {...page} onBackPress={() => setPage(undefined)} />}
        </>
      }
    >
      <CardCouponsDetail
        title={params.content}
        card={params.selectCardList?.[0]}
        price={goods?.price ?? 0}
        payMethod={payMethod}
      />
      <OnSheet>
        <PaymentMethod
          showTypes={goods?.supportPayTypes}
          defaultMethod={payMethod}
          onPayMethodChange={onPayMethodChange}
        />
      </OnSheet>
    </PaySheet>
  );
}
