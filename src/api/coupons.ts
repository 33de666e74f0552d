import { get, getContent, type Id, type PageResult, post } from './calls';
import { FREE_LIVE_MICRO_CONFIG } from './paths';

/** Free minutes on the link with one counsellor. */
export interface FreeMicroOffer {
  couponId: Id;
  freeMicroSeconds?: number | null;
}

export const freeLiveMicroConfig = (counselorId: Id) =>
  getContent<FreeMicroOffer | null>(FREE_LIVE_MICRO_CONFIG, { counselorId });

/** A coupon that counts in one counsellor's room. */
export interface RoomCoupon {
  couponId?: Id | null;
  couponListShowName: string;
  desc: string;
  /** When it was obtained. */
  time: string;
  expireTime?: string | null;
  isDefault?: boolean | null;
}

export const roomCouponList = (counselorId: Id) =>
  getContent<RoomCoupon[] | null>('/coupon/free-live-micro/list', { counselorId });

export interface CouponRecord {
  title: string;
  description: string;
  obtainTime: string;
  useTime?: string | null;
  expireTime?: string | null;
  /** 1: can be used. */
  status: number;
  statusDesc: string;
  /** A link of the application, followed when the card is tapped. */
  action?: string | null;
}

export const couponListApi = (pageNo: number, pageSize: number) =>
  post<PageResult<CouponRecord>>('/coupon/list', { pageNo, pageSize });

export const fetchCouponCountApi = () =>
  get<{ result?: number | null; couponLabel?: string | null }>('/coupon/amount');

/** What a counsellor can give to a customer. */
export interface CouponDetail {
  title: string;
  subTitle: string;
  couponName: string;
  priceText: string;
  price: Id;
  contentList: { title: string; content: string; icon?: string | null }[];
  allowExchange?: boolean | null;
}

export const getCouponDetail = (gift: { userId: Id; rightType: string }) =>
  post<CouponDetail>('/lumi-live/user/coupon/detail', gift);

export const sendUserCoupon = (gift: { userId: Id; rightType: string }) =>
  post('/lumi-live/send/user/coupon', gift);

/** Something that an activity code has granted. */
export interface ExchangeRight {
  rightDesc: string;
}

/** Redeems a code from a campaign. */
export const exchangeTake = (redemption: { exchangeCode: string }) =>
  post<{ rightList?: ExchangeRight[] | null } | null>('/exchange/take', redemption);
