/*
 * Draws a drawn tarot spread as one row, each card's picture above the caption for its position.
 */
import { StyleSheet, View } from 'react-native';
import { cardPicture, type TarotCard } from '#/features/tarot/deck';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';

/**
 * Matched to cards by index, so an undefined card draws nothing and the others keep their
 * captions: with [undefined, b], b still reads 现在. A card past the third finds no entry and gets
 * an empty caption.
 */
const places = ['过去', '现在', '未来'];

/** The cards that a guest drew, in a row. */
export const ImCard = ({ seletCards }: { seletCards: readonly (TarotCard | undefined)[] }) => (
  <View style={styles.row}>
    {seletCards.map(
      (card, place) =>
        card && (
          <View key={place} style={styles.place}>
            <View role="img" aria-label={card.name} style={styles.card}>
              <Picture uri={cardPicture(card)} fit="cover" />
            </View>
            <Text size={13} center style={styles.label}>
              {places[place]}
            </Text>
          </View>
        ),
    )}
  </View>
);

/**
 * The 80 / 128 ratio follows the width, so a place that shrinks to 60 shows a card 96 high.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-evenly', gap: size(4), padding: size(10) },
  // More than a spread of three grow smaller.
  place: { width: size(80), flexShrink: 1, gap: size(10) },
  card: { width: '100%', aspectRatio: 80 / 128, borderRadius: size(12), overflow: 'hidden' },
  label: { fontWeight: '500', color: '#B56BFE' },
});
