/*
 * Shows a spread's details in a card, and below it the questions others have asked, each as a row
 * to press. All content comes from the one spread object, and nothing is fetched or kept here. A
 * press only hands the question's text to onQuestion, so the parent decides what happens with it.
 */
import { Image } from 'expo-image';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Sparkle from 'lucide-react-native/icons/sparkle';
import { StyleSheet, View } from 'react-native';
import type { SpreadDetail } from '#/api/tarot';
import { SpreadBadges } from '#/features/tarot/SpreadBadges';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Chip } from '#/ui/Chip';
import { FooterText } from '#/ui/FooterText';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';

interface Props {
  spread: SpreadDetail;
  /**
   * Gets the whole question, even where its row cuts the text off after one line.
   */
  onQuestion: (question: string) => void;
}

/** What the spread is for, and what others asked with it. */
export function AboutSpread({ spread, onQuestion }: Props) {
  // Tags, avatars and questions may be missing. The first two then leave their rows without them,
  // and timesUsed falls back to 0. For questions, undefined > 0 is false, so neither a missing nor
  // an empty list draws an empty card; the heading above stays either way.
  const { spreadName, spreadTags, spreadDescription, usedAvatar, timesUsed, questions } = spread;
  return (
    <>
      <Card style={styles.about}>
        <View style={styles.row}>
          <Text size={20} serif bold role="heading" numberOfLines={1} style={styles.name}>
            {spreadName}
          </Text>
          <SpreadBadges spread={spread} />
        </View>
        <View style={[styles.row, styles.tags]}>
          {spreadTags?.map((tag) => (
            <Chip key={tag} title={tag} />
          ))}
        </View>
        <Text tone="second" style={styles.description}>
          {spreadDescription}
        </Text>
        <View style={styles.row}>
          {usedAvatar?.map((avatar, place) => (
            <Image key={place} source={avatar} style={styles.avatar} />
          ))}
          <Text size={12} tone="third" style={styles.used}>
            {`${timesUsed ?? 0} 万人问过`}
          </Text>
        </View>
      </Card>

      <Text size={16} bold role="heading" style={styles.heading}>
        大家都在问：
      </Text>
      {questions?.length > 0 && (
        <Card rows>
          {questions.map((question, place) => (
            <Touch key={place} onPress={() => onQuestion(question)} style={styles.question}>
              <Sparkle size={size(14)} color={day.gold} fill={day.gold} />
              <Text numberOfLines={1} style={styles.words}>
                {question}
              </Text>
              <ChevronRight size={size(16)} color={day.third} />
            </Touch>
          ))}
        </Card>
      )}
      <FooterText isTop textStyle={{ color: day.third }} />
    </>
  );
}

/**
 * Each avatar is 20 wide with a margin of -4, so the next one begins 16 further and covers its
 * edge: three take 20 + 16 + 16 = 52. The border in the card's colour parts them. The last margin
 * also pulls the text closer, leaving 10 - 4 = 6 between them. name may shrink, so a long title is
 * cut off before it pushes the badges out, and words takes all free width, which keeps the chevron
 * at the right edge.
 */
const styles = StyleSheet.create({
  about: { marginTop: space.gap, padding: size(16), gap: size(8) },
  row: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1, marginRight: size(4) },
  tags: { flexWrap: 'wrap', gap: size(6) },
  description: { lineHeight: size(23) },
  avatar: {
    width: size(20),
    height: size(20),
    marginRight: size(-4),
    borderRadius: size(10),
    borderWidth: 1,
    borderColor: day.card,
  },
  used: { marginLeft: size(10) },
  heading: { marginTop: size(20), marginBottom: size(10) },
  question: { flexDirection: 'row', alignItems: 'center', gap: size(10), minHeight: size(48) },
  words: { flex: 1 },
});
