import { ActivityIndicator, StyleSheet } from 'react-native';
import type { GoodsSku } from '#/api/orders';
import type { PayMethod } from '#/features/payments/payMethods';
import { size } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night } from '#/ui/tokens';

interface Props {
  /** `price` is in yuan, `basePrice` in fen. */
  goods: Partial<GoodsSku>;
  payMethod: PayMethod;
  /** A press does nothing meanwhile. */
  waits: boolean;
  onPress: () => void;
}

export function PayButton({ goods: { price, basePrice }, payMethod, waits, onPress }: Props) {
  const cost = (yuan: number) => (payMethod === PayType.LUMI_PAY ? `${yuan}币` : `¥${yuan}`);
  return (
    <Touch onPress={waits ? undefined : onPress} aria-busy={waits} style={styles.button}>
      {waits && <ActivityIndicator size="small" color={night.onAction} aria-hidden />}
      <Text size={16} bold tone="onAction">
        确认支付{typeof price === 'number' && cost(price)}{' '}
        {basePrice ? (
          <Text size={12} style={styles.before}>
            {cost(basePrice / 100)}
          </Text>
        ) : null}
      </Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    gap: size(8),
    height: size(48),
    borderRadius: size(24),
    backgroundColor: night.action,
  },
  before: { fontWeight: '400', color: night.actionText, textDecorationLine: 'line-through' },
});
