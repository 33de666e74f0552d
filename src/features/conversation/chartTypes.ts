import { getAstroListText } from '#/api/readings';
import { logger } from '#/shell/logger';
import type { ChartType } from './types';

const table: [name: string, englishName: string, description?: string][] = [
  [
    '本命盘',
    'natal',
    '本命盘记录了你出生那一刻的天空，可以从中看到你的性格底色、相处方式和事业方向。',
  ],
  [
    '天象盘',
    'current',
    '天象盘呈现某一时刻天空中行星的位置，可以帮你了解当下的氛围和近期值得留意的重要事件。',
  ],
  [
    '行运盘',
    'transit',
    '行运盘追踪行星每天的移动和它们对你的影响，帮你提前为将要到来的变化与机会做好准备。',
  ],
  [
    '三限盘',
    'thirdProgressed',
    '三限盘每月更新一次，反映你这个月里心境与生活的变化，适合用来安排近期的计划。',
  ],
  [
    '次限盘',
    'secondaryLimit',
    '次限盘每年更新一次，反映你这一年里内在的成长与境遇的变化，适合用来做年度规划。',
  ],
  [
    '日弧盘',
    'solararc',
    '日弧盘由你出生时太阳的位置推算而来，常用来判断人生中的重要事件会在什么时候发生。',
  ],
  [
    '日返盘',
    'solarreturn',
    '日返盘在你每年生日、太阳回到出生位置时绘制，可以看到你接下来一年的主题与运势。',
  ],
  [
    '月返盘',
    'lunarreturn',
    '月返盘在月亮每次回到你出生时的位置时绘制，可以看到你接下来一个月的情绪与生活重心。',
  ],
  [
    '法达盘',
    'developed',
    '法达盘把你的一生分成由不同行星主管的阶段，帮你了解每个阶段的整体走向和要面对的挑战。',
  ],
  [
    '比较盘A',
    'synastryA',
    '比较盘A把你们的本命盘叠在一起，看B给A带来的影响，适合了解相识初期的契合、摩擦与吸引。',
  ],
  [
    '比较盘B',
    'synastryB',
    '比较盘B把你们的本命盘叠在一起，看A给B带来的影响，适合了解相识初期的契合、摩擦与吸引。',
  ],
  [
    '组合盘',
    'composite',
    '组合盘取你们两张星盘的中点绘成，描绘这段关系本身的样子，适合相处一年以上的两个人。',
  ],
  [
    '马盘A',
    'marxA',
    '马盘A是把A的本命盘与你们的组合盘对照而成的马克思盘，可以看到A如何看待这段关系和对方。',
  ],
  [
    '马盘B',
    'marxB',
    '马盘B是把B的本命盘与你们的组合盘对照而成的马克思盘，可以看到B如何看待这段关系和对方。',
  ],
  [
    '时空盘',
    'timesMidPoint',
    '时空盘又叫“时空中点盘”，取你们出生时间与地点的中点绘成，反映长久相处、彼此熟悉之后的真实状态。',
  ],
  [
    '组合三限',
    'compositeThirprogr',
    '组合三限由你们的组合盘推进而来，可以看到这段关系在大约28天里的气氛与起伏变化。',
  ],
  [
    '组合次限',
    'compositeSecondary',
    '组合次限由你们的组合盘推进而来，可以看到这段关系在大约一年里的主题与发展方向。',
  ],
  [
    '马盘A三限',
    'draconicTertProgA',
    '马盘A三限由A的马盘推进而来，可以帮你了解A在短期内对这段关系的感受和心态变化。',
  ],
  [
    '马盘B三限',
    'draconicTertProgB',
    '马盘B三限由B的马盘推进而来，可以帮你了解B在短期内对这段关系的感受和心态变化。',
  ],
  [
    '马盘A次限',
    'draconicSecProgA',
    '马盘A次限由A的马盘推进而来，可以帮你了解A在较长时间里对这段关系的感受和态度。',
  ],
  [
    '马盘B次限',
    'draconicSecProgB',
    '马盘B次限由B的马盘推进而来，可以帮你了解B在较长时间里对这段关系的感受和态度。',
  ],
  [
    '时空三限',
    'timesMidPointThirprogr',
    '时空三限由你们的时空盘推进而来，可以看到你们在大约28天里实际相处状态的变化。',
  ],
  [
    '时空次限',
    'timesMidPointSecprogr',
    '时空次限由你们的时空盘推进而来，可以看到你们在大约一年里实际相处状态的走向。',
  ],
  ['本命盘A', 'natalA'],
  ['本命盘B', 'natalB'],
];

/** The charts that a master reads: of one person, then of two. */
const chartTypes: readonly ChartType[] = table.map(([name, englishName]) => ({
  name,
  englishName,
}));
export default chartTypes;

export const astro_type_info: Readonly<Record<string, string>> = Object.fromEntries(
  table.flatMap(([name, , description]) => (description ? [[name, description]] : [])),
);

export const chartTypeOf = (key?: string | null) =>
  chartTypes.find(({ englishName }) => englishName === key);

let fetched: Record<string, string> | undefined;

/** The AI service has descriptions of its own, which go before ours. Never fails. */
export async function fetchChartDescriptions() {
  if (fetched) return;
  try {
    fetched = (await getAstroListText()).data?.data?.astro_type_info ?? undefined;
  } catch (error) {
    logger.info('[getAstroListText]', error);
  }
}

export const hasChartDescriptions = () => fetched !== undefined;

export const describeChart = (name: string) => fetched?.[name] ?? astro_type_info[name] ?? '';
