/*
 * Checks how the list of rights from the server turns into counts, minutes and membership, and
 * when that list is asked for again. `rights` sets what the server answers from then on, so a test
 * can change the reply between two requests.
 */
import { expect, test, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { allEquity, Refusal, singleEquity } from './equity';

vi.mock('#/api/client', () => import('#/api/testClient'));

const rights = (answer: () => unknown) => server.on('/lumi-server/mini/queryUserRight', answer);
const minutes = { masterInfoId: 12, rightType: 3, rightNum: 30 };
/**
 * Part of a minute counts as a whole one: 90.9 becomes 91, and with the 30 of `minutes` makes 121.
 * The fraction leaves 54 seconds for the test to run in.
 */
const later = Date.now() + 90.9 * 60_000;

test.each([
  { has: [minutes], startTime: 0, endTime: later, residueMin: 121, cueMember: true },
  { has: [minutes], startTime: later, endTime: later, residueMin: 30, cueMember: false },
  { has: [minutes], startTime: 0, endTime: 1, residueMin: 30, cueMember: false },
  { has: [], startTime: 0, endTime: later, residueMin: 0, cueMember: true },
])('minutes and a membership make $residueMin', async ({ has, startTime, endTime, ...equity }) => {
  rights(() => [...has, { masterInfoId: 13, rightType: 5, rightNum: 1, startTime, endTime }]);
  expect(await allEquity()).toMatchObject({ ...equity, '13Num': 1 });
});

test('a refusal is not the same as no questions', async () => {
  rights(() => refuse('忙'));
  await expect(singleEquity(117)).rejects.toEqual(new Refusal('忙'));
});

test('a purchase that was booked while the list was on its way counts', async () => {
  server.reset();
  rights(() => new Promise((resolve) => setTimeout(resolve, 20, [])));
  const before = singleEquity(117);
  // The first request must have left before the answer changes, or both would see the purchase.
  await vi.waitFor(() => expect(server.calls).not.toEqual([]));
  rights(() => [{ masterInfoId: 117, rightNum: 3 }]);
  expect(await Promise.all([before, singleEquity(117)])).toEqual([0, 3]);
});
