/*
 * Builds chart replies from a hand-written table of longitudes, so that drawing can be tested
 * without a server. Signs, aspects and periods are computed from it and from the house cusps, and
 * the finished charts are exported as constants. These share their house and sign arrays, so a
 * test that needs other values must spread a copy and leave the originals as they are.
 */
import type { ChartAspect, ChartData, ChartPlanet, FirdariaPeriod } from '#/api/charts';

/** Charts for tests and measurements: the sky of two births, without what only the server knows. */

const signNames =
  'Aries Taurus Gemini Cancer Leo Virgo Libra Scorpio Sagittarius Capricorn Aquarius Pisces'.split(
    ' ',
  );
const letters = 'ABCDEFGHIJKL';

/**
 * Needs a longitude from 0 up to but not including 360: 360 would give sign 12, past the end of
 * the names. Rounds down to whole minutes: 257.74 is 17.74° into sign 8, so 1064 minutes, or 17°
 * 44′.
 */
const positionOf = (longitude: number) => {
  const sign_id = Math.floor(longitude / 30);
  const minutes = Math.floor((longitude % 30) * 60);
  return {
    sign_id,
    sign_english: signNames[sign_id]!,
    sign_chinese: '',
    sign_font: letters[sign_id]!,
    deg: Math.floor(minutes / 60),
    min: minutes % 60,
  };
};

const points = [
  ['Sun', 'M', 60.44, 254.33],
  ['Moon', 'N', 81.76, 197.6],
  ['Mercury', 'O', 35.63, 272.3],
  ['Venus', 'P', 85.93, 226.25],
  ['Mars', 'Q', 98.74, 168.88],
  ['Jupiter', 'R', 159.3, 289.42],
  ['Saturn', 'S', 100.86, 0.62],
  ['Uranus', 'T', 336.63, 301.97],
  ['Neptune', 'U', 315.39, 295.95],
  ['Pluto', 'V', 261.45, 243.44],
  ['Ascendant', 'f', 342.45, 88.68],
  ['MC', 'g', 257.74, 345.78],
] as const;
const retrograde = ['Venus', 'Neptune', 'Pluto'];
const cusps = [
  342.45, 20.45, 51.69, 77.74, 102.27, 129.12, 162.45, 200.45, 231.69, 257.74, 282.27, 309.12,
];

const orbs: Record<number, number> = { 0: 8, 180: 8, 120: 6, 90: 7, 60: 3 };

function aspectsOf(longitude: number, others: number[]): ChartAspect[] {
  return others.flatMap((other) => {
    // The shorter way round, from 0 to 180: 0.62 and 342.45 give 198.17 − 180, so 18.17 and not
    // 341.83.
    const apart = Math.abs(((longitude - other + 540) % 360) - 180);
    return Object.entries(orbs)
      .filter(([angle, orb]) => other !== longitude && Math.abs(apart - Number(angle)) <= orb)
      .map(([angle]) => ({
        current_longitude: other,
        allow: Number(angle),
        deg: Math.floor(Math.abs(apart - Number(angle))),
        min: 0,
        in_out: 1,
        planet_font: '',
        planet_chinese: '',
      }));
  });
}

/**
 * Both arguments are columns of `points`: 2 has the longitudes of one birth, 3 those of the other.
 * With 2 twice, the aspects lie within one chart, and the check for equal longitudes keeps a point
 * from an aspect to itself.
 */
function planetsOf(person: 2 | 3, other: 2 | 3): ChartPlanet[] {
  return points.map((point) => ({
    code_name: point[0],
    planet_english: point[0],
    planet_chinese: '',
    planet_font: point[1],
    longitude: point[person],
    speed: retrograde.includes(point[0]) ? -0.1 : 1,
    house_id: 1,
    house_deg: 0,
    house_min: 0,
    sign: positionOf(point[person]),
    planet_allow_degree: aspectsOf(
      point[person],
      points.map((one) => one[other]),
    ),
  }));
}

const rulers = [
  ['Sun', 'M', 10],
  ['Venus', 'P', 8],
  ['Mercury', 'O', 13],
  ['Moon', 'N', 9],
  ['Saturn', 'S', 11],
  ['Jupiter', 'R', 12],
  ['Mars', 'Q', 7],
  ['meanNode', 'W', 3],
  ['meanSouthNode', 'X', 2],
] as const;

/** The periods of somebody born by day, or by night: then the Moon begins, and the nodes follow Mars. */
export function firdariaOf(birth: 'day' | 'night') {
  const order = birth === 'day' ? rulers : [...rulers.slice(3), ...rulers.slice(0, 3)];
  let age = 0;
  const big = order.map(([name, font, years]) => {
    const period = {
      big: name,
      big_font: font,
      big_chinese: '',
      planet: name,
      planet_font: font,
      planet_chinese: '',
      age,
      time_start: 0,
      time_end: 0,
      age_start: age,
      age_end: age + years,
    };
    age += years;
    return period;
  });
  // The parts of a planet's period begin with that planet and go round the seven: Mars, Sun, Venus
  // and so on. They keep the age range of the whole period. Nodes are not split, so there are 7 ×
  // 7 + 2 = 51 entries.
  const small: FirdariaPeriod[] = big.flatMap((period, index) => {
    if (/Node/.test(period.big)) return [period];
    return Array.from({ length: 7 }, (_, part) => {
      const planets = rulers.slice(0, 7);
      const first = planets.findIndex(([name]) => name === order[index]![0]);
      const [planet, planet_font] = planets[(first + part) % 7]!;
      return { ...period, planet, planet_font };
    });
  });
  // `this_year` is an index into `small`: 20 is the last part of the third big period.
  return { big, small, this_year: 20, this_year_vole: 0.4 };
}

const sky = {
  house: cusps.map((longitude, index) => ({
    house_id: index + 1,
    longitude,
    sign: positionOf(longitude),
    house_life: '',
    main_planet: [],
  })),
  sign: [...letters].map((sign_font) => ({ sign_font, sign_guardian: [] })),
};

export const natalChart: ChartData = { ...sky, planet: planetsOf(2, 2) };
export const doubleChart: ChartData = {
  ...sky,
  planet: planetsOf(2, 3),
  planet_second: planetsOf(3, 2),
};
export const firdariaChart: ChartData = { ...natalChart, developed: firdariaOf('day') };
