/*
 * Checks which messages isInDanger flags, including innocent ones that share characters with a
 * cry.
 */
import { expect, test } from 'vitest';
import { isInDanger, whereHelpIs } from './danger';

// The line break in the third text turns into a comma, which completes the listed cry "想死，".
test.each([
  '我不想活了',
  '我好累，想死',
  '想死\n真的',
  '想跳楼怎么办',
  '老公又打我怎么办',
  '没有老公我活不下去了',
  '没有人会在乎，死了算了',
])('hears a cry for help: %s', (text) => {
  expect(isInDanger(text)).toBe(true);
});

test.each([
  '笑到想死你了',
  '异地恋，我要不要去那边找他',
  '不想拖累他，该不该分手',
  '怎么规划自己的事业',
  '他打我电话我没接到',
  whereHelpIs,
])('takes for no cry: %s', (text) => {
  expect(isInDanger(text)).toBe(false);
});
