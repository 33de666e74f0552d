import type { SignDay, SignResult } from '#/api/checkIn';

// The rules of the seven days. `reached` is the user's place among them.

export type DayIcon = 'gift' | 'ahead' | 'won' | 'signed';

export function iconOf({ days, userSignPrizes }: SignDay, reached: number): DayIcon {
  if (days > reached) return userSignPrizes ? 'gift' : 'ahead';
  return userSignPrizes ? 'won' : 'signed';
}

/** Over a prize that is still ahead. `today` is the place that today's check-in takes. */
export const tip = (today: number, place: number) =>
  place - today === 1 ? '明天可领' : `连签${place}天`;

/** Only the prizes of these two days can be looked at. */
export const prizesToShow = ({ days, userSignPrizes }: SignDay) =>
  days === 3 || days === 7 ? userSignPrizes : undefined;

export const prizesOfToday = ({ consecutiveDays, signSevenDays }: SignResult) =>
  signSevenDays?.[consecutiveDays - 1]?.userSignPrizes;

export function nextPrizeLine({ consecutiveDays, signSevenDays, nextRewardDays }: SignResult) {
  if (consecutiveDays === 7) return '恭喜解锁大礼包！';
  if (nextRewardDays == null) return '';
  const next = signSevenDays?.findIndex(
    ({ userSignPrizes }, index) => userSignPrizes && index + 1 > consecutiveDays,
  );
  return `再打卡 ${nextRewardDays} 天可领取${next === 6 ? '大礼包' : '奖励'}！`;
}
