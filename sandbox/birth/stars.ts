import type { SixtyCycle } from 'tyme4ts';
import type { Pillars } from './pillars';

const stems = '甲乙丙丁戊己庚辛壬癸';
const branches = '子丑寅卯辰巳午未申酉戌亥';

/** For each stem the branches that carry the star. */
const byStem = {
  天乙贵人: '丑未 子申 酉亥 酉亥 丑未 子申 丑未 寅午 卯巳 卯巳',
  太极贵人: '子午 子午 卯酉 卯酉 辰戌丑未 辰戌丑未 寅亥 寅亥 巳申 巳申',
  文昌贵人: '巳 午 申 酉 申 酉 亥 子 寅 卯',
  国印贵人: '戌 亥 丑 寅 丑 寅 辰 巳 未 申',
  福星贵人: '寅子 卯丑 寅子 亥 申 未 午 巳 辰 卯丑',
};

/** The same, but only for the stem of the day; "-": no branch. */
const byDayStem = {
  禄神: '寅 卯 巳 午 巳 午 申 酉 亥 子',
  羊刃: '卯 - 午 - 午 - 酉 - 子 -',
  金舆: '辰 巳 未 申 未 申 戌 亥 丑 寅',
};

/** For each branch of year or day the branch that carries the star. */
const byBranch = {
  将星: '子酉午卯子酉午卯子酉午卯',
  华盖: '辰丑戌未辰丑戌未辰丑戌未',
  驿马: '寅亥申巳寅亥申巳寅亥申巳',
  桃花: '酉午卯子酉午卯子酉午卯子',
  劫煞: '巳寅亥申巳寅亥申巳寅亥申',
  灾煞: '午卯子酉午卯子酉午卯子酉',
  亡神: '亥申巳寅亥申巳寅亥申巳寅',
};

const byYearBranch = {
  红鸾: '卯寅丑子亥戌酉申未午巳辰',
  天喜: '酉申未午巳辰卯寅丑子亥戌',
  孤辰: '寅寅巳巳巳申申申亥亥亥寅',
  寡宿: '戌戌丑丑丑辰辰辰未未未戌',
};

/** For each branch of the month the stem or branch that carries the star. */
const byMonthBranch = {
  天德贵人: '巳庚丁申壬辛亥甲癸寅丙乙',
  月德贵人: '壬庚丙甲壬庚丙甲壬庚丙甲',
};

const 魁罡 = ['庚辰', '庚戌', '壬辰', '戊戌'];

/** The 神煞 of a pillar, natal or flowing. */
export function starsOf(pillar: SixtyCycle, { year, month, day }: Pillars): string[] {
  const stem = pillar.getHeavenStem().getName();
  const branch = pillar.getEarthBranch().getName();
  const at = (from: SixtyCycle) => branches.indexOf(from.getEarthBranch().getName());

  const fromStem = (table: object, from: SixtyCycle) => {
    const place = stems.indexOf(from.getHeavenStem().getName());
    return names(table, (row) => row.split(' ')[place]!.includes(branch));
  };
  // A branch gives stars to the other pillars, never to its own.
  const fromBranch = (table: object, from: SixtyCycle) =>
    from === pillar ? [] : names(table, (row) => row[at(from)] === branch);

  const found = [
    ...fromStem(byStem, day),
    ...fromStem(byStem, year),
    ...names(byMonthBranch, (row) => [stem, branch].includes(row[at(month)]!)),
    ...fromStem(byDayStem, day),
    ...fromBranch(byBranch, day),
    ...fromBranch(byBranch, year),
    ...fromBranch(byYearBranch, year),
    ...(pillar === day && 魁罡.includes(stem + branch) ? ['魁罡'] : []),
  ];
  return [...new Set(found)];
}

const names = (table: object, holds: (row: string) => boolean) =>
  Object.entries(table).flatMap(([name, row]) => (holds(row) ? name : []));
