import type { ReportKind } from '../data/reportKinds';
import { cuspsOf } from '../sky/houses';
import { signIndex, signs } from '../sky/signs';
import { type Moment, skyAt, tropical } from '../sky/sky';
import { daysOf, fortuneOf } from './fortune';
import { natalReading } from './natal';
import { houseWords, signWords } from './phrases';

type Fortune = ReturnType<typeof fortuneOf>;

const firstSentence = (text: string) => text.slice(0, text.indexOf('。') + 1);
/** What is said of an influence begins with its planet, of which two letters are enough. */
const planetIn = (text: string) => text.slice(0, 2);

/** What the best and the hardest month of a year are like. */
const monthsFor: Record<string, (best: number, hardest: number) => string> = {
  爱情: (best, hardest) =>
    `${best}月心最容易靠近，想约的人、想说的话，留给这个月；${hardest}月最容易误会，少猜一点，多问一句。`,
  事业: (best, hardest) =>
    `${best}月最适合往前推一步，提议、面试、谈条件都可以往这里排；${hardest}月阻力最多，先守住手头的事。`,
  财富: (best, hardest) =>
    `${best}月付出最容易换成回报，该谈的价钱放在这时谈；${hardest}月开销最容易超出打算，大件先缓一缓。`,
};

const scoreIn = ({ score, scoreInfos }: Fortune, area?: string) =>
  scoreInfos.find(({ title }) => title === area)?.score ?? score;

/** The numbers of the year's months, the best first. */
const monthsByScore = (fortunes: Fortune[], area?: string) =>
  fortunes
    .map((fortune, index) => ({ month: index + 1, score: scoreIn(fortune, area) }))
    .sort((one, other) => other.score - one.score)
    .map(({ month }) => month);

/** A house is read from the sign that it begins in, from the planets in it, and for the year. */
function themesOf(birth: Moment, year: number, fortunes: Fortune[], { themes }: ReportKind) {
  const placements = natalReading(birth).fallingPalace ?? [];
  const cusps = cuspsOf('P', skyAt(birth, tropical).horizon);
  return themes.map(([title, house], place) => {
    const [topic, when] = houseWords[house - 1]!;
    const sign = signIndex(cusps[house - 1]!);
    const { traits, says } = signWords[sign]!;
    const inside = placements.filter(({ summarize }) => summarize === topic);
    const months = monthsByScore(fortunes, title);
    const ofYear = monthsFor[title]?.(months[0]!, months.at(-1)!);
    return {
      title,
      note: `第${house}宫 · ${topic}`,
      paragraphs: [
        `这一宫从${signs[sign]!.chinese}座开始：${when}，你${traits}。${says[place % says.length]}。`,
        ...inside.map(({ title, explain }) => `${title}。${explain}`),
        ...(ofYear ? [`${year}年，${ofYear}`] : []),
      ],
    };
  });
}

/** The same birth, year and kind give the same report. */
export function yearReport(birth: Moment, year: number, kind: ReportKind) {
  const { area } = kind;
  // The same fortune as that of the month on the home tab.
  const fortunes = Array.from({ length: 12 }, (_, index) => {
    const date = `${year}-${String(index + 1).padStart(2, '0')}`;
    return fortuneOf(birth, daysOf({ date, type: 3 })!, area);
  });

  const told: string[] = [];
  /** Of the month's influences the one told least so far, by a planet that its summary leaves out. */
  function influenceOf({ moreImportant, continuous }: Fortune, summary: string) {
    const timesTold = ({ content }: { content: string }) =>
      told.filter((text) => text === firstSentence(content)).length;
    const [card] = [moreImportant ?? [], continuous]
      .flat()
      .filter(({ content }) => !summary.includes(planetIn(content)))
      .sort((one, other) => timesTold(one) - timesTold(other));
    if (!card) return null;
    told.push(firstSentence(card.content));
    return { title: card.title, aspect: card.square, text: card.content };
  }

  const months = fortunes.map((fortune, index) => {
    const { todaySummarize, luckyInfo, favorableFor, unfavorableFor } = fortune;
    const ofArea = luckyInfo.find(({ title }) => title === area)?.content;
    const summary = ofArea ? firstSentence(todaySummarize) + ofArea : todaySummarize;
    return {
      month: index + 1,
      score: scoreIn(fortune, area),
      summary,
      influence: influenceOf(fortune, summary),
      favorableFor,
      unfavorableFor,
    };
  });
  const [best, second, ...others] = monthsByScore(fortunes, area);
  return {
    overview: `这一年里，${best}月和${second}月的${area ?? '整体'}运势最顺，要紧的事可以往这两个月排；${others.at(-1)}月的阻力多一些，适合少安排、多休整。`,
    themes: themesOf(birth, year, fortunes, kind),
    months,
  };
}
