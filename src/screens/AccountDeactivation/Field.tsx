/*
 * Wraps a text input in a rounded, themed box with optional content on either side. It keeps no
 * text itself: value and change handler pass through from the caller to the `TextInput`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { fonts } from '#/ui/styling';
import { useTheme } from '#/ui/theme';

interface Props extends TextInputProps {
  left?: ReactNode;
  right?: ReactNode;
}

/** A field for digits, with what belongs to it before and behind. */
export function Field({ left, right, ...rest }: Props) {
  const theme = useTheme();
  // The order of the props matters. What the caller passes comes after the defaults and can
  // replace them, for instance `inputMode`; `style` comes last, so a style from the caller has no
  // effect.
  return (
    <View style={[styles.field, { backgroundColor: theme.field }]}>
      {left}
      <TextInput
        aria-label={rest.placeholder}
        placeholderTextColor={theme.third}
        selectionColor={theme.action}
        inputMode="numeric"
        {...rest}
        style={[fonts.plain, styles.input, { color: theme.text }]}
      />
      {right}
    </View>
  );
}

/**
 * The box never gets lower than 48, however small the screen. `minWidth: 0` lets the input shrink,
 * so that long text does not push out what stands behind it.
 */
const styles = StyleSheet.create({
  field: {
    height: Math.max(48, size(52)),
    paddingHorizontal: size(16),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    borderRadius: size(14),
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    // Smaller letters make a phone's browser zoom into the field.
    fontSize: Math.max(16, size(17)),
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
});
