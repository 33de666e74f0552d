import { MakeTime } from 'astronomy-engine';
import { arc } from '../sky/angles';
import { bodyAt } from '../sky/bodies';
import { type Moment, skyAt, tropical } from '../sky/sky';

/** Days are counted from 1 January 1970. */
export const DAY = 86_400_000;
/** Noon in Beijing, by the world's clock. */
const NOON = 4 * 3_600_000;

export const SUN = '0';
export const MOON = '1';

/** A planet of the day in aspect to a point of the birth chart, both by their codes. */
export interface Transit {
  planet: string;
  point: string;
  angle: number;
  /** 1 when it is exact, 0 at the edge of the orb. */
  closeness: number;
}

/** The longitudes of the planets up to Saturn and of the ascendant, by code. */
export type Natal = Map<string, number>;

export function natalOf(birth: Moment): Natal {
  const { points } = skyAt(birth, tropical);
  const codes = ['0', '1', '2', '3', '4', '5', '6', '10'];
  return new Map(codes.map((code) => [code, points(code)!.longitude]));
}

/** The sky is the same for everybody, and a month asks for the same days over and over. */
const longitudes = new Map<string, number>();

export function longitudeOn(day: number, planet: string) {
  const key = `${planet} ${day}`;
  const longitude =
    longitudes.get(key) ?? bodyAt(planet, MakeTime(new Date(day * DAY + NOON)))!.longitude;
  longitudes.set(key, longitude);
  return longitude;
}

const ORB = 3;

const missBy = (day: number, natal: Natal, { planet, point, angle }: Omit<Transit, 'closeness'>) =>
  Math.abs(Math.abs(arc(longitudeOn(day, planet), natal.get(point)!)) - angle);

function aspectsOn(day: number, natal: Natal, planet: string, angles: number[], orb: number) {
  return [...natal.keys()].flatMap((point) =>
    angles.flatMap((angle): Transit[] => {
      const miss = missBy(day, natal, { planet, point, angle });
      return miss <= orb ? [{ planet, point, angle, closeness: 1 - miss / orb }] : [];
    }),
  );
}

const planets = ['0', '2', '3', '4', '5', '6', '7', '8', '9'];

/** What lasts for days or longer: the aspects of all planets but the Moon. */
export const influencesOn = (day: number, natal: Natal) =>
  planets.flatMap((planet) => aspectsOn(day, natal, planet, [0, 90, 120, 180], ORB));

/** The Moon's aspects, which colour one day: it moves six degrees between noon and midnight. */
export const moodsOn = (day: number, natal: Natal) =>
  aspectsOn(day, natal, MOON, [0, 60, 90, 120, 180], 6.5);

/** For how many days an influence has held, and in how many it is over. */
export function spanOf(transit: Transit, day: number, natal: Natal) {
  function daysWithin(step: number) {
    let days = 0;
    while (missBy(day + step * (days + 1), natal, transit) <= ORB) days += 1;
    return days;
  }
  return { startNum: daysWithin(-1), endNum: daysWithin(1) + 1 };
}
