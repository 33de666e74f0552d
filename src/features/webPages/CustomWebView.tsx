/*
 * Lays a web page over the current screen, sliding it in from the right and out again before the
 * caller is told to drop it. The bar's button and the back key both end in `leave`, which acts
 * once. A small state decides what lies under the bar: the web view with a spinner while loading,
 * the web view alone once loaded, or an error with a retry that mounts the web view anew.
 */
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native';
import { decodeAddress } from '#/lib/addresses';
import { WebView } from '#/platform/webView';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { leaveOnce } from '#/ui/BackButton';
import { Glyph } from '#/ui/Glyph';
import { useBackKey } from '#/ui/hooks/useBackKey';
import { OnPage } from '#/ui/PageLayer';
import { BottomNavBarPlaceholder, TopStatusBarPlaceholder } from '#/ui/safeArea';
import { ErrorState } from '#/ui/states';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';

interface Props {
  /** Encoded or plain. */
  uri: string;
  title?: string;
  /** The page has slid away; drop it now. */
  onBackPress: () => void;
}

/** A web page over what is shown, with nothing but a way back: for agreements. */
export function CustomWebView({ uri, title = '澄观璐米', onBackPress }: Props) {
  // Decoded on the first render only; a later change of `uri` does not load another page.
  const [address] = useState(() => decodeAddress(uri));
  // An empty address has nothing to load and starts with the error.
  const [state, setState] = useState<'loading' | 'loaded' | 'error'>(address ? 'loading' : 'error');
  // Starts 1000 to the right, so the first frame does not show the page in place before the slide
  // begins.
  const offset = useRef(new Animated.Value(1000)).current;
  // A ref rather than state, because a second press may come before the next render and must
  // already see it.
  const leaving = useRef(false);

  // `then` runs only when the movement reached its end. One that was stopped, by unmounting or by
  // a newer slide on the same value, reports `finished` as false.
  const slide = (toValue: number, then?: () => void) =>
    Animated.timing(offset, { toValue, duration: 500, useNativeDriver: nativeDriver }).start(
      ({ finished }) => finished && then?.(),
    );
  const leave = () => {
    if (leaving.current) return;
    leaving.current = true;
    // The caller drops the page in `onBackPress`, so calling it earlier would cut the slide short.
    slide(1000, onBackPress);
  };

  useEffect(() => {
    slide(0);
    // Stopping on unmount also keeps a pending `onBackPress` from being called for a page that is
    // already gone.
    return () => offset.stopAnimation();
  }, []);
  useBackKey(leave);

  // The description goes to the log only; the person sees the same text for every failure.
  const fail = (description = 'Unknown error') => {
    logger.error(`WebView Error: ${description}`);
    setState('error');
  };
  return (
    <OnPage>
      <Theme mode="day">
        <Animated.View style={[styles.page, { transform: [{ translateX: offset }] }]}>
          <TopStatusBarPlaceholder useIos />
          <View style={styles.bar}>
            <Touch label="返回" onPress={() => leaveOnce(leave)} style={styles.back}>
              <Glyph name="back" size={28} />
            </Touch>
            <Text size={17} bold center numberOfLines={1} role="heading" style={styles.title}>
              {title}
            </Text>
          </View>
          {state === 'error' ? (
            <ErrorState
              text="加载失败，请检查网络设置"
              onRetry={() => setState(address ? 'loading' : 'error')}
            />
          ) : (
            <WebView source={{ uri: address }} onLoad={() => setState('loaded')} onError={fail} />
          )}
          {state === 'loading' && (
            <View style={styles.spinner} pointerEvents="none">
              <ActivityIndicator size="large" />
            </View>
          )}
          <BottomNavBarPlaceholder useIos />
        </Animated.View>
      </Theme>
    </OnPage>
  );
}

/**
 * The title's equal margins keep it centred in the bar and its long text away from the button,
 * which is positioned outside the flow.
 */
const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, zIndex: 101, backgroundColor: '#FFF' },
  bar: { height: size(56), justifyContent: 'center' },
  back: {
    position: 'absolute',
    zIndex: 1,
    left: size(8),
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { marginHorizontal: 56 },
  spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
