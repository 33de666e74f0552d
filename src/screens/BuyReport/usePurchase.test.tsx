/*
 * Runs `usePurchase` in an empty component, with server, toast and store mocked, and checks how
 * loads, payments and polling overlap. `Page` puts the hook's newest result into `sale` at each
 * drawing, so it has to be read again after a wait.
 */
import { act } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { ReportState } from '#/features/reports/reportTypes';
import { setUpDrawing, wait } from '#/ui/testing';
import { usePurchase } from './usePurchase';

/**
 * Vitest moves `vi.mock` above the imports, so what its factory hands out must be hoisted too.
 */
const server = vi.hoisted(() => ({ reportDetail: vi.fn(), queryReportContent: vi.fn() }));
vi.mock('#/api/reports', () => server);
vi.mock('#/shell/toast', () => ({ showToast() {} }));
/**
 * One and the same array for each call: a new one would run the hook's load effect again at each
 * drawing.
 */
const singleUser = vi.hoisted(() => [{ profileId: 1 }]);
vi.mock('#/store', () => ({ useAppSelector: () => singleUser }));

const draw = setUpDrawing();
let sale: ReturnType<typeof usePurchase>;
function Page() {
  sale = usePurchase(1, 2025);
  return null;
}

beforeEach(async () => {
  server.reportDetail.mockImplementation(
    ({ profileId }) =>
      new Promise((resolve) =>
        setTimeout(resolve, 100, { success: true, content: { uuid: `of ${profileId}` } }),
      ),
  );
  // The first question finds nothing and the next finds the report, so it is ready one pause after
  // the payment.
  server.queryReportContent.mockReset().mockResolvedValueOnce({ content: null });
  server.queryReportContent.mockResolvedValue({ content: {} });
  draw(<Page />);
  await wait(100);
});

test('a load that left before the payment does not sell the report again', async () => {
  // This reply comes after `markPaid` and names no state, which alone would mean not bought.
  act(() => void sale.reload());
  act(() => sale.markPaid('of 1'));
  await wait(100);
  expect(sale.purchase?.buyState).toBe(1);
});

test('a lost question whether the report is written is followed by the next', async () => {
  server.queryReportContent.mockReset().mockRejectedValueOnce(new Error('offline'));
  server.queryReportContent.mockResolvedValue({ content: {} });
  act(() => sale.markPaid('of 1'));
  // The first question is lost at once and the next follows after 5000 ms: not yet ready at 4900,
  // ready at 5100.
  await wait(4900);
  expect(sale.purchase?.reportState).not.toBe(ReportState.READY);
  await wait(200);
  expect(sale.purchase?.reportState).toBe(ReportState.READY);
});

test("a payment that ends during another profile's load does not make that report ready", async () => {
  // The report of profile 1 is still on screen, so `markPaid` starts to poll for it. The reply for
  // profile 2 comes after 100 ms and must stop that, or the question due at 5000 would mark the
  // wrong report as ready.
  act(() => void sale.load(2));
  act(() => sale.markPaid('of 1'));
  await wait(6000);
  expect(sale.purchase).toMatchObject({ profileId: 2, buyState: 2, reportState: 2 });
});
