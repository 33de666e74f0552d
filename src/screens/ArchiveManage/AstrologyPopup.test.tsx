/*
 * Checks what a tap on the consulting button does once the list of masters arrives: two pages
 * close and the chart mode turns to a pair for somebody still there, and nothing changes for
 * somebody who has left.
 */
import type { ReactNode } from 'react';
import { expect, it, vi } from 'vitest';
import { CHART_MODE_KEY } from '#/features/profiles/chartMode';
import { NavigationService } from '#/navigation/service';
import { store as stored } from '#/shell/testShell';
import { press, setUpDrawing, wait } from '#/ui/testing';
import { AstrologyPopup } from './AstrologyPopup';

/**
 * Hoisted, since the mock factories are lifted above ordinary variables. The test sets isSame
 * after the tap and before the answer, as if the person left in between.
 */
const front = vi.hoisted(() => ({ isSame: true }));

vi.mock('#/navigation/service');
vi.mock('#/navigation/rememberPage', () => ({ rememberPage: () => () => front.isSame }));
// Here pop returns the bare count, so one dispatch of pop(2) is recorded as [[2]].
vi.mock('@react-navigation/native', () => ({
  createNavigationContainerRef: () => ({}),
  StackActions: { pop: (count: number) => count },
}));
vi.mock('#/api/masters', () => ({
  getMasterList: async () => ({ content: [{ masterType: 27, masterId: 9 }] }),
}));
vi.mock('#/features/settings/useWording', () => ({ useWording: () => ({ comment: {} }) }));
vi.mock('#/ui/LuMiModal', () => ({
  LuMiModal: ({ children }: { children: ReactNode }) => children,
}));

const draw = setUpDrawing();

it.each([
  ['two pages for somebody who waits', true, [[2]], '"combin"'],
  ['no page for somebody who has left', false, [], '"single"'],
])('the list of masters closes %s', async (_, stays, closed, mode) => {
  vi.mocked(NavigationService.dispatch).mockClear();
  stored.set(CHART_MODE_KEY, '"single"');
  draw(<AstrologyPopup visible onClose={() => {}} />);
  press('咨询星座大师');
  front.isSame = stays;
  await wait(0);
  expect(vi.mocked(NavigationService.dispatch).mock.calls).toEqual(closed);
  expect(stored.get(CHART_MODE_KEY)).toBe(mode);
});
