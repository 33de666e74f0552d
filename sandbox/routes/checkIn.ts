/*
 * Handles the daily check-in with its prizes, and the likes for the thought of the day. The streak
 * is not stored: `recordOf` works it out anew from the dates in `checkInDates`. `signIn` adds
 * today's date first, then reads the record and credits the prize for the place reached. Likes are
 * kept with each person as ids and counted over all people.
 */
import type { SignRecord, SignResult, SignTheme } from '#/api/checkIn';
import { commonQuestions, prizes, thoughts } from '../data/checkIn';
import { type Area, type Call, get, refuse } from '../server/area';
import { secondOf } from '../world/ledger';
import { isPlayedCustomer, who } from '../world/people';
import { addRight } from '../world/rights';

declare module '../server/state' {
  interface Person {
    /** The days of their check-ins in Shanghai, as yyyy-MM-dd. */
    checkInDates: string[];
    /** Ids. */
    likedThoughts: number[];
  }
}

const DAY = 86_400_000;
const cycle = [1, 2, 3, 4, 5, 6, 7];
/**
 * Ids begin at 1, so the id is the index in `thoughts` plus 1.
 */
const thoughtIds = thoughts.map((_, index) => index + 1);

/**
 * The first ten characters of the time are the date; 0 is today, 1 yesterday.
 */
const daysAgo = (days: number) => secondOf(Date.now() - days * DAY).slice(0, 10);

function recordOf({ person, state }: Call): SignRecord {
  // Today is kept apart from the days before, so a streak is not lost while today's check-in is
  // still to come.
  const signInStatus = person.checkInDates.includes(daysAgo(0));
  let before = 0;
  // Counts back from yesterday to the first gap.
  while (person.checkInDates.includes(daysAgo(before + 1))) before += 1;
  // A date without a time is parsed as midnight UTC, so the division gives a whole number of days.
  // The same day gives everybody the same thought, and after the last one the first comes again.
  const thought = (Date.parse(daysAgo(0)) / DAY) % thoughts.length;
  const likers = state.people.filter(({ likedThoughts }) => likedThoughts.includes(thought + 1));
  return {
    // After the seventh day a new cycle begins.
    consecutiveDays: (before % cycle.length) + Number(signInStatus),
    signInStatus,
    todayPositiveThought: thoughts[thought],
    todayPositiveThoughtId: thought + 1,
    todayPositiveThoughtLikes: likers.includes(person),
    todayPositiveThoughtLikesCount: likers.length,
    signSevenDays: cycle.map((days) => ({
      days,
      userSignPrizes: prizes[days]?.map(({ shown }) => shown),
    })),
  };
}

/** Every opening of the page calls it; only the first of a day counts. */
function signIn(call: Call): SignResult {
  const { person } = call;
  // Has to be asked before the date is added, as afterwards today is always found. The date in
  // turn goes in before `recordOf`, so that today counts: six days before and today give 7, seven
  // before and today give 0 + 1 = 1.
  const isFirst = !person.checkInDates.includes(daysAgo(0));
  if (isFirst) person.checkInDates.push(daysAgo(0));
  const record = recordOf(call);
  const today = record.consecutiveDays;
  if (isFirst) for (const { right } of prizes[today] ?? []) addRight(person, right);
  // Looks up to seven places ahead and past the end of the cycle. From place 7, one day on is (7 %
  // 7) + 1 = 1, and three days on is (9 % 7) + 1 = 3, the next with a prize. It relies on at least
  // one place having a prize.
  const nextRewardDays = cycle.find((days) => prizes[((today + days - 1) % cycle.length) + 1])!;
  return { ...record, nextRewardDays };
}

function like({ person, query }: Call) {
  const id = Number(query.id);
  if (!thoughtIds.includes(id)) refuse('这条箴言不存在');
  // Removed first in either case, so liking twice leaves one entry. Any status other than "1" just
  // takes the like back.
  person.likedThoughts = person.likedThoughts.filter((other) => other !== id);
  if (query.status === '1') person.likedThoughts.push(id);
  return true;
}

const theme: SignTheme = {
  themeUrl: '/pictures/mindfulness/theme.json',
  shareImgUrl: '/pictures/mindfulness/poster.svg',
};

export const checkIn: Area = {
  // The main customer begins with the day before yesterday and yesterday, so their first check-in
  // is place 3. Played customers like by a remainder, which gives the same likes at each start:
  // account 12 skips id 1, as 12 % 3 is 0, and likes id 3, as 12 % 5 is 2.
  person: ({ account }) => ({
    checkInDates: account === who.customer ? [2, 1].map(daysAgo) : [],
    likedThoughts: isPlayedCustomer(account)
      ? thoughtIds.filter((id) => Number(account) % (id + 2) > 0)
      : [],
  }),
  routes: [
    get('/daily/sign/record', recordOf),
    get('/daily/sign', signIn),
    get('/daily/sign/theme', () => theme),
    get('/daily/sign/question', () => commonQuestions),
    get('/daily/positive/thought/likes', like),
  ],
};
