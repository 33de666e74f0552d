/*
 * Loads the goods for a follow-up and runs its purchase. When the sheet opens, the number of times
 * the same words were already asked is fetched; `buy` hands `payUnlessBought` one function that
 * pays and one that compares a fresh count with the earlier one. The refs let a purchase that is
 * under way see what has changed since the press.
 */
import { type RefObject, useEffect, useRef } from 'react';
import { QuestionType } from '#/api/questionRecords';
import { saveDrawnCards } from '#/api/questions';
import { pay } from '#/features/payments/pay';
import { payUnlessBought } from '#/features/payments/unsettled';
import { type SingleOrder, useSingleGoods } from '#/features/payments/useSingleGoods';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { useIsMounted } from '#/ui/hooks/useIsMounted';
import type { FollowBuyRequest } from './followBuy';
import { timesAsked, wordsOf } from './timesAsked';

/** The price of a follow-up, and paying it: the payment itself puts the question. */
export function useFollowBuy(
  { visible, params, successCb }: FollowBuyRequest,
  isOpen: RefObject<boolean>,
  hide: () => void,
) {
  // Written at each render, so an older `buy` can tell whether its own `params` are still the ones
  // on show.
  const shown = useRef(params);
  shown.current = params;
  const isOnPage = useIsMounted();
  // Drawn cards share one key per question, so a second card counts as the same purchase as the
  // first.
  const followUp = `followUp ${params.questionId} ${wordsOf(params.submitContent)}`;

  /** How often it had been asked when the sheet opened. */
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
    // Taken at the press, because another opening puts a new promise into `before`.
    const timesBefore = before.current;
    async function ask(keep: (times?: number) => void) {
      // Not awaited: the payment need not wait for the count. A failed count is kept as undefined.
      void timesBefore?.then(keep);
      if (selectCardList)
        await saveDrawnCards({ questionId, cardNames: selectCardList.map(({ name }) => name) });
      // Whoever closed the sheet meanwhile has thought better of it.
      const isWanted = isOpen.current && shown.current === params && isOnPage() && isSameUser();
      if (!isWanted) return false;
      return (await pay({ ...order, extraParams })).success;
    }
    async function wasAsked(tries: () => (number | null)[]) {
      // First, or `request` would give this very reply to the question after it.
      await timesBefore;
      // With 2 noted at the first try, 3 now means that it was asked, and 2 that it was not. A
      // missing number counts as 0.
      return (await timesAsked(params)) > (tries()[0] ?? 0);
    }
    const isPaid = await payUnlessBought(followUp, ask, wasAsked);
    // If the user has changed meanwhile, neither callback nor toast follows.
    if (!isPaid || !isSameUser()) return;
    if (isOnPage()) successCb?.();
    hide();
    showToast('兑换成功');
  }

  return useSingleGoods({ masterType: '10007', visible, isOpen, buy });
}
