import { StyleSheet, View } from 'react-native';
import { CoinIcon } from '#/features/payments/CoinIcon';
import type { PayMethod } from '#/features/payments/payMethods';
import { cardPicture, type TarotCard } from '#/features/tarot/deck';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { Text } from '#/ui/Text';
import { day, fade, radius } from '#/ui/tokens';
import { filterCardName } from './suggestionCard';

interface Props {
  /** The question that is followed up. */
  title?: string;
  card?: TarotCard;
  price: number | string;
  payMethod: PayMethod;
}

/** What the follow-up sheet sells. */
export const CardCouponsDetail = ({ title, card, price, payMethod }: Props) => (
  <View role="article" style={styles.order}>
    {card && (
      <View style={styles.face}>
        <Picture uri={cardPicture(card)} fit="fill" />
      </View>
    )}
    <View style={styles.words}>
      {!card && (
        <Text size={12} tone="second">
          追问题目：
        </Text>
      )}
      <Text size={16} bold numberOfLines={2}>
        {title}
      </Text>
      {card && <Text size={12} tone="second">{`抽取的牌：${filterCardName(card.name, '·')}`}</Text>}
    </View>
    <View style={styles.price}>
      {payMethod === PayType.LUMI_PAY ? <CoinIcon size={18} /> : <Text bold>¥</Text>}
      <Text size={28} number>
        {price}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  order: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    padding: size(14),
    borderRadius: radius.card,
    backgroundColor: fade(day.action, 0.07),
  },
  face: { width: size(44), height: size(70), borderRadius: size(4), overflow: 'hidden' },
  words: { flex: 1, gap: size(4) },
  price: { flexDirection: 'row', alignItems: 'center', gap: size(3) },
});
