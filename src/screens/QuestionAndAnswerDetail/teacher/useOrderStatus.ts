import { useEffect } from 'react';
import { queryOrderStatus } from '#/api/answering';
import type { Id } from '#/api/calls';
import { QUESTION_STATUS } from '#/api/questionRecords';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useIsMounted } from '#/ui/hooks/useIsMounted';
import { tell } from './notices';

/** Whether answering may go on. Never fails: without a reply the answer is no. */
export type GetOrderStatus = () => Promise<boolean>;

/** The check before every step of answering, since the asker may delete the account at any time. */
export function useOrderStatus(questionId: Id): GetOrderStatus {
  const closePage = useClosePage();
  const isOpen = useIsMounted();

  async function getOrderStatus() {
    // A call that got no reply has told the user so.
    const reply = await queryOrderStatus({ questionId }).catch(() => undefined);
    if (!reply || !isOpen()) return false;
    if (Number(reply.content?.status) !== QUESTION_STATUS.FOLLOW_UP_CANCELLED) return true;
    tell('该用户已注销并关闭当前订单', undefined, closePage);
    return false;
  }

  useEffect(() => void getOrderStatus(), []);

  return getOrderStatus;
}
