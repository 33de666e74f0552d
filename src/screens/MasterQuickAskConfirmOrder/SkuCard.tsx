/*
 * Draws one pack as a radio card, with its title at the top and its prices at the bottom. It keeps
 * no state: the parent says whether it is selected and hears the press. Most of the work is taking
 * the display strings of the pack apart, so that their pieces can be set in different sizes.
 */
import { StyleSheet, View } from 'react-native';
import type { GoodsSku } from '#/api/orders';
import { size } from '#/platform/windowSize';
import { Chip } from '#/ui/Chip';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius } from '#/ui/tokens';

interface Props {
  sku: GoodsSku;
  /** It buys an answer in a live room. */
  isLive: boolean;
  selected: boolean;
  onPress: () => void;
}

/** The answers of so many counsellors. */
export function SkuCard({ sku, isLive, selected, onPress }: Props) {
  // `price` is shown as it comes, while `basePrice` is divided by 100 first: 9900 is drawn as ¥99.
  // Without a `basePrice`, or with 0, the struck price is left out.
  const { recommendInfo, subDescribes, price, basePrice } = sku;
  const title = sku.discountInfo ?? '';
  // '3位' gives '3' and ['位'], and a live pack draws the '3' larger. An empty title gives no first
  // character and draws nothing.
  const [first, ...rest] = title;
  // '3位' is priced per head, with '/位' and '折后'; '1位' goes without both.
  const isForSeveral = !title.includes('1');
  // The sign and the unit are drawn apart from the number, so '¥30/位' becomes '30'. Without
  // `aboutPriceInfo` the full price stands here.
  const each = sku.aboutPriceInfo?.replace('¥', '').replace('/位', '') ?? price;
  return (
    <Touch
      role="radio"
      aria-checked={selected}
      onPress={onPress}
      style={[styles.card, selected && styles.selected]}
    >
      <Text bold center>
        {isLive ? (
          <Text size={24} number>
            {first}
          </Text>
        ) : (
          first
        )}
        {rest.join('')}
      </Text>
      {isLive && subDescribes ? (
        <Text size={11} tone="second" center>
          {subDescribes}
        </Text>
      ) : null}
      {recommendInfo ? <Chip title={recommendInfo} /> : null}
      <View style={styles.prices}>
        <Text size={12} tone={selected ? 'action' : 'text'}>
          ¥
          <Text size={28} number>
            {each}
          </Text>
          {isForSeveral && '/位'}
        </Text>
        <Text size={11} tone="second" center style={styles.before}>
          {basePrice ? (
            <>
              {isForSeveral && '折后'}
              {isForSeveral && <Text bold>{`¥${price} `}</Text>}
              <Text tone="third" style={styles.struck}>{`¥${basePrice / 100}`}</Text>
            </>
          ) : null}
        </Text>
      </View>
    </Touch>
  );
}

/**
 * Cards in a row share the width equally, and the automatic margin pushes `prices` to the bottom,
 * however much text stands above.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    alignItems: 'center',
    gap: size(6),
    paddingTop: size(16),
    paddingBottom: size(12),
    paddingHorizontal: size(4),
    borderWidth: 1.5,
    borderColor: day.line,
    borderRadius: radius.card,
  },
  selected: { borderColor: day.action, backgroundColor: day.chosen },
  prices: { marginTop: 'auto', paddingTop: size(4), alignItems: 'center' },
  /** Also when empty, so that the prices of all cards stand in one line. */
  before: { minHeight: size(17) },
  struck: { textDecorationLine: 'line-through' },
});
