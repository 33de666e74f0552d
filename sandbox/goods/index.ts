/*
 * Gathers the shelves into one list and finds goods by `skuId` across all of them. The search
 * takes the first match in the order of the list, so a repeated `skuId` would hide the later
 * goods.
 */
import { coinPackages } from './coinPackages';
import { examResults } from './exams';
import type { Shelf } from './goods';
import { healing } from './healing';
import { linkCoupons } from './linkCoupons';
import { lovePortraits } from './lovePortrait';
import { paidQuestions } from './paidQuestions';
import { pairReports } from './pairReport';
import { questionPacks } from './questionPacks';
import { reports } from './reports';
import { textPacks } from './textPacks';

/** Everything that money or coins can buy, one line each. No two goods share a `skuId`. */
export const shelves: Shelf[] = [
  coinPackages,
  healing,
  linkCoupons,
  lovePortraits,
  pairReports,
  examResults,
  reports,
  textPacks,
  ...questionPacks,
  ...paidQuestions,
];

/**
 * Both sides are compared as strings, so 301 and '301' find the same goods; an unknown id gives
 * undefined.
 */
export const findGoods = (skuId: unknown) =>
  shelves.flatMap(({ goods }) => goods).find((one) => String(one.skuId) === String(skuId));
