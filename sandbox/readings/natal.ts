/*
 * Builds the reading of one birth chart out of phrase tables. The chart is computed once; its
 * points are then weighed into shares, told one by one by sign and by house, and paired into
 * aspects. The ascendant counts for the shares and the signs, but not for the houses and aspects.
 * Questions get their askers and numbers from their own wording, so nothing has to be stored.
 */
import type {
  ChartPlanet,
  ConstituteGroup,
  NatalAspectItem,
  NatalPlacementItem,
  NatalReading,
  RelationQuestionGroup,
} from '#/api/charts';
import { wholePercents } from '../birth/character';
import { chartMasters } from '../data/chartMasters';
import { chartOf } from '../sky/chart';
import type { Moment } from '../sky/sky';
import { aspectWords, groupWords, houseWords, planetWords, signWords } from './phrases';

/** How wide an aspect may be to be worth a text. */
export const orbs = { phase: { 0: 7, 60: 4, 90: 6, 120: 6, 180: 7 }, planetDegree: {} };

/** Sun, Moon and ascendant carry a chart, the quick planets colour it. */
const weights: Record<string, number> = { 0: 4, 1: 4, 10: 4, 2: 2, 3: 2, 4: 2 };
/**
 * A code without an entry weighs 1, so the ten planets and the ascendant come to 12 + 6 + 5 = 23.
 */
const weightOf = ({ code_name }: ChartPlanet) => weights[code_name] ?? 1;

const ASCENDANT = '10';
const MOST_ASPECTS = 8;

export function natalReading(birth: Moment): NatalReading {
  const chart = chartOf(
    {
      ...orbs,
      starChartName: 'natal',
      hSys: 'P',
      planets: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9],
      virtual: [ASCENDANT],
      planetXs: [],
      planetXf: [],
      format: 1,
      ay: -1,
    },
    [birth],
    birth.time,
  )!;
  const ascendant = chart.planet.find(({ code_name }) => code_name === ASCENDANT)!;
  const planets = chart.planet.filter((point) => point !== ascendant);
  // The cast relies on Sun and Moon coming first, as they do in the planets asked for above.
  const [sun, moon, ...others] = planets as [ChartPlanet, ChartPlanet, ...ChartPlanet[]];
  return {
    attributeConstitutes: group('attributes', chart.planet),
    elementalConstitutes: group('elements', chart.planet),
    traitConstitutes: group('modes', chart.planet),
    constellation: inSigns([sun, moon, ascendant, ...others]),
    fallingPalace: planets.map(inHouse),
    phase: aspects(planets),
    masterInfo: chartMasters.single,
  };
}

function group(kind: keyof typeof groupWords, points: ChartPlanet[]): ConstituteGroup {
  const { shares, questions } = groupWords[kind];
  // Signs are numbered round the zodiac, so the remainder gives a point's share: with four
  // elements, Gemini, number 2, belongs to the third.
  const members = shares.map((_, place) =>
    points.filter(({ sign }) => sign.sign_id % shares.length === place),
  );
  const percents = wholePercents(
    members.map((inside) => inside.reduce((sum, point) => sum + weightOf(point), 0)),
  );
  // Places in percents match those in shares. On a tie the first one wins. A share of zero drops
  // out of detail, yet it can still be the one described as the least.
  const most = percents.indexOf(Math.max(...percents));
  const least = percents.indexOf(Math.min(...percents));
  const names = members[most]!.map(({ planet_chinese }) => planet_chinese).join('、');
  return {
    detail: shares.flatMap(({ title, type }, place) =>
      percents[place] ? { title, type, proportion: percents[place] / 100 } : [],
    ),
    description: `${shares[most]!.much}。${names}都在${shares[most]!.type}星座。${shares[least]!.little}。`,
    question: asked(questions),
  };
}

const planetPicture = (name: string) => `/pictures/chart/planet/${name}.svg`;

