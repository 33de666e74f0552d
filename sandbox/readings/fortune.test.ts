// @vitest-environment node
import { MakeTime } from 'astronomy-engine';
import { expect, it } from 'vitest';
import { fortunePictures, posterAddress } from '../pictures/fortune';
import { chartOf } from '../sky/chart';
import type { Moment } from '../sky/sky';
import { daysOf, fortuneOf } from './fortune';
import { DAY, influencesOn, natalOf } from './transits';

/**
 * The births share one place and differ in their instant alone.
 */
const born = (instant: string): Moment => ({
  time: MakeTime(new Date(instant)),
  latitude: 31.19,
  longitude: 121.44,
});
const births = [born('1998-06-21T00:30Z'), born('1996-11-03T13:15Z'), born('1961-02-14T20:00Z')];
const [birth] = births as [Moment];
const days = (date: string, type = 1) => daysOf({ date, type })!;
/**
 * A day is a plain number that counts in units of DAY, so adding 10 moves ten days on.
 */
const [first] = days('2026-01-01') as [number];
/**
 * Starts on 1 January and ends 360 days later.
 */
const year = Array.from({ length: 37 }, (_, step) => first + 10 * step);

const angleNames: Record<number, string> = { 0: '合', 90: '刑', 120: '拱', 180: '冲' };

/** What the transit chart shows at noon in Beijing. */
function aspectsInChart(of: Moment, day: number) {
  // The chart is worked out apart from the fortune's own code path through influencesOn, so that
  // the two can be compared. Beijing is eight hours ahead, so its noon is 04:00 UTC, a sixth of a
  // day after the day begins.
  const chart = chartOf(
    {
      starChartName: 'transit',
      hSys: 'P',
      planets: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9],
      virtual: [10],
      phase: { 0: 3, 90: 3, 120: 3, 180: 3 },
      planetDegree: {},
      planetXs: [],
      planetXf: [],
      format: 1,
      ay: -1,
    },
    [of],
    MakeTime(new Date(day * DAY + DAY / 6)),
  )!;
  // Names are spelled as the fortune's cards spell them, since they are compared as text. The
  // transiting moon and ascendant are dropped, and so are the natal planets whose names end in 王星.
  return chart
    .planet_second!.flatMap(({ planet_chinese, planet_allow_degree }) =>
      planet_allow_degree.map(
        (aspect) => `行运${planet_chinese}${angleNames[aspect.allow]}本命${aspect.planet_chinese}`,
      ),
    )
    .filter((name) => !/^行运(月亮|上升)|本命.王星$/.test(name));
}

it.each(births)('names what the transit chart shows, for as long as it does (%#)', (of) => {
  // Every fourth step is taken, which makes ten days 40 apart; each needs several charts.
  for (const day of year.filter((_, step) => step % 4 === 0)) {
    const shown = aspectsInChart(of, day);
    expect(influencesOn(day, natalOf(of))).toHaveLength(shown.length);

    const { moreImportant, continuous } = fortuneOf(of, [day]);
    expect(Boolean(moreImportant)).toBe(shown.length > 0);
    // On a day without influences there is no card to check.
    for (const card of moreImportant ? [moreImportant, ...continuous] : []) {
      const begun = card.startNum!;
      const left = card.endNum!;
      const holds = (later: number) => aspectsInChart(of, day + later).includes(card.square!);
      // startNum counts the days gone by and endNum the days left, today included. With 3 and 5
      // the aspect must hold from three days ago to four days ahead, and fail on the day before
      // and the day after.
      expect([-begun, 0, left - 1].map(holds)).toEqual([true, true, true]);
      // A count of 365 is not tested for an end, as the aspect may go on beyond it.
      if (begun < 365) expect(holds(-begun - 1)).toBe(false);
      if (left < 365) expect(holds(left)).toBe(false);
      if (card !== moreImportant) expect(begun + left).toBeGreaterThanOrEqual(7);
    }
  }
});

it('has good days and hard ones, other ones for each person, and words for all', () => {
  const fortunes = births.map((of) => year.map((day) => fortuneOf(of, [day])));
  const scores = fortunes.map((own) => own.map(({ score }) => score));
  expect(scores[0]).not.toEqual(scores[1]);
  // The lowest and highest scores have to fall inside a band, so the test fails both when scores
  // leave 45 to 95 and when they all huddle in the middle.
  expect(Math.min(...scores.flat())).toSatisfy((low: number) => low >= 45 && low < 60);
  expect(Math.max(...scores.flat())).toSatisfy((high: number) => high <= 95 && high > 85);
  expect(JSON.stringify(fortunes)).not.toMatch(/undefined|NaN/);
});

it.each([
  ['2026-12-28', 2, 7],
  ['2028-02', 3, 29],
])('%s is the mean of its days', (date, type, length) => {
  // Days are scored singly and the mean is rounded once at the end, as the period's score must be.
  // February 2028 checks a leap year's 29 days.
  const scores = days(date, type).map((day) => fortuneOf(birth, [day]).score);
  expect(scores).toHaveLength(length);
  const mean = scores.reduce((sum, score) => sum + score) / length;
  expect(fortuneOf(birth, days(date, type)).score).toBe(Math.round(mean));
});

// A date must exist, be written with two digits and have the form its type asks for: a month is
// refused as a day, and a day as a month.
it.each([
  ['2026-02-30', 1],
  ['2026-2-3', 1],
  ['2026-13', 3],
  ['2026-12', 1],
  ['2026-12-01', 3],
  ['2026-12-01', 4],
])('%s is no period of type %i', (date, type) => {
  expect(daysOf({ date, type })).toBeUndefined();
});

it('writes any name on a poster as plain text', () => {
  const poster = { name: '<b>/小满', period: '日运', score: 80, parts: [], motto: [] };
  // The slash in the name must not reach the address as it is, so the pattern allows a single
  // segment of letters, digits, underscores and hyphens.
  const [, name = ''] = /^\/pictures\/fortune\/day\/([\w-]+)\.svg$/.exec(
    posterAddress('day', poster),
  )!;
  // The picture reads the name back from that segment, and the angle brackets must come out as
  // character references, not as a tag.
  expect(fortunePictures['fortune/day'](name)).toContain('>&#60;b&#62;/小满<');
});
