import { useEffect, useRef } from 'react';
import type { PlainPageProps } from './PlainPage';

/** A frame says "loaded" also when nobody answered, so the address is tried beside it. */
export function PlainPage({ uri, onLoad, onError }: PlainPageProps) {
  const failed = useRef(false);
  useEffect(() => {
    const stop = new AbortController();
    fetch(uri, { mode: 'no-cors', signal: stop.signal }).catch((error: Error) => {
      if (stop.signal.aborted) return;
      failed.current = true;
      onError(error.message);
    });
    return () => stop.abort();
  }, [uri]);

  return (
    <iframe
      title={uri}
      src={uri}
      style={{ flex: 1, border: 0, width: '100%' }}
      onLoad={() => failed.current || onLoad()}
    />
  );
}
