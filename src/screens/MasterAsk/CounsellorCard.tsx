/*
 * Draws the counsellor of the asking page: portrait, name, level, rating, years of work and the
 * price of one question. The status decides the colour of the ring, the badge below it and the
 * label of the portrait. What a press on the portrait does is left to onAvatar.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import type { CounselorAskCard } from '#/api/questions';
import { CoinIcon } from '#/features/payments/CoinIcon';
import { truncateText } from '#/lib/messages';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';

interface Props {
  /**
   * May be absent while the counsellor is still being loaded. The card is then drawn all the same,
   * with '-' for the rating and the price and without name, level or badge.
   */
  card?: Partial<CounselorAskCard>;
  onAvatar: () => void;
}

/** Who is asked, and for how much. */
export function CounsellorCard({ card = {}, onAvatar }: Props) {
  // A missing status counts as 0, which means no badge. Rating and price fall back with ??, so a
  // price of 0 is shown as 0 and not as '-'.
  const { status = 0, avatar, nickname, levelNamePic, averageRating, workDuration, price } = card;
  // Status 1 gets the action colour, any other the danger colour. For status 0 the colour goes
  // unused: the ring keeps its gold border and the badge is not drawn.
  const color = status === 1 ? day.action : day.danger;
  // The label depends on whether the status is zero, and handleHeaderLeftIcon of the page applies
  // the same test to choose the target. Change both together, or the label will announce the wrong
  // place.
  return (
    <Card style={styles.card}>
      <Touch
        label={status ? '进入直播间' : '咨询师主页'}
        onPress={onAvatar}
        style={styles.portrait}
      >
        <View style={[styles.ring, status > 0 && { borderColor: color }]}>
          <Avatar uri={avatar} name={nickname} size={52} round />
        </View>
        {status > 0 && (
          <View style={[styles.badge, { backgroundColor: color }]}>
            <Text size={10} tone="onAction">
              {status === 1 ? '直播中' : '连麦中'}
            </Text>
          </View>
        )}
      </Touch>
      <View style={styles.about}>
        <View style={styles.line}>
          {nickname ? (
            <Text size={16} bold numberOfLines={1} style={styles.name}>
              {truncateText(nickname, 6)}
            </Text>
          ) : null}
          {levelNamePic ? (
            <Image source={levelNamePic} contentFit="contain" style={styles.level} />
          ) : null}
        </View>
        <Text size={12} tone="second">
          评分 <Text tone="text">{averageRating ?? '-'}</Text>
          {'　从业时长 '}
          <Text tone="text">{`${workDuration || 3}年`}</Text>
        </Text>
      </View>
      <View style={styles.line}>
        <CoinIcon />
        <Text size={12} tone="second">
          <Text size={22} number tone="action">
            {price ?? '-'}
          </Text>
          /次
        </Text>
      </View>
    </Card>
  );
}

/**
 * The badge is positioned absolutely and reaches below the ring, so its coming and going does not
 * change the height of the card. The status colour wins over the gold of the ring because it comes
 * later in the style array.
 */
const styles = StyleSheet.create({
  card: { marginTop: size(8), flexDirection: 'row', alignItems: 'center', gap: space.gap },
  portrait: { alignItems: 'center' },
  ring: { padding: 2, borderWidth: 1.5, borderColor: day.gold, borderRadius: size(32) },
  badge: {
    position: 'absolute',
    bottom: size(-4),
    paddingHorizontal: size(6),
    borderRadius: size(8),
  },
  about: { flex: 1, gap: size(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  name: { flexShrink: 1 },
  level: { width: size(54), height: size(18) },
});
