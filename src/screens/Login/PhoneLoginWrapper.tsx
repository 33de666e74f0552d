/*
 * Shows the main login button with the phone number above it and the agreements below. What the
 * button says and does depends on the carrier lookup: one-click login with a number found, the
 * phone number page after a failure, otherwise a hint. The consent itself belongs to the parent;
 * here it is only displayed and changed. Actions that need it go through gate, and logins go
 * through startLogin.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useConfigSettings } from '#/features/settings/configSettings';
import { timeout } from '#/lib/timing';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { CustomCheckBox } from '#/ui/CustomCheckBox';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { Text } from '#/ui/Text';
import { Agreements, type CarrierInfo } from './agreements';
import { oneClickLogin, reviewLogin } from './logins';
import type { Gate, PhoneLookup, StartLogin } from './types';

interface Props {
  lookup: PhoneLookup;
  carrier: CarrierInfo;
  agreed: boolean;
  /**
   * Both the checkbox and a press on the sentence around it call this, each with the value wanted
   * next.
   */
  onAgreedChange: (agreed: boolean) => void;
  gate: Gate;
  startLogin: StartLogin;
  openPhoneLogin: () => void;
}

export function PhoneLoginWrapper({
  lookup,
  carrier,
  agreed,
  onAgreedChange,
  gate,
  startLogin,
  openPhoneLogin,
}: Props) {
  const { hideUserLoggedIn } = useConfigSettings();
  // Belongs to the one-click login only; the other ways to log in do not make this button spin.
  const [loading, setLoading] = useState(false);

  // Whichever ends first, the login or the 10 seconds, frees the button. The timeout does not
  // cancel the login, which may still finish afterwards.
  const logIn = async () => {
    setLoading(true);
    // A shell that never answers must not keep the button for good.
    await Promise.race([oneClickLogin(), timeout(10_000)]);
    setLoading(false);
  };
  // Both 'asking' and 'silent' end in the hint, since neither has a number to log in with. The
  // gate comes before startLogin, so the time spent reading the agreements does not count as a
  // started login.
  const press = useDebounced(() => {
    if (lookup === 'failed') gate(openPhoneLogin);
    else if (lookup === 'found') gate(() => startLogin(logIn));
    else showToast('请使用其他方式登录');
  }, 500);

  // The number's block is already there during the lookup, with empty texts, and is filled when
  // the answer comes. After 'failed' or 'silent' it is left out.
  return (
    <>
      {(lookup === 'asking' || lookup === 'found') && (
        <View style={styles.number}>
          <Text size={30} number bold center style={styles.digits}>
            {carrier.phone}
          </Text>
          <Text size={12} tone="second" center>
            {carrier.phone && '由运营商认证'}
          </Text>
        </View>
      )}
      <Button
        title={lookup === 'failed' ? '手机号登录' : '一键登录'}
        loading={loading}
        onPress={press}
      />
      {/* The switch is named for the opposite of what it does. */}
      {hideUserLoggedIn && (
        <Button
          title="暂不登录"
          look="quiet"
          onPress={() => startLogin(reviewLogin)}
          style={styles.skip}
        />
      )}
      <Pressable focusable={false} onPress={() => onAgreedChange(!agreed)} style={styles.agreement}>
        <Agreements text="我已阅读并同意" carrier={carrier} size={12} tone="second">
          <View style={styles.box}>
            <CustomCheckBox
              aria-label="同意协议"
              iconSize={16}
              value={agreed}
              onChange={onAgreedChange}
            />
          </View>
        </Agreements>
      </Pressable>
    </>
  );
}

const styles = StyleSheet.create({
  number: { marginBottom: size(20) },
  digits: { letterSpacing: 1 },
  box: { marginRight: size(6) },
  skip: { marginTop: size(12), opacity: 0.7 },
  agreement: {
    minHeight: 44,
    marginVertical: size(8),
    justifyContent: 'center',
  },
});
