import { useEffect, useRef, useState } from 'react';
import { PayType } from '#/shell/constants';
import { hideLoading, showLoading } from '#/shell/loading';
import { store } from '#/store';
import { isCoinCurrent, whenCoinKnown } from '#/store/known';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { mustLook } from './unsettled';

const coins = () => store.getState().lumiCoin;

/** Opens the recharge sheet when there are too few coins for something. `isOffered`: it is in sight. */
export function useLumiCoinPopup(isOffered = true) {
  const [coinPayVisible, setCoinPayVisible] = useState(false);
  const isStillOffered = useRef(isOffered);
  useEffect(() => {
    isStillOffered.current = isOffered;
    return () => {
      isStillOffered.current = false;
    };
  }, [isOffered]);

  /**
   * Stands before `judgeCoinPay`: nobody is short by a number that may have grown since, as after a
   * recharge. False: the buyer has left.
   */
  async function waitForBalance(price = 0, payType = '') {
    const suffices = payType !== PayType.LUMI_PAY || coins().lumiCoinBalance >= price;
    // Coins that were paid for without a word may be there by now.
    if (!suffices && mustLook()) void store.dispatch(fetchLumiCoinBalance());
    if (suffices || isCoinCurrent()) return isStillOffered.current;
    showLoading();
    const isSameUser = await whenCoinKnown();
    hideLoading();
    return isSameUser && isStillOffered.current;
  }

  /** Whether the purchase can go on. Without a current balance the server decides. */
  const judgeCoinPay = (price = 0, payType = '') => {
    const { lumiCoinBalance, isBalanceLost } = coins();
    const isShort = payType === PayType.LUMI_PAY && !isBalanceLost && lumiCoinBalance < price;
    if (isShort) setCoinPayVisible(true);
    return !isShort;
  };
  return { coinPayVisible, setCoinPayVisible, waitForBalance, judgeCoinPay };
}
