import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WebViewHandle, WebViewProps } from './webView';

export type { WebViewHandle, WebViewProps };

export const isWebAddress = (address: string) => /^https?:\/\//i.test(address);

export function WebView({ source, onMessage, onLoad, onError, ref, style }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const address = source.uri;
  const allowed = isWebAddress(address);

  /** How many pages were opened after the first; loads that we caused ourselves don't count. */
  const depth = useRef(-1);
  const ownLoad = useRef(false);

  useImperativeHandle(ref, () => ({
    postMessage: (text) => frame.current?.contentWindow?.postMessage(text, new URL(address).origin),
    reload() {
      ownLoad.current = true;
      if (frame.current) frame.current.src = address;
    },
    goBack() {
      if (depth.current < 1) return false;
      depth.current -= 1;
      ownLoad.current = true;
      // The frame's pages lie on top of the browser's own history.
      history.back();
      return true;
    },
  }));

  useEffect(() => {
    if (!allowed) {
      onError?.();
      return;
    }
    let gone = false;
    // A frame says "load" even for a refused connection; only a request of our own can tell.
    fetch(address, { mode: 'no-cors' }).catch(() => gone || onError?.());
    return () => {
      gone = true;
    };
  }, [address]);

  useEffect(() => {
    const hear = (event: MessageEvent) => {
      if (event.source !== frame.current?.contentWindow) return;
      const { data, origin } = event;
      onMessage?.(typeof data === 'string' ? data : JSON.stringify(data), origin);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [onMessage]);

  const loaded = () => {
    if (!ownLoad.current) depth.current += 1;
    ownLoad.current = false;
    onLoad?.();
  };

  if (!allowed) return null;
  return (
    <View style={[styles.area, style]}>
      <iframe
        ref={frame}
        title="网页"
        src={address}
        onLoad={loaded}
        // All that a web view of a phone lets a page do; not to lead the application itself away.
        sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-modals allow-downloads"
        allow="microphone; camera; autoplay; clipboard-write"
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
