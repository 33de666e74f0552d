/*
 * Draws the top of a topic page: title, description and two counts over a gradient with a star
 * ring. It loads nothing; the values come in as props and each has something to show in its place
 * while missing. The lower edge is covered by a strip in the list's colour, so that the list seems
 * to slide over the sky.
 */
import { useIsFocused } from '@react-navigation/native';
import { StatusBar, StyleSheet, View } from 'react-native';
import type { TopicHeader } from '#/api/posts';
import { Nav } from '#/features/community/Nav';
import { topicText } from '#/features/community/records';
import { size } from '#/platform/windowSize';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day, fade, radius } from '#/ui/tokens';

/**
 * Exported because the list below must have the same colour as the strip with the rounded corners.
 */
export const LIST_COLOR = '#F7F7F7';

/**
 * A count of 0 shows as a dash, just like a missing one; 12 shows as 12.
 */
const Count = ({ of }: { of?: number | null }) => (
  <Text number tone="onAction">
    {of || '-'}
  </Text>
);

/** What a topic is about, on a sky that reaches behind the status bar. */
export function Header({ title, desc, joinCount, browseCount }: TopicHeader) {
  // A screen stays mounted when another is opened on top of it. Without this check its light
  // status bar text would stay in force there.
  const isFocused = useIsFocused();
  return (
    <View style={[styles.sky, gradient('linear-gradient(120deg, #212036, #462693)')]}>
      {isFocused && <StatusBar barStyle="light-content" />}
      <StarRing size={size(260)} style={styles.ring} />
      <Nav navIcon={<CustomBackButton type="block" />} backgroundColor="transparent" />
      <View style={styles.block}>
        <Text
          size={20}
          bold
          tone="onAction"
          role="heading"
          numberOfLines={1}
        >{`# ${topicText(title)}`}</Text>
        <Text numberOfLines={1} style={styles.faint}>
          {desc || '在这里 分享你的故事'}
        </Text>
        <Text size={12} style={styles.faint}>
          <Count of={joinCount} />
          {' 人参与 · '}
          <Count of={browseCount} />
          {' 次浏览'}
        </Text>
      </View>
      <View style={styles.corners} />
    </View>
  );
}

/**
 * The ring hangs 70 over the right edge and 60 below the bottom, and the sky's hidden overflow
 * cuts it off. The corner strip sits 1 lower than the edge, so that no thin line of sky shows
 * beneath it.
 */
const styles = StyleSheet.create({
  sky: { overflow: 'hidden' },
  ring: { position: 'absolute', right: -size(70), bottom: -size(60), opacity: 0.4 },
  block: { height: size(124), paddingTop: size(4), paddingHorizontal: size(21), gap: size(7) },
  faint: { color: fade(day.onAction, 0.72) },
  corners: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: -1,
    height: size(16),
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    backgroundColor: LIST_COLOR,
  },
});
