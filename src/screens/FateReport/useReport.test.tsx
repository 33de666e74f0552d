/*
 * Checks the rhythm of useReport: the first request at once, then one every five seconds, and an
 * end by success, by giving up or by leaving. Each test counts requests and page closings after a
 * stretch of time.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { getCompositeDetail } from '#/api/reports';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { useReport } from './useReport';

/**
 * Hoisted because vi.mock is moved above the imports, and its factory needs this function.
 */
const closePage = vi.hoisted(() => vi.fn());
vi.mock('#/ui/hooks/useClosePage', () => ({ useClosePage: () => closePage }));
vi.mock('#/api/reports', () => ({ getCompositeDetail: vi.fn() }));

const ask = vi.mocked(getCompositeDetail);
const answer = (compositeReport?: string) =>
  ({ success: true, content: { compositeReport } }) as Awaited<ReturnType<typeof ask>>;

const Page = () => useReport(7)?.compositeReport ?? 'waiting';
const draw = setUpDrawing();
beforeEach(() => {
  closePage.mockReset();
  // The reset also drops one-time answers that a test left unused. By default the report is not
  // written yet.
  ask.mockReset().mockResolvedValue(answer());
});

it('shows a written report at once and asks no more', async () => {
  ask.mockResolvedValue(answer('report'));
  draw(<Page />);
  await wait(60_000);
  expect(shown()).toBe('report');
  expect(ask.mock.calls).toEqual([[7]]);
});

it('asks every five seconds, also after failures, until the report is there', async () => {
  ask
    .mockRejectedValueOnce(new Error())
    .mockResolvedValueOnce(answer(''))
    .mockRejectedValueOnce(new Error());
  draw(<Page />);
  await wait(14_000);
  // Requests at 0, 5 and 10 seconds make three; the one at 15 brings the report.
  expect([shown(), ask.mock.calls.length]).toEqual(['waiting', 3]);
  ask.mockResolvedValue(answer('report'));
  await wait(60_000);
  expect([shown(), ask.mock.calls.length]).toEqual(['report', 4]);
});

it('gives up at the 22nd tick', async () => {
  draw(<Page />);
  await wait(109_000);
  // One request at the start and 21 ticks up to 105 seconds make 22. The tick at 110 closes the
  // page without asking.
  expect([ask.mock.calls.length, closePage.mock.calls.length]).toEqual([22, 0]);
  await wait(60_000);
  expect([ask.mock.calls.length, closePage.mock.calls.length]).toEqual([22, 1]);
});

it('stops when the user leaves', async () => {
  draw(<Page />);
  await wait(6000);
  draw(null);
  await wait(200_000);
  expect([ask.mock.calls.length, closePage.mock.calls.length]).toEqual([2, 0]);
});
