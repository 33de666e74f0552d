import type { ChartAspectItem, ChartPointItem, ChartSetting } from '#/api/charts';
import { HOUSE_SYSTEMS } from '#/features/chart/setting';

/** One line of the editor: a point or an aspect, with the list of the setting that holds it. */
export interface SettingRow {
  list: 'plants' | 'plants1' | 'plants2' | 'virtual' | 'ph1' | 'ph2';
  /** The point's name, or the aspect's angle. */
  key: string;
  label: string;
}

interface Section {
  title: string;
  /** The line that shows all of them. */
  all: string;
  /** How many stand there before. */
  shown: number;
  rows: SettingRow[];
}

const points = (list: SettingRow['list'], names: string): SettingRow[] =>
  names.split(' ').map((key) => ({ list, key, label: key }));
const aspects = (list: SettingRow['list'], angles: string): SettingRow[] =>
  angles.split(' ').map((key) => ({ list, key, label: `${key}度` }));

export const sections: Section[] = [
  {
    title: '行星',
    all: '全部行星',
    shown: 7,
    rows: points('plants', '太阳 月亮 水星 金星 火星 木星 土星 天王星 海王星 冥王星'),
  },
  {
    title: '虚点',
    all: '全部虚点',
    shown: 3,
    rows: [
      ...points('virtual', '上升 中天'),
      ...points('plants1', '北交'),
      ...points('virtual', '下降 天底 南交 福点 宿命点'),
      { list: 'virtual', key: '东升', label: '东方' },
      ...points('plants1', '莉莉丝'),
    ],
  },
  {
    title: '小行星',
    all: '全部小行星',
    shown: 1,
    rows: points('plants2', '凯龙星 婚神星 谷神星 灶神星 智神星'),
  },
  {
    title: '相位容许度',
    all: '全部相位',
    shown: 5,
    rows: [...aspects('ph1', '0 60 90 120 180'), ...aspects('ph2', '30 45 72 135 144 150')],
  },
];

/** A chart without them is none. */
export const alwaysOn = ({ key }: SettingRow) => key === '太阳' || key === '月亮';

type Entry = ChartPointItem | ChartAspectItem;

const isOf = ({ list, key }: SettingRow, entry: Entry) =>
  key === (list === 'ph1' || list === 'ph2' ? (entry as ChartAspectItem).name : entry.text);

const entriesOf = (setting: ChartSetting, { list }: SettingRow): Entry[] => setting[list] ?? [];

export const entryOf = (setting: ChartSetting, row: SettingRow) =>
  entriesOf(setting, row).find((entry) => isOf(row, entry));

/** A new setting; whatever has no row in the editor stays in it as it was. */
export const withEntry = (
  setting: ChartSetting,
  row: SettingRow,
  change: { checked?: boolean; num?: number },
): ChartSetting => ({
  ...setting,
  [row.list]: entriesOf(setting, row).map((entry) =>
    isOf(row, entry) ? { ...entry, ...change } : entry,
  ),
});

export const zodiacs = [
  { ay: -1, title: 'Tropical 回归黄道', recommend: true },
  { ay: 0, title: 'Sidereal 恒星黄道' },
];

export const houseSystems = [...'PKORCEVWXHTBMU'].map((code) => ({
  code,
  title: HOUSE_SYSTEMS[code] ?? code,
  recommend: code === 'P',
}));

/** A stored orb may be a text, or missing. */
const degreesOf = (orb: unknown) => Number(orb) || 0;

export const orbText = (orb: unknown) => degreesOf(orb).toFixed(1);

/** 0 to 15 degrees. */
export const orbs = Array.from({ length: 31 }, (_, index) => ({
  value: index / 2,
  title: orbText(index / 2),
}));

/** Where the list of orbs opens; it may lack the one that is set. */
export const orbIndex = (orb: unknown) =>
  Math.max(0, Math.min(orbs.length - 1, Math.round(degreesOf(orb) * 2)));
