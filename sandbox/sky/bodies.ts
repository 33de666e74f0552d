import { type AstroTime, Body, Ecliptic, e_tilt, GeoVector, type Vector } from 'astronomy-engine';
import { arc, atan2, circle, cos, sin } from './angles';
import { type SmallBody, smallBodyVector } from './smallBodies';

/** Where something stands in the ecliptic, and how far it moves in a day. */
export interface Position {
  longitude: number;
  speed: number;
}

type Longitude = (time: AstroTime) => number;

const seen =
  (vector: (time: AstroTime) => Vector): Longitude =>
  (time) =>
    Ecliptic(vector(time)).elon;

const planet = (body: Body) => seen((time) => GeoVector(body, time, true));
const small = (name: SmallBody) => seen((time) => smallBodyVector(name, time));

/** Julian centuries of terrestrial time since 2000. */
const centuries = ({ tt }: AstroTime) => tt / 36_525;

/** The equinox trembles a little, and every longitude with it. */
const nutation = (time: AstroTime) => e_tilt(time).dpsi / 3600;

const meanNode: Longitude = (time) => {
  const t = centuries(time);
  return 125.0445479 - 1934.1362891 * t + 0.0020754 * t ** 2 + t ** 3 / 467_441;
};

/** The far point of the Moon's mean orbit, brought from that orbit to the ecliptic. */
const meanApogee: Longitude = (time) => {
  const t = centuries(time);
  const inOrbit = 263.3532465 + 4069.0137287 * t - 0.01032 * t ** 2 - t ** 3 / 80_053;
  const fromNode = inOrbit - meanNode(time);
  return meanNode(time) + atan2(sin(fromNode) * cos(5.1453964), cos(fromNode));
};

const mean =
  (longitude: Longitude): Longitude =>
  (time) =>
    circle(longitude(time) + nutation(time));

/** By the codes that settings know them by. */
const longitudes: Record<string, Longitude> = {
  0: planet(Body.Sun),
  1: planet(Body.Moon),
  2: planet(Body.Mercury),
  3: planet(Body.Venus),
  4: planet(Body.Mars),
  5: planet(Body.Jupiter),
  6: planet(Body.Saturn),
  7: planet(Body.Uranus),
  8: planet(Body.Neptune),
  9: planet(Body.Pluto),
  m: mean(meanNode),
  A: mean(meanApogee),
  D: small('Chiron'),
  E: small('Pholus'),
  F: small('Ceres'),
  G: small('Pallas'),
  H: small('Juno'),
  I: small('Vesta'),
};

/** Half an hour: short enough for the Moon, long enough to see Pluto move. */
const moment = 1 / 48;

export function bodyAt(code: string, time: AstroTime): Position | undefined {
  const longitude = longitudes[code];
  if (!longitude) return undefined;
  const now = longitude(time);
  return { longitude: now, speed: arc(now, longitude(time.AddDays(moment))) / moment };
}
