import { useEffect, useRef } from 'react';
import { onInFront } from '#/platform/appState';

/** Calls back each time the application goes to the background, while the caller is drawn. */
export function useAppInBackground(callback: () => void) {
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(
    () =>
      onInFront((inFront) => {
        if (!inFront) latest.current();
      }),
    [],
  );
}
