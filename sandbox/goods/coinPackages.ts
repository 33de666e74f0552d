/*
 * Defines the coin packages on sale; the price doubles as the number of coins, and delivery books
 * them to the buyer.
 */
import { book } from '../world/ledger';
import type { Goods, Shelf } from './goods';

const coins = (skuId: number, price: number, bonus = 0): Goods => ({
  skuId,
  title: '璐米币充值',
  price,
  addCount: price,
  ...(bonus && { discountInfo: String(bonus) }),
  // No coins for coins.
  supportPayTypes: ['1', '2'],
  deliver: ({ buyer }) => {
    book(buyer, '璐米币充值', price);
    // Booked apart from the purchase: package 6 books 328, then 20. Without a bonus there is no
    // second entry.
    if (bonus) book(buyer, '充值赠送', bonus);
  },
});

export const coinPackages = {
  goods: [
    coins(1, 6),
    coins(2, 18),
    coins(3, 30),
    coins(4, 68),
    coins(5, 128, 6),
    coins(6, 328, 20),
  ],
  chosen: 2,
} satisfies Shelf;
