import { type RefObject, useRef } from 'react';
import { QuestionType } from '#/api/questionRecords';
import { saveDrawnCards } from '#/api/questions';
import { pay } from '#/features/payments/pay';
import type { PayRequest } from '#/features/payments/types';
import { type SingleOrder, useSingleGoods } from '#/features/payments/useSingleGoods';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { useIsMounted } from '#/ui/hooks/useIsMounted';
import type { FollowBuyRequest } from './followBuy';
import { wasAsked } from './wasAsked';

/** The price of a follow-up, and paying it: the payment itself puts the question. */
export function useFollowBuy(
  { visible, params, successCb }: FollowBuyRequest,
  isOpen: RefObject<boolean>,
  hide: () => void,
) {
  const shown = useRef(params);
  shown.current = params;
  const isOnPage = useIsMounted();
  /** A payment got no reply: the follow-up may be asked all the same. */
  const isUnsure = useRef(false);

  async function payUnlessAsked(request: PayRequest) {
    if (isUnsure.current && (await wasAsked(params))) return true;
    isUnsure.current = true;
    const isPaid = await pay(request).then(
      ({ success }) => success,
      () => wasAsked(params),
    );
    isUnsure.current = false;
    return isPaid;
  }

  async function buy(order: SingleOrder) {
    const isSameUser = rememberUser();
    const { userId, questionId, submitContent, selectCardList } = params;
    if (selectCardList) {
      await saveDrawnCards({ questionId, cardNames: selectCardList.map(({ name }) => name) });
      // Whoever closed the sheet meanwhile has thought better of it.
      const isWanted = isOpen.current && shown.current === params;
      if (!isWanted || !isOnPage() || !isSameUser()) return;
    }
    const extraParams = {
      content: submitContent,
      counselorUserId: userId,
      parentQuestionId: questionId,
      questionType: QuestionType.FOLLOW_UP,
    };
    const isPaid = await payUnlessAsked({ ...order, extraParams });
    if (!isPaid || !isSameUser()) return;
    if (isOnPage()) successCb?.();
    hide();
    void store.dispatch(fetchLumiCoinBalance());
    showToast('兑换成功');
  }

  return useSingleGoods({ masterType: '10007', visible, isOpen, buy });
}
