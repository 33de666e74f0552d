/*
 * Verifies the owner's phone number before the account is deactivated. The page holds both the
 * number and the code; the code button gets the same number that is later sent along with the
 * code. `submit` checks the input, has the server check the code, and calls `deactivateAccount`
 * only on a positive answer and while the visit still goes on.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { checkLogoutVerificationCodeApi } from '#/api/login';
import { deactivateAccount } from '#/features/account/deactivateAccount';
import { size } from '#/platform/windowSize';
import { RegexUtils } from '#/shell/regexUtils';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Glyph } from '#/ui/Glyph';
import { useVisit } from '#/ui/hooks/useVisit';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';
import { CodeButton } from './CodeButton';
import { Field } from './Field';

/**
 * Serves as both the most the field accepts and the least the button asks for: at 10 characters
 * the button is disabled, at 11 it opens and typing stops.
 */
const LENGTH = 11;

export default function AccountDeactivation() {
  const theme = useTheme();
  const [phone, setPhone] = useState('');
  const [code, setCode] = useState('');
  const visit = useVisit();

  const submit = async () => {
    // The button looks at the length alone, so 11 characters that are no phone number get this far
    // and are stopped here.
    if (!RegexUtils.isPhoneNumber(phone)) return showToast('手机号不合法');
    if (!code) return showToast('验证码不能为空');
    // Taken before the request, so that `goesOn` speaks of the visit in which the button was
    // pressed.
    const { goesOn } = visit();
    // A check that got no answer has been told to the user already.
    const reply = await checkLogoutVerificationCodeApi({ code, phone }).catch(() => undefined);
    // Who has left the page has thought better of it, and the next user never asked.
    if (!goesOn()) return;
    // Deactivation needs a reply with truthy content. A reply without it means a wrong code, and
    // no reply at all stays silent here.
    if (reply?.content) await deactivateAccount();
    else if (reply) showToast('验证码错误');
  };

  return (
    <Screen scroll>
      <View style={styles.head}>
        <Text size={24} bold>
          为了您的账号安全
        </Text>
        <Text size={24} bold>
          请验证身份
        </Text>
      </View>
      <View style={styles.fields}>
        <Field
          left={
            <Text size={17} bold>
              +86
            </Text>
          }
          value={phone}
          onChangeText={setPhone}
          maxLength={LENGTH}
          placeholder="请输入手机号"
          autoComplete="tel-national"
          right={
            phone ? (
              <Touch label="清空" onPress={() => setPhone('')} style={styles.clear}>
                <Glyph name="close" size={18} color={theme.third} />
              </Touch>
            ) : null
          }
        />
        <Field
          value={code}
          onChangeText={setCode}
          placeholder="请输入验证码"
          autoComplete="one-time-code"
          right={<CodeButton phone={phone} />}
        />
      </View>
      <Button title="确定" disabled={phone.length < LENGTH} onPress={submit} />
    </Screen>
  );
}

/**
 * The negative margin of `clear` lets its full touch area reach into the field's side padding, so
 * the small cross sits near the edge.
 */
const styles = StyleSheet.create({
  head: { marginTop: size(20), marginBottom: size(28) },
  fields: { gap: size(14), marginBottom: size(32) },
  clear: {
    width: touch,
    height: touch,
    marginRight: size(-14),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
