import { useEffect, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import type { GoodsSku } from '#/api/orders';
import { getHomePage } from '#/api/reports';
import { pay } from '#/features/payments/pay';
import { type PayMethod, useOfferedMethod } from '#/features/payments/payMethods';
import { payUnlessBought } from '#/features/payments/unsettled';
import { useLumiCoinPopup } from '#/features/payments/useLumiCoinPopup';
import { payOnce } from '#/features/payments/usePaying';
import { navigate } from '#/navigation/service';
import { PayType } from '#/shell/constants';
import { store, useAppSelector } from '#/store';
import { getUserSelectProfile, isPairReportBought, pairReportPaid } from '#/store/profiles';
import { useVisit } from '#/ui/hooks/useVisit';

/** The chosen pair's report: its goods, its payment and the way to it. */
export function useSale() {
  const selection = useAppSelector(({ profiles }) => profiles);
  const { combinUser, compositeDetailId } = selection;
  const [skuInfo, setSkuInfo] = useState<Partial<GoodsSku>>({});
  const [userCount, setUserCount] = useState<number>();
  const [chosen, onPayMethodChange] = useState<PayMethod>(PayType.WECHAT);
  const payMethod = useOfferedMethod(chosen, skuInfo.supportPayTypes);
  const { coinPayVisible, setCoinPayVisible, waitForBalance, judgeCoinPay } = useLumiCoinPopup();
  const beginVisit = useVisit();

  async function getSku() {
    // A request without an answer has told the user.
    const reply = await getHomePage().catch(() => undefined);
    if (!reply?.success) return;
    const goods = reply.content?.goodsDetailVO;
    setSkuInfo(goods ?? {});
    setUserCount(reply.content?.userCount ?? 0);
    onPayMethodChange(goods?.choosePayType || PayType.WECHAT);
  }
  useEffect(() => void getSku(), []);

  function onGoHistoryPage() {
    reportBuryingPoint('combined_report_history', { name: '历史报告' });
    const imgs = encodeURIComponent(JSON.stringify(combinUser.map((one) => one.profileAvatar)));
    navigate('FateReport', { id: compositeDetailId, imgs });
  }

  async function findBought() {
    await store.dispatch(getUserSelectProfile()).unwrap();
    const { profiles } = store.getState();
    if (profiles.compositeDetailId !== compositeDetailId)
      throw new Error('Another pair has been chosen meanwhile');
    return isPairReportBought(profiles);
  }

  async function order() {
    const { skuId = 0, price = 0 } = skuInfo;
    if (!(await waitForBalance(price, payMethod)) || !judgeCoinPay(price, payMethod)) return false;
    return (await pay({ skuId, extraParams: { compositeDetailId }, payType: payMethod })).success;
  }

  async function buy() {
    const visit = beginVisit();
    const isPaid = await payUnlessBought(`pair ${compositeDetailId}`, order, findBought);
    if (!isPaid || !visit.isSameUser()) return;
    store.dispatch(pairReportPaid(compositeDetailId));
    if (visit.goesOn()) onGoHistoryPage();
    void store.dispatch(getUserSelectProfile());
  }

  return {
    combinUser,
    compositeDetailId,
    isBought: isPairReportBought(selection),
    skuInfo,
    userCount,
    getSku,
    payMethod,
    onPayMethodChange,
    coinPayVisible,
    setCoinPayVisible,
    onGoHistoryPage,
    // Whatever went wrong has told the user itself. Without a price a press asks for it again.
    onPay: () => (skuInfo.skuId ? payOnce(buy).catch(() => {}) : getSku()),
  };
}
