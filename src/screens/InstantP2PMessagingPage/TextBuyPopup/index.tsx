/*
 * Puts the sale of a text pack into the common sheet for single goods. `usePopupStatus` tells
 * whether the popup is open and for which counsellor, and `useCoinList` takes that status to
 * provide the goods, the pay method and the purchase. A successful purchase closes the popup
 * through the same status and then calls back to whoever opened it.
 */
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { GoodsSku } from '#/api/orders';
import { PricedCard } from '#/features/payments/PricedCard';
import type { PayMethod } from '#/features/payments/payMethods';
import { SingleGoodsSheet } from '#/features/payments/SingleGoodsSheet';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { useCoinList } from './useCoinList';
import { usePopupStatus } from './usePopupStatus';

export { handleAlertPayText } from '#/features/payments/popups';

/**
 * Each line also serves as its own key below, so no two may be the same.
 */
const tips = [
  '提示：',
  '1.购买文字包后立即生效，不支持退款；',
  '2.每个文字包只能对对应的咨询师使用，若购买后找不到咨询师，可在【我的-订单】处查看已购买文字包。',
];

/** Sells further messages to the counsellor of the chat. */
export function TextBuyPopup() {
  const status = usePopupStatus();
  // `handlePay` is kept out of `sale`, which is spread onto the sheet, so that the sheet's button
  // goes through `pay` and its report.
  const { handlePay, ...sale } = useCoinList(status);

  function pay() {
    // Reported before the payment starts, so it counts presses of the button, whatever becomes of
    // the payment.
    reportBuryingPoint('text_buy_popup', { action: '支付按钮' });
    handlePay();
  }

  return (
    <SingleGoodsSheet
      {...sale}
      visible={status.visible}
      onClose={status.onClose}
      title="文字包购买"
      onPay={pay}
      notes={
        <View style={styles.tips}>
          {tips.map((tip) => (
            <Text key={tip} size={12} tone="second">
              {tip}
            </Text>
          ))}
        </View>
      }
    >
      <CardCouponsDetail goods={sale.goods} payMethod={sale.payMethod} />
    </SingleGoodsSheet>
  );
}

/**
 * `goods` may be undefined, and the card is then drawn without price and description.
 */
const CardCouponsDetail = ({ goods, payMethod }: { goods?: GoodsSku; payMethod: PayMethod }) => (
  <PricedCard
    price={goods?.price}
    payMethod={payMethod}
    picture={
      <View style={styles.icon}>
        <MessagesSquare size={size(22)} color={day.onAction} />
      </View>
    }
  >
    <Text size={16} bold>
      {goods?.describes}
    </Text>
  </PricedCard>
);

const styles = StyleSheet.create({
  tips: { marginTop: size(12), gap: size(2) },
  icon: {
    width: size(44),
    height: size(44),
    borderRadius: size(14),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.action,
  },
});
