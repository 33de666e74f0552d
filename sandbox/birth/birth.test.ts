// @vitest-environment node
import { describe, expect, it } from 'vitest';
import { characterOf, wholePercents } from './character';
import { basicChart, detailedChart } from './charts';
import type { Birth } from './clock';
import { listed, pillarsOf } from './pillars';
import { branchNotes, stemNotes } from './relations';
import { summaryOf } from './summary';
import { terms } from './terms';

/**
 * Longitudes count east as positive, in degrees; the zone is a text of hours from UTC. An empty
 * longitude stands for an unknown place.
 */
const place = (birthplaceLongitude: number | '', birthplaceTz: string) => ({
  birthplaceLongitude,
  birthplaceTz,
});
/**
 * The zone's clock follows 120° east and a degree is four minutes, so the mean Sun in Beijing is
 * about 14 minutes behind it.
 */
const beijing = place(116.41, '8.00');
const shanghai = place(121.44, '8.00');
const urumqi = place(87.62, '8.00');
const newYork = place(-74.01, '-5.00');
const london = place(-0.13, '0.00');
/**
 * The zone UTC+14 belongs to the meridian 210° east, which is 150° west. The place is thus 7.4°
 * behind it, about half an hour; subtracting without wrapping round would lose a whole day more.
 */
const kiritimati = place(-157.4, '14.00');

/**
 * `trueSolarTime` reckons the hour by the Sun over the birthplace. `lateZiHour` keeps the hour
 * before midnight in the day that is ending.
 */
const sun = { trueSolarTime: true, lateZiHour: false };
const clock = { trueSolarTime: false, lateZiHour: false };
const lateZi = { trueSolarTime: false, lateZiHour: true };

/**
 * Splits 'date time' at the space. Unless `more` says otherwise, the birth is a woman's, without
 * summer time.
 */
function born(moment: string, where = shanghai, more: Partial<Birth> = {}): Birth {
  const [birthdayStr = '', birthTimeStr = ''] = moment.split(' ');
  return { ...where, birthdayStr, birthTimeStr, summerTimeState: 2, gender: 2, ...more };
}
/**
 * Takes an hour off the clock: 07:30 becomes 06:30, and 00:30 falls back to 23:30 of the day
 * before.
 */
const summer = { summerTimeState: 1 };

describe('the four pillars', () => {
  // Rows stand in groups that change one thing at a time. At 15:00 in Beijing, longitude takes 14
  // minutes and the October Sun gives back about 10, so 14:56 falls in the hour 未 instead of 申.
  // The London rows are the same instants as the Shanghai ones, eight hours earlier by the clock:
  // the year turns at one moment everywhere. With the late hour, the day stays 戊午 while the hour's
  // stem is already that of the next day.
  it.each([
    ['a founding day', born('1949-10-01 15:00', beijing), clock, '己丑 癸酉 甲子 壬申'],
    ['four minutes less by the Sun', born('1949-10-01 15:00', beijing), sun, '己丑 癸酉 甲子 辛未'],
    ['an opening night', born('2008-08-08 20:08', beijing), sun, '戊子 庚申 庚辰 丙戌'],
    ['1 January is still the old year', born('2000-01-01 12:00'), sun, '己卯 丙子 戊午 戊午'],

    ['a minute before spring', born('2000-02-04 20:40'), clock, '己卯 丁丑 壬辰 庚戌'],
    ['a minute later', born('2000-02-04 20:41'), clock, '庚辰 戊寅 壬辰 庚戌'],
    ['before, in London', born('2000-02-04 12:40', london), clock, '己卯 丁丑 壬辰 丙午'],
    ['later, in London', born('2000-02-04 12:41', london), clock, '庚辰 戊寅 壬辰 丙午'],
    ['in New York', born('2000-02-04 08:00', newYork), sun, '庚辰 戊寅 壬辰 甲辰'],

    ['before midnight it is tomorrow', born('2000-01-01 23:30'), clock, '己卯 丙子 己未 甲子'],
    ['or still today', born('2000-01-01 23:30'), lateZi, '己卯 丙子 戊午 甲子'],
    ['after midnight both agree', born('2000-01-02 00:30'), lateZi, '己卯 丙子 己未 甲子'],

    ['summer time', born('1988-07-01 07:30', shanghai, summer), clock, '戊辰 戊午 丁巳 癸卯'],
    ['over midnight', born('1988-07-02 00:30', shanghai, summer), lateZi, '戊辰 戊午 丁巳 壬子'],

    ['far west of the clock', born('2000-06-01 01:00', urumqi), clock, '庚辰 辛巳 庚寅 丁丑'],
    ['the Sun is a day behind', born('2000-06-01 01:00', urumqi), sun, '庚辰 辛巳 己丑 乙亥'],
    ['a slow February Sun', born('2026-02-11 11:05', place(120, '8')), sun, '丙午 庚寅 丙辰 癸巳'],
    ['no place, no Sun', born('2026-02-11 11:20', place('', '')), sun, '丙午 庚寅 丙辰 甲午'],
    ['beyond the date line', born('1995-08-02 10:00', kiritimati), sun, '乙亥 癸未 乙丑 辛巳'],

    ['no time, no hour', born('1998-06-21 99999'), sun, '戊寅 戊午 己亥'],
  ])('%s', (_name, birth, reckoning, pillars) => {
    // `listed` yields three pillars when the hour is unknown, which is why the last row has no
    // fourth.
    expect(listed(pillarsOf(birth, reckoning)).join(' ')).toBe(pillars);
  });
});

