/*
 * Sums up what a question was asked with, in one box whose content follows the question's type: no
 * box for emotional counselling, a row of drawn cards for tarot, and a list of shortened profile
 * lines otherwise.
 */
import { StyleSheet, View } from 'react-native';
import { TYPE_ENUM } from '#/api/questionRecords';
import { cardPicture } from '#/features/tarot/deck';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day, radius, space } from '#/ui/tokens';
import { filterCardName } from '../followUp/suggestionCard';
import type { ToolInfo } from '../record';
import { DrawnCard } from './DrawnCard';
import { whoAndDay } from './profileLine';

/** What a question was asked with: its cards, or its profiles. */
export function InfoCard({ type, toolInfo }: { type: number; toolInfo?: ToolInfo }) {
  if (type === TYPE_ENUM.EmotionalCounseling) return null;
  // While toolInfo or its card list is absent, the box is still drawn, only without cards. Two
  // equal cards are no trouble, since the position is the key.
  if (type === TYPE_ENUM.TAROT) {
    return (
      <View style={[styles.box, styles.cards]}>
        {toolInfo?.cardList?.map((card, index) => (
          <DrawnCard key={index} uri={cardPicture(card)} caption={filterCardName(card.name)} />
        ))}
      </View>
    );
  }
  // This is the fallback, so a type added to TYPE_ENUM shows profiles unless it gets a branch
  // above.
  return (
    <View style={[styles.box, styles.profiles]}>
      <Text tone="second">已选档案</Text>
      <View style={styles.lines}>
        {toolInfo?.profiles?.map((profile, index) => (
          <Text key={index} numberOfLines={1} style={styles.line}>
            {whoAndDay(profile, 10)}
          </Text>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    marginHorizontal: space.margin,
    borderRadius: radius.card,
    backgroundColor: day.raised,
  },
  cards: { justifyContent: 'space-evenly', paddingVertical: size(12) },
  profiles: { padding: size(14), gap: space.gap },
  lines: { flex: 1, gap: size(8) },
  line: { textAlign: 'right' },
});
