/*
 * Draws the head of a counsellor's own page. The whole card leads to the profile, while the level
 * mark inside it is a press area of its own that opens the level rules. `me` may be undefined, as
 * before it has loaded: the name is then empty and the badge has no colour, but both keep their
 * place.
 */
import Info from 'lucide-react-native/icons/info';
import Sparkle from 'lucide-react-native/icons/sparkle';
import { StyleSheet, View } from 'react-native';
import type { CounselorMeInfo } from '#/api/counsellors';
import { openLevelRules } from '#/features/workbench/counsellorPages';
import { truncateText } from '#/lib/messages';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Glyph } from '#/ui/Glyph';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

/** The counsellor's picture, name and level. */
export const UserInfo = ({ me }: { me?: CounselorMeInfo }) => (
  // It holds a button, which no other button may.
  <Touch role="link" onPress={() => navigate('TeacherInfo')} style={styles.card}>
    <Avatar uri={me?.avatar} name={me?.nickname} size={72} round />
    <View>
      <View style={styles.line}>
        <Text size={20} bold role="heading">
          {truncateText(me?.nickname ?? '', 6)}
        </Text>
        <Touch label="等级规则" onPress={openLevelRules} style={[styles.line, styles.level]}>
          <LevelMark level={me?.counselorLevel ?? 0} />
          <Info size={size(14)} color={day.third} />
        </Touch>
      </View>
      <View style={[styles.line, styles.edit]}>
        <Text size={13} tone="second">
          查看并编辑个人信息
        </Text>
        <Glyph name="forward" size={14} color={day.third} />
      </View>
    </View>
  </Touch>
);

/** Three levels share a colour, up to the twelfth. */
const tiers = ['#6AC995, #3E9E6B', '#82BFEA, #5577E0', '#A37BF7, #7642EB', '#ECBE5E, #C98A1E'];

/**
 * Levels 1 to 12 are shown with a colour and a number; others get an empty badge.
 */
function LevelMark({ level }: { level: number }) {
  // Level 3 gives 1 - 1 = 0, the first pair of colours; level 4 rounds up to 2 and gives index 1.
  // Level 0 gives -1 and level 13 gives 4, both outside the array and so undefined.
  const colors = tiers[Math.ceil(level / 3) - 1];
  // The empty badge has the full size, so nothing moves when the level arrives.
  if (!colors) return <View style={styles.badge} />;
  return (
    <View style={[styles.line, styles.badge, gradient(`linear-gradient(120deg, ${colors})`)]}>
      <Sparkle size={size(10)} color={day.onAction} fill={day.onAction} />
      <Text size={11} bold tone="onAction">{`Lv.${level}`}</Text>
    </View>
  );
}

/**
 * `level` is as tall as a press area has to be, which makes the line of the name taller than its
 * text. The negative top margin of `edit` pulls the next line up again.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(14),
    paddingTop: size(28),
    paddingBottom: size(10),
  },
  line: { flexDirection: 'row', alignItems: 'center' },
  level: { height: touch, paddingHorizontal: size(8), gap: size(4) },
  edit: { marginTop: size(-4), marginBottom: size(8) },
  badge: {
    width: size(50),
    height: size(20),
    borderRadius: size(10),
    justifyContent: 'center',
    gap: size(2),
  },
});
