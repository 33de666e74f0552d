import type { ReportKind } from '../data/reportKinds';
import { cuspsOf } from '../sky/houses';
import { signIndex, signs } from '../sky/signs';
import { type Moment, skyAt, tropical } from '../sky/sky';
import { daysOf, fortuneOf } from './fortune';
import { natalReading } from './natal';
import { houseWords, signWords } from './phrases';

/** A house is read from the sign that it begins in, and from the planets in it. */
function themesOf(birth: Moment, { themes }: ReportKind) {
  const placements = natalReading(birth).fallingPalace ?? [];
  const cusps = cuspsOf('P', skyAt(birth, tropical).horizon);
  return themes.map(([title, house], place) => {
    const [topic, when] = houseWords[house - 1]!;
    const sign = signIndex(cusps[house - 1]!);
    const { traits, says } = signWords[sign]!;
    const inside = placements.filter(({ summarize }) => summarize === topic);
    return {
      title,
      note: `第${house}宫 · ${topic}`,
      paragraphs: [
        `这一宫从${signs[sign]!.chinese}座开始：${when}，你${traits}。${says[place % says.length]}。`,
        ...inside.map(({ title, explain }) => `${title}。${explain}`),
      ],
    };
  });
}

/** From the same fortune as the month on the home tab. */
function monthOf(birth: Moment, year: number, month: number, { area }: ReportKind) {
  const days = daysOf({ date: `${year}-${String(month).padStart(2, '0')}`, type: 3 })!;
  const fortune = fortuneOf(birth, days);
  const isOurs = ({ title }: { title?: string | null }) => title === area;
  const { moreImportant } = fortune;
  return {
    month,
    score: fortune.scoreInfos.find(isOurs)?.score ?? fortune.score,
    summary: fortune.luckyInfo.find(isOurs)?.content ?? fortune.todaySummarize,
    influence: moreImportant && {
      title: moreImportant.title,
      aspect: moreImportant.square,
      text: moreImportant.content,
    },
    favorableFor: fortune.favorableFor,
    unfavorableFor: fortune.unfavorableFor,
  };
}

/** The same birth, year and kind give the same report. */
export function yearReport(birth: Moment, year: number, kind: ReportKind) {
  const months = Array.from({ length: 12 }, (_, index) => monthOf(birth, year, index + 1, kind));
  const byScore = months.toSorted((one, other) => other.score - one.score);
  const [best, second] = byScore.map(({ month }) => month);
  return {
    overview: `这一年里，${best}月和${second}月的${kind.area ?? '整体'}运势最顺，要紧的事可以往这两个月排；${byScore.at(-1)!.month}月的阻力多一些，适合少安排、多休整。`,
    themes: themesOf(birth, kind),
    months,
  };
}
