/*
 * Joins the coin packages on sale, the way to pay and the coin balance into one state for a
 * recharge. Packages are loaded for `price`, the selected one limits which ways to pay are
 * offered, and a press passes a debounce before `buyCoins` pays.
 */
import { useEffect, useRef, useState } from 'react';
import { useConfigSettings } from '#/features/settings/configSettings';
import { PayType } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { useAppSelector } from '#/store';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { type PayMethod, useAppStoreMode, useOfferedMethod } from './payMethods';
import { buyCoins, useCoinPackages } from './useCoinPackages';

/** What the recharge sheet knows and does; `price` is what the coins are for. Closed, it sells nothing. */
export function useCoinList(price: number | undefined, visible: boolean) {
  const { hideForIosIAP } = useConfigSettings();
  /** Undefined until it has come. */
  const lumiCoinBalance = useAppSelector(({ lumiCoin }) =>
    lumiCoin.isBalanceKnown ? lumiCoin.lumiCoinBalance : undefined,
  );
  const firstMethod = useAppStoreMode() ? PayType.APPLE_PAY : PayType.WECHAT;
  const [chosen, onPayMethodChange] = useState<PayMethod>();
  const { load, selected, ...packages } = useCoinPackages((place) => place);
  const payMethod = useOfferedMethod(chosen ?? firstMethod, selected?.supportPayTypes);
  // A new price asks for the packages again; opening the sheet alone does not, since `visible` is
  // not among the dependencies.
  useEffect(() => void load(price), [price]);

  // `buy` takes no argument, so the callback of the latest press waits here while the debounce
  // runs.
  const whenPaid = useRef(() => {});
  const buy = useDebounced(async () => {
    if (!visible) return;
    // Taken before the payment is awaited: a press made meanwhile replaces the ref, and this
    // purchase would then report to the wrong caller.
    const onSuccess = whenPaid.current;
    if (!selected?.skuId) return showToast('请选择充值金额');
    logger.debug(`[支付方式]handlePay, payMethod:${payMethod}, hideForIosIAP:${hideForIosIAP}`);
    // False covers a failed payment as well as one that did not begin because another was still
    // under way.
    if (!(await buyCoins(selected.skuId, payMethod))) return;
    onSuccess();
    showToast('充值成功');
  }, 300);

  return {
    ...packages,
    selected,
    retry: () => load(price),
    lumiCoinBalance,
    payMethod,
    onPayMethodChange,
    handlePay(onSuccess: () => void) {
      whenPaid.current = onSuccess;
      buy();
    },
  };
}
