/*
 * Compares two people by their birth moments and puts the result into short texts. synastryOf sets
 * the planets of both in the houses of the first; visitsOf reads from it what one person brings
 * into the other's life, and pairReading joins it with the six scores. Who comes first matters:
 * the houses are that person's, and some scores compare different planets of the two, so swapping
 * them can change the result.
 */
import type { ChartPlanet, CompositeReading } from '#/api/charts';
import { chartOf } from '../sky/chart';
import type { Moment } from '../sky/sky';
import { orbs } from './natal';
import { houseWords, planetWords } from './phrases';
import { relationshipScores } from './relationshipScores';

export interface Partner {
  nickname: string;
  birth: Moment;
}

/** In the order of the scores: said for the lowest and for the highest one. */
const scoreWords = [
  ['想去的地方不太一样，大事先摊开来谈', '想去的地方差不多远，商量大事不费力'],
  ['同一句话常听成两个意思，重要的事多确认一遍', '一个说半句，另一个就懂了'],
  ['一个想快，一个想稳，需要轮流带路', '在一起时，都愿意试一试新的东西'],
  ['需要照顾的时候，总在等对方先猜到', '累的时候，有对方在就安心'],
  ['表达喜欢的方式不同，容易看漏对方的心意', '靠近是自然的事，不用特别安排'],
  ['做决定时都想拿主意，先说好谁来定', '分工清楚，做事有默契'],
] as const;

const elements = ['火', '土', '风', '水'];

/** Two suns by their elements, the smaller number first. */
const suns: Record<string, string> = {
  '00': '两团火，热闹是真热闹，吵起来也谁都不让。有共同的目标时，你们最好',
  '11': '两座山，不多话，却都在。日子会越过越稳，只是别忘了制造一点惊喜',
  '22': '两阵风，永远有话聊。聊完以后，记得把其中一件真的做掉',
  '33': '两片水，不用解释就懂。情绪也会互相传染，总要有一个人先上岸',
  '01': '火嫌土慢，土嫌火急。一个负责出发，一个负责到达，就是好搭档',
  '02': '风助火势，在一起总有新主意。慢下来的晚上，也值得学着享受',
  '03': '火要痛快，水要体贴。火学着放轻一点，水学着直说一点，就会很暖',
  '12': '土要落实，风要新鲜。一个想，一个做，谁也别嫌谁',
  '13': '水润着土，土托着水，是能过日子的组合。偶尔也一起去远一点的地方',
  '23': '风讲道理，水讲感受。先接住情绪，再讲道理，顺序对了就不吵',
};

/**
 * The average lies between 48 and 96, as each score is 72 plus or minus at most 24.
 */
const overallWords = (score: number) => {
  if (score >= 80) return '你们很容易听懂对方，节奏也合拍。把默契说出口，关系会走得更远。';
  if (score >= 65) return '你们有吸引也有分歧。多问一句“你是怎么想的”，差异就会变成互补。';
  return '你们看世界的方式很不一样。慢一点，先理解再回应，会看到彼此的好。';
};

/**
 * Each code needs texts by sign in planetWords, because inWords reads bySign without a check.
 */
const chapters = [
  { title: '说话的方式', code: '2', end: '听对方说完那一句，比自己说对更重要。' },
  { title: '爱的样子', code: '3', end: '没有谁爱得更多，只是样子不同。' },
  { title: '需要安慰的时候', code: '1', end: '记住对方要的，而不是自己会要的。' },
];

/** The planets of both, in the houses of the first. */
export function synastryOf(one: Partner, other: Partner) {
  // Only Sun to Saturn are asked for, so a lookup of a code above 6 in these rings finds nothing.
  const { planet, planet_second } = chartOf(
    {
      ...orbs,
      starChartName: 'synastryB',
      hSys: 'P',
      planets: [0, 1, 2, 3, 4, 5, 6],
      planetXs: [],
      planetXf: [],
      format: 1,
      ay: -1,
    },
    [one.birth, other.birth],
    one.birth.time,
  )!;
  return { planet, planet_second: planet_second! };
}

