import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { useSteady } from './useSteady';

/** Runs each time the user comes back to this page, but not when it opens. */
export function useOnReturn(action: () => unknown) {
  const steady = useSteady({ action });
  const wasHere = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (wasHere.current) steady.action();
      wasHere.current = true;
    }, []),
  );
}
