/*
 * Fills a `PricedCard` with the question that is followed up and, if one was drawn, the tarot card
 * as picture and name. Price and payment method pass through unchanged in `cost`.
 */
import { StyleSheet, View } from 'react-native';
import { PricedCard } from '#/features/payments/PricedCard';
import type { PayMethod } from '#/features/payments/payMethods';
import { cardPicture, type TarotCard } from '#/features/tarot/deck';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { filterCardName } from './suggestionCard';

interface Props {
  /** The question that is followed up. */
  title?: string;
  /**
   * Decides the layout: with it the picture and the line with its name appear, without it the
   * label 追问题目： stands above the title.
   */
  card?: TarotCard;
  /**
   * May be missing; it is handed on as it is, so `PricedCard` has to cope with that.
   */
  price?: number;
  payMethod: PayMethod;
}

/** What the follow-up sheet sells. */
export const CardCouponsDetail = ({ title, card, ...cost }: Props) => (
  <PricedCard
    {...cost}
    picture={
      card && (
        <View style={styles.face}>
          <Picture uri={cardPicture(card)} fit="fill" />
        </View>
      )
    }
  >
    {!card && (
      <Text size={12} tone="second">
        追问题目：
      </Text>
    )}
    <Text size={16} bold numberOfLines={2}>
      {title}
    </Text>
    {card && <Text size={12} tone="second">{`抽取的牌：${filterCardName(card.name, '·')}`}</Text>}
  </PricedCard>
);

const styles = StyleSheet.create({
  face: { width: size(44), height: size(70), borderRadius: size(4), overflow: 'hidden' },
});
