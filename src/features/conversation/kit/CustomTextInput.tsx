/*
 * Holds the draft of a question and sends it after a moderation check. The send button and the
 * return key both run `attempt`, which waits for `checkText`, then for `send`, and clears the
 * field only when `send` resolves to something falsy. Refs carry what an attempt must know across
 * those waits: when the last one began, what was last sent, and the newest `send`. The parent can
 * prefill the text and move the focus through props, but the draft itself lives here.
 */
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { checkText } from '#/api/moderation';
import { isIos } from '#/platform/device';
import { growsWithText, keepsFocus, sendsOnReturn } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';
import { useInsets } from '#/ui/Screen';
import { SlowTouch } from '#/ui/SlowTouch';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { lookOf } from './look';
import { isHealer } from './masters';
import { fieldText } from './parts';
import type { CustomTextInputProps } from './types';

/** From the start of one attempt to send until the next one counts. */
const PAUSE = 3000;

/** Where a question is typed. No text leaves it before moderation has seen it. */
export function CustomTextInput({
  blackStyle,
  placeholder = '请输入你的问题',
  send,
  master,
  handleSingleTap,
  customInputContent = '',
  inputFocus = false,
}: CustomTextInputProps) {
  const look = lookOf(blackStyle);
  const [text, setText] = useState(customInputContent);
  const [isFocused, setFocused] = useState(false);
  const field = useRef<TextInput>(null);
  // Any time minus negative infinity is infinite, so the first attempt is never held back by the
  // pause.
  const lastAttempt = useRef(Number.NEGATIVE_INFINITY);
  // The time tells a repeat from a new question. If one attempt sends at 3300, another with the
  // same text begun at 3100 is dropped, while one begun at 7000 goes out.
  const lastSent = useRef({ text: '', at: 0 });
  const latestSend = useRef(send);
  // Set at each render, so an attempt that has waited for moderation calls the current callback
  // and not the one it started with.
  latestSend.current = send;
  const insets = useInsets();
  // On iOS the bottom inset is taken off the keyboard height. With the keyboard closed and an
  // inset of 34 that gives -34, which becomes 0.
  const lift = Math.max(useKeyboardHeight() - (isIos ? insets.bottom : 0), 0);

  useEffect(() => {
    // An empty prefill leaves the draft alone. Passing the same prefill twice does nothing either,
    // as the effect runs on a change.
    if (customInputContent) setText(customInputContent);
  }, [customInputContent]);

  useEffect(() => {
    if (inputFocus) field.current?.focus();
    else field.current?.blur();
  }, [inputFocus]);

  async function attempt() {
    const start = Date.now();
    if (start - lastAttempt.current < PAUSE) return;
    // Set before the first wait, so a double tap starts one check. A blank text uses up the pause
    // as well.
    lastAttempt.current = start;
    if (!isHealer(master)) field.current?.blur();
    if (!send || !text.trim()) return;
    try {
      const { content: isRisky } = await checkText({ content: text });
      // The conversation was left meanwhile, or its master has taken the field away.
      if (!field.current) return;
      if (isRisky) return showToast('请输入合规内容~');
      // Pressed again while moderation was slow: the first attempt has sent it by now.
      if (lastSent.current.text === text && lastSent.current.at >= start) return;
      // Noted before `send` is awaited, so a second attempt that clears moderation during a slow
      // sending still finds it.
      lastSent.current = { text, at: Date.now() };
      const isBusy = await latestSend.current?.(text);
      if (isBusy) showToast(`${master?.nickname ?? ''}正在输入中...`);
      // What was typed since is not sent yet.
      else setText((typed) => (typed === text ? '' : typed));
    } catch {
      // Whoever failed has told the person, and the text stays for another try.
    }
  }

  return (
    <View style={styles.bar}>
      <View
        style={[
          styles.field,
          { backgroundColor: look.field, borderColor: isFocused ? look.action : look.fieldEdge },
        ]}
      >
        <TextInput
          ref={field}
          multiline
          value={text}
          onChangeText={setText}
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={look.third}
          selectionColor={look.accent}
          keyboardAppearance={look.dark ? 'dark' : 'light'}
          enterKeyHint="send"
          {...sendsOnReturn(attempt)}
          onFocus={() => {
            // Focus given through `inputFocus` comes by here too, so `handleSingleTap` does not
            // always mean a finger on the field.
            setFocused(true);
            handleSingleTap?.();
          }}
          onBlur={() => setFocused(false)}
          style={[fieldText, growsWithText, styles.input, { color: look.text }]}
        />
        <SlowTouch label="发送" onPress={attempt} style={styles.send} {...keepsFocus}>
          {text !== '' && (
            <View style={[styles.disc, { backgroundColor: look.action }]}>
              <ArrowUp size={size(20)} color={day.onAction} strokeWidth={2.2} />
            </View>
          )}
        </SlowTouch>
      </View>
      <Text size={11} center style={[styles.notice, { color: look.third }]}>
        内容由AI大模型生成，请理性看待，勿作为决策依据
      </Text>
      <View style={{ height: lift }} />
    </View>
  );
}

/**
 * The input grows to four lines: 4 × 24 plus 15 above and below makes 126. Beyond that it scrolls,
 * and `flex-end` keeps the send button beside the last line.
 */
const styles = StyleSheet.create({
  bar: { paddingHorizontal: space.margin, paddingTop: size(8) },
  field: {
    minHeight: size(56),
    borderWidth: 1,
    borderRadius: size(28),
    flexDirection: 'row',
    alignItems: 'center',
  },
  input: {
    flex: 1,
    minWidth: 0,
    maxHeight: size(126),
    paddingLeft: size(20),
    paddingTop: size(15),
    paddingBottom: size(15),
    lineHeight: size(24),
  },
  send: {
    width: size(54),
    height: size(54),
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: {
    width: size(38),
    height: size(38),
    borderRadius: size(19),
    alignItems: 'center',
    justifyContent: 'center',
  },
  notice: { paddingVertical: size(6) },
});
