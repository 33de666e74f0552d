/*
 * Draws one card for either kind of consultant, telling them apart by the shape of the item. A
 * counsellor's fields lie one level down, under `counselor`, beside an optional `live`; a master's
 * lie on the item itself. From that one test follow the sign on the avatar, the line under the
 * name and whether a `ProBadge` can appear. The card keeps no state and leaves the tap to
 * `onPress`.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import type { CounselorLiveItem } from '#/api/live';
import type { MasterInfo } from '#/api/masters';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { ProBadge } from '#/ui/ProBadge';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { AlwaysOnline } from './AlwaysOnline';
import { LiveStatus } from './LiveStatus';
import { formatMicrophoneCount } from './microphoneCount';

type Consultant = MasterInfo | CounselorLiveItem;

interface Props {
  item: Consultant;
  /** The first card has no room for a level. */
  isFirst: boolean;
  onPress: () => void;
}

/**
 * Values of `masterType` that earn the `ProBadge`. They are looked up for masters only, as a
 * counsellor has no such field here.
 */
const proTypes = [2, 27, 40];

/** Somebody to ask: an AI master, who is always there, or a counsellor, who may be live. */
export function ConsultantCard({ item, isFirst, onPress }: Props) {
  // The `in` check also narrows the union for TypeScript, so a `counselor` key on `MasterInfo`
  // would break both the types and the choice of what is drawn.
  const isCounsellor = 'counselor' in item;
  const { nickname, avatar, levelNamePic } = isCounsellor ? item.counselor : item;
  return (
    <Card onPress={onPress} label={nickname} style={styles.card}>
      <View>
        <Avatar uri={avatar} name={nickname} size={56} round />
        <View style={styles.slot}>
          {!isCounsellor && <AiSign />}
          {isCounsellor && item.live && (
            <LiveStatus small status={item.live.microphoneOpenStatus} />
          )}
        </View>
      </View>
      <Text bold numberOfLines={1} style={styles.name}>
        {nickname}
      </Text>
      {isCounsellor ? (
        <Text size={11} tone="second" numberOfLines={1}>
          近期连麦 {formatMicrophoneCount(item.counselor.microphoneCount ?? 0)}
        </Text>
      ) : (
        <AlwaysOnline />
      )}
      {!isCounsellor && proTypes.includes(item.masterType) && <ProBadge style={styles.badge} />}
      {!isFirst && levelNamePic && (
        <Image source={levelNamePic} contentPosition="left" style={[styles.badge, styles.level]} />
      )}
    </Card>
  );
}

const AiSign = () => {
  const theme = useTheme();
  return (
    <View style={[styles.ai, { backgroundColor: theme.action }]}>
      <Text size={9} bold tone="onAction">
        AI
      </Text>
    </View>
  );
};

/**
 * `badge` puts the `ProBadge` and the level picture in the same top left corner; where a card has
 * both, the level is drawn later and lies on top.
 */
const styles = StyleSheet.create({
  card: {
    width: size(108),
    paddingTop: size(20),
    paddingBottom: size(12),
    paddingHorizontal: size(6),
    alignItems: 'center',
    overflow: 'hidden',
  },
  slot: { position: 'absolute', right: size(-3), bottom: size(-1) },
  ai: {
    width: size(18),
    height: size(18),
    borderRadius: size(9),
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { marginTop: size(8) },
  badge: { position: 'absolute', left: 0, top: 0 },
  level: { width: size(48), height: size(16) },
});
