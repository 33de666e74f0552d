/*
 * Joins the popup's shared status to the purchase: the status says whether the sheet is open and
 * whom to call back, and `useCoinList` loads the package and pays for it. Both feed
 * `SingleGoodsSheet`. Until the package has come, its prices show as `--`. After a payment the
 * popup closes first, then the one who opened it is called.
 */
import { StyleSheet } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { CardCouponsDetail } from '../CardCouponsDetail';
import { lianMaiCouponPopup } from '../popups';
import { SingleGoodsSheet } from '../SingleGoodsSheet';
import { usePaysOnPage } from '../usePaying';
import { usePopupStatus } from '../usePopupStatus';
import { useCoinList } from './useCoinList';

/** Sells the package of coupons that pay for talking on a counsellor's microphone. */
export function LianMaiCouponExchangePopup() {
  const { visible, successCbRef, onClose } = usePopupStatus(lianMaiCouponPopup);
  const { skuInfo, load, payMethod, onPayMethodChange, handlePay } = useCoinList(visible);
  // Hides the sheet without closing it: `visible` itself stays true, and `useCoinList` goes on
  // treating the package as looked at.
  const paysOnPage = usePaysOnPage(payMethod);

  const pay = () => {
    handlePay(() => {
      onClose();
      successCbRef.current?.();
    });
    // Counts presses, not purchases: `handlePay` has only started its delay by now.
    reportBuryingPoint('lianmai_coupon_exchange_popup', { action: '支付按钮' });
  };

  return (
    <SingleGoodsSheet
      visible={visible && !paysOnPage}
      onClose={onClose}
      title="连麦券包兑换"
      goods={skuInfo}
      load={load}
      payMethod={payMethod}
      onPayMethodChange={onPayMethodChange}
      onPay={pay}
      disabled={skuInfo && !skuInfo.allowExchange}
      notes={
        <Text size={12} tone="third" style={styles.notice}>
          兑换内容可在“我的-卡券”中查看；虚拟产品不可退还，最终解释权归平台所有
        </Text>
      }
    >
      <CardCouponsDetail
        title={skuInfo?.title}
        price={skuInfo?.price ?? '--'}
        basePrice={skuInfo?.basePrice ?? '--'}
        obtainTime={skuInfo?.createTime}
        expireTime={skuInfo?.expireTime}
        description={skuInfo?.describes}
        payMethod={payMethod}
      />
    </SingleGoodsSheet>
  );
}

const styles = StyleSheet.create({ notice: { marginTop: size(12) } });
