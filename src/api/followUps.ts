import { get, type Id, post } from './calls';
import type { GoodsList } from './orders';

/** One record: the price of a paid follow-up. */
export const queryFollowUpGoods = () =>
  get<GoodsList | null>('/lumi-server/pay/queryGoods', { masterType: '10007' });

/** The full names of the cards that were drawn for a question, such as "正位隐者". */
export const queryDrawnCards = (query: { userId?: Id; questionId?: Id }) =>
  get<string[] | null>('/lumi-server/live-question/drawn-card/list', query);

export const saveDrawnCards = (body: { questionId?: Id; cardNames: string[] }) =>
  post<unknown>('/lumi-server/live-question/drawn-card/save', body);
