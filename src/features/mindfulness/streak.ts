import type { SignRecord } from '#/api/checkIn';

/** What the check-in page is opened with. The streak is the one that today's check-in makes. */
export function streakOf({ signInStatus, consecutiveDays }: SignRecord) {
  const isSignedInToday = Boolean(signInStatus);
  return { consecutiveDays: (consecutiveDays ?? 0) + (isSignedInToday ? 0 : 1), isSignedInToday };
}
