import { acos, arc, asin, atan, atan2, circle, cos, sin, tan } from './angles';

/** How the sky stands over a place. */
export interface Horizon {
  /** The right ascension that culminates. */
  culminating: number;
  latitude: number;
  /** Between equator and ecliptic. */
  tilt: number;
}

interface Angles {
  ascendant: number;
  midheaven: number;
  /** Where the ecliptic crosses the prime vertical in the west. */
  vertex: number;
  eastPoint: number;
}

/** The longitude that rises together with a point of the equator where the pole is this high. */
const rising = (tilt: number, equator: number, pole = 0) =>
  circle(atan2(sin(equator), cos(equator) * cos(tilt) - tan(pole) * sin(tilt)));

const colatitude = (latitude: number) => (latitude < 0 ? -90 : 90) - latitude;

export function anglesOf({ culminating, latitude, tilt }: Horizon): Angles {
  const midheaven = rising(tilt, culminating);
  const ascendant = rising(tilt, culminating + 90, latitude);
  const vertex = rising(tilt, culminating - 90, colatitude(latitude));
  return {
    midheaven,
    // Near the poles and the equator the two points change sides; the midheaven stays between.
    ascendant: arc(midheaven, ascendant) < 0 ? circle(ascendant + 180) : ascendant,
    vertex: arc(midheaven, vertex) > 0 ? circle(vertex + 180) : vertex,
    eastPoint: rising(tilt, culminating + 90),
  };
}

/**
 * The twelve cusps; a system that does not work at a place may give nonsense.
 * Signs begin at `aries`.
 */
type System = (horizon: Horizon, angles: Angles, aries: number) => number[];

const twelve = (cusp: (turn: number) => number) =>
  Array.from({ length: 12 }, (_, index) => cusp(30 * index));

/** Most systems only differ in the cusps 11, 12, 2 and 3, at 30, 60, 120 and 150 from culmination. */
function between(first: number, tenth: number, cusp: (step: number) => number) {
  const [eleventh, twelfth, second, third] = [30, 60, 120, 150].map(cusp) as [
    number,
    number,
    number,
    number,
  ];
  const west = [tenth, eleventh, twelfth].map((longitude) => longitude + 180);
  const east = [first, second, third];
  return [...east, ...west, ...east.map((longitude) => longitude + 180), tenth, eleventh, twelfth];
}

const declination = (tilt: number, longitude: number) => asin(sin(tilt) * sin(longitude));

/** How much more than a quarter turn a point of this declination takes from rising to culmination. */
const surplus = (height: number, latitude: number) => asin(tan(height) * tan(latitude));

/** Every cusp has gone its share of its own way from the horizon to the meridian. */
const placidus: System = ({ culminating, latitude, tilt }, { ascendant, midheaven }) =>
  between(ascendant, midheaven, (step) => {
    const share = Math.min(step, 180 - step) / 90;
    let cusp = rising(tilt, culminating + step);
    for (let round = 0, change = 1; round < 100 && change > 1e-6; round += 1) {
      const height = declination(tilt, cusp) || 1e-9;
      const pole = atan(sin(share * surplus(height, latitude)) / tan(height));
      const next = rising(tilt, culminating + step, pole);
      change = Math.abs(arc(cusp, next));
      cusp = next;
    }
    return cusp;
  });

/** The midheaven's way up from the horizon, in three equal times. */
const koch: System = ({ culminating, latitude, tilt }, { ascendant, midheaven }) => {
  const third = surplus(declination(tilt, midheaven), latitude) / 3;
  return between(ascendant, midheaven, (step) =>
    rising(tilt, culminating + step + ((step - 90) / 30) * third, latitude),
  );
};

/** The quarters between the angles, each in three. */
const porphyrius: System = (_, { ascendant, midheaven }) => {
  const east = arc(midheaven, ascendant);
  return between(ascendant, midheaven, (step) =>
    step < 90 ? midheaven + (east * step) / 90 : ascendant + ((180 - east) * (step - 90)) / 90,
  );
};