it('tells what each pillar is for the person', () => {
  const { bazi_info, detail_info } = basicChart(born('1998-06-21 08:30'), sun);
  // Hidden stems and their gods are joined by '|' in the same order: for the hour, 戊|乙|癸 answers
  // to 劫财|七杀|偏财. The day's own stem is the person, so it reads 日主.
  expect(bazi_info).toEqual({
    tg_cg_god: ['劫财', '劫财', '日主', '劫财'],
    dz_cg: ['甲|丙|戊', '丁|己', '壬|甲', '戊|乙|癸'],
    dz_cg_god: ['正官|正印|劫财', '偏印|比肩', '正财|正官', '劫财|七杀|偏财'],
    na_yin: ['城头土', '天上火', '平地木', '大林木'],
  });
  expect(detail_info).toMatchObject({
    kongwang: { year: '申酉', month: '子丑', day: '辰巳', hour: '戌亥' },
    xingyun: { year: '死', month: '临官', day: '胎', hour: '衰' },
    shensha: { year: '国印贵人 亡神', month: '禄神 将星', day: '天德贵人 劫煞', hour: '太极贵人' },
  });
});

it('finds what works together and against each other', () => {
  // A single stem can take part in several notes: 甲 joins 己 and also clashes with 庚.
  expect(stemNotes(['甲', '己', '庚', '丙'])).toBe('甲己相合化土，甲庚相冲');
  expect(stemNotes(['甲', '甲', '乙', '丙'])).toBe('四干之间没有合冲');
  expect(branchNotes(['申', '子', '辰', '辰'])).toBe('申子辰三合水局，辰辰自刑');
  // The three are found in whatever order they stand, and three branches are enough, as in a chart
  // without an hour.
  expect(branchNotes(['寅', '辰', '卯'])).toBe('寅卯辰三会木局，卯辰相害');
});

