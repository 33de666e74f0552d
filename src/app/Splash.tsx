import { type ReactNode, useEffect, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import type { SplashAdInfo } from '#/api/home';
import { timeout } from '#/lib/timing';
import { isIos } from '#/platform/device';
import { size, windowSize } from '#/platform/windowSize';
import LaunchPicture from '#/screens/Splash';
import StorageKeys from '#/shell/constants';
import { printSafely } from '#/shell/logUtils';
import { getDataSync, setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { loadMain, type Main, mainLoaded } from './loadMain';
import { PrivacyPolicyModal } from './PrivacyPolicyModal';
import { SplashAd } from './SplashAd';

const AGREED = 'agree';
const hasAgreed = () => getDataSync(StorageKeys.APP_AGREE_KEY) === AGREED;
const log = (step: string) => printSafely('Splash', step);
log('loaded');

// Fetched beside the drawing of the launch picture, which is all that the way home shows by itself.
if (hasAgreed()) loadMain().catch(() => {});

/**
 * The root of the whole run: asks for consent, starts the kits, shows an advertisement and
 * chooses the first page. From then on it draws the application.
 */
export default function Splash() {
  const [agreed] = useState(hasAgreed);
  const [first, setFirst] = useState<{ route: string; App: Main['App'] }>();
  const [ad, setAd] = useState<SplashAdInfo>();
  const [agreement, setAgreement] = useState<ReactNode>();

  const open = async (route: string, firstAd?: SplashAdInfo) => {
    const { App, preparePage } = await mainLoaded;
    await preparePage(route);
    log(`first route ${route}`);
    setFirst({ route, App });
    // Not earlier: it is the application that opens the link of an advertisement.
    setAd(firstAd);
  };

  const start = async () => {
    log('kits start');
    // The first page's code comes beside the kits; `open` finds it there.
    void mainLoaded.then((main) => main.preparePage(main.firstRoute()));
    await Promise.race([mainLoaded.then((main) => main.startKits()), timeout(2000)]);
    log('kits started, or late');
    const main = await mainLoaded;
    void main.fetchConsultTools();
    void main.startIm();
    const firstAd = main.takeAd();
    main.uploadDeviceIdNumber();
    await open(main.firstRoute(), firstAd);
  };

  const agree = async () => {
    setDataSync(StorageKeys.APP_AGREE_KEY, AGREED);
    const main = await mainLoaded;
    await main.startKits();
    await main.startIm();
    await open('Welcome');
  };

  /** An iPhone asks for itself whether the application may use the network. */
  const agreeByItself = async () => {
    const main = await mainLoaded;
    await main.askForNetwork();
    await timeout(200);
    await agree();
  };

  useEffect(() => {
    log('shown');
    setDataSync('MicrophoneOnStatus', 'close');
    if (agreed) void start();
    else if (isIos) void agreeByItself();
  }, []);

  const showAgreement = async (url: string) => {
    try {
      const { CustomWebView } = await import('#/features/webPages/CustomWebView');
      setAgreement(<CustomWebView uri={url} onBackPress={() => setAgreement(undefined)} />);
    } catch {
      showToast('加载失败，请检查网络后重试');
    }
  };

  const followAd = async ({ adId, jumpUrl }: SplashAdInfo) => {
    setAd(undefined);
    const main = await mainLoaded;
    main.followAd(adId, jumpUrl);
  };

  const asks = !agreed && !isIos;
  return (
    <View style={styles.page} onLayout={keepWindowSize}>
      {first ? (
        <first.App initialRoute={first.route} />
      ) : (
        <>
          <LaunchPicture raised={asks} />
          <PrivacyPolicyModal modalVisible={asks} onAgree={agree} handleLinkPress={showAgreement} />
          <CodeLoader />
          {agreement}
        </>
      )}
      {ad && (
        <SplashAd adData={ad} onSkip={() => setAd(undefined)} onPress={() => void followAd(ad)} />
      )}
    </View>
  );
}

const keepWindowSize = ({ nativeEvent }: LayoutChangeEvent) => {
  const { width, height } = nativeEvent.layout;
  Object.assign(windowSize, { width, height });
};

/** Fetches the application while the first page is looked at; shows only when that fails. */
function CodeLoader() {
  const [failed, setFailed] = useState(false);
  const load = () =>
    loadMain().then(
      () => setFailed(false),
      () => setFailed(true),
    );
  useEffect(() => {
    // Not before the first page is in sight and answers: reading so much code holds it up.
    const timer = setTimeout(load, 100);
    return () => clearTimeout(timer);
  }, []);

  if (!failed) return null;
  return (
    <Theme mode="night">
      <View style={styles.trouble}>
        <Text center role="alert">
          加载失败，请检查网络后重试
        </Text>
        <Button title="重试" onPress={load} />
      </View>
    </Theme>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  trouble: {
    position: 'absolute',
    left: size(24),
    right: size(24),
    bottom: size(48),
    gap: size(12),
  },
});
