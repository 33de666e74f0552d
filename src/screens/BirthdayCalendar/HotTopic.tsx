/*
 * Lays out topic cards in a grid under a fixed heading and starts a conversation about the one
 * pressed. Until useContent has topics to give, the heading stands over an empty grid, with
 * neither a loading nor an error state. A press goes through choose, which reports the card's
 * place and then leaves the navigation to askAbout.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { type BirthHotTopic, getBirthdayHotTopic } from '#/api/birthCalendar';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { useContent } from '#/ui/hooks/useContent';
import { SectionTitle } from '#/ui/SectionTitle';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { askAbout } from './conversation';

/** Questions that many ask a master of birth charts. */
export function HotTopic() {
  // The page is whole without them.
  const topics = useContent(getBirthdayHotTopic);

  function choose(topic: BirthHotTopic, index: number) {
    // Places are reported from one: the first card has index 0 and is sent as 1.
    reportBuryingPoint('8characters_scenes_click', { scene_name: index + 1 });
    askAbout(topic);
  }
  return (
    <View>
      <SectionTitle title="快速提问" />
      <View style={styles.grid}>
        {topics?.map((topic, index) => (
          <Card key={topic.topicId} onPress={() => choose(topic, index)} style={styles.card}>
            <Text size={16} bold numberOfLines={1}>
              {topic.topicName}
            </Text>
            <Text size={12} tone="second" numberOfLines={2} style={styles.text}>
              {topic.topicDesc}
            </Text>
            <Image source={topic.iconUrl} contentPosition="right" style={styles.icon} />
          </Card>
        ))}
      </View>
    </View>
  );
}

/**
 * Two cards to a row: two bases of 40% fit and grow to fill it, a third would need 120% and wraps.
 * The icon lies outside the flow, so the margin under the text keeps its corner free.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: space.gap },
  card: { flexGrow: 1, flexBasis: '40%', minHeight: size(104), overflow: 'hidden' },
  text: { marginTop: size(4), marginBottom: size(34) },
  icon: {
    position: 'absolute',
    right: size(10),
    bottom: size(10),
    width: size(38),
    height: size(38),
    borderRadius: size(10),
  },
});
