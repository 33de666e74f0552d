/*
 * Answers a chart question with finished chart data: the house ring, the sign ring and one or two
 * rings of points. chartOf gets its skies from skiesOf and takes the cusps from the inner one,
 * while place turns the wanted codes into points measured from their sky's aries. recordsOf then
 * joins each point with its house, aspects and dignities. Both rings are read against the inner
 * cusps, and with two rings the aspects run across from one to the other.
 */
import type { AstroTime } from 'astronomy-engine';
import type { ChartAspect, ChartData, ChartHouse, ChartPlanet, ChartRequest } from '#/api/charts';
import { arc, circle } from './angles';
import { skiesOf } from './chartTypes';
import { dignities } from './dignities';
import { firdaria } from './firdaria';
import { cuspsOf } from './houses';
import { points } from './points';
import { dial, signIndex, signPosition, signRing, signs } from './signs';
import { isAbove, type Moment, type Sky, sidereal, tropical } from './sky';

/** A point of a chart, in the chart's zodiac. */
interface Placed {
  code: string;
  longitude: number;
  speed: number;
  /** The speed that brings aspects about. */
  pace: number;
}

/** Without the last digits, which would put a cusp at 30° a hair before its sign. */
const tidy = (angle: number) => (Math.round(circle(angle) * 1e6) / 1e6) % 360;

/** The wanted points of a sky; those that nobody computes are left out. */
function place(sky: Sky, codes: string[], isFixed = false): Placed[] {
  return codes.flatMap((code) => {
    // The codes come from the request, so hasOwn keeps unknown ones, and inherited names such as
    // toString, away from the sky and the later name lookups.
    const position = Object.hasOwn(points, code) && sky.points(code);
    if (!position) return [];
    const { longitude, speed } = position;
    // A fixed point keeps its real speed for the record but gets pace 0, so aspects between two
    // rings form and part by the outer points' motion alone.
    return { code, longitude: tidy(longitude - sky.aries), speed, pace: isFixed ? 0 : speed };
  });
}

const houseNames = [
  '命',
  '财帛',
  '兄弟',
  '田宅',
  '子女',
  '奴仆',
  '夫妻',
  '疾厄',
  '迁移',
  '官禄',
  '福德',
  '玄秘',
];

const angleCodes = ['10', '11', '18', '19'];

function houseRing(cusps: number[], angles: Placed[], isModern: boolean): ChartHouse[] {
  return cusps.map((longitude, index) => {
    const [classical, modern] = signs[signIndex(longitude)]!.rulers as [number, number?];
    const rulers = isModern && modern !== undefined ? [modern, classical] : [classical];
    // The tolerance takes up rounding. In systems whose cusps miss the angles nothing is found,
    // and the field is left out.
    const angle = angles.find((point) => Math.abs(arc(point.longitude, longitude)) < 1e-4);
    return {
      house_id: index + 1,
      longitude,
      sign: signPosition(longitude),
      house_life: `${houseNames[index]}宫`,
      ...(angle && { planet_chinese: points[angle.code]!.chinese }),
      main_planet: rulers.map((code) => ({
        planet_chinese: points[code]!.chinese,
        planet_font: points[code]!.font,
        code_name: String(code),
      })),
    };
  });
}

/** The house that a longitude lies in, and how far. A point on a cusp belongs to the new house. */
function inHouse(longitude: number, cusps: number[]) {
  // Degrees gone forward since the cusp, across 0° too: from a cusp at 350° to a point at 5° it is
  // 15. Without the small addition, a point a hair before a cusp would count as almost 360° past
  // it.
  const past = (cusp: number) => circle(longitude - cusp + 1e-5);
  const nearest = Math.min(...cusps.map(past));
  const { deg, min } = dial(nearest);
  return {
    house_id: cusps.findIndex((cusp) => past(cusp) === nearest) + 1,
    house_deg: deg,
    house_min: min,
  };
}

type Orbs = Pick<ChartRequest, 'phase' | 'planetDegree'>;

