import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { CustomWebView } from '#/features/webPages/CustomWebView';
import { size } from '#/platform/windowSize';
import { reportBuryingPoint } from '#/shell/owners';
import { Text } from '#/ui/Text';
import { AgreementModal, useAgreementModal } from '../agreement';
import { BottomBar } from '../BottomBar';
import { CardCouponsDetail } from '../CardCouponsDetail';
import { coinAgreement } from '../coinAgreement';
import { OnSheet } from '../OnSheet';
import { PaymentMethod } from '../PaymentMethod';
import { PaySheet } from '../PaySheet';
import { lianMaiCouponPopup } from '../popups';
import { usePaysOnPage } from '../usePaying';
import { usePopupStatus } from '../usePopupStatus';
import { useCoinList } from './useCoinList';

/** Sells the package of coupons that pay for talking on a counsellor's microphone. */
export function LianMaiCouponExchangePopup() {
  const status = usePopupStatus(lianMaiCouponPopup);
  const goods = useCoinList(status.visible);
  // It is mounted before the settings arrive that say whether the buyer has to agree first.
  const [wasOpened, setWasOpened] = useState(false);
  if (status.visible && !wasOpened) setWasOpened(true);
  return wasOpened && <CouponSheet {...status} {...goods} />;
}

type Props = ReturnType<typeof usePopupStatus> & ReturnType<typeof useCoinList>;

function CouponSheet({ visible, successCbRef, onClose, skuInfo, payMethod, ...goods }: Props) {
  const agreement = useAgreementModal([coinAgreement]);
  const [page, setPage] = useState<{ uri: string; title: string }>();
  const paysOnPage = usePaysOnPage(payMethod);

  const close = () => {
    setPage(undefined);
    agreement.closeModal();
    onClose();
  };
  const pay = () => {
    goods.handlePay(() => {
      onClose();
      successCbRef.current?.();
    });
    reportBuryingPoint('lianmai_coupon_exchange_popup', { action: '支付按钮' });
  };

  return (
    <PaySheet
      visible={visible && !paysOnPage}
      onClose={close}
      title="连麦券包兑换"
      zIndex={1_000_000_000}
      bottom={
        <BottomBar
          price={skuInfo?.price}
          payMethod={payMethod}
          disabled={!skuInfo?.allowExchange}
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
        title={skuInfo?.title}
        price={skuInfo?.price}
        basePrice={skuInfo?.basePrice}
        obtainTime={skuInfo?.createTime}
        expireTime={skuInfo?.expireTime}
        description={skuInfo?.describes}
        payMethod={payMethod}
      />
      <OnSheet>
        <PaymentMethod
          showTypes={skuInfo?.supportPayTypes}
          defaultMethod={payMethod}
          onPayMethodChange={goods.onPayMethodChange}
        />
      </OnSheet>
      <Text size={12} tone="third" style={styles.notice}>
        兑换内容可在“我的-卡券”中查看；虚拟产品不可退还，最终解释权归平台所有
      </Text>
    </PaySheet>
  );
}

const styles = StyleSheet.create({ notice: { marginTop: size(12) } });
