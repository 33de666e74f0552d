import type { FateCard, FateIndex, LuckTopic, LuckyQuery } from '#/api/luck';
import { chartMasters } from '../data/chartMasters';
import { topics } from '../data/tarot/topics';
import { points } from '../sky/points';
import { signIndex, signs } from '../sky/signs';
import type { Moment } from '../sky/sky';
import {
  angleWords,
  areaWords,
  overallWords,
  passingWords,
  seasonWords,
  touchedWords,
} from './fortunePhrases';
import {
  DAY,
  influencesOn,
  longitudeOn,
  MOON,
  moodsOn,
  type Natal,
  natalOf,
  SUN,
  spanOf,
  type Transit,
} from './transits';

/** The days of a day (type 1), a week (2) or a month (3); nothing for what is no date. */
export function daysOf({ date, type }: Pick<LuckyQuery, 'date' | 'type'>) {
  const text = type === 3 ? `${date}-01` : date;
  const first = new Date(/^[12]\d{3}-\d\d-\d\d$/.test(text) ? text : Number.NaN);
  // The engine takes 30 February for a day in March.
  if (first.toJSON()?.slice(0, 10) !== text) return undefined;
  const last = new Date(Date.UTC(first.getUTCFullYear(), first.getUTCMonth() + 1, 0));
  const length = [1, 7, last.getUTCDate()][type - 1];
  return length ? Array.from({ length }, (_, day) => +first / DAY + day) : undefined;
}

/** By code, from the Sun to Pluto: how much a planet counts, and how kind it is in a conjunction. */
const strengths = [1, 0.75, 0.7, 1, 1.1, 1.25, 1.25, 0.85, 0.8, 0.85];
const natures = [0.7, 0.5, 0.5, 1, -0.3, 1, -0.7, -0.3, -0.3, -0.4];

const weightOf = ({ planet, angle, closeness }: Transit) =>
  strengths[Number(planet)]! * (angle === 0 ? 1.2 : 1) * (0.25 + 0.75 * closeness);

/** From -1, it presses, to 1, it helps. The kind planets press only lightly. */
function toneOf({ planet, angle }: Transit) {
  const nature = natures[Number(planet)]!;
  if (angle === 0) return nature;
  if (angle === 60 || angle === 120) return angle / 120;
  return (angle === 90 ? -0.8 : -0.65) * (nature === 1 ? 0.4 : 1);
}

const effectOf = (transit: Transit) => weightOf(transit) * toneOf(transit);

/** With the planets and points that have most to do with each, and its topic of the cards. */
const areas = [
  { title: '爱情', codes: ['1', '3', '8', '10'], topicId: 26 },
  { title: '事业', codes: ['0', '2', '4', '6'], topicId: 28 },
  { title: '财富', codes: ['3', '5', '9'], topicId: 29 },
];

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
const mean = (values: number[]) => Math.round(sum(values) / values.length);

/** A day's score for each area, between 45 and 95. */
function scoresOn(day: number, natal: Natal) {
  const transits = [...influencesOn(day, natal), ...moodsOn(day, natal)];
  return areas.map(({ codes }) => {
    const share = ({ planet, point }: Transit) =>
      0.3 + (codes.includes(point) ? 0.6 : 0) + (codes.includes(planet) ? 0.3 : 0);
    const balance = sum(transits.map((transit) => effectOf(transit) * share(transit)));
    return Math.round(70 + 25 * Math.tanh(0.25 + balance / 2));
  });
}

/** An influence over a period: from its first day there on, with all that it weighs in it. */
interface Influence extends Transit {
  day: number;
  weight: number;
}

/** The heaviest first. */
function influencesIn(days: number[], natal: Natal) {
  const found = new Map<string, Influence>();
  for (const day of days) {
    for (const transit of influencesOn(day, natal)) {
      const influence = found.get(nameOf(transit)) ?? { ...transit, day, weight: 0 };
      influence.weight += weightOf(transit);
      found.set(nameOf(transit), influence);
    }
  }
  return [...found.values()].sort((one, other) => other.weight - one.weight);
}

const chinese = (code: string) => points[code]!.chinese;
const nameOf = ({ planet, angle, point }: Transit) =>
  `行运${chinese(planet)}${angleWords[angle]!.name}本命${chinese(point)}`;
const helps = (transit: Transit) => toneOf(transit) > 0;
const weatherOf = (transit: Transit) =>
  passingWords[transit.planet]![helps(transit) ? 'helps' : 'presses'];

/** Readable by day and by night. */
function levelOf(tone: number) {
  if (tone > 0) return ['顺势', '#3FA672'] as const;
  return tone > -0.5 ? (['留意', '#D98A32'] as const) : (['磨炼', '#E5626C'] as const);
}

