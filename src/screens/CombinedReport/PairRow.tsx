/*
 * Shows the chosen profiles as two overlapping faces with their names, beside a button for
 * choosing others. It keeps no state and leaves the switching to its owner. The pair may still be
 * empty: the faces are then asked for without an avatar and the names are left out, while the
 * button stays.
 */
import Switch from 'lucide-react-native/icons/arrow-left-right';
import Link from 'lucide-react-native/icons/link';
import { StyleSheet, View } from 'react-native';
import type { SelectedProfile } from '#/api/profiles';
import { useWording } from '#/features/settings/useWording';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { night, space } from '#/ui/tokens';

/**
 * Order matters: the first profile is the left face and the first name. A and B are shown as A和B,
 * a single profile by its name alone.
 */
export function PairRow({ pair, onSwitch }: { pair: SelectedProfile[]; onSwitch: () => void }) {
  const { comment } = useWording();
  return (
    <Card style={styles.row}>
      <View style={styles.faces}>
        <Avatar uri={RoomUtils.getAvatar(pair[0]?.profileAvatar)} size={44} round />
        <View style={styles.second}>
          <Avatar uri={RoomUtils.getAvatar(pair[1]?.profileAvatar)} size={44} round />
        </View>
        <View style={styles.link}>
          <Link size={size(10)} color={night.onAction} strokeWidth={2.4} />
        </View>
      </View>
      <View style={styles.names}>
        {pair.length > 0 && (
          <>
            <Text size={16} bold numberOfLines={1}>
              {pair.map(({ nickname }) => nickname).join('和')}
            </Text>
            <Text size={12} tone="second">
              详细解读你们的{comment.compatibility}
            </Text>
          </>
        )}
      </View>
      <IconButton
        icon={Switch}
        label="切换档案"
        size={18}
        onPress={onSwitch}
        style={styles.switch}
      />
    </Card>
  );
}

/**
 * The link sign sits over the middle of the overlap. Faces 44 wide with the second moved 4 to the
 * left overlap from 40 to 44, so the middle is 42; the sign is 10 plus twice 4, or 18 wide, and
 * starts at 33, which puts its middle at 42 too.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.gap },
  faces: { flexDirection: 'row' },
  second: { marginLeft: size(-4) },
  link: {
    position: 'absolute',
    left: size(33),
    bottom: size(-2),
    padding: size(4),
    borderRadius: size(9),
    backgroundColor: night.action,
  },
  names: { flex: 1 },
  switch: { borderRadius: size(22), backgroundColor: night.field },
});
