/*
 * Draws a coupon with its words on the left and its price on the right, parted by a dashed line
 * with a round notch at either end. It keeps no state and handles no press; the texts come in as
 * props.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { radius } from '#/ui/tokens';
import { CoinIcon } from './CoinIcon';
import type { PayMethod } from './payMethods';

/**
 * Null is allowed because the places that need a fallback have one: a missing price reads 0, a
 * missing obtain time leaves its label alone, and a missing expire time drops its line.
 */
type Words = string | number | null;

interface Props {
  title?: Words;
  price?: Words;
  /** In the unit it is shown in: yuan. */
  basePrice?: Words;
  obtainTime?: Words;
  expireTime?: Words;
  description?: Words;
  /**
   * Decides only the sign before `price`; `basePrice` keeps the yuan sign with either method.
   */
  payMethod?: PayMethod;
}

/** What a sheet sells, as the coupon that the buyer gets. */
export function CardCouponsDetail({
  title,
  price,
  basePrice,
  obtainTime,
  expireTime,
  description,
  payMethod,
}: Props) {
  const theme = useTheme();
  const edge = { borderColor: theme.gold };
  // Cut out of the coupon, down to the sheet it lies on.
  const notch = [styles.notch, edge, { backgroundColor: theme.card }];
  // The two characters after the gold are its opacity, 1F being 31 of 255 or about 12%. This works
  // only while `theme.gold` is a hex colour of six digits.
  return (
    <Touch role="article" style={[styles.coupon, edge, { backgroundColor: `${theme.gold}1F` }]}>
      <View style={styles.words}>
        <Text size={16} bold>
          {title}
        </Text>
        <Text size={12} tone="second">{`获得时间 ${obtainTime ?? ''}`}</Text>
        {expireTime ? <Text size={12} tone="second">{`过期时间 ${expireTime}`}</Text> : null}
        <Text size={12} tone="second">
          {description}
        </Text>
      </View>
      <View style={[styles.divider, edge]}>
        <View style={[notch, styles.top]} />
        <View style={[notch, styles.bottom]} />
      </View>
      <View style={styles.value}>
        <View style={styles.price}>
          {payMethod === PayType.LUMI_PAY ? <CoinIcon size={18} /> : <Text bold>¥</Text>}
          <Text size={28} number>
            {price ?? 0}
          </Text>
        </View>
        <Text size={12} tone="second" style={styles.before}>{`¥${basePrice ?? 0}`}</Text>
      </View>
    </Touch>
  );
}

/**
 * The divider has no width, so a notch of 16 placed at -8 is centred on the dashed line. At -9 its
 * centre lies just outside the coupon, whose `overflow` hides the outer half; without that, full
 * circles would show.
 */
const styles = StyleSheet.create({
  coupon: {
    flexDirection: 'row',
    borderWidth: 1,
    borderRadius: radius.card,
    overflow: 'hidden',
  },
  words: { flex: 1, gap: size(4), padding: size(14) },
  divider: { width: 0, borderLeftWidth: 1, borderStyle: 'dashed' },
  notch: {
    position: 'absolute',
    left: size(-8),
    width: size(16),
    height: size(16),
    borderWidth: 1,
    borderRadius: size(8),
  },
  top: { top: size(-9) },
  bottom: { bottom: size(-9) },
  value: { width: size(96), alignItems: 'center', justifyContent: 'center' },
  price: { flexDirection: 'row', alignItems: 'center', gap: size(3) },
  before: { textDecorationLine: 'line-through' },
});