/** What the planets of the guest do in the houses of the host that they fall in, and when. */
export function visitsOf(codes: string[], guest: Partner, host: Partner) {
  // The host goes first because the houses are those of the first person; the guest's planets are
  // then the second ring.
  const { planet_second } = synastryOf(host, guest);
  return codes.map((code) => {
    const { house_id, planet_chinese } = planet_second.find(({ code_name }) => code_name === code)!;
    const [topic, time] = houseWords[house_id - 1]!;
    const when = host.nickname + time;
    return {
      when,
      visit: `${guest.nickname}的${planet_chinese}落在${host.nickname}的「${topic}」：${when}，${guest.nickname}${planetWords[code]!.brings}。`,
    };
  });
}

export function pairReading(one: Partner, other: Partner): Omit<CompositeReading, 'composite'> {
  const score = relationshipScores(one.birth.time, other.birth.time);
  const avgScore = Math.round(score.reduce((sum, each) => sum + each) / score.length);
  const { planet: mine, planet_second: theirs } = synastryOf(one, other);
  const element = (planets: ChartPlanet[], code: string) =>
    planets.find(({ code_name }) => code_name === code)!.sign.sign_id % 4;
  const inWords = (planets: ChartPlanet[], code: string) =>
    planetWords[code]!.bySign![element(planets, code)]!;

  // The texts go by element, so two signs of one element give the same text, which is then said
  // once for both.
  const compared = (first: string, second: string) =>
    first === second ? `你们都${first}` : `${one.nickname}${first}；${other.nickname}${second}`;

  // The first person's sun comes first. The sort below reorders this very array, but only after
  // both elements have gone into the sentence: water and air, [3, 2], are named in that order and
  // then looked up as '23'.
  const pair = [element(mine, '0'), element(theirs, '0')];
  const [hard, soft] = meetings(one, other, mine, theirs);
  // Where several scores are equally low or high, indexOf takes the first, in the order of
  // comparedPlanets.
  return {
    score,
    avgScore,
    overall: `${overallWords(avgScore)}\n${one.nickname}的太阳属${elements[pair[0]!]}，${other.nickname}的太阳属${elements[pair[1]!]}：${suns[pair.sort().join('')]}。`,
    contra: [scoreWords[score.indexOf(Math.min(...score))]![0], ...hard].join('\n'),
    stand: [scoreWords[score.indexOf(Math.max(...score))]![1], ...soft].join('\n'),
    interpretList: chapters.map(({ title, code, end }) => ({
      title,
      content: `${compared(inWords(mine, code), inWords(theirs, code))}。${end}`,
    })),
  };
}

const MOST_MEETINGS = 2;

/** Where the planets of one meet those of the other: against each other, and together. */
function meetings(one: Partner, other: Partner, mine: ChartPlanet[], theirs: ChartPlanet[]) {
  // Each planet here carries its aspects to the other person's planets under their Chinese names,
  // so the name is traced back to a code to find the wish. Pairs with equal wishes are dropped,
  // since the sentence sets one wish beside another. The distance is in arc minutes: 1°20′ is 80.
  const all = mine
    .flatMap((planet) =>
      planet.planet_allow_degree.map(({ allow, deg, min, planet_chinese }) => ({
        isHard: allow === 90 || allow === 180,
        off: deg * 60 + min,
        wish: planetWords[planet.code_name]!.wish,
        answer:
          planetWords[theirs.find((each) => each.planet_chinese === planet_chinese)!.code_name]!
            .wish,
      })),
    )
    .filter(({ wish, answer }) => wish !== answer)
    .sort((a, b) => a.off - b.off);
  // Hard before soft, as the caller unpacks them. Filtering before the cut gives each kind its own
  // two closest; a kind without any gives an empty list, and the score's sentence then stands
  // alone.
  return [true, false].map((isHard) =>
    all
      .filter((meeting) => meeting.isHard === isHard)
      .slice(0, MOST_MEETINGS)
      .map(
        ({ wish, answer }) =>
          `${one.nickname}想${wish}，${other.nickname}想${answer}，${isHard ? '急的时候容易顶上' : '正好搭得上'}`,
      ),
  ) as [string[], string[]];
}
