import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { truncateText } from '#/lib/messages';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import { LiveStatus } from '../LiveStatus';

interface Props {
  name?: string | null;
  /** Where a list cuts names in a way of its own. */
  shortName?: string | null;
  avatar?: string | null;
  avatarSize?: number;
  isLive?: boolean;
  /** After the name. */
  badge?: ReactNode;
  /** Below the name. */
  detail?: ReactNode;
  /** At the right end. */
  button: ReactNode;
  onPress?: () => void;
  /** Where the avatar of somebody who is live leads elsewhere than the row. */
  onEnterRoom?: () => void;
  style?: StyleProp<ViewStyle>;
}

const LONGEST_NAME = 7;

/** Somebody in a list of people. */
export function PersonRow({ name, avatar, avatarSize = 44, isLive, ...row }: Props) {
  const face = isLive ? (
    <View style={styles.ring}>
      <Avatar uri={avatar} name={name} size={avatarSize - 6} round />
      <View style={styles.live}>
        <LiveStatus small />
      </View>
    </View>
  ) : (
    <Avatar uri={avatar} name={name} size={avatarSize} round />
  );
  return (
    <View style={[styles.row, row.style]}>
      {/* Behind the rest, because a button may not hold others. */}
      {row.onPress && (
        <Touch label={name ?? ''} onPress={row.onPress} style={StyleSheet.absoluteFill} />
      )}
      {isLive && row.onEnterRoom ? (
        <Touch label={`进入${name ?? ''}的直播间`} onPress={row.onEnterRoom}>
          {face}
        </Touch>
      ) : (
        <View pointerEvents="none">{face}</View>
      )}
      <View style={styles.about} pointerEvents="none">
        <View style={styles.line}>
          <Text size={16} bold numberOfLines={1} style={styles.name}>
            {row.shortName ?? truncateText(name ?? '', LONGEST_NAME)}
          </Text>
          {row.badge}
        </View>
        {row.detail}
      </View>
      {row.button}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: size(75),
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.gap,
    paddingHorizontal: space.margin,
    paddingVertical: size(12),
    backgroundColor: day.card,
  },
  ring: { padding: size(1.5), borderWidth: size(1.5), borderRadius: 99, borderColor: day.action },
  live: { position: 'absolute', right: size(-4), bottom: size(-4) },
  about: { flex: 1, gap: size(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  name: { flexShrink: 1 },
});
