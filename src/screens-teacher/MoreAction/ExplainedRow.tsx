/*
 * Draws a menu row with a mark that explains its title in a dialog. The press area of the row is a
 * separate layer behind the content, and `pointerEvents` decides which parts let a press through
 * to it. A control given as `right` replaces the arrow and takes its own presses.
 */
import type { LucideIcon } from 'lucide-react-native';
import Info from 'lucide-react-native/icons/info';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { DialogUtils } from '#/ui/Dialog';
import { Glyph } from '#/ui/Glyph';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

interface Props {
  icon: LucideIcon;
  title: string;
  /** What the mark behind the title tells. */
  description: string;
  /** Below the title. */
  hint?: string;
  /** At the right end, in place of the arrow. */
  right?: ReactNode;
  /**
   * Without it the row has no press area, but the mark still opens its dialog.
   */
  onPress?: () => void;
}

export function ExplainedRow({ icon: Icon, title, description, hint, right, onPress }: Props) {
  // The dialog only informs, so nothing follows its confirmation.
  const explain = () =>
    DialogUtils.showDialog({ title, description, confirmText: '我知道了', onConfirm() {} });
  // `box-none` lets presses on the blank parts of the row fall through, while its children can
  // still take theirs. The title and the arrow are set to `none`, so pressing them reaches the
  // layer behind too. `right` needs `auto`, or a switch there would not react.
  return (
    <View>
      {/* Behind the rest, because a button may not hold others. */}
      {onPress && <Touch label={title} onPress={onPress} style={StyleSheet.absoluteFill} />}
      <View style={styles.row} pointerEvents="box-none">
        <View style={styles.name} pointerEvents="none">
          <Icon size={size(20)} color={day.text} strokeWidth={1.6} />
          <Text>{title}</Text>
        </View>
        <IconButton
          icon={Info}
          label={`关于${title}`}
          size={15}
          color={day.third}
          onPress={explain}
          style={styles.info}
        />
        <View style={styles.end} pointerEvents={right ? 'auto' : 'none'}>
          {right ?? <Glyph name="forward" size={16} color={day.third} />}
        </View>
      </View>
      {hint && (
        <Text size={12} tone="third" style={styles.hint}>
          {hint}
        </Text>
      )}
    </View>
  );
}

/**
 * The left margin of `hint` is the icon's 20 plus the gap of 10, so it starts right below the
 * title. Its negative top margin moves it up into the blank space of the row.
 */
const styles = StyleSheet.create({
  row: { minHeight: size(52), flexDirection: 'row', alignItems: 'center' },
  name: { flexDirection: 'row', alignItems: 'center', gap: size(10) },
  info: { alignItems: 'flex-start', paddingLeft: size(6) },
  end: { marginLeft: 'auto' },
  hint: {
    alignSelf: 'flex-start',
    marginLeft: size(30),
    marginTop: size(-12),
    marginBottom: size(12),
  },
});
