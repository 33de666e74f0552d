/*
 * Checks what `useGoods` keeps of the user's choices when the goods are loaded again or belong to
 * another master. `Shop` draws nothing and only hands the hook's latest result to `shop`; `sell`
 * sets what the next request answers, and `offer` reads the selected goods with the way to pay.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { type GoodsSku, queryGoodsList } from '#/api/orders';
import { setUpDrawing, wait } from '#/ui/testing';
import { useGoods } from './useGoods';

vi.mock('#/api/orders', () => ({ queryGoodsList: vi.fn() }));

const draw = setUpDrawing();
let shop: ReturnType<typeof useGoods>;
function Shop({ masterId }: { masterId: number }) {
  shop = useGoods(3, masterId);
  return null;
}

const goods = (skuId: number, rest: Partial<GoodsSku> = {}): GoodsSku => ({
  skuId,
  price: skuId,
  choosePayType: '1',
  supportPayTypes: ['1', '2', '4'],
  ...rest,
});
const minutes = goods(18);
const membership = goods(28);
const sell = (...goodsDetailList: GoodsSku[]) =>
  vi.mocked(queryGoodsList).mockResolvedValue({
    success: true,
    content: { goodsDetailList, selectorChooseId: 0 },
  });
const offer = () => [shop.selected?.skuId, shop.payType];
const payBy = (method: '2' | '4') => act(async () => shop.setPayType(method));

// Each row holds the later list and the expected offer after 18 was chosen with '4'. Goods are
// matched by `skuId`, so place and price do not matter; where '4' is no longer supported, the
// goods' own '1' returns; where 18 is gone, index 0 gives 28, which still takes '4'.
it.each([
  ['elsewhere in the list', [membership, goods(78), minutes], [18, '4']],
  ['for another price', [membership, goods(18, { price: 20 })], [18, '4']],
  ['no longer for coins', [membership, goods(18, { supportPayTypes: ['1', '2'] })], [18, '1']],
  ['no longer', [membership], [28, '4']],
])('keeps what was chosen when it is sold %s', async (_, later, expected) => {
  sell(membership, minutes);
  draw(<Shop masterId={1} />);
  await wait(0);
  expect(offer()).toEqual([28, '1']);
  await payBy('4');
  await act(async () => shop.choose(minutes));
  // Choosing other goods drops the '4' picked for the membership and starts from their own
  // `choosePayType`.
  expect(offer()).toEqual([18, '1']);
  await payBy('4');

  sell(...later);
  await act(() => shop.load());
  expect(offer()).toEqual(expected);
  // Compares by identity: the selected goods must be the object from the new list, or an old price
  // would stay on show.
  expect(shop.goods).toContain(shop.selected);
});

it('keeps a way to pay that was chosen before the price came, but not for another master', async () => {
  sell(membership, minutes);
  draw(<Shop masterId={1} />);
  // Pressed while the list is still on its way; '2' survives because the goods that arrive support
  // it.
  await payBy('2');
  await wait(0);
  expect(offer()).toEqual([28, '2']);
  await act(async () => shop.choose(minutes));
  draw(<Shop masterId={2} />);
  // The shelf is emptied while drawing, before the second answer, so nothing of master 1 can be
  // bought for master 2.
  expect(offer()).toEqual([undefined, '']);
  await wait(0);
  expect(offer()).toEqual([28, '1']);
});
