/*
 * Runs useExposure in a list that draws nothing and checks which cards get reported. The mocked
 * report collects keys in sent, and news empties it on reading, so each expectation covers only
 * what came since the last one.
 */
import { useEffect } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import type { CounselorLiveItem } from '#/api/live';
import { setUpDrawing } from '#/ui/testing';
import { useExposure } from './useExposure';

/**
 * Hoisted because the mock factories run before the rest of the module.
 */
const sent = vi.hoisted((): string[] => []);
vi.mock('#/analytics', () => ({
  reportBuryingPoint: (_: string, { itemKey }: { itemKey: string }) => sent.push(itemKey),
}));
// Cards are reported after a refresh on Android only.
vi.mock('#/platform/device', () => ({ isAndroid: true }));
vi.mock('@react-navigation/native', () => ({
  useFocusEffect: (effect: () => undefined) => useEffect(effect, [effect]),
}));

const draw = setUpDrawing();
let exposure: ReturnType<typeof useExposure>;
function List({ under: tabIndex }: { under: number }) {
  exposure = useExposure({ location: '列表', inSight: 3, tabIndex, isShown: tabIndex === 0 });
  return null;
}

const cards = [35, 36, 37, 38].map((userId) => ({ counselor: { userId } }) as CounselorLiveItem);
const news = () => sent.splice(0);

beforeEach(() => {
  draw(<List under={0} />);
  // The second pass sends nothing, as all four keys are known by then. The keys are the user id
  // and the position from 1: 35 at index 0 gives 351.
  for (const _ of ['down', 'up']) cards.forEach(exposure.see);
  expect(news()).toEqual(['351', '362', '373', '384']);
});

it('counts the last cards again when the list is shown again, and the others when they are seen', () => {
  draw(<List under={1} />);
  cards.forEach(exposure.see);
  expect(news()).toEqual([]);
  draw(<List under={0} />);
  // With inSight 3 the last three cards are remembered, so 35 has to be seen again to count.
  expect(news()).toEqual(['362', '373', '384']);
  cards.forEach(exposure.see);
  expect(news()).toEqual(['351']);
});

it.each([
  [0, ['351', '362', '373']],
  [1, []],
])('a refresh under sub-tab %i counts %j', (tabIndex, keys) => {
  draw(<List under={tabIndex} />);
  exposure.forget();
  exposure.refreshed(cards);
  expect(news()).toEqual(keys);
});
