import type { ChartPlanet } from '#/api/charts';
import { arc, circle } from './angles';
import { signIndex, signs } from './signs';

/** Planets are the codes of the settings: 0 Sun, 1 Moon, 2 Mercury … 6 Saturn. */
const exalted: Record<number, number> = { 0: 0, 1: 1, 3: 5, 5: 2, 6: 6, 9: 4, 11: 3 };

/** Rulers of fire, earth, air and water. */
const triplicities = { day: [0, 3, 6, 3], night: [5, 1, 2, 4] };

/** Each sign's five rulers, and where the stretch of each ends. */
const terms: [rulers: string, ...ends: number[]][] = [
  ['53246', 6, 14, 21, 26, 30],
  ['32564', 8, 15, 22, 26, 30],
  ['25364', 7, 13, 21, 25, 30],
  ['45236', 6, 13, 20, 27, 30],
  ['62354', 6, 13, 19, 25, 30],
  ['23564', 7, 13, 18, 24, 30],
  ['63524', 6, 11, 19, 24, 30],
  ['45326', 6, 14, 21, 27, 30],
  ['53264', 8, 14, 19, 25, 30],
  ['32546', 6, 12, 19, 25, 30],
  ['62354', 6, 12, 20, 25, 30],
  ['35246', 8, 14, 20, 26, 30],
];

/** Rulers of ten degrees each, over and over from Aries on. */
const faces = [4, 0, 3, 2, 1, 6, 5];

function termRuler(longitude: number) {
  const [rulers, ...ends] = terms[signIndex(longitude)]!;
  return Number(rulers[ends.findIndex((end) => longitude % 30 < end)]);
}

/** The classical points for the place in the zodiac. */
export function score(planet: number, longitude: number, isDay: boolean) {
  const sign = signIndex(longitude);
  const opposite = (sign + 6) % 12;
  const strengths = [
    signs[sign]!.rulers[0] === planet && 5,
    exalted[sign] === planet && 4,
    triplicities[isDay ? 'day' : 'night'][sign % 4] === planet && 3,
    termRuler(longitude) === planet && 2,
    faces[Math.floor(longitude / 10) % 7] === planet && 1,
  ];
  const sum = strengths.reduce<number>((total, each) => total + Number(each), 0);
  // A planet without any strength is a stranger there, and that counts against it.
  return (
    (sum || -5) -
    (signs[opposite]!.rulers[0] === planet ? 5 : 0) -
    (exalted[opposite] === planet ? 4 : 0)
  );
}

/** Belongs to the day; Mercury does while it rises before the Sun. */
const isDiurnal = (planet: number, isOriental: boolean) =>
  planet === 2 ? isOriental : [0, 5, 6].includes(planet);

/** What the tables say about the seven classical planets; nothing about other points. */
export function dignities(
  code: string,
  longitude: number,
  { sun, ascendant }: { sun: number; ascendant: number },
): Pick<ChartPlanet, 'congenital_score' | 'get_when' | 'noble_list'> {
  if (!/^[0-6]$/.test(code)) return {};
  const planet = Number(code);
  const isUp = (place: number) => circle(place - ascendant) >= 180;
  const isDay = isUp(sun);
  const isOriental = arc(longitude, sun) > 0;
  const isInTime = isDiurnal(planet, isOriental) === (isDay === isUp(longitude));
  return {
    congenital_score: { score: score(planet, longitude, isDay) },
    get_when: isInTime ? '得时' : '',
    noble_list: planet === 0 ? [] : [{ type: 6, str: isOriental ? '东方' : '西方' }],
  };
}
