/*
 * Checks when the user's page asks for a rating, and in which of two ways. Each test puts the
 * server's wish into the real store, starts the check and moves fake time forward. It then
 * compares the reports sent to the test server with the popups and native review requests counted.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { server } from '#/api/testClient';
import { waitFor } from '#/lib/timing';
import { clearTokenInfo } from '#/session/logout';
import { getDeviceBrand } from '#/shell/deviceBrand';
import { mdRNEventEmitter } from '#/shell/testShell';
import { store } from '#/store';
import { setScorePop } from '#/store/alert';
import { checkScorePop } from './checkScorePop';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/shell/deviceBrand', () => ({ getDeviceBrand: vi.fn() }));
vi.mock('expo-image', () => ({ Image: () => null }));

const valuation = '/lumi-server/score/valuation';
const showPopup = vi.fn();
const reports = () => server.calls.filter(({ path }) => path === valuation).map(({ sent }) => sent);
/**
 * Counts both ways of asking, so that a test for one also proves that the other stayed away.
 */
const asked = () => ({
  popups: showPopup.mock.calls.length,
  reviews: mdRNEventEmitter.nativeMethod.mock.calls.filter(([name]) => name === 'requestAppReview')
    .length,
});
const nobody = { popups: 0, reviews: 0 };

/**
 * The defaults describe a case that is due, and a test changes just what it is about. The store is
 * filled first because the check reads it at the call, not when the timer ends.
 */
function check({ status = 1, triggerScenarios = [10], brand = 'oppo' } = {}) {
  vi.mocked(getDeviceBrand).mockReturnValue(brand);
  store.dispatch(setScorePop({ status, triggerScenarios }));
  return checkScorePop(showPopup);
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  server.reset();
});
afterEach(() => void vi.useRealTimers());

it.each([
  ['oppo', { popups: 0, reviews: 1 }],
  ['vivo', { popups: 1, reviews: 0 }],
])('on %s reports after two seconds, and then asks', async (brand, outcome) => {
  // One millisecond short of the 2000 nothing has been sent; the last one brings the report and,
  // after its answer, the question.
  check({ brand });
  await vi.advanceTimersByTimeAsync(1999);
  expect(reports()).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(reports()).toEqual([{ status: 1, positiveReviewsState: 10, scoreType: 1 }]);
  expect(asked()).toEqual(outcome);
});

it.each([{ status: 2 }, { triggerScenarios: [3, 18] }])('is not due with %o', async (settings) => {
  check(settings);
  await vi.advanceTimersByTimeAsync(5000);
  expect(reports()).toEqual([]);
});

it('asks nobody when the report fails', async () => {
  server.on(valuation, () => Promise.reject(new Error('no connection')));
  check();
  await vi.advanceTimersByTimeAsync(5000);
  expect(asked()).toEqual(nobody);
});

it.each([
  ['before the report', 1000, 0],
  ['while the report is under way', 2500, 1],
])('a logout %s ends it', async (_, time, count) => {
  // The report leaves at 2000 and is answered at 3000. A logout at 1000 stops the timer, so there
  // is no report; one at 2500 falls in between, so the report is counted but nobody is asked.
  server.on(valuation, () => waitFor(1000));
  check();
  await vi.advanceTimersByTimeAsync(time);
  clearTokenInfo();
  await vi.advanceTimersByTimeAsync(5000);
  expect(reports()).toHaveLength(count);
  expect(asked()).toEqual(nobody);
});
