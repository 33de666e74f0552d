import { getContent, type Id, type PageResult, postContent } from './calls';
import type { OrderRecord } from './orders';

/** A labelled value that can be copied. */
export interface CopyableRow {
  title: string;
  content: string;
  copy?: boolean | null;
  pic?: string | null;
}

/** Without a user: the orders of the one who asks. */
export const orderList = (pageNo: number, userId?: Id) =>
  postContent<PageResult<OrderRecord>>('/lumi-server/order/customer', {
    pageNo,
    pageSize: 20,
    userId,
  });

export interface OrderDetails {
  /** A picture. */
  corner?: string | null;
  orderTitle: string;
  list?: CopyableRow[] | null;
}

export const customerOrderDetail = (outTradeNo: string) =>
  getContent<OrderDetails>('/lumi-server/customer/order/detail', { outTradeNo });

export interface AccountDetails {
  userInfoList?: CopyableRow[] | null;
  rightList?: { title: string; content: string }[] | null;
}

export const customerUserInfo = (userId: Id) =>
  getContent<AccountDetails>('/lumi-server/customer/user/info', { userId });

/** Somebody who applied to become a counsellor. */
export const registrationImInfoDetail = (examUserId: Id) =>
  getContent<Pick<AccountDetails, 'userInfoList'>>('/lumi-master/registration/im-info/detail', {
    examUserId,
  });
