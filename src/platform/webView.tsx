import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView as SystemWebView } from 'react-native-webview';
import { isWebAddress, originOf } from '#/lib/addresses';

export interface WebViewHandle {
  /** Hands an object to the page, which hears it as a "message" event, if it is of this origin. */
  post(message: object, origin: string): void;
  /** One page back, where `canGoBack` says so. */
  goBack(): void;
}

export interface PageState {
  /** Of the page that shows; empty when it is unknown. */
  origin: string;
  title: string;
  canGoBack: boolean;
  loading: boolean;
}

export interface WebViewProps {
  /** http and https only; everything else is an error. `headers` reach the server from phones only. */
  source: { uri: string; headers?: Record<string, string> };
  /**
   * What the phone keeps for itself at the top and bottom. By them the page learns that the
   * application is around it; without them it is a page like in any browser.
   */
  insets?: { top: number; bottom: number };
  /** Asked before the page opens another address; that is left alone unless the answer is true. */
  mayOpen?: (address: string) => boolean;
  /** What the page says, and the origin of the page that said it. */
  onMessage?: (message: unknown, origin: string) => void;
  onState?: (state: PageState) => void;
  onLoad?: () => void;
  onError?: (description?: string) => void;
  ref?: Ref<WebViewHandle>;
}

/** The last line is the script's value, which the web view wants to have. */
const greeting = ({ top, bottom }: { top: number; bottom: number }) => `
  window.is_rn = window.__isLumiApp__ = true;
  document.documentElement.style.setProperty('--lumi-inset-top', '${top}px');
  document.documentElement.style.setProperty('--lumi-inset-bottom', '${bottom}px');
  true;
`;

export function WebView({
  source,
  insets,
  mayOpen = () => true,
  onMessage,
  onState,
  onLoad,
  onError,
  ref,
}: WebViewProps) {
  const view = useRef<SystemWebView>(null);
  const allowed = isWebAddress(source.uri);

  useImperativeHandle(ref, () => ({
    post: (message, origin) =>
      view.current?.injectJavaScript(
        `window.postMessage(${JSON.stringify(message)}, ${JSON.stringify(origin)}); true;`,
      ),
    goBack: () => view.current?.goBack(),
  }));

  useEffect(() => {
    if (!allowed) onError?.();
  }, [allowed]);

  /** There are no further windows: what a page opens in one takes the page's own place. */
  const openHere = (address: string) => {
    if (isWebAddress(address))
      view.current?.injectJavaScript(`location.href = ${JSON.stringify(address)}; true;`);
    else mayOpen(address);
  };

  if (!allowed) return null;
  return (
    <SystemWebView
      ref={view}
      source={source}
      style={styles.area}
      injectedJavaScript={insets && greeting(insets)}
      // Addresses outside this list are handed to other applications; the next line decides instead.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) =>
        mayOpen(url) && (isWebAddress(url) || url.startsWith('about:'))
      }
      onOpenWindow={({ nativeEvent }) => openHere(nativeEvent.targetUrl)}
      onNavigationStateChange={({ url, title, canGoBack, loading }) =>
        onState?.({ origin: originOf(url), title, canGoBack, loading })
      }
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, originOf(nativeEvent.url))}
      onLoad={onLoad}
      onError={({ nativeEvent }) => onError?.(nativeEvent.description)}
      onContentProcessDidTerminate={() => onError?.('The page has crashed')}
      onRenderProcessGone={() => onError?.('The page has crashed')}
    />
  );
}

const styles = StyleSheet.create({ area: { flex: 1, backgroundColor: 'transparent' } });
