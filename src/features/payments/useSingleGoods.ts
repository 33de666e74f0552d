import { type RefObject, useEffect, useState } from 'react';
import type { GoodsSku } from '#/api/orders';
import { queryQuestionGoods } from '#/api/questions';
import { useConfigSettings } from '#/features/settings/configSettings';
import { PayType } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { type PayMethod, useOfferedMethod } from './payMethods';
import { payOnce } from './usePaying';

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
  /** None until they have come, and when the server sells none. */
  const [goods, setGoods] = useState<GoodsSku>();
  const [chosen, onPayMethodChange] = useState<PayMethod>(PayType.LUMI_PAY);
  const payMethod = useOfferedMethod(chosen, goods?.supportPayTypes);

  const load = () =>
    queryQuestionGoods(masterType).then(
      ({ content }) => content?.goodsDetailList && setGoods(content.goodsDetailList[0]),
      // The request has told the user; what was known before still holds.
      () => {},
    );
  // Once ahead, so that the sheet opens with its price.
  useEffect(() => void load(), []);
  useEffect(() => {
    if (visible) void load();
  }, [visible]);

  const handlePay = useDebounced(() => {
    // A press that still waited when the payment ended finds the sheet closed.
    if (!isOpen.current || !goods) return;
    const { hideForIosIAP } = switches;
    logger.debug(`[支付方式]handlePay, payMethod:${payMethod}, hideForIosIAP:${hideForIosIAP}`);
    // Whatever went wrong has told the user itself.
    payOnce(() => buy({ skuId: goods.skuId, payType: payMethod })).catch(() => {});
  }, 300);

  return { goods, load, payMethod, onPayMethodChange, handlePay };
}
