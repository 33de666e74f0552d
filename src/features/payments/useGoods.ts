import { useEffect, useState } from 'react';
import { type GoodsSku, queryGoodsList } from '#/api/orders';
import { PayType } from '#/shell/constants';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { type PayMethod, useOfferedMethod } from './payMethods';

interface Shelf {
  masterType?: number;
  goods: GoodsSku[];
  state: 'loading' | 'ready' | 'error';
}

const nothing: Shelf = { goods: [], state: 'loading' };

/** What is sold for a kind of master: one of the goods is selected, and so is the way to pay for it. */
export function useGoods(masterType?: number, masterId?: number) {
  const [shelf, setShelf] = useState(nothing);
  const [selectedIndex, setSelectedIndex] = useState(0);
  /** Empty where the goods name none: the server's usual way. */
  const [chosen, setPayType] = useState<PayMethod | ''>(PayType.WECHAT);
  const calls = useLatestCall();

  const select = (goods: GoodsSku[], index: number) => {
    setSelectedIndex(index);
    setPayType(goods[index]?.choosePayType ?? '');
  };

  async function load() {
    const isLatest = calls.begin();
    if (!masterType) return;
    const fail = () =>
      setShelf((before) =>
        before.masterType === masterType ? before : { masterType, goods: [], state: 'error' },
      );
    try {
      const { content } = await queryGoodsList({ masterType });
      if (!isLatest()) return;
      if (!content) return fail();
      const goods = content.goodsDetailList ?? [];
      setShelf({ masterType, goods, state: 'ready' });
      select(goods, content.selectorChooseId ?? 0);
    } catch {
      // The request has told the user; here they can try again.
      if (isLatest()) fail();
    }
  }
  useEffect(() => void load(), [masterType, masterId]);

  // Never one master's goods under another's name.
  const { goods, state } = shelf.masterType === masterType ? shelf : nothing;
  const selected = goods[selectedIndex];
  // The usual way is WeChat; where that is hidden, the first one that is offered.
  const offered = useOfferedMethod(chosen || PayType.WECHAT, selected?.supportPayTypes);
  return {
    goods,
    state,
    load,
    selectedIndex,
    selected,
    choose: (index: number) => select(goods, index),
    payType: chosen || offered !== PayType.WECHAT ? offered : chosen,
    setPayType,
  };
}
