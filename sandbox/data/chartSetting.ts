/*
 * Builds the starting settings of a chart from its format number. Two small helpers turn short
 * rows into point and aspect items, and firstSetting lists them by group with their initial ticks.
 * The format decides the h_sys letter and whether the last three planets start ticked; the rest is
 * the same for every format.
 */
import type { ChartAspectItem, ChartPointItem, ChartSetting } from '#/api/charts';

/**
 * Points start unticked with num 0 unless the row says otherwise, so the shortest calls below are
 * the ones left off at first.
 */
const point = (value: string | number, text: string, checked = false, num = 0): ChartPointItem => ({
  value,
  text,
  num,
  checked,
});

/**
 * The angle gives both the name and the end of the text: 120 with 拱相 becomes name '120' and text
 * '拱相(120°)'.
 */
const aspect = (angle: number, text: string, num: number, checked: boolean): ChartAspectItem => ({
  name: String(angle),
  num,
  text: `${text}(${angle}°)`,
  checked,
});

/** What a chart shows until somebody changes it: classical charts know neither Uranus nor later finds. */
export function firstSetting(format: number): ChartSetting {
  // Format 1 gives 'P' and ticks 天王星, 海王星 and 冥王星; any other number gives 'W' and leaves them
  // unticked.
  const isModern = format === 1;
  // Built anew on each call, so changing one person's setting leaves the others alone.
  return {
    ay: -1,
    h_sys: isModern ? 'P' : 'W',
    format,
    ph1: [
      aspect(0, '合相', 7, true),
      aspect(180, '冲相', 7, true),
      aspect(120, '拱相', 5, true),
      aspect(90, '刑相', 6, true),
      aspect(60, '六合相', 0, true),
    ],
    ph2: [
      aspect(30, '十二分相', 2, false),
      aspect(36, '十分相', 2, false),
      aspect(45, '八分相', 2, false),
      aspect(72, '五分相', 2, false),
      aspect(135, '补八分相', 2, false),
      aspect(144, '补五分相', 2, false),
      aspect(150, '梅花相', 2, false),
    ],
    plants: [
      { ...point(0, '太阳', true, 1), disable: true },
      { ...point(1, '月亮', true, 1), disable: true },
      point(2, '水星', true),
      point(3, '金星', true),
      point(4, '火星', true),
      point(5, '木星', true),
      point(6, '土星', true),
      point(7, '天王星', isModern),
      point(8, '海王星', isModern),
      point(9, '冥王星', isModern),
    ],
    plants1: [point('m', '北交'), point('A', '莉莉丝')],
    plants2: [
      point('D', '凯龙星'),
      point('F', '谷神星'),
      point('E', '人龙星'),
      point('G', '智神星'),
      point('H', '婚神星'),
      point('I', '灶神星'),
    ],
    plants3: [
      point('J', '丘比特'),
      point('K', '哈迪斯'),
      point('L', '宙斯'),
      point('M', '克洛诺斯'),
      point('N', '阿波罗'),
      point('O', '阿德门图斯'),
      point('P', '夫卡奴斯'),
      point('Q', '波塞东'),
    ],
    plants4: [point('t', '月交点（真实）')],
    plant_xs: [point(433, '爱神星'), point(16, '灵神星')],
    planet_xf: ['Regulus', 'Spica', 'Capulus', 'Algol'].map((star) => point(star, star)),
    virtual: [
      point(10, '上升', true),
      point(11, '中天', true),
      point(19, '天底'),
      point('pFortune', '福点'),
      point(18, '下降'),
      point(21, '南交'),
      point(13, '宿命点'),
      point(14, '东升'),
      point(20, '日月中点'),
    ],
  };
}
