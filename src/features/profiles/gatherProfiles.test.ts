import { expect, it, vi } from 'vitest';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService, navigate } from '#/navigation/service';
import { store } from '#/store';
import { gatherProfiles } from './gatherProfiles';

vi.mock('#/navigation/service', () => ({
  navigate: vi.fn(),
  NavigationService: { replace: vi.fn() },
}));
vi.mock('#/navigation/roomUtils', () => ({ RoomUtils: { push: vi.fn() } }));
vi.mock('#/store', () => ({ store: { getState: vi.fn() } }));
vi.mock('#/store/known', () => ({ areProfilesKnown: () => true }));

// Profiles needed; how many there are, are chosen alone and as a pair; the stack at the end.
it.each([
  [1, [1, 1, 0], ['Reading'], 0],
  [1, [2, 0, 2], ['Reading'], 1],
  [2, [2, 0, 2], ['Reading'], 0],
  [2, [1, 1, 0], ['ArchiveManage', 'Reading'], 1],
  [2, [3, 1, 1], ['ArchiveManage', 'Reading'], 0],
  [0, [0, 0, 0], ['Reading'], 0],
  [Number.NaN, [0, 0, 0], ['Reading'], 0],
])('%d needed of %j: %j after %d added', (needed, [profilesCount, single, pair], pages, added) => {
  const profiles = {
    profilesCount,
    singleUser: Array(single),
    combinUser: Array(pair),
    isPairKnown: true,
  };
  vi.mocked(store.getState).mockReturnValue({ profiles } as never);
  const stack: string[] = [];
  let editors = 0;
  function open(name: string, params?: { pageCb?: () => void }) {
    stack.push(name);
    if (name === 'ModifyArchive') editors += 1;
    params?.pageCb?.();
  }
  vi.mocked(navigate).mockImplementation(open as never);
  vi.mocked(RoomUtils.push).mockImplementation(open);
  vi.mocked(NavigationService.replace).mockImplementation((name, params) => {
    stack.pop();
    open(name, params);
  });

  gatherProfiles(needed, (go) => go('Reading'));
  expect([stack, editors]).toEqual([pages, added]);
});
