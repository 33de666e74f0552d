import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { PayType } from '#/shell/constants';
import type { PayMethod } from '../payMethods';
import { type PaymentOptionRequest, register } from './channel';

/** In the order they are shown. */
export const methods: PayMethod[] = [PayType.WECHAT, PayType.ALIPAY, PayType.LUMI_PAY];

/** What is asked for now, and the way to pay that is ticked for it. */
export function usePopupStatus() {
  const [visible, setVisible] = useState(false);
  const [request, setRequest] = useState<PaymentOptionRequest>({});
  const [payMethod, onPayMethodChange] = useState<PayMethod>(PayType.WECHAT);

  const onVisibleChange = useCallback((next: PaymentOptionRequest) => {
    setRequest(next);
    const { payMethod } = next;
    if (payMethod) onPayMethodChange(methods.includes(payMethod) ? payMethod : PayType.WECHAT);
    setVisible(true);
  }, []);
  // Of several web pages, the one on top asks.
  useFocusEffect(useCallback(() => register(onVisibleChange), []));

  return { visible, request, payMethod, onPayMethodChange, onClose: () => setVisible(false) };
}
