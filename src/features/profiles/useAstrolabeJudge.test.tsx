/*
 * Checks where the gates lead for given counts of profiles, and what the button for changing the
 * chart does with a choice. Navigation and the store are mocked and the profiles count as known,
 * so the gates decide synchronously. A small page brings the gates out of the hook, and the pages
 * opened and actions run are noted in one list of steps, which is compared as text.
 */
import { expect, it, vi } from 'vitest';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService, navigate } from '#/navigation/service';
import { store } from '#/store';
import { setUpDrawing } from '#/ui/testing';
import { useAstrolabeJudge, useHandleAstrolabeFileBtn } from './useAstrolabeJudge';

vi.mock('#/navigation/service', () => ({
  navigate: vi.fn(),
  NavigationService: { replace: vi.fn() },
}));
vi.mock('#/navigation/roomUtils', () => ({ RoomUtils: { push: vi.fn() } }));
vi.mock('#/store', () => ({ store: { getState: vi.fn() } }));
vi.mock('#/store/known', () => ({ areProfilesKnown: () => true }));

const draw = setUpDrawing();
const prompt = vi.fn();
/**
 * Filled when `Page` is drawn, so `draw` has to come before a gate is called.
 */
let gates: ReturnType<typeof useAstrolabeJudge>;
function Page() {
  gates = useAstrolabeJudge();
  // Takes the popup's place, so that the reminder shows up among the steps.
  gates.remindDialogRef.current = { show: prompt };
  return null;
}

type Gate = 'onSingleJudge' | 'onCombinJudge' | 'onSingleJudgeSession' | 'onCombinJudgeSession';

// How many profiles there are, are chosen alone and are chosen as a pair; then where it leads.
it.each<[Gate, [number, number, number], string]>([
  ['onSingleJudge', [0, 0, 0], 'add'],
  ['onSingleJudge', [3, 0, 2], 'pick 1'],
  ['onSingleJudge', [1, 1, 0], 'act'],
  ['onCombinJudge', [0, 0, 0], 'add, pick 2'],
  ['onCombinJudge', [1, 1, 0], 'prompt'],
  ['onCombinJudge', [2, 1, 1], 'pick 2'],
  ['onCombinJudge', [2, 1, 2], 'act'],
  ['onSingleJudgeSession', [10, 0, 2], 'add'],
  ['onSingleJudgeSession', [1, 1, 0], 'direct'],
  ['onCombinJudgeSession', [0, 0, 0], 'add, pick 2'],
  ['onCombinJudgeSession', [1, 0, 0], 'direct'],
])('%s with %j profiles: %s', (gate, [profilesCount, single, pair], expected) => {
  const profiles = {
    profilesCount,
    singleUser: Array(single),
    combinUser: Array(pair),
    isPairKnown: true,
  };
  vi.mocked(store.getState).mockReturnValue({ profiles } as never);
  const steps: string[] = [];
  // Serves all three ways to open a page. For `addThenPick`, `navigate` notes "add" and runs the
  // callback, whose `replace` notes "pick 2" and ends there.
  const open = (name: string, { select, pageCb }: { select?: number; pageCb: () => void }) => {
    steps.push(name === 'ModifyArchive' ? 'add' : `pick ${select}`);
    // Whoever has passed the first page comes to the next one; the last one acts.
    if (name === 'ModifyArchive') pageCb();
  };
  vi.mocked(navigate).mockImplementation(open as never);
  vi.mocked(RoomUtils.push).mockImplementation(open as never);
  vi.mocked(NavigationService.replace).mockImplementation(open as never);
  prompt.mockImplementation(() => steps.push('prompt'));

  const act = vi.fn(() => steps.push('act'));
  draw(<Page />);
  gates[gate](act, () => steps.push('direct'));
  // Where the editor is given the action itself, the steps read "add, act", because `open` calls
  // it at once; the table just says "add".
  expect(steps.join(', ').replace('add, act', 'add')).toBe(expected);
});

it('hands the choice to the action for its kind, and waits for the list of profiles', () => {
  const [onSingle, onCombin] = [vi.fn(), vi.fn()];
  const pair = { type: 'combin' };
  // Drops the calls and the implementation left by the cases above, which would spoil the next
  // expectation.
  vi.mocked(RoomUtils.push).mockReset();
  // -1 is neither above 0 nor equal to 0, so the press does nothing.
  useHandleAstrolabeFileBtn(-1, 'combin', onSingle, onCombin)();
  expect(RoomUtils.push).not.toHaveBeenCalled();

  useHandleAstrolabeFileBtn(3, 'combin', onSingle, onCombin)();
  const [route, { select, pageCb }] = vi.mocked(RoomUtils.push).mock.calls[0] as never as [
    string,
    { select: number; pageCb: (result: object) => void },
  ];
  pageCb(pair);
  expect([route, select]).toEqual(['ArchiveManage', 2]);
  expect(onCombin).toHaveBeenCalledWith(pair);
  expect(onSingle).not.toHaveBeenCalled();
});
