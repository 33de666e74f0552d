/*
 * Lets a counsellor type an answer and send it, or change over to voice. The text belongs to the
 * parent, which gets each change and does the saving in `onSend`; kept here are only the focus and
 * whether a sending is under way. Below the field `KeyboardSpacer` grows and shrinks with the
 * keyboard, so that the bar is lifted above it.
 */
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import Mic from 'lucide-react-native/icons/mic';
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, TextInput, View } from 'react-native';
import { isIos } from '#/platform/device';
import { growsWithText, keepsFocus } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';
import { IconButton } from '#/ui/IconButton';
import { useInsets } from '#/ui/Screen';
import { fonts } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, space, touch } from '#/ui/tokens';

/**
 * Limits the field and stands in the count beside it, so the two agree.
 */
const MAX_LENGTH = 1000;

interface Props {
  text: string;
  hint: string;
  onChangeText: (text: string) => void;
  /** Answers whether the text was saved. */
  onSend: () => Promise<boolean>;
  onHideKeyboard: () => void;
}

export function AnswerIptBtm({ text, hint, onChangeText, onSend, onHideKeyboard }: Props) {
  const field = useRef<TextInput>(null);
  // A ref and not a state, because a second tap may come before the next render and must already
  // see it. The microphone button reads it too and does nothing during a sending.
  const isSending = useRef(false);
  const [isFocused, setFocused] = useState(false);
  // Spaces alone do not count as words, so they bring up neither the arrow nor the count. The
  // count itself is of the untrimmed text: `" a "` reads 3.
  const hasWords = text.trim() !== '';

  // The tap area is there even without the arrow, so `onSend` is also called for blank text and
  // has to deal with it.
  async function handleSend() {
    if (isSending.current) return;
    isSending.current = true;
    try {
      // The focus is given up only once the text is saved. After a false the field keeps it, and
      // the answer can be sent again at once.
      if (await onSend()) field.current?.blur();
    } finally {
      // In `finally`, because an `onSend` that throws would otherwise block sending and the
      // microphone button for as long as this bar is mounted.
      isSending.current = false;
    }
  }

  return (
    <>
      <View style={styles.bar}>
        <IconButton
          icon={Mic}
          size={24}
          label="语音解答"
          onPress={() => isSending.current || onHideKeyboard()}
          style={styles.toVoice}
        />
        <View style={[styles.field, text !== '' && styles.filled, isFocused && styles.focused]}>
          <TextInput
            ref={field}
            multiline
            maxLength={MAX_LENGTH}
            value={text}
            onChangeText={onChangeText}
            aria-label="解答内容"
            placeholder={hint}
            placeholderTextColor={day.third}
            selectionColor={day.action}
            onFocus={() => setFocused(true)}
            onBlur={() => setFocused(false)}
            style={[fonts.plain, growsWithText, styles.input]}
          />
          <View style={hasWords && styles.side}>
            <Touch label="发送" onPress={handleSend} style={styles.send} {...keepsFocus}>
              {hasWords && (
                <View style={styles.disc}>
                  <ArrowUp size={size(18)} color={day.onAction} strokeWidth={2.2} />
                </View>
              )}
            </Touch>
            {hasWords && (
              <Text size={10} tone="third" numberOfLines={1} style={styles.count}>
                {`${text.length}/${MAX_LENGTH}`}
              </Text>
            )}
          </View>
        </View>
      </View>
      <KeyboardSpacer />
    </>
  );
}

/**
 * An empty view whose height follows the keyboard, pushing up what stands above it.
 */
function KeyboardSpacer() {
  const insets = useInsets();
  // On iOS the bottom inset is taken off the keyboard's height: 336 with an inset of 34 gives 302.
  // With the keyboard closed that would be -34, which `Math.max` raises to 0.
  const lift = Math.max(useKeyboardHeight() - (isIos ? insets.bottom : 0), 0);
  // Created once and kept in state, since a new value at each render would lose the height reached
  // so far.
  const [height] = useState(() => new Animated.Value(0));

  // Starts anew whenever the target changes. The cleanup stops the running animation first, and
  // the next one goes on from the height reached.
  useEffect(() => {
    // Height is a layout property, which the native driver cannot animate, hence `useNativeDriver:
    // false`.
    const growing = Animated.timing(height, {
      toValue: lift,
      duration: 300,
      easing: Easing.ease,
      useNativeDriver: false,
    });
    growing.start();
    return () => growing.stop();
  }, [lift]);

  return <Animated.View style={{ height }} />;
}

/**
 * The input grows up to `size(88)`, which after its padding of twice `size(8)` leaves `size(72)`,
 * three lines of `size(24)`; longer text scrolls inside it. `filled` applies from the first
 * character, even a space, while `side` waits for words.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: size(4),
    paddingLeft: size(8),
    paddingRight: space.margin,
    paddingTop: size(8),
    paddingBottom: size(12),
  },
  toVoice: { height: size(56) },
  field: {
    flex: 1,
    minHeight: size(56),
    flexDirection: 'row',
    borderWidth: 1,
    borderRadius: size(14),
    borderColor: fade(day.third, 0.4),
  },
  filled: { minHeight: size(80) },
  focused: { borderColor: day.action },
  input: {
    flex: 1,
    maxHeight: size(88),
    marginVertical: size(7),
    paddingLeft: size(12),
    paddingRight: 0,
    paddingVertical: size(8),
    color: day.text,
    // Smaller letters make a phone's browser zoom into the field.
    fontSize: Math.max(16, size(16)),
    lineHeight: size(24),
    textAlignVertical: 'top',
    // The field around it shows the focus.
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  side: { width: size(60), alignItems: 'flex-end', justifyContent: 'space-between' },
  send: { width: touch, height: size(54), alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: size(30),
    height: size(30),
    borderRadius: size(15),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.action,
  },
  count: { marginRight: size(8), marginBottom: size(6) },
});