describe('the flowing chart', () => {
  it('runs from the year of birth without a gap', () => {
    const { data, qiYunTime } = detailedChart(born('1998-06-21 08:30'), sun);
    const { dayun_born_info: first, dayun_info } = data.detail_info;
    // Five years from 21 June 1998 is 21 June 2003, and 16 days more make 7 July.
    expect(qiYunTime).toBe('出生后5年16天起运，2003年7月7日交运');
    // Ages count the year of birth as 1, so 2002 is age 5 and 2026 is age 29.
    expect(first).toMatchObject({ dayun_start_year: 1998, dayun_end_year: 2002, dayun_end_age: 5 });
    // A woman born in a year of 戊 goes back from the month of 戊午.
    expect(dayun_info.map((each) => each.dayun_year_tg + each.dayun_year_dz).slice(0, 3)).toEqual([
      '丁巳',
      '丙辰',
      '乙卯',
    ]);
    const years = [first, ...dayun_info].flatMap(({ liunian_info }) => liunian_info);
    // Comparing with 1998 + index catches a gap or a repeated year, also where one luck period
    // meets the next.
    expect(years.map(({ liunian_year }) => liunian_year)).toEqual(years.map((_, i) => 1998 + i));

    const year = years.find(({ liunian_year }) => liunian_year === 2026)!;
    expect([year.liunian_year_tg, year.liunian_year_dz, year.liunian_age]).toEqual([
      '丙',
      '午',
      29,
    ]);
    expect(year.liuyue_info).toHaveLength(12);
    // One more than the months, because the 立春 that closes the year is listed as well as the one
    // that opens it.
    expect(year.liunian_jieqi).toHaveLength(13);
    expect(year.liunian_jieqi!.at(0)).toMatchObject({
      jieqi_name: '立春',
      jieqi_solar_ymdhms: expect.stringMatching(/^2026-02-04 04:0\d:\d\d$/),
    });
    expect(year.liunian_jieqi!.at(-1)).toMatchObject({
      jieqi_name: '立春',
      jieqi_solar_ymdhms: expect.stringMatching(/^2027-02-04 /),
    });
  });

  it('keeps a year before the luck that starts in the year of birth', () => {
    const birth = born('1998-03-05 08:00', shanghai, { gender: 1 });
    const { dayun_born_info, dayun_info } = detailedChart(birth, sun).data.detail_info;
    // Luck begins in 1998 itself, so no full year precedes it, yet the list before it must still
    // hold one entry.
    expect(dayun_born_info.liunian_info).toHaveLength(1);
    expect(dayun_info[0]).toMatchObject({ dayun_start_year: 1998, dayun_end_year: 2007 });
  });
});

it('shares out a hundred percent', () => {
  // Each third rounds down to 33, leaving one percent; equal fractions keep their order, so the
  // first gets it. A zero weight has no fraction and stays 0.
  expect(wholePercents([1, 1, 1])).toEqual([34, 33, 33]);
  expect(wholePercents([0, 5, 0])).toEqual([0, 100, 0]);
});

it('weighs what supports a person', () => {
  // Earth weighs 5.3 of 9 and fire 1.7, so support is 59 + 19 = 78, above the 68 that 身旺 needs.
  // Earth outweighs the fire that feeds it, so the element that holds earth back, 木, is the useful
  // one.
  expect(characterOf(pillarsOf(born('1998-06-21 08:30'), sun))).toMatchObject({
    own: '土',
    strength: '身旺',
    pattern: '偏印格',
    useful: '木',
  });
});

it('has words for whatever a chart holds', () => {
  const day = 86_400_000;
  for (let step = 0; step < 400; step += 1) {
    // 400 steps of 71.37 days cover about 78 years, and the fraction moves the time of day by
    // nearly nine hours each step, so the hours vary too.
    const time = new Date(Date.UTC(1950, 0, 1, 1) + step * 71.37 * day).toISOString();
    const birth = born(`${time.slice(0, 10)} ${time.slice(11, 16)}`);
    const { bazi_info, detail_info } = basicChart(birth, sun);
    // Gathers the words a chart shows. A pillar without stars gives an empty text, which
    // `filter(Boolean)` drops before the lookup.
    const words = [
      ...bazi_info.tg_cg_god,
      ...bazi_info.dz_cg_god.flatMap((gods) => gods.split('|')),
      ...bazi_info.na_yin,
      ...Object.values(detail_info.shensha).flatMap((stars) => stars.split(' ').filter(Boolean)),
    ];
    // Comparing the leftover words with an empty list makes a failure name the ones that have no
    // entry.
    expect(words.filter((word) => !terms[word])).toEqual([]);
    // Catches a missing value that was written into a sentence, which would show as the word
    // itself.
    expect(JSON.stringify(summaryOf(birth))).not.toMatch(/undefined|null/);
  }
});
