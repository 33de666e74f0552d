import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { onInFront } from '#/platform/appState';
import { useSteady } from './useSteady';

/** Runs whenever the user gets to see this page: at each focus, and when the application returns with it in front. */
export function useOnSight(action: () => unknown) {
  const steady = useSteady({ action });
  useFocusEffect(
    useCallback(() => {
      steady.action();
      return onInFront((isInFront) => void (isInFront && steady.action()));
    }, []),
  );
}
