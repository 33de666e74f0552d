import type { HealingLevel } from '#/api/healing';

/** The way through a healing talk. A `sign` is a line drawing in a box of 48. */
export const stages = [
  {
    name: '初诉心声',
    key: 'heart',
    tint: '#E8809B',
    sign: 'M24 7a17 16 0 1 1-8.5 29.900L8 40l2-8A17 16 0 0 1 24 7zM24 30c-5.5-4-7.5-6.5-7.5-9a4 4 0 0 1 7.5-1.8 4 4 0 0 1 7.5 1.8c0 2.5-2 5-7.5 9z',
  },
  {
    name: '情绪探究',
    key: 'emotion',
    tint: '#6A9BEE',
    sign: 'M24 6c8 9 13 15 13 22a13 13 0 0 1-26 0c0-7 5-13 13-22zM11.5 29q6-5 12.5 0t12.5 0',
  },
  {
    name: '行为拆解',
    key: 'behavior',
    tint: '#52B88D',
    sign: 'M24 41V26M24 30C14 31 9 24 9 15c9 0 15 5 15 15zM24 26c0-10 5-16 15-17 1 10-5 17-15 17zM16 41h16',
  },
  {
    name: '自我探索',
    key: 'self',
    tint: '#9470EE',
    sign: 'M7 24a17 17 0 1 0 34 0 17 17 0 1 0-34 0M32 16l-4.5 11.5L16 32l4.5-11.5z',
  },
  {
    name: '认知提升',
    key: 'know',
    tint: '#EBA549',
    sign: 'M14 32a10 10 0 0 1 20 0M6 32h36M15 39h18M24 9v6M9.5 16.5l4 4M38.5 16.5l-4 4',
  },
] as const;

export type Stage = (typeof stages)[number];

/** The server names a level; its number, if any, means nothing here. */
export const stageNamed = (levelName?: string | null) =>
  stages.find(({ name }) => name === levelName);

export const stageAfter = (stage: Stage): Stage | undefined => stages[stages.indexOf(stage) + 1];

/** How much of its stage is done, from 0 to 1. */
export function shareDone(level?: HealingLevel | null) {
  const end = level?.progressRangeEnd ?? 0;
  return end > 0 ? Math.min(Math.max(level?.progressRangeStart ?? 0, 0) / end, 1) : 0;
}
