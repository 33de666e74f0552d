/*
 * Lists a question's profiles as touchable one-line rows. A touch hands the whole profile, not the
 * shortened text, to the parent, which can then show the details.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, View } from 'react-native';
import type { ArchiveProfile } from '#/api/profiles';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import { whoAndTime } from './profileLine';

interface Props {
  profiles?: ArchiveProfile[];
  onUserInfoShow: (profile: ArchiveProfile) => void;
}

/**
 * The name is cut to 7 characters so that a long one cannot push out the birth data. The
 * birthplace comes last and is therefore what the row's ellipsis takes first. The ids must differ,
 * being the keys.
 */
export const UserProfileBar = ({ profiles, onUserInfoShow }: Props) => (
  <View style={styles.rows}>
    {profiles?.map((profile) => (
      <Touch key={profile.id} onPress={() => onUserInfoShow(profile)} style={styles.row}>
        <Text numberOfLines={1} style={styles.text}>
          {`${whoAndTime(profile, 7)} ${profile.birthplace ?? ''}`}
        </Text>
        <ChevronRight size={size(16)} color={day.third} />
      </Touch>
    ))}
  </View>
);

const styles = StyleSheet.create({
  rows: { paddingHorizontal: space.margin, gap: size(8) },
  row: {
    height: size(48),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    paddingHorizontal: size(12),
    borderRadius: size(12),
    backgroundColor: day.raised,
  },
  text: { flex: 1 },
});