function inSigns(points: ChartPlanet[]): NatalPlacementItem[] {
  // Counts the points already told in each sign, so that the next one there gets another sentence:
  // Moon, Venus and Saturn in Taurus take says 0, 1 and 2, starting over where the list ends.
  const told = signWords.map(() => 0);
  return points.flatMap(({ code_name, planet_chinese, sign: { sign_id, sign_chinese } }) => {
    const { about, bySign, questions } = planetWords[code_name]!;
    // Points without texts by sign are left out here, before the count goes up.
    if (!bySign) return [];
    const { traits, says } = signWords[sign_id]!;
    const also = says[told[sign_id]!++ % says.length];
    return {
      title: `${planet_chinese}在${sign_chinese}座`,
      planetImages: planetPicture(planet_chinese),
      constellationImages: `/pictures/chart/sign/${sign_chinese}.svg`,
      summarize: traits,
      explain: `${about}。在${sign_chinese}座的你，${bySign[sign_id % 4]}。${also}。`,
      question: asked(questions),
    };
  });
}

function inHouse({ code_name, planet_chinese, house_id }: ChartPlanet): NatalPlacementItem {
  const { about, brings, tip, questions } = planetWords[code_name]!;
  // Houses count from 1, their texts from 0.
  const [topic, when, question] = houseWords[house_id - 1]!;
  return {
    title: `${planet_chinese}在第${house_id}宫`,
    planetImages: planetPicture(planet_chinese),
    summarize: topic,
    explain: `${about}。${when}，你${brings}。${tip}。`,
    question: asked([question, questions[0]!]),
  };
}

/** The closest first. */
function aspects(planets: ChartPlanet[]): NatalAspectItem[] {
  const told: Record<number, number> = {};
  return planets
    .flatMap((left, place) =>
      planets.slice(place + 1).flatMap((right) => {
        // A planet lists its aspects under the Chinese name of the other one, hence the match by
        // name. The slice above pairs each planet only with later ones, so no pair is told twice.
        const found = left.planet_allow_degree.find(
          ({ planet_chinese }) => planet_chinese === right.planet_chinese,
        );
        // The distance from the exact angle in arc minutes: 2°15′ becomes 135. A pair without an
        // aspect gives an empty list, which flatMap drops.
        return found ? { left, right, angle: found.allow, off: found.deg * 60 + found.min } : [];
      }),
    )
    .sort((one, other) => one.off - other.off)
    .slice(0, MOST_ASPECTS)
    .map(({ left, right, angle }) => {
      // Counted after sorting and cutting, so the two texts for an angle alternate in the order
      // shown: 0, 1, 0.
      const times = told[angle] ?? 0;
      told[angle] = times + 1;
      const say = aspectWords[angle]![times % 2]!;
      return {
        leftPlanet: left.planet_chinese,
        rightPlanet: right.planet_chinese,
        leftPlanetImages: planetPicture(left.planet_chinese),
        rightPlanetImages: planetPicture(right.planet_chinese),
        degree: angle,
        explain: say(planetWords[left.code_name]!.wish, planetWords[right.code_name]!.wish),
      };
    });
}

const askers = ['小雨', '阿宁', '北岛', '可可', '南风', '一一', '木子'];

/** The questions with those who asked them before; the same ones every time. */
function asked(questions: string[]): RelationQuestionGroup {
  // Stays between 0 and 15012. The text "AB" gives 65 × 31 + 66 = 2081, hence useNum 2381, topicId
  // 3081 and the askers at 2, 3 and 4. Rewording a question can therefore move its topicId, and
  // two different texts may share one.
  const number = [...questions.join('')].reduce(
    (sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 15_013,
    0,
  );
  const avatarOf = (step: number) =>
    `/pictures/avatar/${askers[(number + step) % askers.length]}.svg`;
  return {
    relationQuestionList: questions,
    avatarList: [0, 1, 2].map(avatarOf),
    useNum: 300 + number,
    topicId: 1000 + number,
  };
}
