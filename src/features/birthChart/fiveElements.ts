export type Element = '金' | '木' | '水' | '火' | '土';

/** By the names in a chart, which come from the server and may be unknown here. */
type Table<Value = string> = Readonly<Partial<Record<string, Value>>>;

const colours: Record<Element, string> = {
  金: '#EB9D49',
  木: '#70AF83',
  水: '#82BFEA',
  火: '#DF7474',
  土: '#8D5D45',
};

const elementOfBranch: Table<Element> = {
  子: '水',
  丑: '土',
  寅: '木',
  卯: '木',
  辰: '土',
  巳: '火',
  午: '火',
  未: '土',
  申: '金',
  酉: '金',
  戌: '土',
  亥: '水',
};

const coloured = (elements: Table<Element>): Table =>
  Object.fromEntries(Object.entries(elements).map(([name, element]) => [name, colours[element!]]));

export const fiveElementsColor: Table = colours;

/** The element of each heavenly stem. */
export const cangganWuxing: Table<Element> = {
  甲: '木',
  乙: '木',
  丙: '火',
  丁: '火',
  戊: '土',
  己: '土',
  庚: '金',
  辛: '金',
  壬: '水',
  癸: '水',
};

export const tianganColor = coloured(cangganWuxing);
export const dizhiColor = coloured(elementOfBranch);

/** Ten-gods in one character, for places too narrow for two. */
export const dayunDanzi: Table = {
  比肩: '比',
  劫财: '劫',
  食神: '食',
  伤官: '伤',
  正财: '财',
  偏财: '才',
  七杀: '杀',
  正官: '官',
  偏印: '枭',
  正印: '印',
};
