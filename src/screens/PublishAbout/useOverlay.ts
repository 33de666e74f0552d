import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { hideLoading, showLoading } from '#/shell/loading';

/** Locks the editor while there is a text. The overlay lies over all pages, so it leaves with this one. */
export function useOverlay(text?: string | false) {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!text || !isFocused) return;
    showLoading(text);
    return hideLoading;
  }, [text, isFocused]);
}
