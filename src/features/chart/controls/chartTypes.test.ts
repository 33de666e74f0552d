/*
 * Checks the titles of charts with two names, one, none or null, and for a name that is in no
 * table.
 */
import { expect, it } from 'vitest';
import { chartTitle } from './chartTypes';

/**
 * The first name has three characters, one more than a title keeps; the second fits whole.
 */
const people = [{ nickname: '星星月' }, { nickname: '晨光' }];

it.each([
  ['行运', people, '此刻行运'],
  ['组合盘', people, '组合中点盘'],
  ['比较盘A', people, '比较盘 星星... in 晨光'],
  ['比较盘B', people, '比较盘 晨光 in 星星...'],
  ['马盘A三限', people, 'Marks三限盘 星星...'],
  ['马盘B次限', people, 'Marks次限盘 晨光'],
  ['本命盘B', people, '本命盘 晨光'],
  ['比较盘A', [], '比较盘'],
  ['马盘B', [{ nickname: '晨光' }], 'Marks盘'],
  ['马盘A', [{ nickname: '晨光' }, {}], 'Marks盘 晨光'],
  ['本命盘A', [{ nickname: null }], '本命盘'],
  ['盘', people, ''],
])('%s of %o is called "%s"', (name, people, title) => {
  expect(chartTitle(name, people)).toBe(title);
});
