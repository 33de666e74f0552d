// @vitest-environment node
import { MakeTime } from 'astronomy-engine';
import { expect, it } from 'vitest';
import type { ArchiveProfile } from '#/api/profiles';
import { birthOfProfile } from '../sky/birth';
import type { Moment } from '../sky/sky';
import { readChart } from '../talks/composers/astro';
import { natalReading } from './natal';
import { pairReading } from './pair';
import { pairReport } from './pairReport';

/**
 * The instant is in UTC, while the place stays the same for every chart.
 */
const birth = (instant: string): Moment => ({
  time: MakeTime(new Date(instant)),
  latitude: 31.19,
  longitude: 121.44,
});

it('reads a chart by where its points stand', () => {
  const { elementalConstitutes, constellation, fallingPalace, phase } = natalReading(
    birth('1998-06-21T00:30:00Z'),
  );
  // The exact list also fixes the order, with the ascendant third, and that the planets after
  // Saturn get no text by sign.
  expect(constellation.map(({ title }) => title)).toEqual([
    '太阳在双子座',
    '月亮在金牛座',
    '上升在狮子座',
    '水星在巨蟹座',
    '金星在金牛座',
    '火星在双子座',
    '木星在双鱼座',
    '土星在金牛座',
  ]);
  // Sun, Mars, Uranus and Neptune stand in air: 8 of 23 parts.
  expect(elementalConstitutes.detail).toContainEqual({
    title: '灵动的连接者',
    type: '风象',
    proportion: 0.35,
  });
  // The Sun comes first among the planets, and the ascendant has no entry here.
  expect(fallingPalace[0]!.title).toBe('太阳在第11宫');
  expect(phase).toContainEqual(
    expect.objectContaining({ leftPlanet: '太阳', rightPlanet: '木星', degree: 90 }),
  );
});

it('has words for every chart, and shares that make a whole', () => {
  // Spreads 120 births over 1985 to 2014. Date.UTC cuts the fraction off the year, and steps of 5
  // reach all twelve months: turn 7 gives 8 December 1986, 07:00. Days stop at 27, so none spills
  // into the next month.
  for (let month = 0; month < 120; month += 1) {
    const date = new Date(
      Date.UTC(1985 + month / 4, (month * 5) % 12, 1 + (month % 27), month % 24),
    );
    const one = birth(date.toISOString());
    const natal = natalReading(one);
    for (const { detail } of [
      natal.attributeConstitutes,
      natal.elementalConstitutes,
      natal.traitConstitutes,
    ]) {
      // Rounding undoes the division by 100, which is not exact: 0.29 * 100 falls just short of
      // 29.
      const percents = detail!.map(({ proportion }) => Math.round(proportion * 100));
      expect(percents.reduce((sum, each) => sum + each)).toBe(100);
    }
    const pair = pairReading(
      { nickname: '小满', birth: one },
      { nickname: '阿川', birth: birth('1996-11-03T13:15:00Z') },
    );
    // In JSON a NaN or an empty array slot turns into null, while a missing phrase inside a
    // template stays as the word undefined; the pattern catches both.
    expect(JSON.stringify([natal, pair])).not.toMatch(/undefined|null|NaN/);
  }
});

/**
 * The cast lets a profile carry only these fields. With eight hours ahead of UTC, the usual 08:30
 * is 00:30 in UTC.
 */
const profile = (nickname: string, birthdayStr: string, birthTimeStr = '08:30') =>
  ({
    nickname,
    birthdayStr,
    birthTimeStr,
    birthplaceLongitude: 121.44,
    birthplaceLatitude: 31.19,
    birthplaceTz: 8,
  }) as unknown as ArchiveProfile;

it('tells any two people, for their money, what their free page does not', () => {
  for (let turn = 0; turn < 100; turn += 1) {
    // Different steps keep changing the distance between the two births: turn 1 pairs 6 June 1960
    // with 8 September 1960.
    const [born, bornToo] = [turn * 157, turn * 211 + 40].map((days) =>
      new Date(Date.UTC(1960, 0, 1 + days)).toISOString().slice(0, 10),
    );
    const profiles = [profile('甲', born!), profile('乙', bornToo!, '21:15')];
    const [one, other] = profiles.map((each) => ({
      nickname: each.nickname,
      birth: birthOfProfile(each)!,
    }));
    const { overall, contra, stand, interpretList } = pairReading(one!, other!);
    // Cuts the free page into sentences. Empty pieces have to go, because every string includes
    // the empty one and the last check would fail.
    const free = [overall, contra, stand, ...interpretList!.map(({ content }) => content)]
      .join('\n')
      .split(/[。\n]/)
      .filter(Boolean);

    // Without the tags, neither the length nor the search for sentences is affected by markup.
    const report = pairReport(profiles).replace(/<[^>]+>/g, '');
    const answer = readChart({ question: '我们合适吗？', chartType: 'synastryA', profiles }).join();
    // White space does not count towards the 2000 characters.
    expect(report.replace(/\s/g, '').length).toBeGreaterThanOrEqual(2000);
    expect(report + answer).not.toMatch(/undefined|null|NaN/);
    // Compares with an empty list rather than a count, so a failure shows the repeated sentences
    // themselves.
    expect(free.filter((sentence) => (report + answer).includes(sentence))).toEqual([]);
  }
});

it('names both planets that a score of two people compares', () => {
  const report = pairReport([
    profile('小满', '1998-06-21'),
    profile('阿川', '1996-11-03', '21:15'),
  ]);
  // Jupiter with Sun, Saturn with Moon and Venus with Mars are the telling pairs: had the sides
  // been mixed up, the wrong person's planet would be named.
  for (const planet of [
    '小满的太阳在双子座',
    '小满的木星在双鱼座',
    '阿川的太阳在天蝎座',
    '小满的土星在金牛座',
    '阿川的月亮在狮子座',
    '小满的金星在金牛座',
    '阿川的火星在处女座',
  ])
    expect(report).toContain(planet);
});
