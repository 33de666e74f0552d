import { useEffect, useState } from 'react';
import { type GoodsList, type GoodsSku, queryGoodsList } from '#/api/orders';
import { PayType } from '#/shell/constants';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { type PayMethod, useOfferedMethod } from './payMethods';

interface Shelf {
  /** Whose goods these are. */
  owner: string;
  goods: GoodsSku[];
  state: 'loading' | 'ready' | 'error';
  selected?: GoodsSku;
  /** None where the goods name none: the server's usual way. */
  chosen?: PayMethod | null;
}

const emptyShelf = (owner: string): Shelf => ({ owner, goods: [], state: 'loading' });

/**
 * Goods on sale: one of them is selected, and so is the way to pay for it. At first, and for another
 * owner, both are the server's choice; a reload changes neither while it is still offered.
 */
export function useShelf(ask: () => Promise<Partial<GoodsList> | null | undefined>, owner = '') {
  const [shelf, setShelf] = useState(emptyShelf(owner));
  if (shelf.owner !== owner) setShelf(emptyShelf(owner));
  const calls = useLatestCall();

  function restock(
    before: Shelf,
    { goodsDetailList, selectorChooseId }: Partial<GoodsList>,
  ): Shelf {
    const goods = goodsDetailList ?? [];
    const selected =
      goods.find(({ skuId }) => skuId === before.selected?.skuId) ?? goods[selectorChooseId ?? 0];
    const { supportPayTypes: offered, choosePayType } = selected ?? {};
    const isOffered = before.chosen && (!offered?.length || offered.includes(before.chosen));
    const chosen = isOffered ? before.chosen : choosePayType;
    return { ...before, goods, state: 'ready', selected, chosen };
  }

  async function load() {
    const isLatest = calls.begin();
    // The request has told the user; here they can try again.
    const list = await ask().catch(() => undefined);
    if (!isLatest()) return;
    setShelf((before) => {
      if (before.owner !== owner) return before;
      if (list) return restock(before, list);
      return before.state === 'loading' ? { ...before, state: 'error' } : before;
    });
  }
  useEffect(() => void load(), [owner]);

  const { goods, state, selected, chosen } = shelf;
  // The usual way is WeChat; where that is hidden, the first one that is offered.
  const payType = useOfferedMethod(chosen || PayType.WECHAT, selected?.supportPayTypes);
  return {
    goods,
    state,
    load,
    selected,
    choose: (selected: GoodsSku) =>
      setShelf((before) => ({ ...before, selected, chosen: selected.choosePayType })),
    payType: chosen || payType !== PayType.WECHAT ? payType : ('' as const),
    setPayType: (chosen: PayMethod) => setShelf((before) => ({ ...before, chosen })),
  };
}

/** What is sold for a kind of master. */
export const useGoods = (masterType?: number, masterId?: number) =>
  useShelf(
    async () => (masterType ? (await queryGoodsList({ masterType })).content : undefined),
    `${masterType} ${masterId}`,
  );