/** The equator in twelve, seen along circles through north and south of the horizon. */
const regiomontanus: System = ({ culminating, latitude, tilt }, { ascendant, midheaven }) =>
  between(ascendant, midheaven, (step) =>
    rising(tilt, culminating + step, atan(tan(latitude) * sin(step))),
  );

/** The prime vertical in twelve, along the same circles. */
const campanus: System = ({ culminating, latitude, tilt }, { ascendant, midheaven }) =>
  between(ascendant, midheaven, (step) => {
    const equator = atan2(sin(step - 90), cos(step - 90) * cos(latitude));
    return rising(tilt, culminating + 90 + equator, asin(sin(latitude) * sin(step)));
  });

/** The horizon in twelve: the prime vertical of the place a quarter of the world away. */
const horizontal: System = ({ culminating, latitude, tilt }, { midheaven, vertex }) =>
  campanus(
    { culminating: culminating + 180, latitude: colatitude(latitude), tilt },
    { ascendant: vertex, midheaven: midheaven + 180, vertex, eastPoint: vertex },
    0,
  ).map((longitude) => longitude + 180);

const topocentric: System = ({ culminating, latitude, tilt }, { ascendant, midheaven }) =>
  between(ascendant, midheaven, (step) =>
    rising(tilt, culminating + step, atan((tan(latitude) * Math.min(step, 180 - step)) / 90)),
  );

/** The ascendant's own way from the horizon to the meridian, by day and by night, in three. */
const alcabitus: System = ({ culminating, latitude, tilt }, { ascendant, midheaven }) => {
  const day = acos(-tan(latitude) * tan(declination(tilt, ascendant)));
  const night = 180 - day;
  return between(ascendant, midheaven, (step) =>
    rising(tilt, culminating + (step < 90 ? (day * step) / 90 : 180 - (night * (180 - step)) / 90)),
  );
};

/** The circle through ascendant and zenith in twelve, brought to the ecliptic by hour circles. */
const krusinski: System = ({ culminating, latitude, tilt }, { ascendant }) =>
  twelve((turn) => {
    const x = cos(ascendant) * cos(turn) - cos(latitude) * cos(culminating) * sin(turn);
    const y = sin(ascendant) * cos(tilt) * cos(turn) - cos(latitude) * sin(culminating) * sin(turn);
    return rising(tilt, atan2(y, x));
  });

/** By the letter that settings know them by. */
const systems: Record<string, System> = {
  K: koch,
  P: placidus,
  O: porphyrius,
  R: regiomontanus,
  C: campanus,
  E: (_, { ascendant }) => twelve((turn) => ascendant + turn),
  V: (_, { ascendant }) => twelve((turn) => ascendant - 15 + turn),
  W: (_, { ascendant }, aries) => {
    const inSign = circle(ascendant - aries) % 30;
    return twelve((turn) => ascendant - inSign + turn);
  },
  X: ({ culminating, tilt }) => twelve((turn) => rising(tilt, culminating + 90 + turn)),
  H: horizontal,
  T: topocentric,
  B: alcabitus,
  M: ({ culminating, tilt }) =>
    twelve((turn) => {
      const equator = culminating + 90 + turn;
      return atan2(sin(equator) * cos(tilt), cos(equator));
    }),
  U: krusinski,
};

const failsNearPoles = ['P', 'K'];

/** Cusps from house 1 on. Where a system has none, the quarters are divided evenly. */
export function cuspsOf(code: string, horizon: Horizon, aries = 0) {
  const angles = anglesOf(horizon);
  const isPolar = Math.abs(horizon.latitude) >= 90 - horizon.tilt;
  if (isPolar && failsNearPoles.includes(code)) return porphyrius(horizon, angles, aries);
  const cusps = (systems[code] ?? placidus)(horizon, angles, aries);
  const round = cusps.reduce(
    (sum, cusp, index) => sum + circle(cusps[(index + 1) % 12]! - cusp),
    0,
  );
  return Math.abs(round - 360) < 1e-6 ? cusps : porphyrius(horizon, angles, aries);
}
