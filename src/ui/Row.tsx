import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Glyph } from './Glyph';
import { SlowTouch } from './SlowTouch';
import { Text } from './Text';
import { useTheme } from './theme';

interface Props {
  title: string;
  bold?: boolean;
  /** What a form holds; the title then steps back. */
  value?: string;
  /** Shown in place of a missing value. */
  placeholder?: string;
  /** A quiet word at the right end. */
  note?: string;
  icon?: ReactNode;
  /** At the right end, in place of the arrow: a switch, a mark. */
  right?: ReactNode;
  /** A wheel turns over the line while the promise it answers with takes long. */
  onPress?: () => unknown;
}

/** A line of a settings list or a form; `Card rows` draws the lines between them. */
export function Row({ title, bold, value, placeholder, note, icon, right, onPress }: Props) {
  const theme = useTheme();
  const form = value !== undefined || placeholder !== undefined;
  const content = (
    <>
      {icon}
      <Text bold={bold} tone={form ? 'second' : 'text'} style={form ? styles.name : styles.grow}>
        {title}
      </Text>
      {form && (
        <Text tone={value ? 'text' : 'third'} numberOfLines={1} style={[styles.grow, styles.value]}>
          {value || placeholder}
        </Text>
      )}
      {note && (
        <Text size={12} tone="second" numberOfLines={1} style={styles.note}>
          {note}
        </Text>
      )}
      {right ?? (onPress && <Glyph name="forward" size={16} color={theme.third} />)}
    </>
  );
  return onPress ? (
    <SlowTouch onPress={onPress} style={styles.row}>
      {content}
    </SlowTouch>
  ) : (
    <View style={styles.row}>{content}</View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: size(52), flexDirection: 'row', alignItems: 'center', gap: size(10) },
  name: { width: size(78) },
  grow: { flex: 1 },
  value: { fontWeight: '500' },
  note: { maxWidth: '50%' },
});
