import { coinPackages } from './coinPackages';
import type { Shelf } from './goods';
import { healing } from './healing';
import { linkCoupons } from './linkCoupons';
import { paidQuestions } from './paidQuestions';
import { questionPacks } from './questionPacks';
import { textPacks } from './textPacks';

/** Everything that money or coins can buy, one line each. No two goods share a `skuId`. */
export const shelves: Shelf[] = [
  coinPackages,
  healing,
  linkCoupons,
  textPacks,
  ...questionPacks,
  ...paidQuestions,
];

export const findGoods = (skuId: unknown) =>
  shelves.flatMap(({ goods }) => goods).find((one) => String(one.skuId) === String(skuId));
