/*
 * Draws one spread as a row that can be pressed: picture on the left, and on the right the name
 * with its badges, the tags, and a line with users' avatars and counts. The row holds no state; a
 * press hands the whole spread back to the list. It is memoised, so it is drawn anew when its
 * props, the theme or the wording change.
 */
import { Image } from 'expo-image';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SpreadInfo } from '#/api/tarot';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Chip } from '#/ui/Chip';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { radius } from '#/ui/tokens';
import { SpreadBadges } from './SpreadBadges';

interface Props {
  /**
   * Tags serve as keys of their chips, so they should not repeat within one spread. Missing tags
   * or avatars leave their place empty.
   */
  card: SpreadInfo;
  /**
   * Should be the same function at every drawing; a fresh one each time would defeat the memo and
   * redraw every row.
   */
  onPress: (card: SpreadInfo) => void;
}

const pictures = `${settings.PICTURE_HOST}/tarot`;

/** One spread of the list. */
export const CardBar = memo(function CardBar({ card, onPress }: Props) {
  const theme = useTheme();
  // The verb in the usage line comes from the wording settings, not from a fixed text.
  const { explore } = useWording();
  return (
    <Touch onPress={() => onPress(card)} style={[styles.bar, { backgroundColor: theme.card }]}>
      <View style={styles.frame}>
        <Image source={card.spreadImage} cachePolicy="memory-disk" style={styles.picture} />
        {card.isCollection === 1 && (
          <Image source={`${pictures}/tarot/collection.png`} style={styles.mark} />
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.row}>
          <Text size={16} bold numberOfLines={1} style={styles.name}>
            {card.spreadName}
          </Text>
          <SpreadBadges spread={card} />
        </View>
        <View style={[styles.row, styles.chips]}>
          {card.spreadTags?.map((tag) => (
            <Chip key={tag} title={tag} />
          ))}
        </View>
        <View style={styles.row}>
          <View style={styles.avatars}>
            {card.usedAvatar?.slice(0, 3).map((avatar, index) => (
              <Image
                key={index}
                source={avatar}
                cachePolicy="memory-disk"
                style={[styles.avatar, { left: size(9 * index) }]}
              />
            ))}
          </View>
          <Text size={12} tone="third" numberOfLines={1} style={styles.name}>
            <Text number>{card.timesUsed}</Text>
            {` 万人${explore.ask} · `}
            <Text number>{card.likesCount}</Text>
            {' 人赞过'}
          </Text>
        </View>
      </View>
    </Touch>
  );
});

/**
 * The sizes depend on each other. The bar's 104 is the picture's 88 plus a padding of 8 above and
 * below. Up to three avatars, 12 wide, start at 0, 9 and 18, so neighbours overlap by 3 and the
 * last ends at 30, the width of their box. The frame clips the picture to its rounded corners.
 */
const styles = StyleSheet.create({
  bar: {
    height: size(104),
    marginBottom: size(16),
    borderRadius: radius.card,
    padding: size(8),
    flexDirection: 'row',
    gap: size(12),
  },
  frame: { width: size(88), height: size(88), borderRadius: size(8), overflow: 'hidden' },
  picture: StyleSheet.absoluteFill,
  mark: { width: size(33), height: size(32) },
  texts: { flex: 1, justifyContent: 'space-evenly' },
  row: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  chips: { gap: size(6), overflow: 'hidden' },
  avatars: { width: size(30), height: size(12), marginRight: size(6) },
  avatar: {
    position: 'absolute',
    width: size(12),
    height: size(12),
    borderRadius: size(6),
  },
});
