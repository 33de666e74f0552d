import { useEffect, useRef } from 'react';
import nativeBridge, { BindPhoneResult } from '#/shell/nativeBridge';

/** Tells whoever waits for this page how it ended, also when it is left half-way. */
export function useBindPhoneResult() {
  const untold = useRef<boolean | undefined>(false);
  const tell = () => {
    if (untold.current === undefined) return;
    const params = untold.current;
    untold.current = undefined;
    nativeBridge.handleEvent({ method: BindPhoneResult, params });
  };
  useEffect(() => tell, []);

  return {
    noteBound() {
      untold.current = true;
    },
    tell,
  };
}
