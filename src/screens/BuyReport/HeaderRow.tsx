/*
 * Draws the top row of the page: the mark with the wordmark beside it, and at the right a chip
 * that names the profile the report is about. The first entry of `singleUser` in the store decides
 * the chip's text, icon, portrait and padding. A press is handed to `onChoose`, so the row itself
 * changes no selection.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Avatar } from '#/ui/Avatar';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { space, touch } from '#/ui/tokens';

const LONGEST_NAME = 8;

function shortened(name: string) {
  // Spreading splits by code point and not by UTF-16 unit, so an emoji isn't cut into half a
  // surrogate pair. Nine letters become the first eight and three dots, while eight stay whole.
  const letters = [...name];
  return letters.length > LONGEST_NAME ? `${letters.slice(0, LONGEST_NAME).join('')}...` : name;
}

/** Our mark, and whom the report is about. */
export function HeaderRow({ onChoose }: { onChoose: () => void }) {
  const theme = useTheme();
  const profile = useAppSelector(({ profiles }) => profiles.singleUser[0]);
  // A profile without a nickname gives an empty text; the invitation to add one is kept for an
  // empty selection.
  const name = profile ? shortened(profile.nickname ?? '') : '添加档案';
  const Icon = profile ? ArrowLeftRight : Plus;
  return (
    <View style={styles.row}>
      <StarRing size={size(28)} color={theme.night ? theme.gold : theme.action} />
      <Text size={17} serif bold tone={theme.night ? 'gold' : 'text'}>
        澄观璐米
      </Text>
      <Touch label={profile && `切换档案：${name}`} onPress={onChoose} style={styles.target}>
        <View style={[styles.chip, { backgroundColor: theme.field }, profile && styles.pictured]}>
          {profile && <Avatar uri={profile.profileAvatar} name={name} size={24} round />}
          <Text size={13}>{name}</Text>
          <Icon size={size(14)} color={theme.second} strokeWidth={1.8} />
        </View>
      </Touch>
    </View>
  );
}

/**
 * `marginLeft: 'auto'` on the target takes up the free width and so pushes the chip to the right
 * edge.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    paddingHorizontal: space.margin,
    paddingBottom: size(4),
  },
  target: { minHeight: touch, marginLeft: 'auto', justifyContent: 'center' },
  chip: {
    height: size(32),
    paddingHorizontal: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
    borderRadius: size(16),
  },
  pictured: { paddingLeft: size(4) },
});
