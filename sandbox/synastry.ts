import { Body, Ecliptic, GeoVector, MakeTime } from 'astronomy-engine';

interface Birth {
  /** "1998-06-21" */
  birthdayStr: string;
  /** "08:30" */
  birthTimeStr: string;
  /** Hours ahead of UTC, "8.00". */
  birthplaceTz: string;
}

function moment({ birthdayStr, birthTimeStr, birthplaceTz }: Birth) {
  const local = Date.parse(`${birthdayStr}T${birthTimeStr}:00Z`);
  return new Date(local - Number(birthplaceTz) * 3_600_000);
}

const longitude = (body: Body, date: Date) => Ecliptic(GeoVector(body, MakeTime(date), true)).elon;

/** Whose planet meets whose in purpose, talk, growth, support, closeness and teamwork. */
const meetings = [
  [Body.Sun, Body.Sun],
  [Body.Mercury, Body.Mercury],
  [Body.Jupiter, Body.Sun],
  [Body.Saturn, Body.Moon],
  [Body.Venus, Body.Mars],
  [Body.Mars, Body.Mars],
] as const;

/** Six scores up to 100: high near a sextile, a trine or a conjunction, low near a square. */
export function relationshipScores(one: Birth, other: Birth) {
  const [first, second] = [moment(one), moment(other)];
  return meetings.map(([mine, theirs]) => {
    const angle = longitude(mine, first) - longitude(theirs, second);
    return Math.round(72 + 24 * Math.cos((6 * angle * Math.PI) / 180));
  });
}
