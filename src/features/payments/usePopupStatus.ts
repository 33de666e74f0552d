import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import type { PopupOptions, packageExchangePopup } from './popups';

/** Whether a popup that any code may open shows, and what it was last opened with. */
export function usePopupStatus(popup: Pick<typeof packageExchangePopup, 'register'>) {
  const [visible, setVisible] = useState(false);
  const [userId, setUserId] = useState<Id>('');
  const successCbRef = useRef<() => void>(undefined);

  const onVisibleChange = (options: PopupOptions) => {
    setVisible(options.visible);
    if (options.userId) setUserId(options.userId);
    if (options.visible && options.successCb) successCbRef.current = options.successCb;
  };
  useEffect(() => popup.register(onVisibleChange), []);

  return { visible, userId, successCbRef, onClose: () => setVisible(false) };
}
