import { truncateText } from '#/lib/messages';

/** Charts of one person, or of two. */
export type ChartMode = 'single' | 'combin';

/** Keeps "1" for modern or "0" for classical; the application starts with modern. */
export const formatKey = (mode: ChartMode) => `LS_ASTROLABE_FORMAT_${mode}`;

export interface ChartTab {
  /** The short name: on the chip, for the guide and in the tables. */
  name: string;
  /** The server's `starChartName`. */
  type: string;
}

type Row = [name: string, type: string, title: string];

const single: Row[] = [
  ['本命', 'natal', '本命盘'],
  ['天象', 'current', '此刻天象'],
  ['行运', 'transit', '此刻行运'],
  ['三限', 'thirdProgressed', '月亮三限盘[单盘]'],
  ['次限', 'secondaryLimit', '月亮次限盘[单盘]'],
  ['日弧', 'solararc', '太阳弧盘'],
  ['日返', 'solarreturn', '太阳返照盘[单盘]'],
  ['月返', 'lunarreturn', '月亮返照盘[单盘]'],
  ['法达', 'developed', '法达盘'],
];

const pair: Row[] = [
  ['比较盘A', 'synastryA', '比较盘'],
  ['比较盘B', 'synastryB', '比较盘'],
  ['组合盘', 'composite', '组合中点盘'],
  ['马盘A', 'marxA', 'Marks盘'],
  ['马盘B', 'marxB', 'Marks盘'],
  ['时空盘', 'timesMidPoint', '时空中点盘'],
  ['组合三限', 'compositeThirprogr', '组合三次限盘'],
  ['组合次限', 'compositeSecondary', '组合次限盘'],
  ['马盘A三限', 'draconicTertProgA', 'Marks三限盘'],
  ['马盘B三限', 'draconicTertProgB', 'Marks三限盘'],
  ['马盘A次限', 'draconicSecProgA', 'Marks次限盘'],
  ['马盘B次限', 'draconicSecProgB', 'Marks次限盘'],
  ['时空三限', 'timesMidPointThirprogr', '时空三次限盘'],
  ['时空次限', 'timesMidPointSecprogr', '时空次限盘'],
  ['本命盘A', 'natalA', '本命盘'],
  ['本命盘B', 'natalB', '本命盘'],
];

const tabsOf = (rows: Row[]): ChartTab[] => rows.map(([name, type]) => ({ name, type }));

/** The charts of one person. */
export const tabs = tabsOf(single);
/** The charts of two. */
export const tabs_s = tabsOf(pair);

const titles = new Map([...single, ...pair].map(([name, , title]) => [name, title]));

const short = (name?: string | null) => truncateText(name ?? '', 2);

/** The whole title, with whose chart it is where that could be either's and their names are known. */
export function chartTitle(name: string, people: { nickname?: string | null }[]) {
  const title = titles.get(name) ?? '';
  const [a, b] = [short(people[0]?.nickname), short(people[1]?.nickname)];
  if (name === '比较盘A' && a && b) return `${title} ${a} in ${b}`;
  if (name === '比较盘B' && a && b) return `${title} ${b} in ${a}`;
  const whose = /^(?:马盘|本命盘)([AB])/.exec(name)?.[1];
  return whose ? `${title} ${whose === 'A' ? a : b}`.trimEnd() : title;
}
