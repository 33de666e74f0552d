/*
 * Lays out one row for a sheet: an optional picture, the words passed as children, and the price
 * at the end. The way to pay decides the sign before the number, a coin for `LUMI_PAY` and ¥ for
 * the others; the number itself is not converted.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { Text } from '#/ui/Text';
import { day, fade, radius } from '#/ui/tokens';
import { CoinIcon } from './CoinIcon';
import type { PayMethod } from './payMethods';

interface Props {
  /**
   * Drawn as it is given; without it the words move to the start of the row.
   */
  picture?: ReactNode;
  /** None until it is known. */
  price?: number;
  payMethod: PayMethod;
  children: ReactNode;
}

/** What a sheet sells, with its price in coins or in yuan. */
export const PricedCard = ({ picture, price, payMethod, children }: Props) => (
  <View role="article" style={styles.card}>
    {picture}
    <View style={styles.words}>{children}</View>
    <View style={styles.price}>
      {payMethod === PayType.LUMI_PAY ? <CoinIcon size={18} /> : <Text bold>¥</Text>}
      <Text size={28} number>
        {price ?? '--'}
      </Text>
    </View>
  </View>
);

/**
 * The words take all the width that is left, which keeps the price at the far edge.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    padding: size(14),
    borderRadius: radius.card,
    backgroundColor: fade(day.action, 0.07),
  },
  words: { flex: 1, gap: size(4) },
  price: { flexDirection: 'row', alignItems: 'center', gap: size(3) },
});
