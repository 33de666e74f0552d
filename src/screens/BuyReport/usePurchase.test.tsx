import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { queryReportContent, type ReportPurchaseInfo, reportDetail } from '#/api/reports';
import { setUpDrawing, wait } from '#/ui/testing';
import { usePurchase } from './usePurchase';

const { profiles } = vi.hoisted(() => ({ profiles: { singleUser: [{ profileId: 0 }] } }));
vi.mock('#/store', () => ({
  useAppSelector: (read: (state: object) => unknown) => read({ profiles }),
}));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/api/reports', () => ({ reportDetail: vi.fn(), queryReportContent: vi.fn() }));

const draw = setUpDrawing();
let sale: ReturnType<typeof usePurchase>;
let loads: ((content: ReportPurchaseInfo) => void)[];
const polled = vi.mocked(queryReportContent);

function Page() {
  sale = usePurchase(1, 2025);
  return null;
}
function choose(profileId: number) {
  profiles.singleUser = [{ profileId }];
  draw(<Page />);
}
const answer = (load: number, record: ReportPurchaseInfo) => act(async () => loads[load]!(record));

beforeEach(() => {
  loads = [];
  polled.mockReset().mockResolvedValue({ success: true, content: null });
  vi.mocked(reportDetail).mockImplementation(
    () => new Promise((resolve) => loads.push((content) => resolve({ success: true, content }))),
  );
});

it('takes only the newest load, and a payment marks only its own report', async () => {
  choose(1);
  choose(2);
  await answer(1, { uuid: 'second' });
  await answer(0, { uuid: 'first' });
  act(() => sale.markPaid('first'));
  expect(sale.purchase).toMatchObject({ record: { uuid: 'second' }, buyState: 2 });
  expect(polled).not.toHaveBeenCalled();
});

it('does not sell again what a reply from before the payment calls unbought', async () => {
  choose(1);
  await answer(0, { uuid: 'one', buyState: 2 });
  choose(1);
  act(() => sale.markPaid('one'));
  await answer(1, { uuid: 'one', buyState: 2 });
  expect(sale.purchase?.buyState).toBe(1);
});

it.each([
  ['an empty record', () => polled.mockResolvedValue({ success: true, content: {} }), 3, 1],
  ['a failure', () => polled.mockRejectedValue(new Error('dropped')), 3, 2],
  ['leaving', () => draw(null), 2, 2],
])('polls five seconds after each reply until %s', async (_, happen, polls, reportState) => {
  choose(1);
  await answer(0, { uuid: 'one', buyState: 1 });
  await wait(4999);
  expect(polled).toHaveBeenCalledTimes(1);
  await wait(1);
  happen();
  await wait(60_000);
  expect([polled.mock.calls.length, sale.purchase?.reportState]).toEqual([polls, reportState]);
});
