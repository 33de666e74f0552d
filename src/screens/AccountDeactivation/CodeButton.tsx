/*
 * Gets a verification code sent for deleting an account, after the user has passed a captcha. The
 * state goes from 'ready' to 'sending' and then to 'sent', or back to 'ready' if the request
 * fails. In 'sent' the button is replaced by `Wait`, whose countdown hands control back through
 * `onEnd`.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { sendLogoutVerificationCodeApi } from '#/api/login';
import { useResendWait } from '#/features/account/phone/useResendWait';
import { size } from '#/platform/windowSize';
import { mdRNEventEmitter } from '#/shell/nativeModule';
import { RegexUtils } from '#/shell/regexUtils';
import { showToast } from '#/shell/toast';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';

const SECONDS = 60;

/** Sends a code to the number, and the next one a minute later at the earliest. */
export function CodeButton({ phone }: { phone: string }) {
  const [state, setState] = useState<'ready' | 'sending' | 'sent'>('ready');
  const oneAtATime = useOneAtATime();

  const getVerifyCode = async () => {
    if (!phone) return showToast('请输入手机号');
    // The number is checked before the captcha opens, so nobody solves one for a number that would
    // be turned down.
    if (!RegexUtils.isPhoneNumber(phone)) return showToast('手机号不正确');
    Keyboard.dismiss();
    // The captcha's text counts like a password, hence the call that leaves no log.
    const answer = await mdRNEventEmitter
      .nativeMethod('openVerifyCodeView', {})
      .catch(() => undefined);
    // No answer from the captcha leaves the state at 'ready', so the button can be pressed again
    // at once.
    if (!answer) return;

    // Set only now: while the captcha is open the button is not disabled, and `oneAtATime` is what
    // guards the press.
    setState('sending');
    const { validate = '' } = answer as { validate?: string };
    const reply = await sendLogoutVerificationCodeApi({
      mobile: phone,
      validateCode: validate,
    }).catch(() => undefined); // The user has been told.
    // Only a reply without content gets a toast here. A rejected request gives no reply and goes
    // back to 'ready' without a second message.
    if (reply && !reply.content) showToast(reply.errorMsg || '获取验证码失败');
    setState(reply?.content ? 'sent' : 'ready');
  };

  if (state === 'sent') return <Wait onEnd={() => setState('ready')} />;
  return (
    <Touch
      onPress={() => oneAtATime(getVerifyCode)}
      disabled={state === 'sending'}
      style={styles.button}
    >
      <Text tone={state === 'sending' ? 'third' : 'action'}>获取验证码</Text>
    </Touch>
  );
}

/**
 * A component of its own, so the countdown hook is mounted with each sent code and starts with
 * fresh state.
 */
function Wait({ onEnd }: { onEnd: () => void }) {
  const { left } = useResendWait(SECONDS);
  // The parent is told from an effect, because its state must not be set while this component
  // renders.
  useEffect(() => {
    if (!left) onEnd();
  }, [left]);
  // The first second reads 重新获取(60s), the following ones 59 秒, 58 秒 and so on.
  return (
    <Touch disabled style={styles.button}>
      <Text tone="third">{left === SECONDS ? `重新获取(${left}s)` : `${left} 秒`}</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: touch, marginRight: size(-4), justifyContent: 'center' },
});
