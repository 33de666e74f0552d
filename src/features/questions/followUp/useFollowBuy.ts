import { type RefObject, useEffect, useRef, useState } from 'react';
import type { GoodsSku } from '#/api/orders';
import { queryQuestionGoods, saveDrawnCards } from '#/api/questions';
import { pay } from '#/features/payments/pay';
import { offeredPayMethods, type PayMethod } from '#/features/payments/payMethods';
import { payOnce } from '#/features/payments/usePaying';
import { useConfigSettings } from '#/features/settings/configSettings';
import { rememberUser } from '#/session/user';
import { PayType } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { useDebounced } from '#/ui/hooks/useDebounced';
import type { FollowBuyRequest } from './followBuy';

const FOLLOW_UP = 2;
const notLoaded: GoodsSku = { skuId: 0, price: 0, basePrice: 0, supportPayTypes: ['1', '2', '4'] };

/** The price of a follow-up, and paying it: the payment itself puts the question. */
export function useFollowBuy(
  { visible, params, successCb }: FollowBuyRequest,
  isOpen: RefObject<boolean>,
  hide: () => void,
) {
  const switches = useConfigSettings();
  /** None when the server sells none. */
  const [goods, setGoods] = useState<GoodsSku | undefined>(notLoaded);
  const [chosen, onPayMethodChange] = useState<PayMethod>(PayType.LUMI_PAY);
  const offered = offeredPayMethods(goods?.supportPayTypes ?? [], switches);
  const payMethod = offered.includes(chosen) ? chosen : (offered[0] ?? chosen);

  const fetchCoinList = () =>
    queryQuestionGoods('10007').then(
      ({ content }) => content?.goodsDetailList && setGoods(content.goodsDetailList[0]),
      // The request has told the user; what was known before still holds.
      () => {},
    );
  const isOnPage = useRef(true);
  useEffect(() => {
    isOnPage.current = true;
    void fetchCoinList();
    return () => {
      isOnPage.current = false;
    };
  }, []);
  useEffect(() => {
    if (visible) void fetchCoinList();
  }, [visible]);

  async function buy(skuId: GoodsSku['skuId']) {
    const isSameUser = rememberUser();
    const { userId, questionId, submitContent, selectCardList } = params;
    if (selectCardList) {
      await saveDrawnCards({ questionId, cardNames: selectCardList.map(({ name }) => name) });
      if (!isOnPage.current || !isSameUser()) return;
    }
    const extraParams = {
      content: submitContent,
      counselorUserId: userId,
      parentQuestionId: questionId,
      questionType: FOLLOW_UP,
    };
    const { success } = await pay({ skuId, payType: payMethod, extraParams });
    if (!success || !isSameUser()) return;
    if (isOnPage.current) successCb?.();
    hide();
    void store.dispatch(fetchLumiCoinBalance());
    showToast('兑换成功');
  }

  const handlePay = useDebounced(() => {
    // A press that still waited when the payment ended finds the sheet closed.
    if (!isOpen.current) return;
    if (!goods?.skuId) return showToast('请选择充值金额');
    const { hideForIosIAP } = switches;
    logger.debug(`[支付方式]handlePay, payMethod:${payMethod}, hideForIosIAP:${hideForIosIAP}`);
    // Whatever went wrong has told the user itself.
    payOnce(() => buy(goods.skuId)).catch(() => {});
  }, 300);

  return { goods, payMethod, onPayMethodChange, handlePay };
}
