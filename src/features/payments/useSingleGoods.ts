import { type RefObject, useEffect, useState } from 'react';
import type { GoodsSku } from '#/api/orders';
import { queryQuestionGoods } from '#/api/questions';
import { useConfigSettings } from '#/features/settings/configSettings';
import { PayType } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { type PayMethod, useOfferedMethod } from './payMethods';
import { payOnce } from './usePaying';

const notLoaded: GoodsSku = { skuId: 0, price: 0, basePrice: 0, supportPayTypes: ['1', '2', '4'] };

export interface SingleOrder {
  skuId: GoodsSku['skuId'];
  payType: PayMethod;
}

interface Sale {
  masterType: Parameters<typeof queryQuestionGoods>[0];
  visible: boolean;
  /** Known before the next drawing, which a press that is due now would not wait for. */
  isOpen: RefObject<boolean>;
  buy(order: SingleOrder): Promise<void>;
}

/** The one thing that a sheet sells, the way to pay for it, and the press that does. */
export function useSingleGoods({ masterType, visible, isOpen, buy }: Sale) {
  const switches = useConfigSettings();
  /** None when the server sells none. */
  const [goods, setGoods] = useState<GoodsSku | undefined>(notLoaded);
  const [chosen, onPayMethodChange] = useState<PayMethod>(PayType.LUMI_PAY);
  const payMethod = useOfferedMethod(chosen, goods?.supportPayTypes);

  const fetchCoinList = () =>
    queryQuestionGoods(masterType).then(
      ({ content }) => content?.goodsDetailList && setGoods(content.goodsDetailList[0]),
      // The request has told the user; what was known before still holds.
      () => {},
    );
  // Once ahead, so that the sheet opens with its price.
  useEffect(() => void fetchCoinList(), []);
  useEffect(() => {
    if (visible) void fetchCoinList();
  }, [visible]);

  const handlePay = useDebounced(() => {
    // A press that still waited when the payment ended finds the sheet closed.
    if (!isOpen.current) return;
    if (!goods?.skuId) {
      void fetchCoinList();
      return showToast('请选择充值金额');
    }
    const { hideForIosIAP } = switches;
    logger.debug(`[支付方式]handlePay, payMethod:${payMethod}, hideForIosIAP:${hideForIosIAP}`);
    // Whatever went wrong has told the user itself.
    payOnce(() => buy({ skuId: goods.skuId, payType: payMethod })).catch(() => {});
  }, 300);

  return { goods, payMethod, onPayMethodChange, handlePay };
}
