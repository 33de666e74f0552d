import { useState } from 'react';
import { PayType } from '#/shell/constants';
import { useAppSelector } from '#/store';

/** Opens the recharge sheet when there are too few coins for something. */
export function useLumiCoinPopup() {
  const balance = useAppSelector((state) => state.lumiCoin.lumiCoinBalance);
  const [coinPayVisible, setCoinPayVisible] = useState(false);

  /** Whether the purchase can go on. */
  const judgeCoinPay = (price = 0, payType = '') => {
    const isShort = payType === PayType.LUMI_PAY && balance < price;
    if (isShort) setCoinPayVisible(true);
    return !isShort;
  };
  return { coinPayVisible, setCoinPayVisible, judgeCoinPay };
}
