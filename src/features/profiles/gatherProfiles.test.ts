/*
 * Runs `gatherProfiles` for various counts of profiles and checks which pages end up open, how
 * often the editor was opened and which chart mode is stored when the reading opens. An array
 * plays the stack of pages: `navigate` and `RoomUtils.push` add to it, `NavigationService.replace`
 * swaps its top. A page with a `pageCb` calls it at once, as if the user had finished there.
 */
import { expect, it, vi } from 'vitest';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService, navigate } from '#/navigation/service';
import { store as stored } from '#/shell/testShell';
import { store } from '#/store';
import { CHART_MODE_KEY } from './chartMode';
import { gatherProfiles } from './gatherProfiles';

vi.mock('#/navigation/service', () => ({
  navigate: vi.fn(),
  NavigationService: { replace: vi.fn() },
}));
vi.mock('#/navigation/roomUtils', () => ({ RoomUtils: { push: vi.fn() } }));
vi.mock('#/store', () => ({ store: { getState: vi.fn() } }));
// With the profiles known, `withProfiles` decides synchronously, so the test can look at the
// result without waiting.
vi.mock('#/store/known', () => ({ areProfilesKnown: () => true }));

// Profiles needed; how many there are, are chosen alone and as a pair; the stack at the end; how many
// were added; what the master then goes by.
it.each([
  [1, [1, 1, 0], ['Reading'], 0, '"single"'],
  [1, [2, 0, 2], ['Reading'], 1, '"single"'],
  [2, [2, 0, 2], ['Reading'], 0, '"combin"'],
  [2, [1, 1, 0], ['ArchiveManage', 'Reading'], 1, '"combin"'],
  [2, [3, 1, 1], ['ArchiveManage', 'Reading'], 0, '"combin"'],
  [0, [0, 0, 0], ['Reading'], 0, 'as before'],
  [Number.NaN, [0, 0, 0], ['Reading'], 0, 'as before'],
])('%d needed of %j: %j', (needed, [profilesCount, single, pair], pages, added, mode) => {
  // Must survive where `needed` is 0 or NaN, as then no mode is written.
  stored.set(CHART_MODE_KEY, 'as before');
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
    // Whoever leaves the choice goes on as before.
    if (params?.pageCb) expect(stored.get(CHART_MODE_KEY)).toBe('as before');
    params?.pageCb?.();
  }
  vi.mocked(navigate).mockImplementation(open as never);
  vi.mocked(RoomUtils.push).mockImplementation(open);
  vi.mocked(NavigationService.replace).mockImplementation((name, params) => {
    // With two needed and one there, the editor is opened, gives way to `ArchiveManage`, and the
    // reading lies above that: two pages, one editor.
    stack.pop();
    open(name, params);
  });

  let known: string | undefined;
  gatherProfiles(needed, (go) => {
    known = stored.get(CHART_MODE_KEY);
    go('Reading');
  });
  expect([stack, editors, known]).toEqual([pages, added, mode]);
});
