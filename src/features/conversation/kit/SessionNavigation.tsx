/*
 * Draws the bar at the top of a conversation: a way back, the master's name with its marks, and a
 * pill with what is left, which leads to buying more. It keeps no state; taps are passed up, and
 * the bar changes when new props come down. A tap on the bar itself calls `handleSingleTap`, while
 * the controls on it take their own taps.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { Pressable, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { BackButton } from '#/ui/BackButton';
import { IconButton } from '#/ui/IconButton';
import { ProBadge } from '#/ui/ProBadge';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space, touch } from '#/ui/tokens';
import { lookOf } from './look';
import { isHealer, isSenior } from './masters';
import { AiMark } from './parts';
import type { SessionNavigationProps } from './types';

/** Who the conversation is with, and how much of it is left. */
export function SessionNavigation({
  master = {},
  blackStyle,
  residueTimes = 10,
  residueTimesStr = '10分钟',
  navigateBack,
  bindCharge,
  hideForIosIAP = false,
  arrowDirection = 'down',
  setArrowDirection,
  handleSingleTap,
}: SessionNavigationProps) {
  const look = lookOf(blackStyle);
  // Only the number 0 counts as empty, and a missing value becomes 10. The pill's text is the
  // separate `residueTimesStr`, so a caller has to change both together.
  const isEmpty = residueTimes === 0;
  const ink = isEmpty ? day.onAction : look.text;
  // When nothing is left, the pill turns from a quiet link into a call to top up: a plus in place
  // of the chevron, on the danger colour.
  const PillIcon = isEmpty ? CirclePlus : ChevronRight;
  // The icon is a chevron pointing up, turned by 180 degrees unless this is true. With the default
  // 'down' it therefore points down and is labelled 展开介绍.
  const isUnfolded = arrowDirection === 'top';

  function turnArrow() {
    // Asks for the opposite direction. The arrow turns only once the parent passes it back as
    // `arrowDirection`.
    setArrowDirection?.(isUnfolded ? 'down' : 'top');
    // Called here because the arrow takes the press, so the bar's own `onPress` does not run.
    handleSingleTap?.();
  }

  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => handleSingleTap?.()}
      style={[styles.bar, { borderColor: look.line }]}
    >
      <BackButton color={look.text} onPress={() => navigateBack?.()} />
      <View style={styles.master}>
        <View style={[styles.avatar, { backgroundColor: look.pill }]}>
          {master.avatar ? <Avatar uri={master.avatar} size={32} round /> : null}
        </View>
        <Text
          size={17}
          bold
          role="heading"
          numberOfLines={1}
          style={[styles.name, { color: look.text }]}
        >
          {master.nickname}
        </Text>
        {isSenior(master) && <ProBadge label="PRO" />}
        <AiMark />
        {isHealer(master) && (
          <IconButton
            icon={ChevronUp}
            size={18}
            label={isUnfolded ? '收起介绍' : '展开介绍'}
            color={look.second}
            onPress={turnArrow}
            style={[styles.arrow, !isUnfolded && styles.turned]}
          />
        )}
      </View>
      {!hideForIosIAP && (
        <Touch onPress={() => bindCharge?.()} style={styles.target}>
          <View style={[styles.pill, { backgroundColor: isEmpty ? day.danger : look.pill }]}>
            <Text size={12} style={{ color: ink }}>
              剩余: <Text number>{residueTimesStr}</Text>
            </Text>
            <PillIcon size={size(14)} color={ink} strokeWidth={2} />
          </View>
        </Touch>
      )}
    </Pressable>
  );
}

/**
 * `master` takes the free width and `name` may shrink in it, so a long nickname is cut before it
 * pushes out the pill. The negative margin of `arrow` draws it closer to the mark before it.
 */
const styles = StyleSheet.create({
  bar: {
    height: size(52),
    paddingRight: space.margin,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    cursor: 'auto',
    outlineWidth: 0,
  },
  master: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: size(6) },
  avatar: { width: size(32), height: size(32), borderRadius: size(16), marginRight: size(2) },
  name: { flexShrink: 1 },
  arrow: { marginLeft: size(-14) },
  turned: { transform: [{ rotate: '180deg' }] },
  target: { minHeight: touch, marginLeft: size(8), justifyContent: 'center' },
  pill: {
    height: size(28),
    paddingLeft: size(12),
    paddingRight: size(8),
    borderRadius: size(14),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(3),
  },
});
