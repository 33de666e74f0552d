// @vitest-environment node
import { MakeTime } from 'astronomy-engine';
import { expect, it } from 'vitest';
import type { ChartData } from '#/api/charts';
import { arc, middle } from './angles';
import { bodyAt } from './bodies';
import { type ChartQuestion, chartOf } from './chart';
import { score } from './dignities';
import type { Moment } from './sky';

const birth = (instant: string, latitude: number, longitude: number): Moment => ({
  time: MakeTime(new Date(instant)),
  latitude,
  longitude,
});
/**
 * The first birth is by day and the second by night, which the test of life periods relies on. The
 * second person is also the older one, so the time from a to b is negative.
 */
const a = birth('1998-06-21T00:30:00Z', 31.19, 121.44);
const b = birth('1996-11-03T13:15:00Z', 22.54, 114.05);
const now = '2026-12-26T04:00:00Z';

/**
 * phase maps each angle to its orb in degrees, and planetDegree widens the orb for the Sun and the
 * Moon. The aspect test below works out its expectations from these same numbers.
 */
const question: ChartQuestion = {
  starChartName: 'natal',
  hSys: 'P',
  planets: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 'm', 'A'],
  virtual: [10, 11, 'pFortune', 21],
  phase: { 0: 7, 180: 7, 120: 5, 90: 6, 60: 4 },
  planetDegree: { 0: 1, 1: 1 },
  planetXs: [],
  planetXf: [],
  format: 1,
  ay: -1,
};
const draw = (changes: Partial<ChartQuestion> = {}, moment = now, births = [a, b]) =>
  chartOf({ ...question, ...changes }, births, MakeTime(new Date(moment)))!;
const type = (starChartName: string, moment = now) => draw({ starChartName }, moment);

const at = (points: ChartData['planet_second'], code: string) =>
  points!.find(({ code_name }) => code_name === code)!.longitude;
const sun = (chart: ChartData) => at(chart.planet, '0');
/**
 * Measured around the circle, so 359.9995 and 0.0001 count as 0.0006 apart and pass.
 */
const near = (one: number, other: number, degrees = 0.001) =>
  expect(Math.abs(arc(one, other))).toBeLessThan(degrees);

it('returns Sun and Moon to where they were, lately', () => {
  near(sun(type('solarreturn')), sun(type('natal')));
  near(at(type('lunarreturn').planet, '1'), at(type('natal').planet, '1'));
  // One month later the Sun is still the last birthday's, the Moon's return is a new one.
  const later = '2027-01-26T04:00:00Z';
  expect(type('solarreturn', later)).toEqual(type('solarreturn'));
  // Lunar returns are about 27.3 days apart and the Sun moves roughly one degree a day, hence the
  // bounds of 25 and 30.
  const moved = arc(sun(type('lunarreturn')), sun(type('lunarreturn', later)));
  expect(moved).toBeGreaterThan(25);
  expect(moved).toBeLessThan(30);
});

/** Where the Sun stands some days after somebody's birth. */
const sunAfter = (days: number, { time }: Moment = a) => bodyAt('0', time.AddDays(days))!.longitude;

it('progresses a day for a year, and a day for a month', () => {
  // ut counts days, so this is about 10,415 days of life. Divided by the year it gives 28.5 days
  // after birth, divided by the sidereal month 381.2.
  const lived = MakeTime(new Date(now)).ut - a.time.ut;
  near(sun(type('secondaryLimit')), sunAfter(lived / 365.2422));
  near(sun(type('thirdProgressed')), sunAfter(lived / 27.3216));
  const yearly = sunAfter(lived / 365.2422) - sunAfter(0);
  const { planet, planet_second } = type('solararc');
  for (const { code_name, longitude } of planet) {
    // The second ring is the first one moved on by a single amount, the Sun's progress since
    // birth, whatever the body's own speed.
    near(arc(longitude, at(planet_second, code_name)), yearly);
  }
});

