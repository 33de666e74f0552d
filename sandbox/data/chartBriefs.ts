/*
 * Lists the chart types, one table for a single person and one for two people, and expands their
 * short rows into the briefs that are exported.
 */
import type { AstroBrief } from '#/api/charts';

/**
 * A fourth place of 1 sets isPro; when it is left out, briefs writes 0.
 */
type Row = [englishName: string, name: string, brief: string, isPro?: 1];

const single: Row[] = [
  ['natal', '本命盘', '出生那一刻的天空，看性格与天赋'],
  ['current', '天象盘', '此刻的天空，看大家共同的气氛'],
  ['transit', '行运盘', '行星正走到你的哪里，看近况'],
  ['thirdProgressed', '三限盘', '一天当作一个月，看这几个月的心情', 1],
  ['secondaryLimit', '次限盘', '一天当作一年，看这几年的成长', 1],
  ['solararc', '日弧盘', '跟着太阳走，看人生的大事', 1],
  ['solarreturn', '日返盘', '太阳回到原处，看生日后的这一年', 1],
  ['lunarreturn', '月返盘', '月亮回到原处，看接下来的一个月', 1],
  ['developed', '法达盘', '行星轮流主事，看人生的每个阶段', 1],
];

const composite: Row[] = [
  ['synastryA', '比较盘A', '你走进对方的星盘，看TA的感受'],
  ['synastryB', '比较盘B', '对方走进你的星盘，看你的感受'],
  ['composite', '组合盘', '两张星盘合成一张，看关系本身'],
  ['marxA', '马盘A', '这段关系在你心里的样子'],
  ['marxB', '马盘B', '这段关系在TA心里的样子'],
  ['timesMidPoint', '时空盘', '时间和地点的中点，看缘分底色'],
  ['compositeThirprogr', '组合三限盘', '关系这几个月的起伏', 1],
  ['compositeSecondary', '组合次限盘', '关系这几年的走向', 1],
  ['draconicTertProgA', '马盘A三限盘', '这几个月，你怎么看这段关系', 1],
  ['draconicTertProgB', '马盘B三限盘', '这几个月，TA怎么看这段关系', 1],
  ['draconicSecProgA', '马盘A次限盘', '这几年，你怎么看这段关系', 1],
  ['draconicSecProgB', '马盘B次限盘', '这几年，TA怎么看这段关系', 1],
  ['timesMidPointThirprogr', '时空三限盘', '缘分这几个月的变化', 1],
  ['timesMidPointSecprogr', '时空次限盘', '缘分这几年的变化', 1],
  ['natalA', '本命盘A', '你出生那一刻的天空'],
  ['natalB', '本命盘B', 'TA出生那一刻的天空'],
];

/**
 * The name is also the file name of the picture, so renaming a chart needs a picture to match: 本命盘
 * leads to /pictures/chart/type/本命盘.svg.
 */
const briefs = (rows: Row[]): AstroBrief[] =>
  rows.map(([englishName, name, brief, isPro = 0]) => ({
    englishName,
    name,
    avatar: `/pictures/chart/type/${name}.svg`,
    brief,
    isPro,
  }));

export const chartBriefs = { single: briefs(single), composite: briefs(composite) };
