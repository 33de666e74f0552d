/*
 * Draws one product as a radio tile: the caller's content in the middle, the prices at the foot,
 * and a badge and a tag where there are any. It doesn't remember the choice; the parent passes
 * `selected` and acts on `onPress`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { GoodsSku } from '#/api/orders';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { fade, radius } from '#/ui/tokens';
import { currencySign } from './currencySign';

interface Props {
  goods: GoodsSku;
  selected: boolean;
  onPress: () => void;
  /** Over its corner. */
  badge?: string | null;
  /** The price before the discount shows also where there was none. */
  showsBasePrice?: boolean;
  /**
   * Applied last, so it overrides the card's own look, the colours of the selection included.
   */
  style?: StyleProp<ViewStyle>;
  /** What one gets. */
  children: ReactNode;
}

/** One of several goods to choose from. */
export function GoodsCard({
  goods,
  selected,
  onPress,
  badge,
  showsBasePrice,
  style,
  children,
}: Props) {
  const theme = useTheme();
  // The two prices come in different units. `price` is printed as it is, `basePrice` is divided by
  // 100, so 12800 reads 128. A missing base price is left out, unless `showsBasePrice` is set:
  // then it reads 0.
  const { recommendInfo, aboutPriceInfo, price, basePrice } = goods;
  const sign = currencySign();
  return (
    <Touch
      role="radio"
      aria-checked={selected}
      onPress={onPress}
      style={[
        styles.card,
        { backgroundColor: selected ? theme.chosen : theme.card },
        { borderColor: selected ? theme.action : theme.line },
        style,
      ]}
    >
      {badge ? (
        <View style={[styles.badge, { backgroundColor: theme.action }]}>
          <Text size={10} tone="onAction" numberOfLines={1}>
            {badge}
          </Text>
        </View>
      ) : null}
      {children}
      {recommendInfo ? (
        <View style={[styles.tag, { backgroundColor: fade(theme.action, 0.12) }]}>
          <Text size={10} tone="action" numberOfLines={1}>
            {recommendInfo}
          </Text>
        </View>
      ) : null}
      <View style={styles.foot}>
        {aboutPriceInfo ? (
          <Text size={11} tone="second" center>
            {aboutPriceInfo}
          </Text>
        ) : null}
        <Text size={20} number tone={selected ? 'action' : 'text'}>
          {`${sign}${price}`}
        </Text>
        {showsBasePrice || basePrice ? (
          <Text size={11} tone="third" style={styles.before}>
            {`${sign}${(basePrice ?? 0) / 100}`}
          </Text>
        ) : null}
      </View>
    </Touch>
  );
}

/**
 * The badge's `left` equals the border's width, so it starts at the card's outer edge, where its
 * one square corner meets the side. The automatic margin of `foot` pushes the prices to the
 * bottom; cards of equal height thus keep them in line, however much content stands above.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: size(140),
    paddingTop: size(20),
    paddingBottom: size(10),
    paddingHorizontal: size(4),
    alignItems: 'center',
    gap: size(4),
    borderWidth: 1.5,
    borderRadius: radius.card,
  },
  badge: {
    position: 'absolute',
    top: size(-9),
    left: -1.5,
    maxWidth: '100%',
    paddingHorizontal: size(8),
    paddingVertical: size(1),
    borderRadius: size(9),
    borderBottomLeftRadius: 0,
  },
  tag: { paddingHorizontal: size(6), borderRadius: size(8) },
  foot: { marginTop: 'auto', alignItems: 'center' },
  before: { textDecorationLine: 'line-through' },
});
