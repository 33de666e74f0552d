import { useEffect, useState } from 'react';
import { type RoomCoupon, roomCouponList } from '#/api/coupons';
import { roomManager } from '#/features/room/roomManager';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { firstChoice } from './rules';

/** The user's coupons for this counsellor, asked for anew at every opening of the application. */
export function useRoomCoupons() {
  const { payType, isOnSeat } = roomManager.roomData;
  const [coupons, setCoupons] = useState<RoomCoupon[]>([]);
  const [coupon, setCoupon] = useState<RoomCoupon>();

  useAskingEffect(
    (isCurrent) => {
      if (!payType) return;
      void roomCouponList(roomManager.hostUserid ?? '')
        // Without the list one can still apply.
        .catch(() => null)
        .then((list) => {
          if (!isCurrent()) return;
          setCoupons(list ?? []);
          setCoupon(firstChoice(list ?? []));
        });
    },
    [payType],
  );

  // A link may spend the coupon: applying with it again, before the new list is here, would cost coins.
  useEffect(() => {
    if (!isOnSeat) return;
    setCoupons([]);
    setCoupon(undefined);
  }, [isOnSeat]);

  return { coupons, coupon, setCoupon };
}
