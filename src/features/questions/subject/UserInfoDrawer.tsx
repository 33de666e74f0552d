/*
 * Shows one profile in full in a drawer as high as its content: name, gender and birth time uncut,
 * then birthplace and residence. The parent holds both the open state and the chosen profile.
 */
import { StyleSheet, View } from 'react-native';
import type { ArchiveProfile } from '#/api/profiles';
import { size } from '#/platform/windowSize';
import { Drawer } from '#/ui/Drawer';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { whoAndTime } from './profileLine';

interface Props {
  /**
   * Open when left out, so a parent that mounts the drawer only on demand need not pass it.
   */
  visible?: boolean;
  /**
   * Without a profile the drawer still opens, holding just the space for the bottom bar.
   */
  userProfile?: ArchiveProfile;
  /**
   * Receives nothing but false, so a boolean state setter can be passed as it is.
   */
  onClose: (visible: false) => void;
}

/** All of a profile that its row has no room for. */
export const UserInfoDrawer = ({ visible = true, userProfile, onClose }: Props) => (
  <Drawer visible={visible} drawerHeight="auto" hideHeader onClose={() => onClose(false)}>
    {userProfile && (
      <View style={styles.content}>
        <Text size={16} bold selectable>
          {whoAndTime(userProfile)}
        </Text>
        <Place label="出生地" name={userProfile.birthplace} />
        <Place label="现居地" name={userProfile.residencePlace} />
      </View>
    )}
    <BottomNavBarPlaceholderCompat />
  </Drawer>
);

const Place = ({ label, name }: { label: string; name?: string | null }) => (
  <View style={styles.place}>
    <Text tone="second">{label}</Text>
    <Text selectable style={styles.name}>
      {name ?? ''}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.margin, paddingVertical: size(24), gap: size(16) },
  place: { flexDirection: 'row', gap: size(16) },
  name: { flex: 1 },
});
