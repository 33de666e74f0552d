import { useEffect, useRef } from 'react';
import { onBackKey } from '#/platform/backKey';
import { usePageLayers } from '../PageLayer';

/**
 * While there is a callback, the back key calls it and does nothing else. Under another page the
 * key belongs to that one.
 */
export function useBackKey(callback?: () => void) {
  const page = usePageLayers();
  const latest = useRef({ page, callback });
  latest.current = { page, callback };
  const listens = Boolean(callback);
  const isOverPages = page?.isOverPages;

  useEffect(() => {
    if (!listens) return;
    const listener = () => {
      const { page, callback } = latest.current;
      if (page?.isFocused() === false) return false;
      callback?.();
      return true;
    };
    return onBackKey(listener, isOverPages ? 'popup' : 'page');
  }, [listens, isOverPages]);
}
