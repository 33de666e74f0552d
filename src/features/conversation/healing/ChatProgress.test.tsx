/*
 * Draws the bar twice in a row and reads the result from the accessibility attributes. The first
 * drawing leaves 情绪探究 as the known stage, which the second keeps if its own level names none that
 * is known. Each drawn sign is an `i` element, so counting them tells whether a next stage is
 * shown.
 */
import { expect, it, vi } from 'vitest';
import type { HealingLevel } from '#/api/healing';
import { setUpDrawing } from '#/ui/testing';
import { ChatProgress } from './ChatProgress';

vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/analytics', () => ({}));
vi.mock('#/navigation/service', () => ({}));
vi.mock('#/ui/Drawing', () => ({ Drawing: () => <i /> }));

const draw = setUpDrawing();
const level = (levelName: string, start: number, end: number | null): HealingLevel => ({
  levelName,
  progressRangeStart: start,
  progressRangeEnd: end,
});
const read = (role: string, name: string) =>
  document.querySelector(`[role=${role}]`)?.getAttribute(name);

// The fill is start over end: 3 of 12 gives 25. It is held between 0 and 100, so 14 of 10 gives
// 100, and a missing end gives 0.
it.each([
  { next: level('行为拆解', 3, 12), stage: '行为拆解', fill: '25', signs: 2 },
  { next: level('行为拆解', -1, 10), stage: '行为拆解', fill: '0', signs: 2 },
  { next: level('行为拆解', 3, null), stage: '行为拆解', fill: '0', signs: 2 },
  { next: level('认知提升', 14, 10), stage: '认知提升', fill: '100', signs: 1 },
  { next: level('别的阶段', 1, 10), stage: '情绪探究', fill: '10', signs: 2 },
  { next: null, stage: '情绪探究', fill: '0', signs: 2 },
])('after 情绪探究, $next shows $stage at $fill %', ({ next, stage, fill, signs }) => {
  draw(<ChatProgress expressionLevel={level('情绪探究', 5, 10)} />);
  draw(<ChatProgress expressionLevel={next} />);
  expect(read('button', 'aria-label')).toBe(`聊愈进度：${stage}`);
  expect(read('progressbar', 'aria-valuenow')).toBe(fill);
  expect(document.querySelectorAll('i')).toHaveLength(signs);
});
