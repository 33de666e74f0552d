/*
 * Describes the rows of a birth chart table as data: a label, a function that reads the words from
 * a pillar, and hints about size and explanations. A table calls words once for a pillar's cell,
 * so a row knows nothing about where the pillar came from. Colours are looked up by the sign
 * itself, mostly by the stem.
 */
import { cangganWuxing, dizhiColor, fiveElementsColor, tianganColor } from './fiveElements';
import type { Pillar } from './pillars';

interface Word {
  text: string;
  /**
   * Left out or not found in a colour table, it is undefined, and whoever draws the word has to
   * choose.
   */
  color?: string;
}

export interface TableRow {
  label: string;
  /** What a pillar's cell holds, each on a line of its own. */
  words: (pillar: Pillar) => Word[];
  look?: 'large' | 'plain' | 'small';
  /** There are posts about the words, and about the label. */
  explained?: boolean;
}

/**
 * For rows with a single uncoloured word; the field type admits just the three pillar fields that
 * are used this way.
 */
const plain = (label: string, field: 'kongwang' | 'xingyun' | 'zizuo'): TableRow => ({
  label,
  words: (pillar) => [{ text: pillar[field] }],
});

export const ganshen: TableRow = {
  label: '干神',
  // The word is the god, but the colour is that of the stem it belongs to.
  words: ({ god, stem }) => [{ text: god, color: tianganColor[stem] }],
  explained: true,
};

export const tiangan: TableRow = {
  label: '天干',
  words: ({ stem }) => [{ text: stem, color: tianganColor[stem] }],
  look: 'large',
};

export const dizhi: TableRow = {
  label: '地支',
  words: ({ branch }) => [{ text: branch, color: dizhiColor[branch] }],
  look: 'large',
};

/** With the element of each. */
export const cangan: TableRow = {
  label: '藏干',
  words: ({ hidden }) =>
    hidden.map(({ stem }) => ({
      text: `${stem}·${cangganWuxing[stem] ?? ''}`,
      color: tianganColor[stem],
    })),
};

export const canganWithGods: TableRow = {
  label: '藏干',
  words: ({ hidden }) =>
    hidden.map(({ stem, god }) => ({ text: `${stem}·${god}`, color: tianganColor[stem] })),
  look: 'small',
};

export const zhishen: TableRow = {
  label: '支神',
  words: ({ hidden }) => hidden.map(({ stem, god }) => ({ text: god, color: tianganColor[stem] })),
  explained: true,
};

/** In the colour of the element that its name ends with. */
export const nayan: TableRow = {
  label: '纳音',
  // For 海中金 the last character, 金, is the key to the colour.
  words: ({ nayin }) => [{ text: nayin, color: fiveElementsColor[nayin.slice(-1)] }],
  explained: true,
};

export const plainNayan: TableRow = {
  label: '纳音',
  words: ({ nayin }) => [{ text: nayin }],
  look: 'small',
  explained: true,
};

export const kongwang = plain('空亡', 'kongwang');
export const xingyun = plain('星运', 'xingyun');
export const zizuo = plain('自坐', 'zizuo');

export const shensha: TableRow = {
  label: '神煞',
  words: (pillar) => pillar.shensha.map((text) => ({ text })),
  look: 'small',
  explained: true,
};
