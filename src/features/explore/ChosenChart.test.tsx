import { expect, it, vi } from 'vitest';
import { setUpDrawing, shown } from '#/ui/testing';
import { ChosenChart } from './ChosenChart';

const profiles = vi.hoisted(() => ({ singleUser: [], combinUser: [] as { id: number }[] }));

vi.mock('#/shell/nativeModule', () => import('#/shell/testShell'));
vi.mock('#/store', () => ({
  useAppSelector: (pick: (state: object) => unknown) => pick({ profiles }),
}));
vi.mock('#/features/chart/AstrolabeComponent', () => ({
  AstrolabeComponent: ({ astrolabeUser }: { astrolabeUser: { id: number }[] }) =>
    astrolabeUser.map(({ id }) => id).join(),
}));
vi.mock('#/features/profiles/AstrolabeFileBtn', () => ({ AstrolabeFileBtn: () => null }));
vi.mock('./ShareButton', () => ({ ShareButton: () => null }));
vi.mock('./useChangePeople', () => ({ useChangePeople() {} }));

const draw = setUpDrawing();

it('charts no pair of one, and keeps the last whole pair', () => {
  const charted = [[1], [1, 2], [2]].map((ids) => {
    profiles.combinUser = ids.map((id) => ({ id }));
    draw(<ChosenChart astrolabeType="combin" pulls={0} />);
    return shown();
  });
  expect(charted).toEqual(['', '1,2', '1,2']);
});
