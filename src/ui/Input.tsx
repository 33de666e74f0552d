/*
 * Draws a text field with an optional title above it, an error below it and, for a multiline field
 * with a limit, a counter. The text belongs to the caller, who passes the usual `TextInput` props;
 * the only state here is whether the field has the focus, which decides the border's colour.
 */
import { type Ref, useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { fonts } from './styling';
import { Text } from './Text';
import { useTheme } from './theme';

interface Props extends TextInputProps {
  /**
   * Reaches the `TextInput` as part of `rest`.
   */
  ref?: Ref<TextInput>;
  /** Above the field. */
  title?: string;
  /** What is wrong with the text, in one sentence. */
  error?: string;
  /** Within the field, at its right end. */
  right?: React.ReactNode;
  /** What the counter shows, where not every character counts. */
  count?: number;
}

/**
 * The counter takes `count` first, then the length of `value`, then 0: a `value` of 12 characters
 * with a `maxLength` of 200 shows 12/200. A caller who passes neither `value` nor `count` sees it
 * stay at 0.
 */
export function Input({ title, error, right, count, multiline, maxLength, style, ...rest }: Props) {
  const theme = useTheme();
  const [focused, setFocused] = useState(false);
  // An error outranks the focus. At rest the border is transparent, not absent, so its width stays
  // and nothing shifts when the colour comes.
  const border = error ? theme.danger : focused ? theme.action : 'transparent';
  return (
    <View style={styles.group}>
      {title && (
        <Text size={12} tone="second">
          {title}
        </Text>
      )}
      <View
        style={[
          styles.field,
          multiline && styles.tall,
          { backgroundColor: theme.field, borderColor: border },
        ]}
      >
        <TextInput
          aria-label={title ?? rest.placeholder}
          placeholderTextColor={theme.third}
          selectionColor={theme.action}
          multiline={multiline}
          maxLength={maxLength}
          {...rest}
          onFocus={(event) => {
            // This handler follows the spread of `rest` and replaces the caller's, which therefore
            // has to be called by hand; the same goes for `onBlur`.
            setFocused(true);
            rest.onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            rest.onBlur?.(event);
          }}
          style={[
            fonts.plain,
            styles.input,
            multiline && styles.lines,
            { color: theme.text },
            style,
          ]}
        />
        {right}
        {multiline && maxLength ? (
          <Text size={12} tone="third" style={styles.count}>
            {`${count ?? rest.value?.length ?? 0}/${maxLength}`}
          </Text>
        ) : null}
      </View>
      {error && (
        <Text size={12} tone="danger" role="alert">
          {error}
        </Text>
      )}
    </View>
  );
}

/**
 * `tall` turns the row into a column, which puts the counter under the text.
 */
const styles = StyleSheet.create({
  group: { gap: size(6) },
  field: {
    minHeight: size(48),
    borderWidth: 1.5,
    borderRadius: size(14),
    paddingHorizontal: size(14),
    flexDirection: 'row',
    alignItems: 'center',
  },
  tall: { flexDirection: 'column', alignItems: 'stretch', paddingVertical: size(10) },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    padding: 0,
    // Smaller letters make a phone's browser zoom into the field.
    fontSize: Math.max(16, size(16)),
    // The field around it shows the focus.
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  lines: { minHeight: size(96), lineHeight: size(24), textAlignVertical: 'top' },
  count: { alignSelf: 'flex-end' },
});
