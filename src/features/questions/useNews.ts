import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import nativeBridge from '#/shell/nativeBridge';
import { useSteady } from '#/ui/hooks/useSteady';

/** An answer arrives with a private message. Where none is in front, the next focus asks anyway. */
export function useNews(reload: () => unknown) {
  const steady = useSteady({ reload });
  useFocusEffect(
    useCallback(() => nativeBridge.addListener('imUpdateBadgeSum', () => steady.reload()), []),
  );
}
