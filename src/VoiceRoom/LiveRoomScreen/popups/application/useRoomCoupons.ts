import { useEffect, useState } from 'react';
import { type RoomCoupon, roomCouponList } from '#/api/coupons';
import { roomManager } from '#/features/room/roomManager';
import { firstChoice } from './rules';

/** The user's coupons for this counsellor, asked for anew at every opening of the application. */
export function useRoomCoupons() {
  const { payType, isOnSeat } = roomManager.roomData;
  const [coupons, setCoupons] = useState<RoomCoupon[]>([]);
  const [coupon, setCoupon] = useState<RoomCoupon>();

  useEffect(() => {
    if (!payType) return;
    let isCurrent = true;
    void roomCouponList(roomManager.hostUserid ?? '')
      // Without the list one can still apply.
      .catch(() => null)
      .then((list) => {
        if (!isCurrent) return;
        setCoupons(list ?? []);
        setCoupon(firstChoice(list ?? []));
      });
    return () => {
      isCurrent = false;
    };
  }, [payType]);

  // A link may spend the coupon: applying with it again, before the new list is here, would cost coins.
  useEffect(() => {
    if (!isOnSeat) return;
    setCoupons([]);
    setCoupon(undefined);
  }, [isOnSeat]);

  return { coupons, coupon, setCoupon };
}