it('puts two people together', () => {
  const [one, other] = [type('natalA'), type('natalB')];
  // In synastryA the houses are the second person's and the outer ring holds the first person's
  // bodies; synastryB is the reverse.
  expect(type('synastryA').house).toEqual(other.house);
  near(at(type('synastryA').planet_second, '0'), sun(one));
  expect(type('synastryB').house).toEqual(one.house);
  near(at(type('synastryB').planet_second, '0'), sun(other));

  const composite = type('composite');
  for (const code of ['0', '1', '9', 'm', '11']) {
    // The midpoint lies on the shorter arc: 350 and 20 meet at 5, not at 185.
    near(at(composite.planet, code), middle(at(one.planet, code), at(other.planet, code)));
  }
  // Cusps are counted from 0, so index 9 is the tenth house, which must begin at the composite's
  // own midheaven, and index 0 at its ascendant.
  near(composite.house[9]!.longitude, at(composite.planet, '11'));
  near(composite.house[0]!.longitude, at(composite.planet, '10'));

  // About -594.5 days. The midpoint chart lies half of that from a; marxA goes a quarter from a
  // towards b, and marxB a quarter from b towards a.
  const apart = b.time.ut - a.time.ut;
  near(sun(type('timesMidPoint')), sunAfter(apart / 2));
  near(sun(type('marxA')), sunAfter(apart / 4));
  near(sun(type('marxB')), sunAfter(-apart / 4, b));
  // One birth is not enough for a chart of two people, and the answer is then undefined rather
  // than an error.
  expect(chartOf({ ...question, starChartName: 'marxA' }, [a], a.time)).toBeUndefined();
});

it('lists the closest aspect within the orbs, from both sides', () => {
  const { planet } = draw();
  for (const one of planet) {
    for (const other of planet) {
      if (one === other) continue;
      const apart = Math.abs(arc(one.longitude, other.longitude));
      // The extra degree is given once, even when both are lights: Sun opposite Moon is allowed 7
      // + 1 = 8. The anchors keep codes 10 and 11 from passing as lights.
      const light = /^[01]$/.test(one.code_name) || /^[01]$/.test(other.code_name);
      const expected = Object.entries(question.phase).filter(
        ([angle, orb]) => Math.abs(apart - Number(angle)) <= orb + Number(light),
      );
      const found = one.planet_allow_degree.filter(
        ({ planet_chinese }) => planet_chinese === other.planet_chinese,
      );
      // The widened orbs do not overlap (60 ends at 65, 90 starts at 83), so at most one angle is
      // expected. Each pair comes up in both orders, which checks both sides.
      expect(found.map(({ allow }) => String(allow))).toEqual(expected.map(([angle]) => angle));
    }
  }
});

it('says whether an aspect is still to come', () => {
  const meeting = (moment: string) => {
    const [transiting] = type('transit', moment).planet_second!;
    return transiting!.planet_allow_degree.find(({ planet_chinese }) => planet_chinese === '太阳');
  };
  // The birthday is June 21. On the 18th the Sun is about 2.7 degrees short of its natal place, on
  // the 23rd about 2.1 past it; deg is 2 both times, and only the sign of in_out tells them apart.
  expect(meeting('2026-06-18T00:00:00Z')).toMatchObject({ allow: 0, deg: 2, in_out: 1 });
  expect(meeting('2026-06-23T00:00:00Z')).toMatchObject({ allow: 0, deg: 2, in_out: -1 });
});

it('keeps a double chart to aspects between its rings', () => {
  const { planet, planet_second } = type('transit');
  for (const [ring, partners] of [
    [planet, planet_second!],
    [planet_second!, planet],
  ] as const) {
    const places = partners.map(({ longitude }) => longitude);
    const aspects = ring.flatMap(({ planet_allow_degree }) => planet_allow_degree);
    // Without this the loop below would pass on an empty list.
    expect(aspects.length).toBeGreaterThan(10);
    for (const { current_longitude } of aspects) expect(places).toContain(current_longitude);
  }
});

