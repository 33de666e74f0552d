import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { onBackKey } from '#/platform/backKey';
import { isIos } from '#/platform/device';

/**
 * Lets a page decide itself what going back does. `gestureEnabled` has a meaning for each system:
 * on iOS whether a swipe may leave the page; on Android true hands the back key to the callback
 * that `registerCb` was given last, false leaves it to the navigator.
 */
export function useDisableReturn({ gestureEnabled = false }: { gestureEnabled?: boolean } = {}) {
  const navigation = useNavigation();
  const [stored] = useState<{ callback?: () => void }>({});

  useEffect(() => {
    if (isIos) return navigation.setOptions({ gestureEnabled });
    return onBackKey(() => {
      // Under another page the key belongs to that one.
      if (!gestureEnabled || !navigation.isFocused()) return false;
      stored.callback?.();
      return true;
    });
  }, [gestureEnabled]);

  return {
    registerCb: (callback: () => void) => {
      stored.callback = callback;
    },
  };
}
