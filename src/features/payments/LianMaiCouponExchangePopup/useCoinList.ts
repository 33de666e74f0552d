import { useEffect, useRef, useState } from 'react';
import { type GoodsSku, getLianMaiCouponGoodsApi } from '#/api/orders';
import { useConfigSettings } from '#/features/settings/configSettings';
import { PayType } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { pay } from '../pay';
import { type PayMethod, useAppStoreMode, useOfferedMethod } from '../payMethods';
import { payOnce } from '../usePaying';

/** The package of link coupons, and buying it. `visible`: it is looked at. */
export function useCoinList(visible: boolean) {
  const { hideForIosIAP } = useConfigSettings();
  /** None until it has come, and after the server has refused to show it. */
  const [skuInfo, setSkuInfo] = useState<GoodsSku>();
  const firstMethod = useAppStoreMode() ? PayType.APPLE_PAY : PayType.LUMI_PAY;
  const [chosen, onPayMethodChange] = useState<PayMethod>();
  const payMethod = useOfferedMethod(chosen ?? firstMethod, skuInfo?.supportPayTypes);

  const load = () =>
    getLianMaiCouponGoodsApi().then(
      ({ success, content, errorMsg }) => {
        setSkuInfo(content ?? undefined);
        if (!success) showToast(errorMsg);
      },
      // The request has told the user; what was known before still holds.
      () => {},
    );
  useEffect(() => {
    if (visible) void load();
  }, [visible]);

  const whenPaid = useRef(() => {});
  async function buy(skuId: GoodsSku['skuId']) {
    const onSuccess = whenPaid.current;
    const { success } = await pay({ skuId, payType: payMethod });
    if (!success) return;
    onSuccess();
    showToast('兑换成功');
  }
  const press = useDebounced(() => {
    if (!visible || !skuInfo) return;
    logger.debug(`[支付方式]handlePay, payMethod:${payMethod}, hideForIosIAP:${hideForIosIAP}`);
    // `pay` has told the user what went wrong.
    payOnce(() => buy(skuInfo.skuId)).catch(() => {});
  }, 300);

  return {
    skuInfo,
    load,
    payMethod,
    onPayMethodChange,
    handlePay(onSuccess: () => void) {
      whenPaid.current = onSuccess;
      press();
    },
  };
}
