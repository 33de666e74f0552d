/*
 * Answers which places lie directly inside a given one. The whole tree is built once, when the
 * module loads: China comes from a data file and cities abroad from a list, both sorted under the
 * id of the place around them. A request is then a single lookup.
 */
import { readFileSync } from 'node:fs';
import type { Region } from '#/api/profiles';
import { type Area, get } from '../server/area';

type Place = [name: string, longitude: number, latitude: number];

/** China by its official numbers: 440305 lies in 440300, and that in 440000. */
const china: Record<string, Place> = JSON.parse(
  readFileSync(new URL('../data/areas.json', import.meta.url), 'utf8'),
);

/**
 * Time zones are hours in decimals, so '5.75' is five hours and 45 minutes. West and south are
 * negative.
 */
const abroad: [...Place, timeZone: string][] = [
  ['日本 东京', 139.69, 35.69, '9.00'],
  ['韩国 首尔', 126.98, 37.57, '9.00'],
  ['新加坡', 103.82, 1.35, '8.00'],
  ['马来西亚 吉隆坡', 101.69, 3.14, '8.00'],
  ['泰国 曼谷', 100.5, 13.76, '7.00'],
  ['越南 河内', 105.83, 21.03, '7.00'],
  ['印度 新德里', 77.21, 28.61, '5.50'],
  ['尼泊尔 加德满都', 85.32, 27.72, '5.75'],
  ['阿联酋 迪拜', 55.27, 25.2, '4.00'],
  ['俄罗斯 莫斯科', 37.62, 55.76, '3.00'],
  ['英国 伦敦', -0.13, 51.51, '0.00'],
  ['法国 巴黎', 2.35, 48.86, '1.00'],
  ['德国 柏林', 13.4, 52.52, '1.00'],
  ['意大利 罗马', 12.5, 41.9, '1.00'],
  ['美国 纽约', -74.01, 40.71, '-5.00'],
  ['美国 芝加哥', -87.63, 41.88, '-6.00'],
  ['美国 洛杉矶', -118.24, 34.05, '-8.00'],
  ['加拿大 多伦多', -79.38, 43.65, '-5.00'],
  ['加拿大 圣约翰斯', -52.71, 47.56, '-3.50'],
  ['加拿大 温哥华', -123.12, 49.28, '-8.00'],
  ['巴西 圣保罗', -46.63, -23.55, '-3.00'],
  ['澳大利亚 悉尼', 151.21, -33.87, '10.00'],
  ['新西兰 奥克兰', 174.76, -36.85, '12.00'],
];

/** The next larger place that exists: the districts of Beijing lie in no city. */
const outside = (id: string) =>
  [`${id.slice(0, 4)}00`, `${id.slice(0, 2)}0000`].find((other) => other !== id && china[other]);

/**
 * The key is the id of the surrounding place. 440305 goes under 440300, that under 440000, and
 * 440000 has nothing around it and goes under undefined.
 */
const inside = new Map<string | undefined, Region[]>();
/**
 * Collected before the loop, which needs to know for each place whether others lie in it.
 */
const parents = new Set(Object.keys(china).map(outside));
for (const [id, [fullName, lng, lat]] of Object.entries(china)) {
  const siblings = inside.get(outside(id)) ?? [];
  siblings.push({ id, fullName, lng, lat, timeZone: '8.00', hasNext: parents.has(id) });
  inside.set(outside(id), siblings);
}
// Runs after the loop, which creates the top list, and so puts the cities abroad behind China's
// provinces. Their ids follow from their order, 900001 for the first, so a city inserted in the
// middle would shift those after it.
inside.get(undefined)!.push(
  ...abroad.map(([fullName, lng, lat, timeZone], index) => ({
    id: String(900_001 + index),
    fullName,
    lng,
    lat,
    timeZone,
    hasNext: false,
  })),
);

/**
 * Without an id the top list is given; an unknown id gives an empty one.
 */
export const places: Area = {
  routes: [get('/area/get', ({ query }) => inside.get(query.id || undefined) ?? [])],
};
