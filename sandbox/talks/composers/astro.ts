/*
 * Writes an astrological reading as a list of Chinese paragraphs, from a question and birth
 * profiles. proposeChart merely suggests chart types, while readChart has chartFor calculate the
 * chart, lets the subject of the question choose the planets, and turns their places and closest
 * aspects into sentences. How many people and rings the chart has decides the wording. Earlier
 * answers, in `before`, are searched for the planets' opening lines, so that a further question
 * moves on to other planets.
 */
import type { ChartData, ChartHouse, ChartPlanet } from '#/api/charts';
import { hasTime } from '../../birth/clock';
import { chartBriefs } from '../../data/chartBriefs';
import { type Partner, visitsOf } from '../../readings/pair';
import { aspectWords, houseWords, planetWords, signWords } from '../../readings/phrases';
import { chartFor, chartName } from '../chartFor';
import type { Composed } from '../frames';
import { type Subject, subjectOf } from '../subjects';
import { type Asked, freshest, quoted } from './asked';

export function proposeChart({ question, master }: Asked): Composed {
  const { heard, charts } = subjectOf(question);
  return {
    paragraphs: [`${heard}我来为这个问题挑一张最合适的星图，确认档案之后，我们就开始。`],
    marks: {
      chart_type: master.masterType === 5 ? 'natal' : charts[0],
      chart_type_combined: charts[1],
    },
  };
}

const aspectNames: Record<number, string> = {
  0: '合相',
  60: '六分相',
  90: '四分相',
  120: '三分相',
  180: '对分相',
};

/** What a planet stands for in the chart of a relationship. */
const betweenTwo: Record<string, string> = {
  0: '太阳是这段关系的重心',
  1: '月亮是你们私下相处的温度',
  2: '水星是你们说话的方式',
  3: '金星是你们表达喜欢的方式',
  4: '火星是你们的冲劲，也是争执的起点',
  5: '木星是你们一起变好的地方',
  6: '土星是你们要共同扛起的事',
};

const wishOf = ({ code_name }: ChartPlanet) => planetWords[code_name]!.wish;
const signOf = ({ sign }: Pick<ChartHouse, 'sign'>) => `${sign.sign_chinese}座`;
const placed = (planet: ChartPlanet) =>
  `${planet.planet_chinese}在${signOf(planet)}，第${planet.house_id}宫`;

/**
 * planets.map passes the place in the list as `turn`, so two planets in one sign take different
 * entries of `says`. Signs count from Aries as 0, and the remainder by 4 groups them by element:
 * Aries 0 and Leo 4 both give 0, fire. Houses count from 1, hence the - 1.
 */
function ofOne(planet: ChartPlanet, turn: number) {
  const { about, bySign, brings } = planetWords[planet.code_name]!;
  const { sign_id } = planet.sign;
  const [topic, when] = houseWords[planet.house_id - 1]!;
  return `${placed(planet)}\n${about}：${bySign![sign_id % 4]}。${signWords[sign_id]!.says[turn]}。它落在「${topic}」的宫位，所以${when}，你${brings}。`;
}

function ofBoth(planet: ChartPlanet) {
  const [topic, when] = houseWords[planet.house_id - 1]!;
  const { traits } = signWords[planet.sign.sign_id]!;
  return `${placed(planet)}\n${betweenTwo[planet.code_name]}，带着${signOf(planet)}的样子：${traits}。它落在「${topic}」的宫位，${when}，你们${planetWords[planet.code_name]!.brings}。`;
}

/** What the planets of one do in the life of the other, and the other way round. */
function betweenRings(planets: ChartPlanet[], [inner, outer]: Partner[]) {
  const codes = planets.map(({ code_name }) => code_name);
  const back = visitsOf(codes, inner!, outer!);
  return visitsOf(codes, outer!, inner!).map(
    ({ visit }, place) =>
      `${betweenTwo[codes[place]!]}\n${visit}反过来，${back[place]!.when}，${inner!.nickname}也会这样。`,
  );
}

interface Meeting {
  own: ChartPlanet;
  other: ChartPlanet;
  angle: number;
  /** Minutes of arc from exact. */
  off: number;
}

/**
 * A conjunction, angle 0, counts as easy here, like the sextile and the trine.
 */
const isHard = ({ angle }: Meeting) => angle === 90 || angle === 180;

/** The aspects of some planets, the closest first. With two rings they run from one to the other. */
function meetingsOf(planets: ChartPlanet[], { planet, planet_second }: ChartData): Meeting[] {
  // An aspect that two chosen planets both list counts once: it is dropped at the later one, whose
  // partner is an earlier entry. A planet meeting its own counterpart in the other ring is left
  // out too. Sorting goes by minutes, so 1°30' (90) comes before 2°5' (125). Two at most are kept,
  // because `apart` and `together` hold two sentences each.
  return planets
    .flatMap((own, place) =>
      own.planet_allow_degree
        .map(({ planet_chinese, allow, deg, min }) => ({
          own,
          other: (planet_second ?? planet).find((each) => each.planet_chinese === planet_chinese)!,
          angle: allow,
          off: deg * 60 + min,
        }))
        .filter(({ other }) => !planets.slice(0, place).includes(other)),
    )
    .filter(({ own, other }) => own.code_name !== other.code_name)
    .sort((one, other) => one.off - other.off)
    .slice(0, 2);
}

/** For the first meeting of two people's planets, and for the second. */
const apart = [
  '两件事赶在同一刻，就会别着劲。先说好今天听谁的，明天再换过来。',
  '谁也没有错，只是要的时候不一样。听对方说完，再说自己的，火气就小了一半。',
];
const together = [
  '这两份心思接得上，哪天觉得远了，就从这里重新走近。',
  '一个起头，另一个自然会跟上，值得常常一起做。',
];

