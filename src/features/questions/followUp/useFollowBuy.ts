import { type RefObject, useRef } from 'react';
import { QuestionType } from '#/api/questionRecords';
import { queryCustomerQuestion, saveDrawnCards } from '#/api/questions';
import { pay } from '#/features/payments/pay';
import { type SingleOrder, useSingleGoods } from '#/features/payments/useSingleGoods';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { useIsMounted } from '#/ui/hooks/useIsMounted';
import { ANSWER_TYPE, prepareTurns } from '../record';
import type { FollowBuyParams, FollowBuyRequest } from './followBuy';

/** For a payment whose answer got lost: a further press would buy the same follow-up again. */
async function wasAsked({ questionId = '', submitContent }: FollowBuyParams) {
  const { content } = await queryCustomerQuestion({ questionId });
  return (content?.questionAnswers ?? []).some(({ contents }) => {
    // After it may stand who is to answer, without a word yet.
    const last = prepareTurns(contents).findLast(({ details }) => details.length);
    return (
      last?.answerType === ANSWER_TYPE.QUESTION &&
      last.details.some((detail) => detail.content.data.content === submitContent)
    );
  });
}

/** The price of a follow-up, and paying it: the payment itself puts the question. */
export function useFollowBuy(
  { visible, params, successCb }: FollowBuyRequest,
  isOpen: RefObject<boolean>,
  hide: () => void,
) {
  const shown = useRef(params);
  shown.current = params;
  const isOnPage = useIsMounted();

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
    const isPaid = await pay({ ...order, extraParams }).then(
      ({ success }) => success,
      () => wasAsked(params),
    );
    if (!isPaid || !isSameUser()) return;
    if (isOnPage()) successCb?.();
    hide();
    void store.dispatch(fetchLumiCoinBalance());
    showToast('兑换成功');
  }

  return useSingleGoods({ masterType: '10007', visible, isOpen, buy });
}
