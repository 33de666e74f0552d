/*
 * Draws one order as a card: its type, description and price, when and how it was paid, and the
 * buttons for it. It loads nothing itself; the order comes from the list around it. Sending is
 * left to the caller through `onSend`, while viewing goes by a function key to `OrderInfoModal`,
 * which listens under the same key and fetches the details.
 */
import { StyleSheet, View } from 'react-native';
import type { OrderRecord } from '#/api/orders';
import { CoinIcon } from '#/features/payments/CoinIcon';
import { FUNCTION_KEY_SHOW_MODAL_ORDER_INFO, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { day, radius } from '#/ui/tokens';

interface Props {
  order: OrderRecord;
  /**
   * Shows the view button. `OrderListModal` sets it only for an agent looking through somebody's
   * orders; the send button stands either way.
   */
  canView: boolean;
  onSend: () => void;
}

export function OrderCard({ order, canView, onSend }: Props) {
  // `payType` is compared as text, so a number and its string form count alike. A price of 30 is
  // then drawn as the coin icon and 30, otherwise as ¥30.
  const inCoins = String(order.payType) === PayType.LUMI_PAY;
  const view = () => {
    FunctionUtils.invokeByParams(FUNCTION_KEY_SHOW_MODAL_ORDER_INFO, order.outTradeNo);
  };
  return (
    <View role="article" style={styles.card}>
      <Text tone="second">{order.type}</Text>
      <View style={styles.facts}>
        <View style={styles.line}>
          <Text size={16} bold style={styles.description}>
            {order.description}
          </Text>
          <View style={styles.price}>
            {inCoins && <CoinIcon />}
            <Text size={17} number>
              {inCoins ? order.price : `¥${order.price}`}
            </Text>
          </View>
        </View>
        <Fact title="支付时间" value={order.paymentTime} />
        <Fact title="支付方式" value={order.paymentMethod} />
      </View>
      <View style={styles.buttons}>
        {canView && <Button small look="outline" title="查看订单" onPress={view} />}
        <Button small title="发送订单" onPress={onSend} />
      </View>
    </View>
  );
}

/**
 * A missing value leaves the label standing beside an empty text, so the row keeps its place.
 */
const Fact = ({ title, value }: { title: string; value?: string | null }) => (
  <View style={styles.line}>
    <Text size={12} tone="third">
      {title}
    </Text>
    <Text size={12} tone="second">
      {value}
    </Text>
  </View>
);

/**
 * A long description shrinks and wraps, so the price beside it keeps its room.
 */
const styles = StyleSheet.create({
  card: {
    paddingHorizontal: size(14),
    paddingTop: size(12),
    paddingBottom: size(4),
    borderRadius: radius.card,
    backgroundColor: day.card,
  },
  facts: {
    gap: size(6),
    marginTop: size(10),
    marginBottom: size(4),
    paddingVertical: size(10),
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: day.line,
  },
  line: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
  description: { flexShrink: 1, maxWidth: size(236) },
  price: { height: size(24), flexDirection: 'row', alignItems: 'center', gap: size(3) },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: size(10) },
});
