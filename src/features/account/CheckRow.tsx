/*
 * Draws a row that acts as one checkbox, with any content beside the box. The owner holds
 * `checked` and changes it in onToggle. The inner box is only a picture: it takes no touches and
 * is hidden from screen readers, so the row is announced and toggled once.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { CustomCheckBox } from '#/ui/CustomCheckBox';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';

interface Props {
  label: string;
  checked: boolean;
  onToggle: () => void;
  /** The box stands at the right end. */
  boxLast?: boolean;
  children: ReactNode;
}

/** A row that is ticked wherever it is touched. */
export const CheckRow = ({ label, checked, onToggle, boxLast, children }: Props) => (
  <Touch
    role="checkbox"
    aria-checked={checked}
    label={label}
    onPress={onToggle}
    style={[styles.row, boxLast && styles.boxLast]}
  >
    <View pointerEvents="none" aria-hidden>
      <CustomCheckBox value={checked} iconSize={16} disabled />
    </View>
    <View style={styles.content}>{children}</View>
  </Touch>
);

/**
 * The row grows with its content but is never lower than `touch`, even where size(52) comes out
 * smaller.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: Math.max(touch, size(52)),
    paddingVertical: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
  },
  boxLast: { flexDirection: 'row-reverse' },
  content: { flex: 1, gap: size(2) },
});