function cardOf(influence: Influence, natal: Natal, area?: string) {
  const { planet, point, angle, day } = influence;
  const { titles, text, advice } = weatherOf(influence);
  const { title, where, whereIn, question } = touchedWords[point]!;
  const [fortuneLevel, levelColor] = levelOf(toneOf(influence));
  return {
    title: titles[area ? (area === '爱情' ? 1 : 2) : title],
    fortuneLevel,
    levelColor,
    levelBgColor: `${levelColor}24`,
    content: `${text}。这一次，它${angleWords[angle]!.how}${area ? whereIn[area] : where}。${advice}。`,
    square: nameOf(influence),
    ...spanOf(influence, day, natal),
    pic: [planet, point].map((code) => `/pictures/chart/planet/${chinese(code)}.svg`),
    question,
    masterInfo: chartMasters.single,
  } satisfies FateCard;
}

/** Up to three that last a week or more. One for each planet: a second would read much the same. */
function lastingOf([heaviest, ...others]: Influence[], natal: Natal, area?: string) {
  const told = new Set([heaviest && weatherOf(heaviest)]);
  const cards: ReturnType<typeof cardOf>[] = [];
  for (const influence of others) {
    if (cards.length === 3 || told.has(weatherOf(influence))) continue;
    const card = cardOf(influence, natal, area);
    if (card.startNum + card.endNum < 7) continue;
    told.add(weatherOf(influence));
    cards.push(card);
  }
  return cards;
}

const bandOf = (score: number) => (score < 63 ? 0 : score < 79 ? 1 : 2);

function topicOf(
  { title, topicId }: (typeof areas)[number],
  score: number,
  day: number,
): LuckTopic {
  const { master } = topics.find((topic) => topic.topicId === topicId)!;
  const { texts, question } = areaWords[title]![bandOf(score)];
  return {
    icon: `/pictures/fortune/area/${title}.svg`,
    title,
    content: texts.at(day % texts.length),
    question,
    hotTopicId: topicId,
    masterInfo: master,
  };
}

const signOn = (day: number, planet: string) => signIndex(longitudeOn(day, planet));

/**
 * What the sky of some days means for somebody. The same birth and days give the same answer. With an
 * area, its influences are read for that side of life alone.
 */
export function fortuneOf(birth: Moment, days: number[], area?: string) {
  const natal = natalOf(birth);
  const daily = days.map((day) => scoresOn(day, natal));
  const parts = areas.map((_, area) => mean(daily.map((scores) => scores[area]!)));
  const score = mean(daily.map(mean));

  const influences = influencesIn(days, natal);
  const [heaviest] = influences;
  // The slow planets have their cards; what is new about a time comes from the Sun up to Mars.
  const passing = influences.find((each) => each !== heaviest && Number(each.planet) <= 4);
  const best = influences.find(helps);
  const worst = influences.find((influence) => !helps(influence));

  const middle = days[days.length >> 1]!;
  const sun = signOn(middle, SUN);
  const moon = signOn(middle, MOON);
  const [, deed, luckyColor, luckyFoods] = seasonWords[moon]!;
  // Over a month the Moon visits every sign.
  const [mood] = seasonWords[days.length > 7 ? sun : moon]!;
  const period = { 1: '这一天', 7: '这一周' }[days.length] ?? '这个月';
  const summary = [
    `${period}${mood}`,
    overallWords[bandOf(score)],
    passing && weatherOf(passing).text,
  ];

  return {
    score,
    scoreInfos: areas.map(({ title }, area) => ({ title, score: parts[area]! })),
    signPic: [sun, moon].map((sign) => `/pictures/chart/sign/${signs[sign]!.chinese}.svg`),
    signDescribe: `日在${signs[sun]!.chinese} · 月在${signs[moon]!.chinese}`,
    todaySummarize: `${summary.filter(Boolean).join('。')}。`,
    luckyInfo: areas.map((area, place) => topicOf(area, parts[place]!, middle)),
    luckyNum: 1 + (Math.floor(longitudeOn(middle, MOON)) % 9),
    luckyColor,
    luckySign: `${signs[best ? signOn(middle, best.planet) : moon]!.chinese}座`,
    luckyFoods,
    favorableFor: [deed, ...(best ? weatherOf(best).deeds : ['早点休息'])],
    unfavorableFor: worst ? weatherOf(worst).deeds : ['想得太多'],
    moreImportant: heaviest ? cardOf(heaviest, natal, area) : null,
    continuous: lastingOf(influences, natal, area),
  } satisfies FateIndex;
}
