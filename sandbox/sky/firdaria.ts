/*
 * Divides a life into planetary periods and their sevenths, and finds the part that is running
 * now. firdaria walks the rulers in day or night order, letting age carry the end of one period
 * into the start of the next, and partsOf splits each span. Times stay in milliseconds until
 * period rounds them to seconds.
 */
import type { ChartData, FirdariaPeriod } from '#/api/charts';
import { points } from './points';

/** The seven planets from one to the next, as periods and their parts follow each other. */
const planets = ['0', '3', '2', '1', '6', '5', '4'];
const nodes = ['m', '21'];
const years: Record<string, number> = { 0: 10, 3: 8, 2: 13, 1: 9, 6: 11, 5: 12, 4: 7, m: 3, 21: 2 };
/**
 * The sum of all the years above; the two must change together, or rounds would overlap or leave
 * gaps.
 */
const round = 75;

const byDay = [...planets, ...nodes];
const byNight = ['1', '6', '5', '4', ...nodes, '0', '3', '2'];

/**
 * Works on a copy, so the birth date stays unchanged. Someone born on 29 February gets 1 March in
 * common years.
 */
function birthday(birth: Date, age: number) {
  const date = new Date(birth);
  date.setUTCFullYear(date.getUTCFullYear() + age);
  return date.getTime();
}

interface Span {
  start: number;
  end: number;
  age: number;
  years: number;
}

function period(ruler: string, part: string | undefined, span: Span): FirdariaPeriod {
  const big = points[ruler]!;
  const planet = points[part ?? ruler]!;
  const age = (value: number) => Math.round(value * 10) / 10;
  return {
    big: big.english,
    big_font: big.font,
    big_chinese: big.chinese,
    planet: planet.english,
    planet_font: planet.font,
    planet_chinese: planet.chinese,
    age: age(span.age),
    time_start: Math.round(span.start / 1000),
    time_end: Math.round(span.end / 1000),
    age_start: age(span.age),
    age_end: age(span.age + span.years),
    showbig: part !== undefined,
  };
}

/** Each planet shares its years with the six that follow; the nodes keep theirs whole. */
function partsOf(ruler: string, { start, end, age, years }: Span) {
  if (nodes.includes(ruler)) return [period(ruler, undefined, { start, end, age, years })];
  // The parts start with the ruler itself and wrap around: for the Moon, at index 3, the fifth
  // part is planets[7 % 7], the Sun.
  const first = planets.indexOf(ruler);
  return planets.map((_, index) =>
    period(ruler, planets[(first + index) % 7]!, {
      start: start + ((end - start) * index) / 7,
      end: start + ((end - start) * (index + 1)) / 7,
      age: age + (years * index) / 7,
      years: years / 7,
    }),
  );
}

/** The periods of a life; after 75 years they begin again. */
export function firdaria(birth: Date, isDay: boolean, now: Date): ChartData['developed'] {
  let age = 0;
  // Skips the rounds already completed: at 80 the list starts from age 75.
  while (birthday(birth, age + round) <= now.getTime()) age += round;
  const big: FirdariaPeriod[] = [];
  const small: FirdariaPeriod[] = [];
  for (const ruler of isDay ? byDay : byNight) {
    const length = years[ruler]!;
    const span = {
      start: birthday(birth, age),
      end: birthday(birth, age + length),
      age,
      years: length,
    };
    big.push(period(ruler, undefined, span));
    small.push(...partsOf(ruler, span));
    age += length;
  }
  const seconds = now.getTime() / 1000;
  // An index into small, not big. The end is exclusive, so a moment on a boundary belongs to the
  // later part.
  const present = small.findIndex((part) => part.time_start <= seconds && seconds < part.time_end);
  const { time_start, time_end } = small[present] ?? { time_start: NaN, time_end: NaN };
  return {
    big,
    small,
    // Before the birth there is no present period: JSON turns NaN into null.
    this_year: present < 0 ? NaN : present,
    this_year_vole: (seconds - time_start) / (time_end - time_start),
  };
}
