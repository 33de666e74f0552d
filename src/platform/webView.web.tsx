import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { isWebAddress } from '#/lib/addresses';
import { pressBackKey } from './backKey.web';
import type { PageState, WebViewHandle, WebViewProps } from './webView';

export type { PageState, WebViewHandle, WebViewProps };

/** What the script of our pages tells besides the page's own messages (sandbox/pages/inApp.js). */
type Report =
  | { lumiPage: 'shown'; title: string }
  /** The person follows a link. */
  | { lumiPage: 'open'; address: string }
  /** It was pressed while the page had the keyboard. */
  | { lumiPage: 'backKey' };

const isReport = (data: unknown): data is Report =>
  typeof data === 'object' && data !== null && 'lumiPage' in data;

const allowances =
  'allow-scripts allow-same-origin allow-forms allow-popups allow-modals allow-downloads';

/**
 * A frame per page. Frames can't tell where they are or go back across origins, and their steps
 * would mix with those of the browser; so the way from page to page is kept here.
 */
export function WebView({
  source: { uri },
  insets,
  mayOpen = () => true,
  onMessage,
  onState,
  onLoad,
  onError,
  ref,
}: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [way, setWay] = useState([{ address: uri }]);
  const here = way.at(-1)!;
  const [reached, setReached] = useState<typeof here>();

  const page = useRef({ origin: '', title: '' });
  const hasReported = useRef(false);
  const loads = useRef(0);

  const latest = useRef({ mayOpen, onMessage, onState, onLoad, onError });
  latest.current = { mayOpen, onMessage, onState, onLoad, onError };

  const tellState = (loading: boolean) =>
    latest.current.onState?.({
      ...page.current,
      loading,
      // After a second load the page has left by itself, to where nobody knows.
      canGoBack: way.length > 1 || loads.current > 1,
    });

  useImperativeHandle(ref, () => ({
    post: (message, origin) => frame.current?.contentWindow?.postMessage(message, origin),
    goBack() {
      const before = loads.current > 1 ? way : way.slice(0, -1);
      // A new record for the same address makes a new frame.
      if (before.length) setWay([...before.slice(0, -1), { ...before.at(-1)! }]);
    },
  }));

  useEffect(() => {
    loads.current = 0;
    hasReported.current = false;
    page.current.origin = '';
    if (!isWebAddress(here.address)) {
      latest.current.onError?.();
      return;
    }
    if (reached) tellState(true);
    const stop = new AbortController();
    // A frame says "load" even for a refused connection; only a request of our own can tell.
    fetch(here.address, { mode: 'no-cors', signal: stop.signal }).then(
      () => setReached(here),
      (error: Error) => stop.signal.aborted || latest.current.onError?.(error.message),
    );
    return () => stop.abort();
  }, [here]);

  useEffect(() => {
    const hear = ({ source, data, origin }: MessageEvent) => {
      if (!source || source !== frame.current?.contentWindow) return;
      if (!isReport(data)) return latest.current.onMessage?.(data, origin);
      switch (data.lumiPage) {
        case 'shown':
          page.current = { origin, title: String(data.title) };
          hasReported.current = true;
          return tellState(loads.current === 0);
        case 'open': {
          const address = String(data.address);
          if (latest.current.mayOpen(address) && isWebAddress(address))
            setWay([...way, { address }]);
          return;
        }
        case 'backKey':
          return pressBackKey();
      }
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [way]);

  const loaded = () => {
    loads.current += 1;
    if (!hasReported.current) page.current = { origin: '', title: '' };
    hasReported.current = false;
    tellState(false);
    latest.current.onLoad?.();
  };

  if (reached !== here) return null;
  // A page from the application's own address would otherwise get at its storage.
  const isOwn = new URL(here.address).origin === location.origin;
  return (
    <iframe
      ref={frame}
      title="网页"
      // The page reads there who is around it.
      name={insets && JSON.stringify({ lumiApp: { origin: location.origin, ...insets } })}
      src={here.address}
      onLoad={loaded}
      // All that a web view of a phone lets a page do; not to lead the application itself away.
      sandbox={isOwn ? allowances.replace('allow-same-origin ', '') : allowances}
      allow="microphone; camera; autoplay; clipboard-write"
      style={{ flex: 1, width: '100%', border: 0 }}
    />
  );
}
