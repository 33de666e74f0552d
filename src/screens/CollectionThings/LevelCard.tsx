/*
 * Shows a healer's level as a card that opens the introduction to the levels when pressed. One
 * touch area fills the whole card and also paints its background; badge, texts and progress lie
 * over it.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import type { HealingLevel } from '#/api/healing';
import { ChatProgress } from '#/features/conversation/healing/ChatProgress';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, radius, space } from '#/ui/tokens';

/**
 * The touch area has to stay the first child, as later ones are drawn above it. The rows with
 * `pointerEvents` set to `none` let a press fall through to it, and a new row without that would
 * block the press. `ChatProgress` has no such wrapper.
 */
export const LevelCard = ({ level, masterId }: { level: HealingLevel; masterId: Id }) => (
  <View style={styles.card}>
    {/* Behind the rest, because a button may not hold others. */}
    <Touch
      label="阶段介绍"
      onPress={() => navigate('ChatLevelIntroduce', { masterId })}
      style={[StyleSheet.absoluteFill, styles.ground]}
    />
    <View style={styles.top} pointerEvents="none">
      <Image source={level.badgeUrl} style={styles.badge} />
      <View style={styles.fill}>
        <Text size={20} serif bold>
          {level.levelName}
        </Text>
        <Text size={13} tone="second">
          {level.encourageContent}
        </Text>
      </View>
    </View>
    <ChatProgress type={2} expressionLevel={level} />
    <View style={styles.strip} pointerEvents="none">
      <Text size={13} bold tone="action">
        {level.prefixLevelRemark}
      </Text>
      <Text size={13} tone="second" numberOfLines={1} style={styles.fill}>
        {level.suffixLevelRemark}
      </Text>
      <Glyph name="forward" size={size(16)} color={day.second} />
    </View>
  </View>
);

/**
 * `card` has only padding and gaps: colour and round corners are in `ground`, which is positioned
 * absolutely and so reaches the edges despite the padding. `fill` takes the width that is left,
 * which keeps the arrow at the end of the strip.
 */
const styles = StyleSheet.create({
  card: { padding: size(16), gap: size(6) },
  ground: {
    borderRadius: radius.hero,
    ...gradient('linear-gradient(135deg, #E6DCFC, #F7EEF8 60%, #FDEDE6)'),
  },
  top: { flexDirection: 'row', alignItems: 'center', gap: space.gap },
  badge: { width: size(68), height: size(68) },
  fill: { flex: 1 },
  strip: {
    height: size(40),
    paddingHorizontal: size(12),
    borderRadius: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
    backgroundColor: fade(day.card, 0.7),
  },
});
