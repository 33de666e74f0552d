/*
 * Shows the text field over the room while roomData.openChat is set, and keeps the panel above the
 * keyboard. useChatText holds the text and sends it, and an effect focuses the field after it
 * opens. The chat closes on a tap outside, on blur, or when the keyboard goes down. Because blur
 * closes it, the send button carries keepsFocus, so that a tap on it doesn't take the field away
 * first.
 */
import SendHorizontal from 'lucide-react-native/icons/send-horizontal';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import { isIos } from '#/platform/device';
import { keepsFocus, onKeyboardHeight } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { LuMiKeyboardAwareViewWrapper } from '#/ui/LuMiKeyboardAwareViewWrapper';
import { useInsets } from '#/ui/Screen';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { fonts } from '#/ui/styling';
import { TapOutside } from '#/ui/TapOutside';
import { Touch } from '#/ui/Touch';
import { day, fade, touch } from '#/ui/tokens';
import { closeChat, useChatText } from './useChatText';

/** Chinese characters. A browser's field does not grow by itself. */
const PER_LINE = 16;

/** The field that "说点什么..." opens. What was typed waits in it until it has been sent. */
export function RoomChatInput() {
  const { openChat } = roomManager.roomData;
  // The text's length also sets the number of lines: empty text gives 0 || 1 = 1, 17 characters
  // give 2, and 80 would give 5 but stop at 4.
  const { text, change, send } = useChatText();
  const field = useRef<TextInput>(null);
  const [keyboard, setKeyboard] = useState(0);
  // On iOS the spacer under the field is the keyboard's height less this bottom inset: 336 with an
  // inset of 34 leaves 302. With the keyboard down the result would be negative, so it is held at
  // 0.
  const insets = useInsets();

  // Subscribes once, and what onKeyboardHeight returns serves as the cleanup. With no dependencies
  // the handler would see the openChat of the first render for good, so it reads roomData instead.
  useEffect(
    () =>
      onKeyboardHeight((height) => {
        setKeyboard(height);
        // Height 0 means that the keyboard is gone. The check skips closeChat when the chat is
        // already closed.
        if (!height && roomManager.roomData.openChat) closeChat();
      }),
    [],
  );
  useEffect(() => {
    if (!openChat) return;
    // Kept in a variable because the ref is already null when the cleanup runs after the field has
    // been removed.
    const input = field.current;
    const timer = setTimeout(() => input?.focus());
    return () => {
      // Closing before the timer fires must not focus a field that is gone.
      clearTimeout(timer);
      input?.blur();
    };
  }, [openChat]);

  // Stands below the hooks, so they run while the chat is closed too and the keyboard's height
  // stays known.
  if (!openChat) return null;
  return (
    <View style={styles.layer}>
      <TapOutside onPress={closeChat} />
      <View style={styles.panel}>
        <View style={styles.row}>
          <TextInput
            ref={field}
            aria-label="说点什么..."
            placeholder="说点什么..."
            placeholderTextColor={day.third}
            selectionColor={day.action}
            multiline
            numberOfLines={Math.min(4, Math.ceil(text.length / PER_LINE) || 1)}
            returnKeyType="send"
            blurOnSubmit
            value={text}
            onChangeText={change}
            onSubmitEditing={send}
            onBlur={closeChat}
            style={[fonts.plain, styles.field]}
          />
          {text !== '' && (
            <Touch label="发送" onPress={send} style={styles.send} {...keepsFocus}>
              <SendHorizontal size={size(20)} color={day.action} strokeWidth={2} />
            </Touch>
          )}
        </View>
        <BottomNavBarPlaceholderCompat />
        {isIos ? (
          <View style={{ height: Math.max(0, keyboard - insets.bottom) }} />
        ) : (
          <LuMiKeyboardAwareViewWrapper realKeyboardHeight={keyboard} />
        )}
      </View>
    </View>
  );
}

/**
 * The send button's margin of -12 cancels the row's padding, so its target reaches the panel's
 * edges.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  panel: {
    borderTopLeftRadius: size(16),
    borderTopRightRadius: size(16),
    backgroundColor: day.card,
  },
  row: { flexDirection: 'row', alignItems: 'center', padding: size(12) },
  field: {
    flex: 1,
    minHeight: size(40),
    maxHeight: size(110),
    paddingHorizontal: size(16),
    paddingVertical: size(8),
    borderWidth: 1,
    borderColor: fade(day.third, 0.35),
    borderRadius: size(20),
    color: day.text,
    // Smaller letters make a phone's browser zoom into the field.
    fontSize: Math.max(16, size(16)),
    lineHeight: size(22),
    textAlignVertical: 'center',
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  send: {
    width: touch + size(12),
    alignSelf: 'stretch',
    margin: size(-12),
    marginLeft: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
