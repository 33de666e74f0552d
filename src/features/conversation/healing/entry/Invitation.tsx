/*
 * Draws the top healer's card and, under it, a panel of hot topics. A tap on the card goes to
 * bindHotCue, which asks for no login; a tap on a topic goes to handleCueClick together with the
 * topic, whose words are then reported. Healer and topics may both be absent: the card then stands
 * without avatar and name, and the panel is left out.
 */
import { Image } from 'expo-image';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import Send from 'lucide-react-native/icons/send';
import { StyleSheet, View } from 'react-native';
import type { EmotionBanner, HealingTopic } from '#/api/healing';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, radius } from '#/ui/tokens';
import { bindHotCue, handleCueClick } from './openChat';

/** One healer's invitation, lying on the panel of what others talk about. */
export function Invitation({ topChat, hotTopics }: EmotionBanner) {
  // An absent list becomes an empty one, so the length test below leaves the panel out instead of
  // failing.
  const topics = hotTopics?.list ?? [];
  return (
    <View>
      <Touch onPress={() => bindHotCue(topChat)} style={styles.card}>
        <View style={styles.halo}>
          {topChat && <Avatar uri={topChat.avatar} name={topChat.nickname} size={68} round />}
        </View>
        <View style={styles.fill}>
          <Text size={22} serif bold numberOfLines={1}>
            {topChat?.nickname}
          </Text>
          <Text tone="second">邀请你分享心情</Text>
        </View>
        <View style={styles.go}>
          <ArrowRight size={size(20)} color={day.onAction} />
        </View>
      </Touch>
      {topics.length > 0 && (
        <Card rows style={styles.panel}>
          {topics.map((topic, place) => (
            <Topic key={place} topic={topic} />
          ))}
        </Card>
      )}
    </View>
  );
}

/**
 * The pieces of describe share one row. The piece at place 1 is larger and bold and the others
 * take the secondary tone, so ['a', 'b', 'c'] stresses 'b'. Places serve as keys, which still
 * works when two pieces are alike.
 */
const Topic = ({ topic }: { topic: HealingTopic }) => (
  <Touch
    onPress={() => handleCueClick(topic.hotTopicMaster, 'recommend', topic)}
    style={styles.topic}
  >
    <Image source={topic.pic} style={styles.icon} />
    <View style={styles.pieces}>
      {topic.describe?.map((piece, place) => (
        <Text
          key={place}
          numberOfLines={1}
          {...(place === 1 ? { size: 16, bold: true } : { tone: 'second' })}
        >
          {piece}
        </Text>
      ))}
    </View>
    <Send size={size(17)} color={fade(day.action, 0.7)} strokeWidth={1.6} />
  </Touch>
);

/**
 * Ties card and panel together: the panel moves up by half this height and pads its top by the
 * same half plus size(6), so its content begins below the card's lower edge. The card needs this
 * fixed height for that, and zIndex 1 to stay above the panel, which is drawn after it.
 */
const HEIGHT = size(116);

const styles = StyleSheet.create({
  card: {
    zIndex: 1,
    height: HEIGHT,
    paddingHorizontal: size(18),
    borderRadius: radius.sheet,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(14),
    backgroundColor: day.card,
    boxShadow: `0 8px 24px ${fade(day.action, 0.1)}`,
    ...gradient('linear-gradient(110deg, #FFF3EC, #FFFFFF 55%, #F1EAFE)'),
  },
  halo: {
    width: size(76),
    height: size(76),
    padding: size(4),
    borderRadius: size(38),
    backgroundColor: day.card,
  },
  fill: { flex: 1 },
  go: { padding: size(10), borderRadius: size(20), backgroundColor: day.action },
  panel: {
    marginTop: -HEIGHT / 2,
    paddingTop: HEIGHT / 2 + size(6),
    borderRadius: radius.sheet,
    backgroundColor: fade(day.card, 0.72),
  },
  topic: { height: size(54), flexDirection: 'row', alignItems: 'center', gap: size(12) },
  icon: { width: size(28), height: size(28) },
  pieces: { flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: size(4) },
});
