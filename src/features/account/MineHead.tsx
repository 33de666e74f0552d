/*
 * Draws the head of the personal tab: picture, nickname with a copy button, the count of days and
 * an arrow. The whole head reacts to a touch with the same onPress as the arrow, while the copy
 * button handles its own touch. Parts whose data is missing are left out, so the head also works
 * with no props at all.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { copyAndSay } from '#/features/sharing/copyAndSay';
import { size } from '#/platform/windowSize';
import { BorderRadiusImage } from '#/ui/BorderRadiusImage';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, space, touch } from '#/ui/tokens';

interface Props {
  avatar?: string;
  nickname?: string;
  /** Without it there is no line under the name. */
  joinDay?: number;
  /** Without it there is no arrow. */
  onPress?: () => void;
}

/** Who is logged in, at the top of the tab 我的. */
export function MineHead({ avatar, nickname = '', joinDay, onPress }: Props) {
  // Copies the full nickname, even where the line on screen is cut short.
  const copy = () => copyAndSay(nickname);

  // An empty avatar address counts as none, and the rim goes with the picture. joinDay is compared
  // with undefined, so a 0 would still be shown.
  return (
    // No button itself, since it holds two: keyboard and screen reader take the arrow.
    <Pressable onPress={onPress} accessible={false} tabIndex={-1} style={styles.head}>
      {avatar ? (
        <View style={styles.rim}>
          <BorderRadiusImage
            source={{ uri: avatar }}
            accessibilityLabel="头像"
            style={styles.avatar}
          />
        </View>
      ) : null}
      <View style={styles.words}>
        <View style={styles.line}>
          <Text size={20} bold numberOfLines={1} role="heading" style={styles.name}>
            {nickname}
          </Text>
          <Touch onPress={copy} style={styles.copy}>
            <View style={styles.pill}>
              <Text size={11} tone="second">
                复制
              </Text>
            </View>
          </Touch>
        </View>
        {joinDay !== undefined && (
          <Text size={12} tone="second" numberOfLines={1} style={styles.days} pointerEvents="none">
            在澄观璐米的第
            <Text bold tone="action">
              {joinDay}
            </Text>
            天
          </Text>
        )}
      </View>
      {onPress && (
        <Touch label="个人资料" onPress={onPress} style={styles.arrow}>
          <Glyph name="forward" size={20} color={day.third} />
        </Touch>
      )}
    </Pressable>
  );
}

/**
 * The circles fit each other: the picture is 64 wide with radius 32, and the rim adds 3 on each
 * side, which makes 70 with radius 35. `name` may shrink, so a long nickname is cut before it
 * pushes the copy button out. `days` moves up by 6 under that button's field; its text ignores
 * touches, so it does not take them from the button.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.gap },
  rim: { padding: size(3), borderRadius: size(35), backgroundColor: day.card },
  avatar: { width: size(64), height: size(64), borderRadius: size(32) },
  words: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  copy: { height: touch, justifyContent: 'center', paddingHorizontal: size(8) },
  pill: {
    paddingHorizontal: size(8),
    paddingVertical: size(1),
    borderRadius: size(10),
    borderWidth: 1,
    borderColor: fade(day.third, 0.4),
  },
  // The finger's field around "复制" is taller than the name.
  days: { marginTop: size(-6), marginBottom: size(6) },
  arrow: { width: touch, height: touch, alignItems: 'flex-end', justifyContent: 'center' },
});
