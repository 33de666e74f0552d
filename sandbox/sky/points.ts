/**
 * Names each point in English and Chinese and gives its glyph, looked up by settings code. Keys
 * are strings at run time, so the numeric rulers of signs and codes such as 'm' share one table.
 * The chart also uses it as the list of codes it accepts, so an entry removed here disappears from
 * charts.
 */
interface PointName {
  english: string;
  chinese: string;
  /** The letter of its glyph. */
  font: string;
}

/**
 * The glyph is a single character; the doubled backslash for Chiron is just its escaped form.
 */
const name = (english: string, chinese: string, font: string): PointName => ({
  english,
  chinese,
  font,
});

/** What charts can show, by the codes of the settings, in the words of the parameter tables. */
export const points: Record<string, PointName> = {
  0: name('Sun', '太阳', 'M'),
  1: name('Moon', '月亮', 'N'),
  2: name('Mercury', '水星', 'O'),
  3: name('Venus', '金星', 'P'),
  4: name('Mars', '火星', 'Q'),
  5: name('Jupiter', '木星', 'R'),
  6: name('Saturn', '土星', 'S'),
  7: name('Uranus', '天王星', 'T'),
  8: name('Neptune', '海王星', 'U'),
  9: name('Pluto', '冥王星', 'V'),
  m: name('meanNode', '北交', 'W'),
  21: name('meanSouthNode', '南交', 'X'),
  A: name('meanApogee', '莉莉斯', 'Y'),
  D: name('Chiron', '凯龙星', '\\'),
  E: name('Pholus', '人龙星', ']'),
  F: name('Ceres', '谷神星', '^'),
  G: name('Pallas', '智神星', '_'),
  H: name('Juno', '婚神星', '`'),
  I: name('Vesta', '灶神星', 'a'),
  10: name('Ascendant', '上升', 'f'),
  11: name('MC', '中天', 'g'),
  18: name('Des', '下降', 'h'),
  19: name('IC', '天底', 'i'),
  pFortune: name('PartOfFortune', '福点', 'j'),
  13: name('Vertex', '宿命', 'k'),
  14: name('equatAsc', '东升', 'l'),
};
