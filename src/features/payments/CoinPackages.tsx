/*
 * Shows the coin packages as a grid of radio tiles. The list, its loading state and the choice all
 * belong to the caller; a tap only reports the tile's place. The loading and error views stand in
 * for the grid only while there are no packages.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import type { GoodsSku } from '#/api/orders';
import { size } from '#/platform/windowSize';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { radius } from '#/ui/tokens';
import { CoinIcon } from './CoinIcon';

interface Props {
  coinList: GoodsSku[];
  state: 'loading' | 'ready' | 'error';
  /**
   * A place in `coinList`, not a `skuId`: when the list changes its order, the same number means
   * another package. A number outside the list leaves every tile unselected.
   */
  selectedCoinIndex: number;
  setSelectedCoinIndex: (place: number) => void;
  onRetry: () => unknown;
}

/** The coin packages to choose from. */
export function CoinPackages({
  coinList,
  state,
  selectedCoinIndex,
  setSelectedCoinIndex,
  onRetry,
}: Props) {
  // The length is checked first, so that loading again, or failing to, leaves the tiles in place.
  // An empty list that is `ready` gives an empty grid.
  if (!coinList.length && state === 'loading') return <Loading />;
  if (!coinList.length && state === 'error') return <ErrorState onRetry={onRetry} />;
  return (
    <View role="radiogroup" aria-label="选择充值金额" style={styles.grid}>
      {coinList.map((detail, index) => (
        <Coin
          key={detail.skuId}
          detail={detail}
          active={index === selectedCoinIndex}
          onChange={() => setSelectedCoinIndex(index)}
        />
      ))}
    </View>
  );
}

interface CoinProps {
  detail?: Partial<GoodsSku>;
  active: boolean;
  onChange: () => void;
}

function Coin({ detail = {}, active, onChange }: CoinProps) {
  const theme = useTheme();
  const { addCount, price, discountInfo, coinDiscountInfo } = detail;
  // Serves the spoken label and the ribbon alike. With a count of 60, a price of 6 and a discount
  // of 5 the label reads “60璐米币，¥6，赠送5璐米币”; without a discount the filter drops the last part and
  // no ribbon is drawn.
  const bonus = discountInfo && `赠送${discountInfo}璐米币`;
  return (
    <Touch
      role="radio"
      aria-checked={active}
      label={[`${addCount}璐米币`, `¥${price}`, bonus].filter(Boolean).join('，')}
      onPress={onChange}
      style={[
        styles.tile,
        {
          backgroundColor: active ? theme.chosen : theme.card,
          borderColor: active ? theme.action : 'transparent',
        },
      ]}
    >
      {coinDiscountInfo ? (
        <Image source={coinDiscountInfo} contentFit="contain" style={styles.activity} />
      ) : null}
      <View style={styles.count}>
        <CoinIcon size={16} />
        <Text size={22} number tone={active ? 'action' : 'text'}>
          {addCount}
        </Text>
      </View>
      <Text size={12} tone="second">{`¥${price}`}</Text>
      {bonus ? (
        <View style={[styles.ribbon, { backgroundColor: theme.danger }]}>
          <Text size={10} tone="onAction" center numberOfLines={1}>
            {bonus}
          </Text>
        </View>
      ) : null}
    </Touch>
  );
}

/**
 * The border is there on unselected tiles too, only transparent, so choosing one doesn't move its
 * content. The `activity` picture hangs over the top edge, so hiding the tile's overflow would cut
 * it. The ribbon therefore rounds its own lower corners, slightly less than the tile, as it lies
 * within the border.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: size(10) },
  tile: {
    width: size(107.6),
    height: size(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: radius.card,
  },
  count: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  activity: { position: 'absolute', top: size(-10), width: size(72), height: size(20) },
  ribbon: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    borderBottomLeftRadius: radius.card - 2,
    borderBottomRightRadius: radius.card - 2,
  },
});