/** The closest aspect between two points, if there is any within the orbs. */
function aspect(one: Placed, other: Placed, { phase, planetDegree }: Orbs) {
  const apart = arc(one.longitude, other.longitude);
  // The larger allowance of the two widens the aspect's own orb; they are not added up. With orb 5
  // and allowances 2 and 1, 7° off still counts.
  const room = Math.max(planetDegree[one.code] ?? 0, planetDegree[other.code] ?? 0);
  const [closest] = Object.entries(phase)
    .map(([angle, orb]) => ({ angle: Number(angle), off: Math.abs(apart) - Number(angle), orb }))
    .filter(({ off, orb }) => Math.abs(off) <= orb + room)
    .sort((a, b) => Math.abs(a.off) - Math.abs(b.off));
  if (!closest) return undefined;
  const { angle, off } = closest;
  // How fast the distance grows, whichever side the other point is on. At 10° and 98° a square is
  // off by -2; if only the other moves, at 1 a day, opening is 1 and in_out becomes 1, closing in.
  // It is -1 when parting and 0 when exact or equally fast.
  const opening = (other.pace - one.pace) * Math.sign(apart);
  const { chinese, font } = points[other.code]!;
  const found: ChartAspect = {
    current_longitude: other.longitude,
    allow: angle,
    ...dial(Math.abs(off)),
    in_out: -Math.sign(off * opening) || 0,
    planet_font: font,
    planet_chinese: chinese,
  };
  return found;
}

interface Ring {
  sky: Sky;
  members: Placed[];
  /** Whom the members can be in aspect to. */
  partners: Placed[];
}

function recordsOf({ sky, members, partners }: Ring, cusps: number[], orbs: Orbs): ChartPlanet[] {
  // Dignities go by the Sun and ascendant of the ring's own sky, although the houses are the inner
  // sky's.
  const lights = lightsOf(sky);
  return members.map((point) => {
    const { code, longitude, speed } = point;
    const { english, chinese, font } = points[code]!;
    // Compared by identity, not by code: a point skips itself, yet still meets its namesake in the
    // other ring.
    const others = partners.filter((other) => other !== point);
    return {
      code_name: code,
      planet_english: english,
      planet_chinese: chinese,
      planet_font: font,
      longitude,
      speed,
      ...inHouse(longitude, cusps),
      sign: signPosition(longitude),
      planet_allow_degree: others.flatMap((other) => aspect(point, other, orbs) ?? []),
      ...dignities(code, longitude, lights),
    };
  });
}

/**
 * Asked of the sky directly, so the result does not depend on the request listing these two
 * points.
 */
const lightsOf = (sky: Sky) => ({
  sun: circle(sky.points('0')!.longitude - sky.aries),
  ascendant: circle(sky.points('10')!.longitude - sky.aries),
});

/** Who asks is settled: what is left is the sky. */
export type ChartQuestion = Omit<ChartRequest, 'profilesIds' | 'profilesInfos' | 'transitday'>;

/** The whole chart; nothing when it cannot be made of these births. */
export function chartOf(
  question: ChartQuestion,
  births: Moment[],
  now: AstroTime,
): ChartData | undefined {
  const { starChartName, ay, format, hSys } = question;
  const zodiac = ay === 0 ? sidereal : tropical;
  const [inner, outer] = skiesOf(starChartName, births, now, zodiac) ?? [];
  if (!inner) return undefined;

  const codes = [...question.planets, ...(question.virtual ?? [])].map(String);
  // cuspsOf answers in the sky's own longitudes and uses aries just to find where signs begin; the
  // subtraction brings the cusps into the chart's zodiac.
  const cusps = cuspsOf(hSys, inner.horizon, inner.aries).map((cusp) => tidy(cusp - inner.aries));
  const near = place(inner, codes, outer !== undefined);
  const far = outer && place(outer, codes);
  const { sun, ascendant } = lightsOf(inner);
  return {
    house: houseRing(cusps, place(inner, angleCodes), format === 1),
    sign: signRing,
    planet: recordsOf({ sky: inner, members: near, partners: far ?? near }, cusps, question),
    ...(outer &&
      far && {
        planet_second: recordsOf({ sky: outer, members: far, partners: near }, cusps, question),
      }),
    ...(starChartName === 'developed' && {
      developed: firdaria(births[0]!.time.date, isAbove(sun, ascendant), now.date),
    }),
  };
}
