/*
 * Draws a wide bar with the pair's avatars, a heart between them and a call to read more, always
 * in night colours on a violet gradient. A press does not navigate by itself: it hands the
 * navigation to a check from the profiles feature, which holds it as a callback. The popup beside
 * the bar is tied to the same check through a ref, so the two belong together.
 */
import Heart from 'lucide-react-native/icons/heart';
import { StyleSheet, View } from 'react-native';
import { CombinArchivePopup } from '#/features/profiles/CombinArchivePopup';
import { useAstrolabeJudge } from '#/features/profiles/useAstrolabeJudge';
import { useWording } from '#/features/settings/useWording';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Glyph } from '#/ui/Glyph';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';

/** The way to the report about the pair, once there is one. */
export function ReportBar({ avatars }: { avatars: string[] }) {
  // The first part of the title comes from the configurable wording, so its length can vary; the
  // text column takes the remaining width.
  const { comment } = useWording();
  // The judge and the ref come from one call of the hook. The popup below has to be mounted with
  // this very ref, or the hook would have no dialog to reach.
  const { onCombinJudge, remindDialogRef } = useAstrolabeJudge();
  return (
    <Theme mode="night">
      <Touch
        onPress={() => onCombinJudge(() => navigate('CombinedReport'))}
        style={[styles.bar, gradient('linear-gradient(100deg, #462693, #7642EB)')]}
      >
        <View style={styles.rings}>
          {avatars.map((uri, place) => (
            <View key={place} style={[styles.ring, place > 0 && styles.second]}>
              <Avatar uri={uri} size={32} round />
            </View>
          ))}
          <View style={styles.heart} aria-hidden>
            <Heart size={size(14)} color="#FFFFFF" fill="#FFFFFF" />
          </View>
        </View>
        <View style={styles.grow}>
          <Text size={16} bold>
            {comment.compatibility}深度解读
          </Text>
          <Text size={12} tone="second">
            2000+字深度解析
          </Text>
        </View>
        <View style={styles.divider} />
        <Text bold>查看</Text>
        <Glyph name="forward" size={size(14)} />
      </Touch>
      <CombinArchivePopup ref={remindDialogRef} />
    </Theme>
  );
}

/**
 * A ring's radius of 18 is half the avatar's 32 plus the border of 2. The heart is laid over the
 * whole row of rings and centred: two rings of 36 that overlap by 6 are 66 wide, so it sits at 33,
 * the middle of the overlap. Being drawn last, it lies on top. Its position holds for two avatars;
 * with three it would cover the middle one.
 */
const styles = StyleSheet.create({
  bar: {
    width: '100%',
    minHeight: size(64),
    marginTop: size(4),
    paddingHorizontal: size(14),
    borderRadius: size(32),
    flexDirection: 'row',
    alignItems: 'center',
  },
  rings: { flexDirection: 'row', alignItems: 'center', marginRight: size(12) },
  ring: { borderRadius: size(18), borderWidth: size(2), borderColor: '#FFFFFF' },
  second: { marginLeft: size(-6) },
  heart: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  grow: { flex: 1 },
  divider: { width: 1, height: size(28), marginRight: size(12), backgroundColor: '#FFFFFF4D' },
});
