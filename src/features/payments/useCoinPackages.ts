import { useState } from 'react';
import { coinListApi } from '#/api/coins';
import type { GoodsSku } from '#/api/orders';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { pay } from './pay';
import type { PayMethod } from './payMethods';
import { payOnce } from './usePaying';

interface Packages {
  coinList: GoodsSku[];
  state: 'loading' | 'ready' | 'error';
}

/** Of the package to begin with; the place it had before stays where this says nothing. */
type Preselect = (place: number, count: number) => number | undefined;

/** The coin packages on sale, one of them selected. */
export function useCoinPackages(preselect: Preselect) {
  const [packages, setPackages] = useState<Packages>({ coinList: [], state: 'loading' });
  const [selectedCoinIndex, setSelectedCoinIndex] = useState(0);
  const calls = useLatestCall();

  /** `price` is what the coins are for. */
  async function load(price?: number) {
    const isLatest = calls.begin();
    try {
      const { content, success } = await coinListApi(price);
      if (!isLatest()) return;
      const coinList = content?.goodsDetailList ?? [];
      const selectorChooseId = content?.selectorChooseId ?? 0;
      setPackages({ coinList, state: success ? 'ready' : 'error' });
      setSelectedCoinIndex((before) => preselect(selectorChooseId, coinList.length) ?? before);
    } catch {
      // The request has told the user; here they can try again.
      if (isLatest()) setPackages((known) => ({ ...known, state: 'error' }));
    }
  }
  return {
    ...packages,
    load,
    selectedCoinIndex,
    setSelectedCoinIndex,
    selected: packages.coinList[selectedCoinIndex],
  };
}

/** Whether the coins were paid for; what went wrong the user has heard. */
export async function buyCoins(skuId: GoodsSku['skuId'], payType: PayMethod) {
  const result = await payOnce(() => pay({ skuId, payType })).catch(() => undefined);
  return Boolean(result?.success);
}
