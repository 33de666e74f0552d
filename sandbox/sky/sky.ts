import { type AstroTime, e_tilt, SiderealTime } from 'astronomy-engine';
import { arc, atan2, circle, cos, middle, sin } from './angles';
import { bodyAt, type Position } from './bodies';
import { anglesOf, type Horizon } from './houses';

/** Days that the Sun and the Moon take round the zodiac. */
export const year = 365.2422;
export const month = 27.3216;

/** An instant at a place. */
export interface Moment {
  time: AstroTime;
  latitude: number;
  /** East of Greenwich. */
  longitude: number;
}

type Points = (code: string) => Position | undefined;

/** Everything that stands over a place, by the codes of the settings. */
export interface Sky {
  horizon: Horizon;
  points: Points;
  /** Where Aries begins: elsewhere than at 0 in the zodiac of the fixed stars. */
  aries: number;
}

export const isAbove = (longitude: number, ascendant: number) =>
  circle(longitude - ascendant) >= 180;

/** Adds what follows from the bodies and the horizon. */
function complete(horizon: Horizon, body: Points): Points {
  const { ascendant, midheaven, vertex, eastPoint } = anglesOf(horizon);
  const angles: Record<string, number> = {
    10: ascendant,
    11: midheaven,
    13: vertex,
    14: eastPoint,
    18: ascendant + 180,
    19: midheaven + 180,
  };
  const opposite = (position?: Position) =>
    position && { ...position, longitude: circle(position.longitude + 180) };
  const fortune = () => {
    const [sun, moon] = [body('0')!.longitude, body('1')!.longitude];
    const way = isAbove(sun, ascendant) ? moon - sun : sun - moon;
    return circle(ascendant + way);
  };
  return (code) => {
    // Angles run round once a day: as points of a chart they stand still.
    if (code in angles) return { longitude: circle(angles[code]!), speed: 0 };
    if (code === 'pFortune') return { longitude: fortune(), speed: 0 };
    return code === '21' ? opposite(body('m')) : body(code);
  };
}

/** Where Aries begins at a time. */
export type Zodiac = (time: AstroTime) => number;

export const tropical: Zodiac = () => 0;
/** The fixed stars stay behind the equinox. */
export const sidereal: Zodiac = ({ tt }) => 23.85 + (0.01397 * tt) / 365.25;

export function skyAt({ time, latitude, longitude }: Moment, zodiac: Zodiac): Sky {
  const horizon = {
    culminating: SiderealTime(time) * 15 + longitude,
    latitude,
    tilt: e_tilt(time).tobl,
  };
  return { horizon, points: complete(horizon, (code) => bodyAt(code, time)), aries: zodiac(time) };
}

/** The last time up to `until` that the Sun or the Moon stood where it stood at a birth. */
export function lastReturn(code: '0' | '1', birth: AstroTime, until: AstroTime, zodiac: Zodiac) {
  const at = (time: AstroTime) => {
    const { longitude, speed } = bodyAt(code, time)!;
    return { longitude: longitude - zodiac(time), speed };
  };
  const goal = at(birth).longitude;
  const meanSpeed = code === '0' ? 360 / year : 360 / month;
  let time = until.AddDays(-circle(at(until).longitude - goal) / meanSpeed);
  for (let round = 0; round < 6; round += 1) {
    const { longitude, speed } = at(time);
    time = time.AddDays(arc(longitude, goal) / speed);
  }
  return time;
}

/** Halfway between two skies, point by point; the houses follow from the middle midheaven. */
export function compose(one: Sky, other: Sky): Sky {
  const [tilt, latitude] = (['tilt', 'latitude'] as const).map(
    (key) => (one.horizon[key] + other.horizon[key]) / 2,
  ) as [number, number];
  const midheaven = middle(one.points('11')!.longitude, other.points('11')!.longitude);
  const horizon = {
    culminating: atan2(sin(midheaven) * cos(tilt), cos(midheaven)),
    latitude,
    tilt,
  };
  const points = complete(horizon, (code) => {
    const [first, second] = [one.points(code), other.points(code)];
    return (
      first &&
      second && {
        longitude: middle(first.longitude, second.longitude),
        speed: (first.speed + second.speed) / 2,
      }
    );
  });
  return { horizon, points, aries: (one.aries + other.aries) / 2 };
}

/** Every point moved on by the same arc. */
export const direct = (sky: Sky, way: number, speed: number): Sky => ({
  ...sky,
  points: (code) => {
    const position = sky.points(code);
    return position && { longitude: circle(position.longitude + way), speed };
  },
});
