/*
 * Draws the two summaries at the head of the rating page: the bill of a link, or the card of an
 * ordered product. Both take partial data, because they are on screen before the server has
 * answered, and redraw as the fields arrive.
 */
import { StyleSheet, View } from 'react-native';
import type { MicroResult } from '#/api/live';
import type { MasterOrderInfo } from '#/api/orders';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';

const Line = ({ label, value, bold }: { label: string; value: string; bold?: boolean }) => (
  <View style={styles.line}>
    <Text tone={bold ? 'text' : 'second'} bold={bold}>
      {label}
    </Text>
    <Text size={bold ? 16 : 14} bold={bold}>
      {value}
    </Text>
  </View>
);

/** Stands for a figure that has not come yet. */
const PENDING = '--';

/**
 * An empty time counts as pending, hence `||`, while a price or cost of 0 is a real figure, hence
 * `??`. With `coinCost` 0 and no `totalTime` the total reads --, and with a time of 00分20秒 it
 * reads 0.
 */
export const LinkSummary = ({ link }: { link: Partial<MicroResult> }) => (
  <Card style={styles.bill}>
    <Line label="咨询时长：" value={link.totalTime || PENDING} />
    {link.voucherTime ? <Line label="用券时长：" value={link.voucherTime} /> : null}
    <Line label="连麦费用：" value={`${link.microPrice ?? PENDING}璐米币/分钟`} />
    {/* Until the time has come, the cost is that of a link which still runs: 0. */}
    <Line
      label="总花费："
      value={`${(link.totalTime ? link.coinCost : undefined) ?? PENDING}璐米币`}
      bold
    />
  </Card>
);

/**
 * Until the order has come its fields are undefined, and the texts stay empty without a
 * placeholder.
 */
export const OrderSummary = ({ order }: { order: Partial<MasterOrderInfo> }) => (
  <Card style={styles.order}>
    <Avatar uri={order.masterAvatar} size={64} />
    <View style={styles.words}>
      <Text size={16} bold>
        {order.goodName}
      </Text>
      <Text size={12} tone="second">
        {order.outTradeNo}
      </Text>
      <Text size={12} tone="second">
        {order.paymentTime}
      </Text>
    </View>
  </Card>
);

const styles = StyleSheet.create({
  bill: { gap: size(8), padding: space.margin },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  order: { flexDirection: 'row', alignItems: 'center', gap: space.gap },
  words: { flex: 1, gap: size(2) },
});
