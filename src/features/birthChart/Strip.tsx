/*
 * Draws a row of times that scrolls sideways and acts as a group of radio buttons. It keeps no
 * state: the caller says which index is chosen and gets the tapped index back through onChoose.
 * Each item shows a name and a note, then the stem and the branch of its pillar in the colours of
 * their elements.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { dayunDanzi, dizhiColor, tianganColor } from './fiveElements';
import { paper } from './palette';
import type { Pillar } from './pillars';

/**
 * The characters of the title serve as keys, so the two have to differ.
 */
interface Props {
  /** Two characters; they stand one above the other. */
  title: string;
  /**
   * Of the pillar only the stem with its god and the branch with its first hidden god are shown; a
   * branch without hidden stems simply has no god beside it.
   */
  items: { name: string; note: string; pillar: Pillar }[];
  /**
   * A position in items; one outside the list leaves every item unchosen.
   */
  chosen: number;
  onChoose: (index: number) => void;
}

/** Times in a row, each with its pillar; one is chosen. */
export const Strip = ({ title, items, chosen, onChoose }: Props) => (
  <View style={styles.strip}>
    <View style={styles.title} aria-hidden>
      {[...title].map((sign) => (
        <Text key={sign} size={14} serif bold>
          {sign}
        </Text>
      ))}
    </View>
    <ScrollView
      horizontal
      role="radiogroup"
      aria-label={title}
      showsHorizontalScrollIndicator={false}
    >
      {items.map(({ name, note, pillar }, index) => (
        <Touch
          key={index}
          role="radio"
          aria-checked={index === chosen}
          onPress={() => onChoose(index)}
          style={[styles.item, index === chosen && styles.chosen]}
        >
          <Text size={12} bold={index === chosen}>
            {name}
          </Text>
          <Text size={11} tone="second">
            {note}
          </Text>
          <Sign text={pillar.stem} god={pillar.god} color={tianganColor[pillar.stem]} />
          <Sign
            text={pillar.branch}
            god={pillar.hidden[0]?.god}
            color={dizhiColor[pillar.branch]}
          />
        </Touch>
      ))}
    </ScrollView>
  </View>
);

/**
 * The god is shortened to one character, so 正财 reads 财 and 偏财 reads 才. A missing or unknown one
 * leaves that text empty, and a sign without a known element gets no colour of its own.
 */
const Sign = ({ text, god = '', color }: { text: string; god?: string; color?: string }) => (
  <View style={styles.sign}>
    <Text size={18} serif bold style={{ color }}>
      {text}
    </Text>
    <Text size={11} tone="second">
      {dayunDanzi[god]}
    </Text>
  </View>
);

/**
 * Each item has its bottom border from the start, only transparent, so choosing one colours it
 * without changing the height. The width never falls below touch, however narrow the phone.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: paper.line },
  title: { width: size(34), alignItems: 'center', justifyContent: 'center' },
  item: {
    minWidth: Math.max(touch, size(56)),
    paddingHorizontal: size(4),
    paddingVertical: size(8),
    alignItems: 'center',
    borderBottomWidth: size(3),
    borderBottomColor: 'transparent',
  },
  chosen: { backgroundColor: '#FBF4EA', borderBottomColor: paper.action },
  sign: { flexDirection: 'row', alignItems: 'baseline', gap: size(2) },
});
