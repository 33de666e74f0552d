/*
 * Shows the goods of `useGoods` as a sideways row of cards that act as a radio group. It keeps no
 * state: a press goes to `choose`, and the new `selected` comes back through the props.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { GoodsCard } from '#/features/payments/GoodsCard';
import type { useGoods } from '#/features/payments/useGoods';
import { size } from '#/platform/windowSize';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';

/**
 * Derived from the hook's return type, so the caller can spread the whole result of `useGoods`
 * into this component.
 */
type Props = Pick<ReturnType<typeof useGoods>, 'goods' | 'state' | 'load' | 'selected' | 'choose'>;

/** The memberships in a row that is pushed sideways. */
export function Memberships({ goods, state, load, selected, choose }: Props) {
  if (state === 'loading') return <Loading />;
  if (state === 'error') return <ErrorState onRetry={load} />;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role="radiogroup"
      aria-label="会员"
      contentContainerStyle={styles.row}
    >
      {goods.map((membership) => {
        // No `discountInfo` means no badge. With it, the badge reads 首月特惠 if there is a
        // `discountList`, and otherwise shows the `discountInfo` itself. Selection is compared by
        // identity, so `selected` must be an object out of `goods`, not a copy.
        const { skuId, discountInfo, discountList, describes } = membership;
        return (
          <GoodsCard
            key={skuId}
            goods={membership}
            selected={membership === selected}
            onPress={() => choose(membership)}
            badge={discountInfo && (discountList ? '首月特惠' : discountInfo)}
            showsBasePrice
            style={styles.card}
          >
            <Text size={16} bold center>
              {describes}
            </Text>
          </GoodsCard>
        );
      })}
    </ScrollView>
  );
}

/**
 * Three cards and two gaps take 3 × 109 + 2 × 8 = 343 units, so a new gap calls for a new card
 * width.
 */
const styles = StyleSheet.create({
  row: { gap: size(8), paddingHorizontal: space.margin, paddingTop: size(20) },
  /** Three fill the room between the margins. */
  card: { width: size(109) },
});
