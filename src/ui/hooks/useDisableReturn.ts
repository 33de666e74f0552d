import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { isIos } from '#/platform/device';
import { useBackKey } from './useBackKey';

/**
 * Lets a page decide itself what going back does. `gestureEnabled` has a meaning for each system:
 * on iOS whether a swipe may leave the page; on Android true hands the back key to the callback
 * that `registerCb` was given last, false leaves it to the navigator.
 */
export function useDisableReturn({ gestureEnabled = false }: { gestureEnabled?: boolean } = {}) {
  const navigation = useNavigation();
  const [stored] = useState<{ callback?: () => void }>({});

  useEffect(() => {
    if (isIos) navigation.setOptions({ gestureEnabled });
  }, [gestureEnabled]);
  useBackKey(!isIos && gestureEnabled ? () => stored.callback?.() : undefined);

  return {
    registerCb: (callback: () => void) => {
      stored.callback = callback;
    },
  };
}
