/*
 * Shows a web page with an optional bar and carries messages between the page and the application.
 * The address is decoded once and checked by detourOf: with a detour that function runs and no
 * WebView is drawn. Otherwise the WebView reports its state, which decides the title, the way back
 * and the origin replies go to. Messages from the page go to usePageBridge, and answers return
 * through reply. Failure removes the WebView, and retry mounts a new one.
 */
import { type ParamListBase, type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useMemo, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { PaymentOption } from '#/features/payments/PaymentOption';
import { RecordModal } from '#/features/recorder/RecordModal';
import { detourOf } from '#/features/webPages/alipay';
import type { Reply } from '#/features/webPages/bridgeMessages';
import { getWebViewHeaders } from '#/features/webPages/headers';
import { isTrusted } from '#/features/webPages/trust';
import { decodeAddress } from '#/lib/addresses';
import { isAndroid } from '#/platform/device';
import { type PageState, WebView, type WebViewHandle } from '#/platform/webView';
import { currentUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { useAppSelector } from '#/store';
import { useAppInBackground } from '#/ui/hooks/useAppInBackground';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useDisableReturn } from '#/ui/hooks/useDisableReturn';
import { useInsets } from '#/ui/Screen';
import { TopStatusBarPlaceholderCompat } from '#/ui/safeArea';
import { ErrorState } from '#/ui/states';
import { Theme } from '#/ui/theme';
import { day } from '#/ui/tokens';
import { KeyboardSpacer } from './KeyboardSpacer';
import { PageBar } from './PageBar';
import { ProgressLine } from './ProgressLine';
import { usePageBridge } from './usePageBridge';

export interface WebViewParams {
  /** Encoded once by whoever opens the page. */
  uri: string;
  /** In place of the page's own. */
  title?: string;
  /**
   * Has no effect while showSafeArea is set. The bar still appears after a failure or when the
   * page is late.
   */
  headerShown?: boolean;
  /** The page draws a header itself, below the status bar. */
  showSafeArea?: boolean;
  /** False: the back key does nothing. */
  gestureEnabled?: boolean;
}

type Params = ParamListBase & { WebViewContainer: WebViewParams };

/** In milliseconds: how long a page that draws its own way back may take to come. */
const PATIENCE = 5000;

/** A web page, which can ask the application to act and hears its answers. */
export default function WebViewContainer() {
  // The address is the key, so a new one mounts a fresh Container. The values below that are
  // computed only once rely on this.
  const { params } = useRoute<RouteProp<Params, 'WebViewContainer'>>();
  // Whoever opens this route while it is on the stack comes back to it, with another address.
  return <Container key={params.uri} {...params} />;
}

function Container({
  uri,
  title,
  headerShown = true,
  showSafeArea = false,
  gestureEnabled = true,
}: WebViewParams) {
  const close = useClosePage();
  // Kept from the first render, so later changes of the insets don't reach the WebView.
  const [insets] = useState(useInsets());
  const [address] = useState(() => decodeAddress(uri));
  // A function to run in place of loading the page, or nothing for an ordinary address.
  const [detour] = useState(() => detourOf(address));

  const view = useRef<WebViewHandle>(null);
  // With a detour no page is loaded, so there is no spinner and the page can't become late.
  const [isLoading, setLoading] = useState(!detour);
  const [hasFailed, setFailed] = useState(false);
  const [isLate, setLate] = useState(false);
  const [page, setPage] = useState<PageState>();

  // Read inside a selector so that a change in the store can bring a new id. It serves only to
  // renew the headers below.
  const userId = useAppSelector(() => currentUser()?.userId);
  // Memoised so that the WebView gets the same object on ordinary renders. Another user means
  // other headers and so a new source.
  const source = useMemo(() => ({ uri: address, headers: headersOrNone() }), [address, userId]);

  // Goes back within the page's own history first and closes the screen when there is none. After
  // a failure the WebView is gone, so it closes at once.
  const goBack = () => (page?.canGoBack && !hasFailed ? view.current?.goBack() : close());

  // A ref updated on each render, because replies can come long after the render that created
  // them, such as after a recording. It is cleared while no page is shown.
  const shownOrigin = useRef('');
  shownOrigin.current = page && !hasFailed ? page.origin : '';
  // A message is dropped unless isTrusted accepts the origin on show. That same origin is passed
  // to post along with the message.
  const reply = (message: Reply) => {
    if (isTrusted(shownOrigin.current)) view.current?.post(message, shownOrigin.current);
  };
  const bridge = usePageBridge({ reply, close, goBack });

  // A page that has hooked closing gets closeClick and decides for itself. While it loads it may
  // not be listening yet, so the user goes back directly instead of waiting for an answer.
  const pressBack = () => {
    const canAnswer = isTrusted(shownOrigin.current) && !page?.loading;
    if (bridge.isCloseHooked && canAnswer) reply({ type: 'closeClick' });
    else goBack();
  };
  // A disabled gesture stops the back key only while the page works. After a failure the key acts
  // again, or the user would be held on the error.
  useDisableReturn({ gestureEnabled: isAndroid }).registerCb(() => {
    if (gestureEnabled || hasFailed) pressBack();
  });
  useAppInBackground(() => reply({ type: 'onAppBackground' }));
  useEffect(() => {
    void detour?.();
  }, []);
  // A load that ends within 5000 ms clears the timer, and the bar never appears on that account. A
  // longer one brings the bar, which goes again when the load ends, unless something else asks for
  // it.
  useEffect(() => {
    if (!isLoading) return setLate(false);
    const timer = setTimeout(() => setLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, [isLoading]);

  // Asked about an address the page wants to open. If it has a detour, that is run and the answer
  // is false, so the WebView stays where it is.
  const mayOpen = (next: string) => {
    const other = detourOf(next);
    void other?.();
    return !other;
  };
  // Loading has to end here too, or the spinner would go on turning over the error.
  const fail = (description = 'Unknown error') => {
    logger.error(`WebView Error: ${description}`);
    setLoading(false);
    setFailed(true);
  };
  // Clearing the failure mounts a new WebView, which loads the source again. The old page state
  // goes as well, so that its title and history don't count for the new attempt.
  const retry = () => {
    setPage(undefined);
    setLoading(true);
    setFailed(false);
  };

  // Without a page to offer one, there has to be another way back.
  const hasBar = hasFailed || isLate || (headerShown && !showSafeArea);
  // The loading text stands until the first page state or a failure. After that the route's title
  // comes before the page's own.
  const barTitle = page || hasFailed ? title || page?.title || '' : 'Loading...';
  // The status bar space is also kept when the gesture is disabled, even without a bar. The error
  // and the WebView exclude each other, while the spinner lies over the content and lets touches
  // through.
  return (
    <Theme mode="day">
      <View style={styles.page}>
        {(hasBar || showSafeArea || !gestureEnabled) && <TopStatusBarPlaceholderCompat />}
        {hasBar && (
          <PageBar
            title={barTitle}
            onBack={pressBack}
            right={bridge.rightData}
            onTextButton={() => reply({ type: 'WebViewRightTextButtonClick' })}
          />
        )}
        <View style={styles.content}>
          {!hasFailed && <ProgressLine loading={isLoading || Boolean(page?.loading)} />}
          {hasFailed && <ErrorState text="加载失败，请检查网络设置" onRetry={retry} />}
          {!hasFailed && !detour && (
            <WebView
              ref={view}
              source={source}
              insets={insets}
              mayOpen={mayOpen}
              onMessage={bridge.hear}
              onState={setPage}
              onLoad={() => setLoading(false)}
              onError={fail}
            />
          )}
          {isLoading && (
            <View style={styles.spinner} pointerEvents="none">
              <ActivityIndicator size="large" color={day.action} />
            </View>
          )}
        </View>
        <KeyboardSpacer />
      </View>
      <RecordModal
        visible={bridge.isRecording}
        onClose={bridge.endRecording}
        handleSaveIntroduce={(voice) => reply({ type: 'RecordSuccess', payload: voice })}
      />
      <PaymentOption />
    </Theme>
  );
}

/** The page can do without them. */
function headersOrNone() {
  // An error while the headers are built must not stop the page: the source then carries the
  // address alone.
  try {
    return getWebViewHeaders();
  } catch {
    return undefined;
  }
}

/**
 * The content takes the height left by the bar and the keyboard spacer, so it shrinks when either
 * appears.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.page },
  content: { flex: 1 },
  spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
