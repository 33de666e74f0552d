/*
 * Draws the page on which the four digits of the youth password are entered. One text input holds
 * the digits, and the boxes beside it only show how many there are and which comes next. A full
 * entry goes to `onComplete`, and what follows is up to the caller, who can empty the boxes
 * through `clear`.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { ScrollView, StatusBar, StyleSheet, TextInput, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { hiddenField } from '../hiddenField';
import { YouthNav } from './YouthNav';

interface Props {
  heading: string;
  text: string;
  /** Each time the entry comes to four digits; `clear` lets the person start again. */
  onComplete: (entry: string, clear: () => void) => void;
}

const LENGTH = 4;

/** Four boxes for the youth password. */
export function PasswordPage({ heading, text, onComplete }: Props) {
  const theme = useTheme();
  const input = useRef<TextInput>(null);
  const [entry, setEntry] = useState('');

  // `autoFocus` works only when the input is first mounted, so this brings the keyboard back when
  // the person returns to the page. The empty dependency list keeps the callback the same between
  // drawings; otherwise each digit would run the effect again. Leaving within the 100 ms cancels
  // the timer.
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => input.current?.focus(), 100);
      return () => clearTimeout(timer);
    }, []),
  );

  const type = (typed: string) => {
    const digits = typed.replace(/\D/g, '').slice(0, LENGTH);
    setEntry(digits);
    // A fifth digit is cut off and leaves the entry as it was: 12345 becomes 1234 again and is not
    // reported twice. After `clear` the same four digits count as a new entry.
    if (digits.length === LENGTH && digits !== entry) onComplete(digits, () => setEntry(''));
  };

  return (
    <View style={[styles.page, { backgroundColor: theme.card }]}>
      <StatusBar barStyle={theme.night ? 'light-content' : 'dark-content'} />
      <YouthNav title="青少年模式" />
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <Text size={28} bold center role="heading">
          {heading}
        </Text>
        <Text tone="second" center style={styles.text}>
          {text}
        </Text>
        <View style={styles.boxes}>
          {Array.from({ length: LENGTH }, (_, place) => (
            <PasswordDot key={place} filled={place < entry.length} next={place === entry.length} />
          ))}
          <TextInput
            ref={input}
            value={entry}
            onChangeText={type}
            aria-label={heading}
            autoFocus
            secureTextEntry
            contextMenuHidden
            keyboardType="number-pad"
            autoComplete="off"
            caretHidden
            style={hiddenField}
          />
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * Shows a dot in place of the digit, so the password cannot be read from the boxes. With four
 * digits entered no box is `next`, and no border is coloured.
 */
function PasswordDot({ filled, next }: { filled: boolean; next: boolean }) {
  const theme = useTheme();
  // The border keeps its width and only loses its colour, so the boxes do not shift as the entry
  // moves on.
  const border = next ? theme.action : 'transparent';
  return (
    <View style={[styles.box, { backgroundColor: theme.field, borderColor: border }]}>
      {filled && <View style={[styles.dot, { backgroundColor: theme.text }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { alignItems: 'center', paddingHorizontal: size(32), paddingVertical: size(56) },
  text: { marginTop: size(10) },
  boxes: { flexDirection: 'row', gap: size(14), marginTop: size(40) },
  box: {
    width: size(56),
    height: size(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: size(14),
  },
  dot: { width: size(14), height: size(14), borderRadius: size(7) },
});
