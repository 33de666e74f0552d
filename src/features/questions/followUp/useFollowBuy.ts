import { type RefObject, useEffect, useRef } from 'react';
import { QuestionType } from '#/api/questionRecords';
import { saveDrawnCards } from '#/api/questions';
import { pay } from '#/features/payments/pay';
import { payUnlessBought } from '#/features/payments/unsettled';
import { type SingleOrder, useSingleGoods } from '#/features/payments/useSingleGoods';
import { onLogout } from '#/session/logout';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { useIsMounted } from '#/ui/hooks/useIsMounted';
import type { FollowBuyRequest } from './followBuy';
import { timesAsked } from './timesAsked';

/** How often a follow-up had been asked before it was first paid for. Gone once it is asked. */
const earlier = new Map<string, Promise<number | undefined> | undefined>();
onLogout(() => earlier.clear());

/** The price of a follow-up, and paying it: the payment itself puts the question. */
export function useFollowBuy(
  { visible, params, successCb }: FollowBuyRequest,
  isOpen: RefObject<boolean>,
  hide: () => void,
) {
  const shown = useRef(params);
  shown.current = params;
  const isOnPage = useIsMounted();
  const followUp = JSON.stringify([params.questionId, params.submitContent]);

  const before = useRef<Promise<number | undefined>>(undefined);
  useEffect(() => {
    if (visible) before.current = timesAsked(params).catch(() => undefined);
  }, [visible, followUp]);

  async function buy(order: SingleOrder) {
    const isSameUser = rememberUser();
    const { userId, questionId, submitContent, selectCardList } = params;
    const extraParams = {
      content: submitContent,
      counselorUserId: userId,
      parentQuestionId: questionId,
      questionType: QuestionType.FOLLOW_UP,
    };
    async function ask() {
      if (selectCardList)
        await saveDrawnCards({ questionId, cardNames: selectCardList.map(({ name }) => name) });
      // Whoever closed the sheet meanwhile has thought better of it.
      const isWanted = isOpen.current && shown.current === params && isOnPage() && isSameUser();
      if (!isWanted) return false;
      if (!earlier.has(followUp)) earlier.set(followUp, before.current);
      return (await pay({ ...order, extraParams })).success;
    }
    async function wasAsked() {
      if (!earlier.has(followUp)) return false;
      // First, or `request` would give this very reply to the question after it.
      const times = (await earlier.get(followUp)) ?? 0;
      return (await timesAsked(params)) > times;
    }
    const isPaid = await payUnlessBought(ask, wasAsked);
    if (!isPaid || !isSameUser()) return;
    earlier.delete(followUp);
    if (isOnPage()) successCb?.();
    hide();
    showToast('兑换成功');
  }

  return useSingleGoods({ masterType: '10007', visible, isOpen, buy });
}
