/*
 * Draws the texts of a love portrait report: cards with one described aspect each, and the notes
 * on buying. A card looks its heading up by content type and then shows the text it was given. The
 * notes are fixed here and take no props. Neither part keeps state or depends on the other.
 */
import Briefcase from 'lucide-react-native/icons/briefcase';
import Gem from 'lucide-react-native/icons/gem';
import HeartHandshake from 'lucide-react-native/icons/heart-handshake';
import MapPin from 'lucide-react-native/icons/map-pin';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Sprout from 'lucide-react-native/icons/sprout';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { fade, night } from '#/ui/tokens';
import { Content_Type, rose } from './codes';

/**
 * The key type admits undefined so that an optional `type` can be looked up without a check first.
 */
const headings = new Map<number | undefined, { title: string; Icon: typeof Gem }>([
  [Content_Type.Appearance, { title: '外貌气质', Icon: Sparkles }],
  [Content_Type.CoreCharacter, { title: '核心性格', Icon: Gem }],
  [Content_Type.EncounterScenario, { title: '相遇场景', Icon: MapPin }],
  [Content_Type.InteractionStatus, { title: '相处状态', Icon: HeartHandshake }],
  [Content_Type.CareerAndLife, { title: '事业与生活', Icon: Briefcase }],
  [Content_Type.ChallengesAndGrowth, { title: '挑战与成长', Icon: Sprout }],
]);

/**
 * The text is shown whatever its type; the heading is an extra.
 */
export function DescriptionSection({ text, type }: { text: string; type?: Content_Type }) {
  // Undefined for a missing or unlisted type, and then the card has no icon, title or rule.
  const heading = headings.get(type);
  return (
    <Card style={styles.card}>
      {heading && (
        <View style={styles.heading}>
          <heading.Icon size={size(18)} color={rose} strokeWidth={1.6} />
          <Text size={17} serif bold tone="gold" role="heading">
            {heading.title}
          </Text>
          <View style={styles.rule} />
        </View>
      )}
      <Text tone="second" style={styles.text}>
        {text}
      </Text>
    </Card>
  );
}

/**
 * Written without numbers, which come from the order here, so moving a note renumbers the list.
 */
const notes = [
  '本报告为虚拟服务内容，购买成功后不可退还。',
  '报告基于星图解读，内容信息仅供参考，不作为完全判断依据。',
  '本报告购买后有效期为1年。',
];

/**
 * The note itself is the key, so no two notes may be the same. Places count from 0 and the printed
 * numbers from 1.
 */
export const NoticeSection = () => (
  <View style={styles.notice}>
    <Text size={12} bold tone="second">
      购买须知：
    </Text>
    {notes.map((note, place) => (
      <Text key={note} size={12} tone="third">
        {`${place + 1}.${note}`}
      </Text>
    ))}
  </View>
);

/**
 * The rule takes the width left beside the title and fades from half-opaque gold to nothing.
 */
const styles = StyleSheet.create({
  card: { padding: size(16), gap: size(10) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  rule: {
    flex: 1,
    height: 1,
    ...gradient(`linear-gradient(90deg, ${fade(night.gold, 0.5)}, ${fade(night.gold, 0)})`),
  },
  text: { lineHeight: size(24) },
  notice: { gap: size(4), paddingVertical: size(8) },
});
