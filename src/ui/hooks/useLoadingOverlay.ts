import { useEffect } from 'react';
import { hideLoading, showLoading } from '#/shell/loading';

/** The loading overlay, for as long as the page waits. It goes with the page, and only once. */
export function useLoadingOverlay(isWaiting: boolean) {
  useEffect(() => {
    if (!isWaiting) return;
    showLoading();
    return hideLoading;
  }, [isWaiting]);
}
