import { useEffect, useRef, useState } from 'react';
import { type PopupOptions, textBuyPopup } from '#/features/payments/popups';

/** Whether the popup shows, and for whom. The counsellor is never that of an earlier opening. */
export function usePopupStatus() {
  const [{ visible, userId }, setOpening] = useState<PopupOptions>({ visible: false });
  const isOpen = useRef(false);
  const successCbRef = useRef<() => void>(undefined);

  function onVisibleChange(opening: PopupOptions) {
    isOpen.current = opening.visible;
    setOpening(opening);
    if (opening.visible && opening.successCb) successCbRef.current = opening.successCb;
  }
  useEffect(() => textBuyPopup.register(onVisibleChange), []);

  const onClose = () => onVisibleChange({ visible: false });
  return { visible, isOpen, counselorId: userId ?? '', successCbRef, onClose };
}
