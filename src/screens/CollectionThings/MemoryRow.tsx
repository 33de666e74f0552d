/*
 * Draws the two things a list of memory cards can hold: a row for one card, and a card that
 * invites the person to talk more when there is nothing to list. Neither keeps state: the row
 * hands its card back through `onPress`, and the empty card works out its hint from the count it
 * is given. The threshold is exported because the page compares with it before it passes on any
 * cards, so hint and list change at the same count.
 */
import { Image } from 'expo-image';
import MessageCircleHeart from 'lucide-react-native/icons/message-circle-heart';
import Sparkle from 'lucide-react-native/icons/sparkle';
import { StyleSheet, View } from 'react-native';
import type { MemoryEvent } from '#/api/healing';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Glyph } from '#/ui/Glyph';
import { byPhrases } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';

/** The cards show once the person has spoken this often. */
export const ENOUGH_MOMENTS = 10;

interface Props {
  card: MemoryEvent;
  onPress: (card: MemoryEvent) => void;
}

/**
 * One element serves both ends of every sentence; it depends on nothing in the card, so it can be
 * made once when the module loads.
 */
const star = <Sparkle size={size(9)} color={day.gold} fill={day.gold} />;

/**
 * `onPress` gets the card object itself and not its id: the page keeps that very object as its
 * chosen card and later compares it by identity.
 */
export const MemoryRow = ({ card, onPress }: Props) => (
  <Card onPress={() => onPress(card)} style={styles.line}>
    <View style={styles.words}>
      <View style={styles.line}>
        <Image source={card.emotionUrl} style={styles.face} />
        <Text bold tone="action">
          {card.emotion}
        </Text>
        <View style={styles.divider} />
        <Text size={12} tone="third">
          {card.timeText} {card.timeStage}
        </Text>
      </View>
      <View style={styles.sentence}>
        <View>{star}</View>
        <Text size={15} serif style={styles.shrink}>
          “{card.event}”
        </Text>
        <View style={styles.end}>{star}</View>
      </View>
    </View>
    <Glyph name="forward" size={size(16)} color={day.third} />
  </Card>
);

/**
 * With a `talkMoment` of 4 the hint ends in (4/10). From 10 on the bracket is left out, since the
 * list is then empty for another reason, such as the last card having been deleted.
 */
export const NothingKept = ({ talkMoment }: { talkMoment: number }) => (
  <Card style={styles.empty}>
    <View style={styles.disc}>
      <MessageCircleHeart size={size(40)} color={fade(day.action, 0.6)} strokeWidth={1.2} />
    </View>
    <Text tone="second" center>
      你的交流有些少呢，试着多说一些吧
      {talkMoment < ENOUGH_MOMENTS && (
        <Text tone="third">
          {' ('}
          <Text tone="text">{talkMoment}</Text>/{ENOUGH_MOMENTS})
        </Text>
      )}
    </Text>
  </Card>
);

/**
 * `line` lays out both the whole row and its heading. `shrink` lets a long sentence wrap between
 * the two stars instead of pushing the second one out. The disc is round because its radius is
 * half its width: 40 for the icon and twice 22 of padding make 84, and half of that is 42.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  words: { flex: 1, gap: size(10) },
  face: { width: size(26), height: size(26) },
  divider: { width: 1, height: size(10), backgroundColor: fade(day.third, 0.4) },
  sentence: { flexDirection: 'row', gap: size(2) },
  shrink: { ...byPhrases, flexShrink: 1 },
  end: { alignSelf: 'flex-end' },
  empty: { paddingVertical: size(44), alignItems: 'center', gap: size(16) },
  disc: { padding: size(22), borderRadius: size(42), backgroundColor: day.chosen },
});
