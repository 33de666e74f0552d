import type { RoomCoupon } from '#/api/coupons';

/** A link starts only with coins for five minutes. */
export const priceToStart = (pricePerMinute: number) => Math.round(pricePerMinute * 500) / 100;

/** The coins that are missing for a start, as shown; nothing once the balance is above it. */
export function missingCoins(pricePerMinute: number, balance: number) {
  const missing = priceToStart(pricePerMinute) - balance;
  return missing < 0 ? undefined : missing.toFixed(2);
}

export const firstChoice = (coupons: RoomCoupon[]) =>
  coupons.findLast((coupon) => coupon.isDefault) ?? coupons[0];
