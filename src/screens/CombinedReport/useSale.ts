/*
 * Ties the selection in the store to the goods on sale and to their payment. `buy` hands
 * `payUnlessBought` two functions: `order` pays, and `findBought` asks the server whether the
 * report is already bought. Both hold the report id of the render that made them, so a pair chosen
 * meanwhile cannot slip into the purchase.
 */
import { useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import type { GoodsSku } from '#/api/orders';
import { getHomePage } from '#/api/reports';
import { pay } from '#/features/payments/pay';
import { payUnlessBought } from '#/features/payments/unsettled';
import { useShelf } from '#/features/payments/useGoods';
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
  const [userCount, setUserCount] = useState<number>();
  const shop = useShelf(async () => {
    const { success, content } = await getHomePage();
    if (!success) return;
    // Undefined means not loaded yet; a reply without a count becomes 0 and is shown as such.
    setUserCount(content?.userCount ?? 0);
    return { goodsDetailList: content?.goodsDetailVO ? [content.goodsDetailVO] : [] };
  });
  const skuInfo: Partial<GoodsSku> = shop.selected ?? {};
  const payMethod = shop.payType || PayType.WECHAT;
  const { coinPayVisible, setCoinPayVisible, waitForBalance, judgeCoinPay } = useLumiCoinPopup();
  const beginVisit = useVisit();

  function onGoHistoryPage() {
    reportBuryingPoint('combined_report_history', { name: '历史报告' });
    // The avatars travel as one text parameter, a JSON list, and are encoded because addresses may
    // contain characters with a meaning of their own in a link.
    const imgs = encodeURIComponent(JSON.stringify(combinUser.map((one) => one.profileAvatar)));
    navigate('FateReport', { id: compositeDetailId, imgs });
  }

  async function findBought() {
    // `unwrap` makes a failed fetch throw. Without it the old selection would be read as if it
    // were the server's answer.
    await store.dispatch(getUserSelectProfile()).unwrap();
    // Read straight from the store, because the values from the selector are still those of the
    // render.
    const { profiles } = store.getState();
    if (profiles.compositeDetailId !== compositeDetailId)
      throw new Error('Another pair has been chosen meanwhile');
    return isPairReportBought(profiles);
  }

  async function order() {
    const { skuId = 0, price = 0 } = skuInfo;
    // Either check can end the order before `pay` is called, and false then means that nothing was
    // paid.
    if (!(await waitForBalance(price, payMethod)) || !judgeCoinPay(price, payMethod)) return false;
    return (await pay({ skuId, extraParams: { compositeDetailId }, payType: payMethod })).success;
  }

  async function buy() {
    const visit = beginVisit();
    const isPaid = await payUnlessBought(`pair ${compositeDetailId}`, order, findBought);
    // Another user may have signed in during the payment, and the paid mark must not land in that
    // user's selection.
    if (!isPaid || !visit.isSameUser()) return;
    // Marked at once, so the page counts the report as bought without waiting for the server. The
    // fetch at the end is not awaited and comes after the report has been opened.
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
    getSku: shop.load,
    payMethod,
    onPayMethodChange: shop.setPayType,
    coinPayVisible,
    setCoinPayVisible,
    onGoHistoryPage,
    // Whatever went wrong has told the user itself.
    onPay: () => payOnce(buy).catch(() => {}),
  };
}
