/*
 * Builds a shelf of three question packs for each entry of `masters`. A paid pack adds a right of
 * type 1 for that entry's master, counting as many questions as the pack holds.
 */
import { addRight } from '../world/rights';
import type { Goods, Shelf } from './goods';

/** The master behind each `masterType` who answers questions. */
const masters = { 1: 117, 2: 2, 5: 5, 7: 7, 27: 27, 28: 28, 40: 40 };

/**
 * `rest` follows the defaults, so the price given there replaces the 0.
 */
const pack = (
  masterInfoId: number,
  skuId: number,
  addCount: number,
  rest: Partial<Goods>,
): Goods => ({
  skuId,
  title: `${addCount}次问询`,
  price: 0,
  addCount,
  choosePayType: '4',
  supportPayTypes: ['1', '2', '4'],
  ...rest,
  deliver: ({ buyer }) => addRight(buyer, { masterInfoId, rightType: 1, rightNum: addCount }),
});

export const questionPacks: Shelf[] = Object.entries(masters).map(([masterType, master]) => {
  // Ten ids belong to each type: type 1 sells 1011 to 1013, type 40 sells 1401 to 1403.
  const sku = 1000 + Number(masterType) * 10;
  return {
    masterTypes: [Number(masterType)],
    goods: [
      pack(master, sku + 1, 1, { price: 12 }),
      pack(master, sku + 2, 3, {
        price: 30,
        basePrice: 3600,
        recommendInfo: '最多人选',
        aboutPriceInfo: '每次10元',
      }),
      pack(master, sku + 3, 10, { price: 88, basePrice: 12000, discountInfo: '省32元' }),
    ],
    chosen: 1,
  };
});
