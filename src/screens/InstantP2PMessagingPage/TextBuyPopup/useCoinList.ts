import { pay } from '#/features/payments/pay';
import { Unsettled } from '#/features/payments/unsettled';
import { type SingleOrder, useSingleGoods } from '#/features/payments/useSingleGoods';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import type { usePopupStatus } from './usePopupStatus';

/** The text pack, and buying it for the counsellor of this opening. */
export function useCoinList(status: ReturnType<typeof usePopupStatus>) {
  const { visible, isOpen, counselorId, successCbRef, onClose } = status;

  async function buy(order: SingleOrder) {
    // The popup may be closed, or opened for somebody else, before the payment ends.
    const successCb = successCbRef.current;
    const isSameUser = rememberUser();
    const { success } = await pay({ ...order, extraParams: { counselorId } }).catch((error) => {
      // The pack may have come all the same. Only the chat's count tells, which lies below the popup.
      successCb?.();
      if (error instanceof Unsettled) onClose();
      throw error;
    });
    if (!success || !isSameUser()) return;
    onClose();
    successCb?.();
    showToast('兑换成功');
  }

  return useSingleGoods({ masterType: '1000', visible, isOpen, buy });
}
