import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, TextInput, View } from 'react-native';
import { isIos } from '#/platform/device';
import { onKeyboardHeight } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { hiddenField } from '../hiddenField';
import { FormTitle } from './FormTitle';
import { useResendWait } from './useResendWait';

interface Props {
  phone: string;
  /** Asks for another code. */
  onRequestCode: (phone: string) => void;
  /** `fail` lets the person type the code anew. `clear` does so too, but brings up no keyboard. */
  onComplete: (code: string, fail: () => void, clear: () => void) => void;
}

const LENGTH = 6;

export function VerifyCodeForm({ phone, onRequestCode, onComplete }: Props) {
  const [code, setCode] = useState('');
  const [focused, setFocused] = useState(false);
  const input = useRef<TextInput>(null);
  const { left, restart } = useResendWait(59);

  const focus = () => input.current?.focus();
  useEffect(() => {
    // Android shows the keyboard only for a page that has come to rest.
    const timer = setTimeout(focus, isIos ? 0 : 1000);
    // The keyboard can be put away without the field losing the focus.
    const remove = onKeyboardHeight((height) => height || input.current?.blur());
    return () => {
      clearTimeout(timer);
      remove();
    };
  }, []);

  const clear = () => setCode('');
  const fail = () => {
    clear();
    focus();
  };
  // Backspace arrives here as a shorter text. Its key event comes as well and would delete twice.
  const type = (text: string) => {
    const typed = text.replace(/\D/g, '').slice(0, LENGTH);
    setCode(typed);
    if (typed.length < LENGTH || typed === code) return;
    input.current?.blur();
    onComplete(typed, fail, clear);
  };
  const resend = () => {
    restart();
    onRequestCode(phone);
  };

  return (
    <>
      <FormTitle title="输入验证码" subtitle={`验证码已发送至 +86 ${phone}`} />
      <View style={styles.cells}>
        {Array.from({ length: LENGTH }, (_, place) => (
          <Cell key={place} digit={code[place]} next={focused && place === code.length} />
        ))}
        <TextInput
          ref={input}
          value={code}
          onChangeText={type}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          aria-label="验证码"
          inputMode="numeric"
          autoComplete="one-time-code"
          caretHidden
          style={styles.input}
        />
      </View>
      {left > 0 ? (
        <Button title={`重新获取(${left}s)`} look="quiet" disabled />
      ) : (
        <Button title="重新获取" onPress={resend} />
      )}
    </>
  );
}

function Cell({ digit, next }: { digit?: string; next: boolean }) {
  const theme = useTheme();
  const border = next ? theme.action : 'transparent';
  return (
    <View style={[styles.cell, { backgroundColor: theme.field, borderColor: border }]}>
      {next ? (
        <Cursor />
      ) : (
        <Text size={24} number bold>
          {digit}
        </Text>
      )}
    </View>
  );
}

function Cursor() {
  const theme = useTheme();
  const opacity = useRef(new Animated.Value(1)).current;
  useEffect(() => {
    const fade = (toValue: number) =>
      Animated.timing(opacity, {
        toValue,
        duration: 500,
        easing: Easing.linear,
        useNativeDriver: nativeDriver,
      });
    const blinking = Animated.loop(Animated.sequence([fade(0), fade(1)]));
    blinking.start();
    return () => blinking.stop();
  }, []);
  return <Animated.View style={[styles.cursor, { opacity, backgroundColor: theme.action }]} />;
}

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', gap: size(8), marginBottom: size(24) },
  cell: {
    flex: 1,
    height: size(54),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: size(12),
  },
  cursor: { width: 2, height: size(24), borderRadius: 1 },
  /** Its letters stand on one spot at the edge: wherever a tap lands, the next digit goes behind them. */
  input: { ...hiddenField, letterSpacing: -8.5 },
});
