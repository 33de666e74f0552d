/*
 * Loads the goods of a love portrait, settles the payment method and carries out the purchase. A
 * purchase first makes sure of the balance, then creates the portrait on the server, and pays for
 * that portrait's id. `payUnlessBought` is given both this path and a way to look for an earlier
 * purchase. The visit begun at the start decides what may still happen on screen after each wait.
 */
import { useState } from 'react';
import type { Id } from '#/api/calls';
import { createLovePortrait, getLovePortraitList } from '#/api/lovePortrait';
import { type GoodsSku, getLoveLovePortraitGoodsApi } from '#/api/orders';
import { pay } from '#/features/payments/pay';
import { type PayMethod, useAppStoreMode, useOfferedMethod } from '#/features/payments/payMethods';
import { payUnlessBought } from '#/features/payments/unsettled';
import { useLumiCoinPopup } from '#/features/payments/useLumiCoinPopup';
import { payOnce } from '#/features/payments/usePaying';
import { useConfigSettings } from '#/features/settings/configSettings';
import { isSameId } from '#/lib/ids';
import { PayType } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { useVisit } from '#/ui/hooks/useVisit';
import type { GenderEnum } from './codes';

export type Completion = (bought: { reportId: Id }) => void;

/**
 * The `skuId` of 0 marks that no goods have come yet; `load` below depends on it.
 */
const notLoaded: GoodsSku = {
  skuId: 0,
  price: 0,
  basePrice: 0,
  describes: '',
  title: '',
  supportPayTypes: ['1', '2', '4'],
};

/** The portrait's goods, the way to pay for them, and the purchase. */
export function useCoinList(profileId: Id | undefined, partnerGender: GenderEnum) {
  const { hideForIosIAP } = useConfigSettings();
  const [skuInfo, setSkuInfo] = useState(notLoaded);
  const [chosen, onPayMethodChange] = useState<PayMethod>();
  // Applies until the user chooses a method.
  const usual = useAppStoreMode() ? PayType.APPLE_PAY : PayType.LUMI_PAY;
  const payMethod = useOfferedMethod(chosen ?? usual, skuInfo.supportPayTypes);
  const { coinPayVisible, setCoinPayVisible, waitForBalance, judgeCoinPay } = useLumiCoinPopup();
  const beginVisit = useVisit();

  // Failures are swallowed, so callers can wait for it without a catch.
  const fetchCoinList = () =>
    getLoveLovePortraitGoodsApi().then(
      // After a refusal, too, what was known before still holds.
      ({ content }) => content && setSkuInfo(content),
      () => {},
    );

  async function buy({ skuId, price }: GoodsSku, complete: Completion) {
    const visit = beginVisit();
    logger.debug(`[支付方式]handlePay, payMethod:${payMethod}, hideForIosIAP:${hideForIosIAP}`);

    // The order matters. The balance is settled first, so a customer short of coins leaves no
    // unpaid portrait behind. The id goes to `keep` before `pay` starts, so it is already known if
    // the payment fails.
    async function createAndPay(keep: (reportId: Id) => void) {
      if (!(await waitForBalance(price, payMethod))) return;
      if (!judgeCoinPay(price, payMethod)) {
        showToast('余额不足请充值');
        return;
      }
      const created = await createLovePortrait(profileId, partnerGender);
      // The user may have left while the portrait was being created; no payment is started then.
      if (!visit.goesOn()) return;
      const reportId = created.success && created.content?.reportId;
      if (!reportId) {
        showToast(created.errorMsg || '生成画像失败，请稍后重试');
        return;
      }
      keep(reportId);
      const { success } = await pay({ skuId, payType: payMethod, extraParams: { reportId } });
      return success ? reportId : undefined;
    }
    /** Any of them, since the App Store gives back an earlier purchase instead of selling anew. */
    async function findBought(tried: () => (Id | null)[]) {
      // A failed request throws, because undefined from here means that none of the tried
      // portraits was bought.
      const { success, content } = await getLovePortraitList();
      if (!success) throw new Error('The portraits bought so far are unknown');
      return tried().find((id) => content?.some(({ reportId }) => isSameId(reportId, id)));
    }
    // The name holds profile and gender, so the same profile with the other gender counts as a
    // different purchase.
    const reportId = await payUnlessBought(
      `portrait ${profileId} ${partnerGender}`,
      createAndPay,
      findBought,
    );
    // Another user gets neither the report nor the message. The same user who has merely left the
    // page still gets the message, but `complete` is not called.
    if (!reportId || !visit.isSameUser()) return;
    if (visit.goesOn()) complete({ reportId });
    showToast('支付成功');
  }

  /** For a press before there are goods. */
  function ask() {
    showToast('请选择充值金额');
    return fetchCoinList();
  }

  // `load` is a function while there are no goods and false afterwards, so it also tells whether a
  // press can buy yet.
  return {
    skuInfo,
    payMethod,
    coinPayVisible,
    setCoinPayVisible,
    onPayMethodChange,
    // Whatever went wrong has told the user itself.
    handlePay: (complete: Completion) => void payOnce(() => buy(skuInfo, complete)).catch(() => {}),
    fetchCoinList,
    load: !skuInfo.skuId && ask,
  };
}
