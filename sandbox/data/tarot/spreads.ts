/**
 * Lists the card spreads with their tags and popularity and finds one by id. Each call of row
 * makes one entry, and the map at the end numbers them by position, so the order of the rows
 * settles the ids. Inserting or moving a row renumbers others; adding one at the end leaves the
 * old ids alone.
 */
interface SpreadRow {
  name: string;
  tags: string[];
  /** In units of ten thousand. */
  timesUsed: number;
  likesCount: number;
  badge?: 'hot' | 'new';
}

/**
 * Tags arrive as one string parted by single spaces: '过去 现在 未来' gives three. A double space would
 * leave an empty tag.
 */
const row = (
  name: string,
  tags: string,
  timesUsed: number,
  likesCount: number,
  badge?: SpreadRow['badge'],
): SpreadRow => ({ name, tags: tags.split(' '), timesUsed, likesCount, badge });

/** In the order in which people see them; a spread's id is its place here, from 1. */
export const spreads = [
  row('三牌阵', '过去 现在 未来', 86.4, 9213, 'hot'),
  row('单牌阵', '一问一答 每日指引', 71.9, 6480),
  row('时间之流牌阵', '发展走向 时机', 64.7, 8051, 'hot'),
  row('关系牌阵', '两人关系 对方想法', 58.2, 9760, 'hot'),
  row('脱单牌阵', '桃花 行动建议', 43.6, 5127),
  row('真命天子牌阵', '未来伴侣 相遇方式', 41.3, 7304, 'hot'),
  row('关系修复牌阵', '复合 沟通', 33.2, 4986),
  row('关系金字塔牌阵', '双方想法 关系走向', 27.5, 3318),
  row('人际十字牌阵', '对方态度 人际', 18.1, 2075),
  row('人物探索牌阵', '了解一个人', 15.6, 1893, 'new'),
  row('二择一牌阵', '抉择 对比', 39.8, 5540),
  row('凯尔特十字牌阵', '全面分析 深度', 36.9, 6127),
  row('处境马蹄牌阵', '处境 行动', 12.7, 1246),
  row('现状分析牌阵', '核心问题 对策', 16.3, 1508),
  row('问题六芒星牌阵', '原因 解决办法', 21.4, 2630),
  row('追本溯源牌阵', '找到原因', 9.8, 874, 'new'),
  row('事业路径牌阵', '职业规划 潜在机遇', 24.9, 2911),
  row('事业成就牌阵', '岗位发展 目标', 14.2, 1327),
  row('职业选择牌阵', '换工作 天赋', 19.5, 2204),
  row('面试求职牌阵', '面试 公司需求', 17.8, 1965),
  row('创业金字塔牌阵', '创业 优劣势', 8.3, 742),
  row('财富机遇牌阵', '赚钱机会 心态', 28.6, 3452, 'hot'),
  row('身心灵牌阵', '自我探索 疗愈', 13.9, 1716),
  row('脉轮牌阵', '能量状态 情绪', 10.4, 1183),
  row('月亮阶段牌阵', '月相 直觉', 11.2, 1390),
  row('综合运势牌阵', '运势 幸运提示', 31.7, 3874),
  row('综合指数牌阵', '多方面指数', 12.1, 1052),
  row('地点预测牌阵', '去哪里 独家', 7.6, 618, 'new'),
  row('地点分析牌阵', '地点影响 独家', 6.9, 553),
].map((spread, place) => ({ ...spread, id: place + 1 }));

/**
 * Taken from the finished list, so it has the id that SpreadRow lacks.
 */
export type Spread = (typeof spreads)[number];

/**
 * Number lets an id arrive as text: '3' finds 时间之流牌阵. Undefined becomes NaN, which equals nothing,
 * so no spread is found.
 */
export const spreadById = (id: unknown) => spreads.find((spread) => spread.id === Number(id));

/** All that the junior master lays. */
export const juniorSpreads = ['单牌阵', '三牌阵'];
