import {
  type ChartAspectItem,
  type ChartPointItem,
  type ChartSetting,
  getAstrolabeSetting,
  saveAstrolabeSetting,
} from '#/api/charts';
import { savesInTurn } from '#/session/inTurn';
import { currentUser } from '#/session/user';

/** The setting that was loaded or edited last, of whichever chart. */
export const LS_ASTROLABE_SETTING_CONFIG = 'LS_ASTROLABE_SETTING_CONFIG';

export const HOUSE_SYSTEMS: Record<string, string> = {
  K: 'Koch',
  P: 'Placidus',
  O: 'Porphyrius',
  R: 'Regiomontanus',
  C: 'Campanus',
  E: 'Equal',
  V: 'Vehlow equal',
  W: 'Whole sign',
  X: 'Axial rotation system',
  H: 'Azimuthal or horizontal system',
  T: 'Polich/Page',
  B: 'Alcabitus',
  M: 'Morinus',
  U: 'Krusinski-Pisa',
};

const point = (value: string | number, text: string, checked = false): ChartPointItem => ({
  value,
  text,
  num: 0,
  checked,
});
const light = (value: number, text: string) => ({
  ...point(value, text, true),
  num: 1,
  disable: true,
});
const aspect = (name: string, text: string, num: number, checked = true): ChartAspectItem => ({
  name,
  num,
  text: `${text}(${name}°)`,
  checked,
});

/** Stands in until the server's own has come. */
export const defaultChartSetting: ChartSetting = {
  ay: -1,
  h_sys: 'P',
  format: 1,
  ph1: [
    aspect('0', '合相', 7),
    aspect('180', '冲相', 7),
    aspect('120', '拱相', 5),
    aspect('90', '刑相', 6),
    aspect('60', '六合相', 0),
  ],
  ph2: [
    aspect('30', '十二分相', 2, false),
    aspect('36', '十分相', 2, false),
    aspect('45', '八分相', 2, false),
    aspect('72', '五分相', 2, false),
    aspect('135', '补八分相', 2, false),
    aspect('144', '补五分相', 2, false),
    aspect('150', '梅花相', 2, false),
  ],
  plants: [
    light(0, '太阳'),
    light(1, '月亮'),
    point(2, '水星', true),
    point(3, '金星', true),
    point(4, '火星', true),
    point(5, '木星', true),
    point(6, '土星', true),
    point(7, '天王星', true),
    point(8, '海王星', true),
    point(9, '冥王星', true),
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
  planet_xs: [point(433, '爱神星'), point(16, '灵神星')],
  planet_xf: ['Regulus', 'Spica', 'Capulus', 'Algol'].map((name) => point(name, name)),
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

/**
 * A setting as a chart holds it, whether the server or the editor gave it: in the chart's own
 * format, and with the asteroids that the server sends as `plant_xs`.
 */
export const adoptSetting = (setting: ChartSetting, format: number): ChartSetting => ({
  ...setting,
  planet_xs: setting.planet_xs ?? setting.plant_xs,
  format,
});

const saves = savesInTurn();
/** What is still being saved, by its chart and user. The server may hold an older one until then. */
const unsaved = new Map<string, ChartSetting>();
const keyOf = (type: string, format: number) => [currentUser()?.userId, type, format].join();

/** The setting of one type of chart in one format. Rejects when the server has none. */
export async function loadChartSetting(type: string, format: number) {
  const edited = unsaved.get(keyOf(type, format));
  if (edited) return edited;
  const { success, content, errorMsg } = await getAstrolabeSetting({ starChartName: type, format });
  if (!success || !content) throw new Error(errorMsg || 'No chart setting came');
  return adoptSetting(content, format);
}

/** Saves an adopted setting for one type of chart. */
export async function saveChartSetting(setting: ChartSetting, type: string) {
  const key = keyOf(type, setting.format);
  unsaved.set(key, setting);
  try {
    return await saves.add(() => saveAstrolabeSetting({ ...setting, starChartName: type }));
  } finally {
    if (unsaved.get(key) === setting) unsaved.delete(key);
  }
}