/** `inner` and `outer` say whose planets the two rings hold. */
function aboutMeeting(meeting: Meeting, turn: number, type: string, [inner, outer]: string[]) {
  const { own, other, angle } = meeting;
  const [mine, theirs] = [wishOf(own), wishOf(other)];
  const title = (first = '', second = '') =>
    `${first}${own.planet_chinese}与${second}${other.planet_chinese}成${aspectNames[angle]}\n`;
  if (type.startsWith('synastry')) {
    const how = isHard(meeting) ? apart[turn] : together[turn];
    return `${title(`${inner}的`, `${outer}的`)}${inner}要的是“${mine}”，${outer}要的是“${theirs}”。${how}`;
  }
  // Has to come before the test for `outer`: with a single name, these charts would otherwise be
  // worded like a plain natal chart.
  if (type === 'transit' || type === 'solararc') {
    const how = isHard(meeting) ? '会觉得被拉扯，排个先后就松快了' : '两股力气同路，适合顺势推一把';
    return `${title('本命', type === 'transit' ? '行运' : '日弧')}你一向想${mine}，这段时间又多了一个“${theirs}”的念头，${how}。`;
  }
  // readChart hands over one name for a person's own chart, even when two people were chosen, so a
  // missing `outer` means that one person's planets are read.
  if (!outer) return title() + aspectWords[angle]![turn]!(mine, theirs);
  const how = isHard(meeting)
    ? '常常顶在一起，是你们要商量着来的地方'
    : '彼此帮衬，是你们可以依靠的地方';
  return `${title()}在这段关系里，“${mine}”和“${theirs}”${how}。`;
}

/**
 * The times are in seconds, hence the division. The end is exclusive, so the moment of change
 * belongs to the next period. Without a current period the empty list vanishes in readChart's
 * flat().
 */
function aboutPeriod({ developed }: ChartData) {
  const now = Date.now() / 1000;
  const period = developed?.small?.find((each) => each.time_start <= now && now < each.time_end);
  if (!period) return [];
  const until = new Date(period.time_end * 1000);
  return `你正走在${period.big_chinese}主管的大运里，眼下由${period.planet_chinese}值守，到${until.getFullYear()}年${until.getMonth() + 1}月交班。`;
}

/**
 * One hard aspect is enough for the patient ending; no aspects at all give the encouraging one.
 */
function conclusion(meetings: Meeting[], { onward, patience }: Subject) {
  return meetings.some(isHard)
    ? `回到你的问题：盘里有张力，它不是阻止你，是在提醒你换个节奏。${patience}`
    : `回到你的问题：和它有关的几颗星彼此不为难，你可以放心一些。${onward}`;
}

const briefs = [...chartBriefs.single, ...chartBriefs.composite];

export function readChart({
  question,
  chartType,
  profiles,
  before,
}: Pick<Asked, 'question' | 'chartType' | 'profiles' | 'before'>) {
  const read = chartFor(chartType, profiles);
  if (!read) return ['排星图需要出生日期。请先选一份填好生日的档案，再来问我。'];
  // chartFor may fall back to natal or composite, so from here on `type` counts and not
  // `chartType`.
  const { type, chart, people } = read;
  const subject = subjectOf(question, before);
  const names = people.map(({ nickname }) => nickname);
  // In these two it is the second person who stands in the middle.
  const ringed = type === 'synastryA' || type === 'natalB' ? people.toReversed() : people;
  const rings = ringed.map(({ nickname }) => nickname);
  const isOwnChart = type.startsWith('natal') || names.length === 1;
  // The subject's planets lead and the seven of betweenTwo fill up without repeats: 3 and 1 give
  // 3, 1, 0, 2, 4, 5, 6. The first stays the main planet, whatever was told before.
  const [main, ...others] = [...new Set([...subject.planets, ...Object.keys(betweenTwo)])].map(
    (code) => chart.planet.find(({ code_name }) => code_name === code)!,
  );
  // Whoever asks on about the same chart hears of its other planets.
  const title = (planet: ChartPlanet) =>
    chart.planet_second && !isOwnChart ? betweenTwo[planet.code_name]! : placed(planet);
  // Takes as many planets as the subject names. freshest looks for the title in the earlier text,
  // so it has to equal the opening that ofOne, ofBoth and betweenRings write; otherwise a planet
  // already told would pass as new.
  const planets = [main!, ...freshest(others, subject.planets.length - 1, before, title)];
  const meetings = meetingsOf(planets, chart);

  const { brief } = briefs.find(({ englishName }) => englishName === type)!;
  const rising = profiles.every(hasTime)
    ? `这张盘的上升在${signOf(chart.house[0]!)}`
    : '出生时间不确定，我按正午来排，宫位只作参考';
  const looked = planets.map(({ planet_chinese }) => planet_chinese).join('、');
  const placements = () => {
    // Also beside one person's chart the question is about both.
    if (isOwnChart)
      return [
        ...planets.map(ofOne),
        ...(people.length > 1 ? betweenRings(planets.slice(0, 1), ringed) : []),
      ];
    if (!chart.planet_second) return planets.map(ofBoth);
    return betweenRings(planets, ringed);
  };
  return [
    `关于${quoted(question)}，我排了${(isOwnChart ? rings.slice(0, 1) : names).join('和')}的${chartName(type)}：${brief}。${rising}，带着你的问题，这一次先看${looked}。`,
    aboutPeriod(chart),
    ...placements(),
    ...meetings.map((meeting, turn) =>
      aboutMeeting(meeting, turn, type, isOwnChart ? rings.slice(0, 1) : rings),
    ),
    conclusion(meetings, subject),
  ].flat();
}