it('counts signs from the fixed stars when asked, whole-sign houses too', () => {
  near(sun(draw()) - sun(draw({ ay: 0 })), 23.83, 0.01);
  const { house, planet } = draw({ ay: 0, hSys: 'W', format: 0 });
  // Whole-sign houses begin where signs begin, at multiples of 30. Sign ids count from 0, so a
  // first cusp at 60 must give the ascendant sign 2.
  expect(house.map(({ longitude }) => longitude % 30)).toEqual(Array(12).fill(0));
  const ascendant = planet.find(({ code_name }) => code_name === '10')!;
  expect(ascendant).toMatchObject({ house_id: 1, sign: { sign_id: house[0]!.longitude / 30 } });
});

it('puts angles on their own cusps and leaves out what it does not know', () => {
  const { planet } = draw({ planets: [0, 'Q', 433], virtual: [10, 19, 18, 11, 20] });
  // Eight codes are asked for and five come back: those without a known body or point are dropped,
  // not returned empty.
  expect(planet.map(({ planet_chinese }) => planet_chinese)).toEqual([
    '太阳',
    '上升',
    '天底',
    '下降',
    '中天',
  ]);
  expect(planet.slice(1).map(({ house_id, house_deg }) => [house_id, house_deg])).toEqual(
    [1, 4, 7, 10].map((house) => [house, 0]),
  );
});

it('runs through the periods of a life by day and by night', () => {
  const day = type('developed').developed!;
  // Seven planets with seven parts each, and two undivided nodes: 7 × 7 + 2 = 51.
  expect(day.small).toHaveLength(51);
  expect(day.big!.map(({ big, age }) => [big, age])).toEqual([
    ['Sun', 0],
    ['Venus', 10],
    ['Mercury', 18],
    ['Moon', 31],
    ['Saturn', 40],
    ['Jupiter', 51],
    ['Mars', 63],
    ['meanNode', 70],
    ['meanSouthNode', 73],
  ]);
  // At 28.5 in the sixth part of Mercury's thirteen years from 18 on.
  expect(day.small![day.this_year]).toMatchObject({ big: 'Mercury', planet: 'Sun' });
  // 10.5 years into Mercury, with parts of 13 / 7 = 1.857 years, makes 5.66 parts: five are over,
  // and the fraction is what is returned.
  expect(day.this_year_vole).toBeCloseTo(0.66, 1);

  const night = draw({ starChartName: 'developed' }, now, [b]).developed!;
  // By night the Moon leads, and the nodes follow Mars in the middle of the round instead of
  // closing it.
  expect(night.big!.map(({ big }) => big).slice(0, 6)).toEqual([
    'Moon',
    'Saturn',
    'Jupiter',
    'Mars',
    'meanNode',
    'meanSouthNode',
  ]);
  // The periods add up to 75 years. At 75.5 the round begins again with the Sun, and the entries
  // after it stay empty.
  expect(type('developed', '2074-01-01T00:00:00Z').developed).toMatchObject({
    big: [{ big: 'Sun', age: 75 }, ...Array(8).fill({})],
    this_year: 0,
  });
  expect(type('developed', '1990-01-01T00:00:00Z').developed!.this_year).toBeNaN();
});

it.each([
  ['the Sun in its own sign and face', 0, 125, true, 5 + 3],
  ['the Sun where it falls', 0, 199, true, -5 - 4],
  ['the Moon exalted', 1, 33, false, 4 + 3],
  ['Mercury at home and exalted', 2, 150, true, 5 + 4 + 2],
  ['Saturn at night in Aries, a stranger', 6, 2, false, -5 - 4],
])('weighs %s', (_, planet, longitude, isDay, expected) => {
  // Expected scores are written as sums of their weights. Longitude 150 is the very start of
  // Virgo, so Mercury's 5 + 4 + 2 = 11 also shows that a boundary belongs to the sign it opens.
  expect(score(planet, longitude, isDay)).toBe(expected);
});
