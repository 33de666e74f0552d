import { expect, it, vi } from 'vitest';
import { setUpDrawing, shown } from '#/ui/testing';
import { ChosenChart } from './ChosenChart';

/**
 * Hoisted, because the mock factories run before the rest of the module; the tests change this
 * object between drawings.
 */
const profiles = vi.hoisted(() => ({
  singleUser: [],
  combinUser: [] as { id: number }[],
  isSelectionLost: false,
}));

vi.mock('#/store', () => ({
  useAppDispatch() {},
  useAppSelector: (pick: (state: object) => unknown) => pick({ profiles }),
}));
vi.mock('#/store/profiles', () => ({}));
// Prints the ids it is given, or else whether it was told to wait.
vi.mock('#/features/chart/AstrolabeComponent', () => ({
  AstrolabeComponent: (chart: { astrolabeUser: { id: number }[]; isWaiting: boolean }) =>
    chart.astrolabeUser.map(({ id }) => id).join() || (chart.isWaiting ? 'waits' : 'nobody'),
}));
vi.mock('#/features/profiles/AstrolabeFileBtn', () => ({ AstrolabeFileBtn: () => null }));
vi.mock('./ShareButton', () => ({ ShareButton: () => null }));
vi.mock('./useChangePeople', () => ({ useChangePeople() {} }));

const draw = setUpDrawing();

// One person is too few, so the chart waits; 1 and 2 are kept, and the later 2 alone does not
// replace them.
it('charts no pair of one, and keeps the last whole pair', () => {
  const charted = [[1], [1, 2], [2]].map((ids) => {
    profiles.combinUser = ids.map((id) => ({ id }));
    draw(<ChosenChart astrolabeType="combin" pulls={0} />);
    return shown();
  });
  expect(charted).toEqual(['waits', '1,2', '1,2']);
});

it('does not wait for a choice that was lost', () => {
  profiles.isSelectionLost = true;
  draw(<ChosenChart astrolabeType="single" pulls={0} />);
  expect(shown()).toBe('nobody');
});
