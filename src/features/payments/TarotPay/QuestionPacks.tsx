/*
 * Shows the goods of `useGoods` as a group of cards of which one can be chosen, or a loading or
 * error state in their place. The choice is not kept here: a press passes the pack to `choose`,
 * and the new `selected` comes back through the props.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { GoodsCard } from '../GoodsCard';
import type { useGoods } from '../useGoods';

type Props = Pick<ReturnType<typeof useGoods>, 'goods' | 'state' | 'load' | 'selected' | 'choose'>;

/** The packs side by side. */
export function QuestionPacks({ goods, state, load, selected, choose }: Props) {
  if (state === 'loading') return <Loading />;
  if (state === 'error') return <ErrorState onRetry={load} />;
  // A pack is ticked when it is the very object in `selected`; a copy with the same `skuId` would
  // leave every card unticked.
  return (
    <View role="radiogroup" aria-label="问询次数" style={styles.row}>
      {goods.map((pack) => (
        <GoodsCard
          key={pack.skuId}
          goods={pack}
          selected={pack === selected}
          onPress={() => choose(pack)}
          badge={pack.discountInfo}
          style={styles.pack}
        >
          <Text size={28} number>
            {pack.addCount}
            <Text size={12}>次问询</Text>
          </Text>
        </GoodsCard>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: size(10) },
  pack: { flex: 1 },
});
