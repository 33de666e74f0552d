import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { WebView as SystemWebView } from 'react-native-webview';

export interface WebViewHandle {
  /** Sends a text to the page, which hears it as a "message" event. */
  postMessage(text: string): void;
  reload(): void;
  /** One page back; false when the first page is showing. */
  goBack(): boolean;
}

export interface WebViewProps {
  /** http and https only; everything else is an error. `headers` reach the server from phones only. */
  source: { uri: string; headers?: Record<string, string> };
  /** What the page says, and the origin of the page that said it. */
  onMessage?: (text: string, origin: string) => void;
  onLoad?: () => void;
  onError?: () => void;
  ref?: Ref<WebViewHandle>;
  style?: StyleProp<ViewStyle>;
}

export const isWebAddress = (address: string) => /^https?:\/\//i.test(address);

export function WebView({ source, onMessage, onLoad, onError, ref, style }: WebViewProps) {
  const view = useRef<SystemWebView>(null);
  const canGoBack = useRef(false);
  const allowed = isWebAddress(source.uri);

  useImperativeHandle(ref, () => ({
    postMessage: (text) => view.current?.postMessage(text),
    reload: () => view.current?.reload(),
    goBack() {
      if (canGoBack.current) view.current?.goBack();
      return canGoBack.current;
    },
  }));

  useEffect(() => {
    if (!allowed) onError?.();
  }, [allowed]);

  if (!allowed) return null;
  return (
    <SystemWebView
      ref={view}
      source={source}
      style={style}
      // Addresses outside this list are handed to other applications; the next line refuses them.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => isWebAddress(url) || url === 'about:blank'}
      onNavigationStateChange={(state) => {
        canGoBack.current = state.canGoBack;
      }}
      onMessage={({ nativeEvent }) =>
        onMessage?.(nativeEvent.data, new URL(nativeEvent.url).origin)
      }
      onLoad={onLoad}
      onError={onError}
    />
  );
}
