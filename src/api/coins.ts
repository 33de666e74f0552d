import { contentOr, get, type Id, type PageResult, post } from './calls';
import type { GoodsList } from './orders';

/** The coin packages on sale; with `goodsPrice` the reply preselects one that covers it. */
export const coinListApi = (goodsPrice?: number | null) =>
  get<GoodsList>('/lumi/coin/list', { goodsPrice: goodsPrice ?? undefined });

export const lumiCoinCountApi = () => get<{ lumiCoinBalance: number }>('/lumi/coin');

/** One line of the ledger. */
export interface CoinTransaction {
  description: string;
  createTime: string;
  /** 1: coins came in. */
  transactionType: number;
  amount: Id;
}

export const lumiCoinDetailsApi = (page: { pageNo: number; pageSize: number }) =>
  post<PageResult<CoinTransaction>>('/lumi/coin/details', page);

export const coinDetailsApi = (page: object = {}) =>
  post<PageResult<CoinTransaction>>('/lumi/coin/details', page);

/** Pays an order that was placed already. */
export const lumiCoinPayApi = (orderId: Id) => post('/pay/order', { orderId });

/** Reports that an answer of the master has begun, for which the server charges one question. */
export const deductLumibe = (talk: { masterId: Id; sessionId: Id }) =>
  contentOr(get<unknown>('/order/costLumiBean', talk), 0);

export const queryLumibe = (query: object) =>
  contentOr(get<number | null>('/order/queryLumiBean', query), 0);

export interface SpendingRecord {
  describes: string;
  operateTime: string;
  amountStr?: string | null;
  /** 1: coins came in. */
  type: number;
  amount: Id;
}

export const getExpendRecord = (page: { pageNo: number; pageSize: number }) =>
  get<{ costLumiBeanList?: SpendingRecord[] | null } | null>('/order/queryCostLumiBeanList', page);
