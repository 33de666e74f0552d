/*
 * Puts the login page together: a sky with the name, and a sheet that rises with the ways to log
 * in. The page owns the consent and the last start of a login, and hands both ways the same gate
 * and startLogin. An action pressed without consent waits in a ref while the prompt is open and
 * runs on agreeing. On mounting, the page also clears the session, asks the carrier for the number
 * and removes the pages behind it.
 */
import { useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, StatusBar, StyleSheet, View } from 'react-native';
import { NavigationService } from '#/navigation/service';
import { onBackKey } from '#/platform/backKey';
import { isIos } from '#/platform/device';
import { size } from '#/platform/windowSize';
import { clearTokenInfo } from '#/session/logout';
import nativeBridge from '#/shell/nativeBridge';
import { showToast } from '#/shell/toast';
import { useInsets } from '#/ui/Screen';
import { Sky } from '#/ui/Sky';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day, night, radius } from '#/ui/tokens';
import { AgreementPrompt } from './AgreementPrompt';
import type { CarrierInfo } from './agreements';
import { OtherLoginMethodWrap } from './OtherLoginMethodWrap';
import { PhoneLoginWrapper } from './PhoneLoginWrapper';
import type { Gate, PhoneLookup, StartLogin } from './types';

const openPhoneLogin = () => NavigationService.navigate('PhoneNumberLogin', { mode: 'login' });

export default function Login() {
  const insets = useInsets();
  const { lookup, carrier } = useCarrier();
  const [agreed, setAgreed] = useState(false);
  const [asking, setAsking] = useState(false);
  // The action that waits for consent. A ref is enough, as nothing drawn depends on it.
  const pending = useRef<() => void>(undefined);
  // Starts at 0, so the first login is never held back.
  const lastStart = useRef(0);
  const rising = useRising();
  useNoWayBack();

  // First of all: from here on nobody is logged in.
  useEffect(() => {
    clearTokenInfo();
  }, []);

  // Runs the action at once after consent, otherwise keeps it and opens the prompt. A cancelled
  // action stays stored but is run only by agree, and the next press replaces it before that can
  // happen.
  const gate: Gate = (action) => {
    if (agreed) return action();
    pending.current = action;
    setAsking(true);
  };
  // Calls the stored action directly rather than through gate, whose agreed is still false in this
  // render and would open the prompt again.
  const agree = () => {
    setAgreed(true);
    setAsking(false);
    pending.current?.();
  };
  // Not until the first login has ended: WeChat never answers a person who just comes back from it.
  const startLogin: StartLogin = (login) => {
    const now = Date.now();
    // Starts less than a second apart are dropped: after one at 5000 ms, a press at 5999 is
    // ignored and one at 6000 passes. A dropped press does not extend the wait.
    if (now - lastStart.current < 1000) return;
    lastStart.current = now;
    void login();
  };

  // Both groups of buttons get the same functions, so they share one consent and one waiting time.
  const ways = { gate, startLogin, openPhoneLogin };
  return (
    <View style={styles.page}>
      <StatusBar barStyle="light-content" />
      <Sky style={styles.sky}>
        <Text size={34} serif bold tone="gold" style={styles.brand}>
          澄观璐米
        </Text>
        <Text tone="second" style={styles.motto}>
          看见自己
        </Text>
      </Sky>
      <Theme mode="day">
        <Animated.View
          style={[styles.sheet, rising, { paddingBottom: Math.max(insets.bottom, size(32)) }]}
        >
          <PhoneLoginWrapper
            lookup={lookup}
            carrier={carrier}
            agreed={agreed}
            onAgreedChange={setAgreed}
            {...ways}
          />
          <OtherLoginMethodWrap {...ways} />
        </Animated.View>
        <AgreementPrompt
          visible={asking}
          carrier={carrier}
          onCancel={() => setAsking(false)}
          onAgree={agree}
        />
      </Theme>
    </View>
  );
}

/** Asks the carrier for this phone's number, once. */
function useCarrier() {
  // Leaves 'asking' once, for 'found', 'failed' or 'silent'.
  const [lookup, setLookup] = useState<PhoneLookup>('asking');
  const [carrier, setCarrier] = useState<CarrierInfo>({
    phone: '',
    protocolName: '',
    protocolUrl: '',
  });

  useEffect(() => {
    // Turned off on unmounting, so a late answer neither sets state nor shows a toast over another
    // page.
    let shown = true;
    const fail = () => {
      setLookup('failed');
      showToast('获取手机号失败');
    };
    nativeBridge.getLocalPhoneNumberInfo().then(
      (info) => {
        if (!shown) return;
        // An answer without a number counts as a failure on every platform, unlike a rejection.
        if (!info?.number) return fail();
        const { number, protocolName, protocolUrl } = info;
        setLookup('found');
        setCarrier({ phone: number, protocolName, protocolUrl });
      },
      () => {
        // A rejection is announced only on iOS, where the main button then leads to the phone
        // number page. Elsewhere it becomes 'silent': no toast now, but a hint when the button is
        // pressed.
        if (!shown) return;
        if (isIos) fail();
        else setLookup('silent');
      },
    );
    return () => {
      shown = false;
    };
  }, []);
  return { lookup, carrier };
}

/** Nothing lies behind this page, not even for the back key or a swipe. */
function useNoWayBack() {
  const navigation = useNavigation();
  const route = useRoute();
  // Pages of somebody who was thrown out would go on polling and playing behind it.
  useEffect(() => {
    // Index 0 means that nothing lies below, and then the stack is left alone. At index 2, two
    // pages do, and the reset leaves just this route.
    if (NavigationService.getState()?.index) NavigationService.reset([route]);
  }, []);
  // Set again on each focus, not just on the first.
  useFocusEffect(useCallback(() => navigation.setOptions({ gestureEnabled: false }), [navigation]));
  // Pages over this one are left by the key as usual.
  useEffect(() => onBackKey(() => navigation.isFocused()), [navigation]);
}

/**
 * Lets the sheet fade in while it moves up to its place. One value drives both: at 0 it is
 * transparent and size(60) too low, at 0.5 half visible and half that distance away, at 1 in
 * place.
 */
function useRising() {
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const rising = Animated.timing(progress, {
      toValue: 1,
      duration: 250,
      useNativeDriver: nativeDriver,
    });
    rising.start();
    // Ends the animation if the page goes before the 250 ms are over.
    return () => rising.stop();
  }, []);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [size(60), 0] });
  return { opacity: progress, transform: [{ translateY }] };
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: night.page },
  sky: { flex: 1, justifyContent: 'center' },
  // Every letter is followed by its space, the last one too.
  brand: { letterSpacing: size(8), marginRight: size(-8) },
  motto: { letterSpacing: size(6), marginRight: size(-6), marginTop: size(8) },
  sheet: {
    paddingHorizontal: size(24),
    paddingTop: size(28),
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
});
