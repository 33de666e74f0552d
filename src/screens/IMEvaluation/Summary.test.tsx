/*
 * Checks that a link's total cost appears once its time is known, even when it is 0, and otherwise
 * reads as pending.
 */
import { expect, test } from 'vitest';
import { setUpDrawing, shown } from '#/ui/testing';
import { LinkSummary } from './Summary';

const draw = setUpDrawing();

test.each([
  [{ coinCost: 0 }, '--'],
  [{ coinCost: 0, totalTime: '00分20秒' }, '0'],
  [{ coinCost: null, totalTime: '00分20秒' }, '--'],
])('a link of which the server says %j has cost %s', (link, cost) => {
  draw(<LinkSummary link={link} />);
  expect(shown()).toContain(`总花费：${cost}璐米币`);
});
