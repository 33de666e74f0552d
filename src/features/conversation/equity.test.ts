import { expect, test, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { allEquity, singleEquity } from './equity';

vi.mock('#/api/client', () => import('#/api/testClient'));

const rights = (answer: () => unknown) => server.on('/lumi-server/mini/queryUserRight', answer);
const minutes = { masterInfoId: 12, rightType: 3, rightNum: 30 };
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

test('a refusal leaves no questions', async () => {
  rights(() => refuse('忙'));
  expect(await singleEquity(117)).toBe(0);
});
