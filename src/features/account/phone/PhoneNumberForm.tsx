/*
 * Draws the step of a phone login where the number is typed and a code is asked for. The number
 * itself lives with the caller: typed text is reduced to digits, handed to `setPhone` and comes
 * back as `phone`, from which validity and the clear button follow. The button hands the number to
 * `onSubmit` after a short wait.
 */
import { useRef } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { RegexUtils } from '#/shell/regexUtils';
import { Button } from '#/ui/Button';
import { Glyph } from '#/ui/Glyph';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { fonts } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';
import { FormTitle } from './FormTitle';

interface Props {
  title?: string;
  phone: string;
  setPhone: (phone: string) => void;
  onSubmit: (phone: string) => void;
}

const LENGTH = 11;

export function PhoneNumberForm({ title = '手机号登录', phone, setPhone, onSubmit }: Props) {
  const theme = useTheme();
  const input = useRef<TextInput>(null);
  // Judged anew at each drawing, so the button follows the number: 13800000001 enables it, while
  // 12800000001 has the full length and is still refused.
  const isValid = RegexUtils.isPhoneNumber(phone);
  // The number can still be changed while the press waits.
  const submit = useDebounced(() => isValid && onSubmit(phone), 300);

  const type = (text: string) => {
    // Separators go before the cut, or a pasted number would lose its end: `138 0000-0001` cut to
    // 11 characters first would leave only nine digits.
    const digits = text.replace(/\D/g, '').slice(0, LENGTH);
    setPhone(digits);
    // The last digit puts the keyboard away, whether or not the number is a valid one.
    if (digits.length === LENGTH) input.current?.blur();
  };
  const clear = () => {
    setPhone('');
    // Pressing the clear button can follow a blur at full length, so the focus is brought back for
    // the next number.
    input.current?.focus();
  };

  return (
    <>
      <FormTitle title={title} subtitle="未注册的手机号登录后将自动注册" />
      <View style={[styles.field, { backgroundColor: theme.field }]}>
        <Text size={17} bold>
          +86
        </Text>
        <View style={[styles.line, { backgroundColor: theme.third }]} />
        <TextInput
          ref={input}
          value={phone}
          onChangeText={type}
          aria-label="手机号"
          placeholder="请输入手机号"
          placeholderTextColor={theme.third}
          selectionColor={theme.action}
          inputMode="numeric"
          autoComplete="tel-national"
          style={[fonts.plain, styles.input, { color: theme.text }]}
        />
        {phone ? (
          <Touch label="清空" onPress={clear} style={styles.clear}>
            <Glyph name="close" size={18} color={theme.third} />
          </Touch>
        ) : null}
      </View>
      <Button title="获取验证码" disabled={!isValid} onPress={submit} />
    </>
  );
}

/**
 * The field is at least 48 high, whatever `size(52)` comes to.
 */
const styles = StyleSheet.create({
  field: {
    height: Math.max(48, size(52)),
    paddingLeft: size(16),
    marginBottom: size(20),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    borderRadius: size(14),
  },
  line: { width: 1, height: size(18), opacity: 0.4 },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    // Smaller letters make a phone's browser zoom into the field.
    fontSize: Math.max(16, size(17)),
    letterSpacing: 0.5,
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  clear: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
});
