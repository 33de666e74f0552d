import { useEffect, useRef, useState } from 'react';
import { PayType } from '#/shell/constants';
import { hideLoading, showLoading } from '#/shell/loading';
import { store } from '#/store';
import { isCoinLoading, whenCoinKnown, whenCoinReloaded } from '#/store/known';

const coins = () => store.getState().lumiCoin;

/** Opens the recharge sheet when there are too few coins for something. `isOffered`: it is in sight. */
export function useLumiCoinPopup(isOffered = true) {
  const [coinPayVisible, setCoinPayVisible] = useState(false);
  const isStillOffered = useRef(isOffered);
  const wasShort = useRef(false);
  useEffect(() => {
    isStillOffered.current = isOffered;
    return () => {
      isStillOffered.current = false;
    };
  }, [isOffered]);

  /**
   * Stands before `judgeCoinPay`, for the first moments after a start, and after a recharge, whose
   * coins show a little later than its success. False: the buyer has left.
   */
  async function waitForBalance(payType = '') {
    const awaitsRecharge = wasShort.current && isCoinLoading();
    if (payType !== PayType.LUMI_PAY || (coins().isBalanceKnown && !awaitsRecharge)) return true;
    showLoading();
    const isSameUser = await (awaitsRecharge ? whenCoinReloaded() : whenCoinKnown());
    hideLoading();
    return isSameUser && isStillOffered.current;
  }

  /** Whether the purchase can go on. */
  const judgeCoinPay = (price = 0, payType = '') => {
    const isShort = payType === PayType.LUMI_PAY && coins().lumiCoinBalance < price;
    wasShort.current = isShort;
    if (isShort) setCoinPayVisible(true);
    return !isShort;
  };
  return { coinPayVisible, setCoinPayVisible, waitForBalance, judgeCoinPay };
}
