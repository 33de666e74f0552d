import { useEffect, useRef } from 'react';
import { reportCreateFinishNoticeApi } from '#/api/reports';
import { showToast } from '#/shell/toast';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useIsMounted } from '#/ui/hooks/useIsMounted';

/** Asks the server to send word when the report is written; then there is no need to wait here. */
export function useNotice(compositeDetailId: number) {
  const closePage = useClosePage();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isMounted = useIsMounted();
  useEffect(() => () => clearTimeout(timer.current), []);

  return async () => {
    // A request that got no answer has told the person so, and can be repeated.
    const reply = await reportCreateFinishNoticeApi(compositeDetailId).catch(() => undefined);
    if (!reply?.success || !isMounted()) return;
    showToast('您已成功订阅通知');
    clearTimeout(timer.current);
    timer.current = setTimeout(closePage, 3000);
  };
}
