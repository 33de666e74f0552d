import type { SignRecord } from '#/api/checkIn';
import { type Area, get } from '../area';
import { who } from '../people';
import type { Person } from '../state';

declare module '../state' {
  interface Person {
    /** The days of their check-ins, as yyyy-MM-dd. */
    checkInDates: string[];
  }
}

function daysAgo(days: number) {
  const date = new Date();
  date.setDate(date.getDate() - days);
  return date.toLocaleDateString('sv');
}

function recordOf({ checkInDates }: Person): SignRecord {
  const signInStatus = checkInDates.includes(daysAgo(0));
  let before = 0;
  while (checkInDates.includes(daysAgo(before + 1))) before += 1;
  // After the seventh day a new cycle begins.
  return { consecutiveDays: (before % 7) + Number(signInStatus), signInStatus };
}

export const checkIn: Area = {
  person: ({ account }) => ({ checkInDates: account === who.customer ? [2, 1].map(daysAgo) : [] }),
  routes: [get('/daily/sign/record', ({ person }) => recordOf(person))],
};
