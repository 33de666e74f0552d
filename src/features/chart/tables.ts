/** The character that the wheel draws for each glyph letter of the chart data. */
export const GLYPH_CHARS: Record<string, string> = {
  A: '羊',
  B: '牛',
  C: '双',
  D: '蟹',
  E: '狮',
  F: '处',
  G: '秤',
  H: '蝎',
  I: '射',
  J: '摩',
  K: '瓶',
  L: '鱼',
  M: '日',
  N: '月',
  O: '水',
  P: '金',
  Q: '火',
  R: '木',
  S: '土',
  T: '天',
  U: '海',
  V: '冥',
  W: '北',
  X: '南',
  Y: '莉',
  Z: '🏥',
  '\\': '凯',
  ']': '人',
  '^': '谷',
  _: '智',
  '`': '婚',
  a: '灶',
  d: '南',
  e: '北',
  f: '升',
  g: '中',
  h: '降',
  i: '底',
  j: '福',
  k: '宿',
  l: '东',
  u: '丘',
  v: '哈',
  w: '宙',
  x: '克',
  y: '阿',
  z: '门',
  '{': '弗',
  '|': '波',
  '}': '普',
};

const FIRE = '#E36B7C';
const EARTH = '#ECBE5E';
const AIR = '#6AC995';
const WATER = '#6A8AEE';

/** By sign from Aries, and by house from the first. */
export const ELEMENT_COLORS = [0, 1, 2].flatMap(() => [FIRE, EARTH, AIR, WATER]);

const byName = (color: string, names: string) =>
  Object.fromEntries(names.split(' ').map((name) => [name, color]));

/** By the English name of a point or a sign. */
export const POINT_COLORS: Record<string, string> = {
  ...byName(FIRE, 'Sun Ascendant Jupiter Mars Sagittarius Aries Leo'),
  ...byName(WATER, 'Moon IC Neptune Pluto Scorpio Pisces Cancer'),
  ...byName(EARTH, 'Saturn Venus MC Capricorn Taurus Virgo'),
  ...byName(AIR, 'Mercury Des Uranus Libra Aquarius Gemini'),
  ...byName('#C772EB', 'Chiron Pholus Ceres Pallas Juno Vesta Psyche Eros'),
  ...byName('#AC00AC', 'Cupido Hades Zeus Kronos Apollon Admetos Vulcanus Poseidon'),
  ...byName(
    '#00B8B8',
    'oscApogee meanApogee trueNode meanNode TrueSouthNode MeanSouthNode meanSouthNode equatAsc Sun-Moon PartOfFortune Vertex',
  ),
};

/** By angle. */
export const ASPECT_COLORS: Record<number, string> = {
  0: '#7f7f00',
  30: '#ff00ff',
  36: '#404040',
  45: '#7f7f00',
  60: '#397CCE',
  72: '#404040',
  90: '#F1625F',
  120: '#78BEA4',
  135: '#7f7f00',
  144: '#404040',
  150: '#ff00ff',
  180: '#4B3DAB',
};

type ClassicSkin = '经典深色' | '经典浅色';
export type Skin = '度数' | ClassicSkin;

/** Rings from the outermost one on. */
export const RING_FILLS_BY_SKIN: Record<ClassicSkin, string[]> = {
  经典深色: ['#191822', '#22202E', '#191822', '#191822', '#191822'],
  经典浅色: ['#fff', '#E5E5E5', '#fff', '#fff', '#fff'],
};
export const RING_STROKES_BY_SKIN: Record<ClassicSkin, string> = {
  经典深色: '#48485E',
  经典浅色: '#7B7B7B',
};
export const LINE_COLOR_BY_SKIN = RING_STROKES_BY_SKIN;
export const AXIS_COLOR_BY_SKIN: Record<ClassicSkin, string> = {
  经典深色: '#FFFFFF',
  经典浅色: '#434343',
};

export const DEGREE_RING_FILLS = ['#F4F4F4', '#FFFFFF', '#F4F4F6', '#FFFFFF'];
export const DEGREE_RING_STROKES = '#000';

/** Types of chart with a second ring of points. */
export const DOUBLE_WHEEL_TYPES = [
  'synastryA',
  'synastryB',
  'comparision',
  'solarreturnDouble',
  'lunarreturnDouble',
  'thirdProgressedDouble',
  'transit',
  'solararc',
  'secondaryLimitDouble',
];

/** The next lists go by a chart's short name. */
export const DAY_STEP_CHARTS = ['天象', '行运'];
export const MONTH_STEP_CHARTS = [
  '月返',
  '小限',
  '三限',
  '时空三限',
  '马盘B三限',
  '马盘A三限',
  '组合三限',
];
export const YEAR_STEP_CHARTS = [
  '日返',
  '法达',
  '日弧',
  '组合次限',
  '次限',
  '时空次限',
  '马盘B次限',
  '马盘A次限',
];
/** Charts of a moment that the person can move. */
export const TIME_BAR_CHARTS = [...DAY_STEP_CHARTS, ...MONTH_STEP_CHARTS, ...YEAR_STEP_CHARTS];

export interface GapStep {
  id: number;
  value: 'minute' | 'hour' | 'day' | 'week' | 'month' | 'year';
  title: string;
}

/** How far one tap moves the chart's moment. */
export const gapList: GapStep[] = [
  { id: 1, value: 'minute', title: '分' },
  { id: 2, value: 'hour', title: '时' },
  { id: 3, value: 'day', title: '天' },
  { id: 4, value: 'week', title: '周' },
  { id: 5, value: 'month', title: '月' },
  { id: 6, value: 'year', title: '年' },
];

/** The step that suits a chart, as an index into `gapList`; other charts keep the one they find. */
export function defaultGapOf(chartName: string) {
  if (DAY_STEP_CHARTS.includes(chartName)) return 2;
  if (MONTH_STEP_CHARTS.includes(chartName)) return 4;
  if (YEAR_STEP_CHARTS.includes(chartName)) return 5;
}
