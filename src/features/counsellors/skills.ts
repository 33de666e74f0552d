import { TAB_ASTROLABE, TAB_BIRTHDAY, TAB_COMBIN, TAB_TAROT } from '#/navigation/exploreSections';

/** What a strip of masters and counsellors is about, by the number the server knows it by. */
export const skills = {
  1: { tab: TAB_TAROT, found: ['卡牌'], more: ['卡牌'] },
  2: { tab: TAB_ASTROLABE, found: ['星图', '缘分'], more: ['星图', '缘分'] },
  // Who reads charts of two stands in the longer list of those who read charts.
  3: { tab: TAB_COMBIN, found: ['缘分'], more: ['星图'] },
  10: { tab: TAB_BIRTHDAY, found: ['生辰'], more: ['生辰'] },
} as const satisfies Record<number, { tab: string; found: string[]; more: string[] }>;

export type SkillNumber = keyof typeof skills;
