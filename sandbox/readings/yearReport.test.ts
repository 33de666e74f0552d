// @vitest-environment node
import { MakeTime } from 'astronomy-engine';
import { expect, it } from 'vitest';
import { reportKinds } from '../data/reportKinds';
import { yearReport } from './yearReport';

/**
 * Births 1711 days apart, each two hours later in the day, so that planets and ascendant differ
 * from one to the next. Date.UTC carries the surplus days over into months and years.
 */
const births = Array.from({ length: 6 }, (_, turn) => ({
  time: MakeTime(new Date(Date.UTC(1960, 0, 1 + turn * 1711, turn * 2))),
  latitude: 31.19,
  longitude: 121.44,
}));

it.each(reportKinds)('$name says little twice, and speaks of its own subject', (kind) => {
  for (const [turn, birth] of births.entries()) {
    const report = yearReport(birth, 2024 + turn, kind);
    const boxes = report.months.map(({ influence }) => influence!.text.split('。')[0]!);
    for (const [month, sentence] of boxes.entries()) {
      // The count includes the sentence itself: one opening may stand in three of the twelve
      // months, not in four.
      expect(boxes.filter((other) => other === sentence).length).toBeLessThanOrEqual(3);
      // What a planet does in one week it may not do in the next: both side by side contradict.
      expect(report.months[month]!.summary).not.toContain(sentence.slice(0, 2));
    }
    if (kind.area === '事业') expect(JSON.stringify(report.months)).not.toMatch(/感情|心动|睡眠/);
    // Catches a missing word that a template has turned into text, and NaN, which JSON writes as
    // null.
    expect(JSON.stringify(report)).not.toMatch(/undefined|null|NaN/);
  }
});

it("names the year's best and hardest month for love, work and money", () => {
  const [whole, ...others] = reportKinds;
  for (const year of [2026, 2027]) {
    const { themes } = yearReport(births[0]!, year, whole!);
    for (const kind of others) {
      const { months } = yearReport(births[0]!, year, kind);
      const scores = months.map(({ score }) => score);
      const told = themes.find(({ title }) => title === kind.area)!.paragraphs.at(-1);
      const [best, hardest] = [Math.max(...scores), Math.min(...scores)];
      // The lookahead takes only digits right before 月, so the year in front is passed over.
      // Scores are compared instead of month numbers, since two months may tie.
      const named = told!.match(/\d+(?=月)/g)!.map((month) => scores[Number(month) - 1]);
      expect(named).toEqual([best, hardest]);
    }
  }
});
