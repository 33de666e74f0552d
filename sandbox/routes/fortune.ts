/*
 * Works out a person's fortune for a span of days, sends it as figures or as a poster in one of
 * two modes, and unlocks its details. Figures and posters both go through `read`, which settles
 * profile, days and birth, and both answer null when it finds no birth. The one thing kept between
 * calls is the unlock time on the person: sharing sets it, and the figures compare it with the
 * clock.
 */
import type { FateIndex, LuckyQuery } from '#/api/luck';
import { posterAddress } from '../pictures/fortune';
import { daysOf, fortuneOf } from '../readings/fortune';
import { DAY } from '../readings/transits';
import { type Area, type Call, get, post, refuse } from '../server/area';
import { birthOfProfile } from '../sky/birth';
import { ownProfile } from './profiles';

declare module '../server/state' {
  interface Person {
    /** Until when the fortune's details are unlocked, in milliseconds since 1970. */
    fortuneUnlockedUntil: number;
  }
}

/** Nothing for somebody whose birth date is unknown. */
function read({ person, body }: Call<LuckyQuery>) {
  const profile = ownProfile(person, body?.profileId);
  // Comes before the birth, so a bad range is refused even for a profile without a birth date.
  const days = daysOf(body) ?? refuse('日期有误，请重新选择');
  const birth = birthOfProfile(profile);
  return birth && { profile, days, fortune: fortuneOf(birth, days) };
}

/**
 * Days are counted from 1970, hence the UTC getters: local ones could slip to a neighbouring date.
 * `days` must not be empty. Days 0 to 6 give "1970年1月1日 - 1月7日 · 周运"; an eighth day makes it a
 * month, named after the first day.
 */
function periodName(days: number[]) {
  const [first, last] = [days[0]!, days.at(-1)!].map((day) => new Date(day * DAY)) as [Date, Date];
  const month = `${first.getUTCFullYear()}年${first.getUTCMonth() + 1}月`;
  if (days.length > 7) return `${month} · 月运`;
  const day = `${month}${first.getUTCDate()}日`;
  if (days.length === 1) return `${day} · 日运`;
  return `${day} - ${last.getUTCMonth() + 1}月${last.getUTCDate()}日 · 周运`;
}

const poster = (mode: 'day' | 'night') => (call: Call<LuckyQuery>) => {
  const reading = read(call);
  if (!reading) return null;
  const { profile, days, fortune } = reading;
  // The motto is the summary's opening, cut at its first ， and ended by 。, so the summary must
  // hold both in that order; `slice(1)` drops the whole match and leaves the two halves.
  return posterAddress(mode, {
    name: profile.nickname,
    period: periodName(days),
    score: fortune.score,
    parts: fortune.scoreInfos,
    motto: /^(.*?)，(.*?)。/.exec(fortune.todaySummarize)!.slice(1),
  });
};

export const fortune: Area = {
  person: () => ({ fortuneUnlockedUntil: 0 }),
  routes: [
    post<LuckyQuery>('/lucky/getLucky', (call): FateIndex | null => {
      const reading = read(call);
      const showState = Date.now() < call.person.fortuneUnlockedUntil;
      return reading ? { ...reading.fortune, showState } : null;
    }),
    post('/lucky/getLuckyImage', poster('night')),
    post('/lucky/getLuckyImageV2', poster('day')),
    get('/lucky/share', ({ person }) => {
      // Counted from now, not added to what is left: two shares in a row give seven days, not
      // fourteen.
      person.fortuneUnlockedUntil = Date.now() + 7 * DAY;
      return true;
    }),
  ],
};
