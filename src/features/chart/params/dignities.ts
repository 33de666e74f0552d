import type { ChartHouse, ChartPlanet } from '#/api/charts';

/**
 * The classical tables. A planet is the letter of its glyph, as in the chart data: M Sun, N Moon,
 * O Mercury, P Venus, Q Mars, R Jupiter, S Saturn. An empty text: there is none.
 */

export const getKeyValueFrom2DArray = <Value>(
  pairs: (readonly [key: string, value: Value])[],
): Partial<Record<string, Value>> => Object.fromEntries(pairs);

/** From Aries on: who rules the sign, who is exalted in it, and who is weak there. */
const signs = [
  ['白羊', 'Q', 'M', 'S'],
  ['金牛', 'P', 'N', ''],
  ['双子', 'O', '', ''],
  ['巨蟹', 'N', 'R', 'Q'],
  ['狮子', 'M', '', 'O'],
  ['处女', 'O', 'O', 'P'],
  ['天秤', 'P', 'S', 'M'],
  ['天蝎', 'Q', '', 'N'],
  ['射手', 'R', '', ''],
  ['摩羯', 'S', 'Q', 'R'],
  ['水瓶', 'S', '', ''],
  ['双鱼', 'R', 'P', ''],
] as const;

const rulers = getKeyValueFrom2DArray(signs.map(([sign, ruler]) => [sign, ruler]));
const exalted = getKeyValueFrom2DArray(signs.map(([sign, , planet]) => [sign, planet]));
const weak = getKeyValueFrom2DArray(signs.map(([sign, , , planet]) => [sign, planet]));
const oppositeRulers = getKeyValueFrom2DArray(
  signs.map(([sign], index) => [sign, signs[(index + 6) % 12]![1]]),
);

/** 庙 */
export const getBenheng = ({ sign }: ChartPlanet) => rulers[sign.sign_chinese] ?? '';

/** 旺 */
export const getYaoSheng = ({ sign }: ChartPlanet) => exalted[sign.sign_chinese] ?? '';

/** 陷; Mercury has a second place. */
export const getXian = ({ sign, planet_chinese }: ChartPlanet) =>
  planet_chinese === '水星' && sign.sign_chinese === '双鱼' ? 'O' : (weak[sign.sign_chinese] ?? '');

/** 弱 */
export const getLuo = ({ sign }: ChartPlanet) => oppositeRulers[sign.sign_chinese] ?? '';

/** Of fire, earth, air and water. */
const triplicities = ['MRS', 'PNQ', 'SOR', 'PQN'];

/** 三分: which of the first two leads depends on the half of the chart that its first point is in. */
export function getSanFen({ sign }: ChartPlanet, planets: ChartPlanet[]) {
  const index = signs.findIndex(([name]) => name === sign.sign_chinese);
  const [one, two, last] = triplicities[index % 4] ?? [];
  if (!one || !two || !last) return [];
  return (planets[0]?.house_id ?? 7) < 7 ? [one, two, last] : [two, one, last];
}

/** By sign from Aries on: five rulers, and the degree that each one's stretch ends before. */
const terms: [lords: string, ...ends: number[]][] = [
  ['RPOQS', 6, 14, 21, 26, 30],
  ['PORSQ', 8, 15, 22, 26, 30],
  ['ORPSQ', 7, 13, 21, 25, 30],
  ['QROPS', 6, 13, 20, 27, 30],
  ['SOPRQ', 6, 13, 19, 25, 30],
  ['OPRSQ', 7, 13, 18, 24, 30],
  ['SPROQ', 6, 11, 19, 24, 30],
  ['QRPOS', 6, 14, 21, 27, 30],
  ['RPOSQ', 8, 14, 19, 25, 30],
  ['PORQS', 6, 12, 19, 25, 30],
  ['SOPRQ', 6, 12, 20, 25, 30],
  ['PROQS', 8, 14, 20, 26, 30],
];

/** Ten degrees each, over and over from Aries on. */
const faces = 'QMPONSR';

/** 界 (4) or 面 (5) */
export function getXTdata({ sign: { sign_id, deg } }: ChartPlanet, kind: 4 | 5) {
  const [lords, ...ends] = terms[sign_id] ?? [''];
  if (!lords || !(deg >= 0 && deg < 30)) return '';
  return kind === 4
    ? lords[ends.findIndex((end) => deg < end)]!
    : faces[(3 * sign_id + Math.floor(deg / 10)) % faces.length]!;
}

/** The classical planets by name. Mercury's exaltation here is the one outside its own signs. */
const planets = getKeyValueFrom2DArray([
  ['太阳', { letter: 'M', exaltation: '白羊' }],
  ['月亮', { letter: 'N', exaltation: '金牛' }],
  ['水星', { letter: 'O', exaltation: '水瓶' }],
  ['金星', { letter: 'P', exaltation: '双鱼' }],
  ['火星', { letter: 'Q', exaltation: '摩羯' }],
  ['木星', { letter: 'R', exaltation: '巨蟹' }],
  ['土星', { letter: 'S', exaltation: '天秤' }],
]);

/** 守护: the houses that begin in a sign of this planet. */
export function getShouHu({ planet_chinese }: ChartPlanet, houses: ChartHouse[]) {
  const letter = planets[planet_chinese]?.letter;
  const ruled = houses.filter(({ sign }) => letter && rulers[sign.sign_chinese] === letter);
  return ruled.map(({ house_id }) => house_id).join(',');
}

/** 曜升: the house that begins in the sign of the planet's exaltation. */
export function getYaoshengGong({ planet_chinese }: ChartPlanet, houses: ChartHouse[]) {
  const exaltation = planets[planet_chinese]?.exaltation;
  const house = houses.find(({ sign }) => sign.sign_chinese === exaltation);
  return house ? String(house.house_id) : '';
}

const NONE = ' - ';

export const getEast = (text: string) => (text.includes('东方') ? '东出' : NONE);
export const getWest = (text: string) => (text.includes('西方') ? '西入' : NONE);

/** 后天附属状态: whether the planet is in its time, and on which side of the Sun. */
export function subsidiaryState({ get_when, noble_list }: ChartPlanet) {
  const sides = (noble_list ?? [])
    .filter(({ type }) => type === 6)
    .map(({ str }) => getEast(str ?? '') + getWest(str ?? ''));
  return [get_when || NONE, ...sides].join('');
}
