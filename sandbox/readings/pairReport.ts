/*
 * Writes the long report on two people as one string of HTML. The profiles become births first;
 * without both, only the title and a notice come back. Otherwise scoresOf explains the six scores
 * with the signs behind them, and partOf tells, once in each direction, what one person's planets
 * do in the other's houses. Text passes through the small helpers below, which escape it.
 */
import type { ChartPlanet } from '#/api/charts';
import type { ArchiveProfile } from '#/api/profiles';
import { hasTime } from '../birth/clock';
import { escaped } from '../pictures/kit';
import { birthOfProfile } from '../sky/birth';
import { type Partner, synastryOf, visitsOf } from './pair';
import { type ScoreWords, scoreWords, visitTips } from './pairPhrases';
import { comparedPlanets, relationshipScores } from './relationshipScores';

const heading = (title: string) => `<div class="normalTitle">${escaped(title)}</div>`;
const subheading = (title: string) => `<p class="smallTitle">${escaped(title)}</p>`;
/**
 * Escaping comes before the line breaks; the other way round, the br tags would be escaped too and
 * show as text.
 */
const paragraph = (text: string) =>
  `<p class="content">${escaped(text).replaceAll('\n', '<br>')}</p>`;
const RULE = '<div class="cutline"></div>';

/**
 * The middle of the range of scores, 48 to 96; a score of exactly 72 gets the high text.
 */
const HIGH = 72;

/** The two planets that a score compares, each in its sign. */
function compared(pair: Partner[], planets: ChartPlanet[], { planets: words }: ScoreWords) {
  // Each side has its own list of texts, because a score may compare two different planets. The
  // planets must come in the order of the pair.
  const [mine, theirs] = planets.map(({ sign }, side) => words[side]![sign.sign_id % 4]);
  const [first, second] = planets.map(
    ({ planet_chinese, sign }, side) =>
      `${pair[side]!.nickname}的${planet_chinese}在${sign.sign_chinese}座`,
  );
  return mine === theirs
    ? `${first}，${second}，你们都${mine}。`
    : `${first}，${mine}；${second}，${theirs}。`;
}

function scoresOf(pair: [Partner, Partner]) {
  const [one, other] = pair;
  const { planet, planet_second } = synastryOf(one, other);
  const scores = relationshipScores(one.birth.time, other.birth.time);
  // Finds the title by the value of the score, so it works only for a number taken from scores; of
  // equal ones the first is named.
  const titled = (score: number) => `「${scoreWords[scores.indexOf(score)]!.title}」`;
  return [
    paragraph(
      `六个方面里，你们最合拍的是${titled(Math.max(...scores))}，最值得花心思的是${titled(Math.min(...scores))}。分数说的是省不省力，不是好不好：低的地方多用一点心，常常比高的地方更让人亲近。`,
    ),
    ...scores.flatMap((score, place) => {
      const words = scoreWords[place]!;
      // The code's first character belongs to the first person, its second to the other: '50'
      // takes Jupiter from one ring and the Sun from the other.
      const planets = [planet, planet_second].map(
        (ring, side) => ring.find(({ code_name }) => code_name === comparedPlanets[place]![side])!,
      );
      return [
        subheading(words.title),
        `<p><span class="keyword">契合度：</span><span class="keywordContent">${score}分</span></p>`,
        paragraph(compared(pair, planets, words)),
        paragraph(score >= HIGH ? words.high : words.low),
      ];
    }),
  ];
}

/**
 * The position in the list serves as the key into visitTips, so its keys must run from 0 without
 * gaps, and no higher than 6, the last planet that synastryOf asks for. The way picks the tip for
 * the direction of the visit.
 */
const partOf = (guest: Partner, host: Partner, way: 0 | 1) => [
  subheading(`${guest.nickname}走进${host.nickname}的生活`),
  ...visitsOf(Object.keys(visitTips), guest, host).map(({ visit }, code) =>
    paragraph(visit + visitTips[code]![way]),
  ),
];

/** The report about two people, as HTML in the classes that the application styles. */
export function pairReport(profiles: ArchiveProfile[]) {
  const title = heading(`${profiles.map(({ nickname }) => nickname).join('与')}的相处`);
  const [one, other] = profiles.map((profile) => {
    const birth = birthOfProfile(profile);
    return birth && { nickname: profile.nickname, birth };
  });
  // A profile that gives no birth leaves its place empty, and no chart can be computed for it.
  if (!one || !other)
    return title + paragraph('档案里缺少出生日期，排不出两个人的星图。请联系客服处理这份订单。');
  // The notice about noon appears as soon as one of the two has no birth time, since the houses
  // that follow depend on it.
  return [
    title,
    ...scoresOf([one, other]),
    RULE,
    heading('走进彼此的生活'),
    ...(profiles.every(hasTime)
      ? []
      : [paragraph('有一方的出生时间不确定，我们按正午来排，下面的内容请当作参考。')]),
    ...partOf(other, one, 0),
    ...partOf(one, other, 1),
    RULE,
    heading('给你们的话'),
    paragraph(
      '读完以后，各自挑出最像对方的一句，和最不像的一句，念给对方听。像的地方，说声谢谢；不像的地方，就听对方讲讲真实的样子。没有哪张星图，比当面问一句更准。\n三个月后再回来读一遍，看看哪些变了，哪些还是老样子。',
    ),
    paragraph('星盘说的是倾向，不是结论。\n真正决定关系的，是你们每天怎么对待彼此。'),
  ].join('\n');
}
