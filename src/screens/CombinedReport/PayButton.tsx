/*
 * Writes price and payment method into the title of a `BuyButton` and passes all other props
 * through unchanged.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import type { GoodsSku } from '#/api/orders';
import { BuyButton } from '#/features/payments/BuyButton';
import type { PayMethod } from '#/features/payments/payMethods';
import { PayType } from '#/shell/constants';
import { Text } from '#/ui/Text';
import { night } from '#/ui/tokens';

interface Props extends Omit<ComponentProps<typeof BuyButton>, 'title'> {
  /** `price` is in yuan, `basePrice` in fen. */
  goods: Partial<GoodsSku>;
  payMethod: PayMethod;
}

/**
 * The goods may still be an empty object. The type check then leaves the price out, yet lets a
 * price of 0 show; a missing or zero `basePrice` gives no struck-through amount.
 */
export function PayButton({ goods: { price, basePrice }, payMethod, ...button }: Props) {
  // Takes yuan, so `basePrice` is divided by 100 first: 1900 shows as ¥19, or as 19币 with
  // `LUMI_PAY`.
  const cost = (yuan: number) => (payMethod === PayType.LUMI_PAY ? `${yuan}币` : `¥${yuan}`);
  const title = (
    <Text>
      确认支付{typeof price === 'number' && cost(price)}{' '}
      {basePrice ? (
        <Text size={12} style={styles.before}>
          {cost(basePrice / 100)}
        </Text>
      ) : null}
    </Text>
  );
  return <BuyButton title={title} {...button} />;
}

const styles = StyleSheet.create({
  before: { fontWeight: '400', color: night.actionText, textDecorationLine: 'line-through' },
});
