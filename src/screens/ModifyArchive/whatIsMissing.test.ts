/*
 * Checks which sentence `whatIsMissing` gives for incomplete forms, and in which order.
 */
import { expect, it } from 'vitest';
import { blank } from './useProfileForm';
import { whatIsMissing } from './whatIsMissing';

const characters = '仅限中英文、数字，请检查是否包含空格或其他符号';
/**
 * Passes every check, with the date and time coming from `blank`.
 */
const full = {
  ...blank,
  nickname: '小明2',
  profileRelationId: 1,
  gender: '男' as const,
  birthplace: '北京市 东城区',
};

// Where a row spoils two fields, the one checked first must win. The last row shows that "99999"
// counts as filled in.
it.each([
  [{ nickname: '' }, characters],
  [{ nickname: ' 小明' }, characters],
  [{ nickname: '小明🌙', profileRelationId: 0 }, characters],
  [{ profileRelationId: 0, gender: undefined }, '请选择关系'],
  [{ gender: undefined, birthdayStr: '' }, '请选择性别'],
  [{ birthdayStr: '', birthTimeStr: '' }, '请选择出生日期'],
  [{ birthTimeStr: '', birthplace: '' }, '请选择出生时间'],
  [{ birthplace: '' }, '请选择出生位置'],
  [{ birthdayStr: '99999', birthTimeStr: '99999' }, undefined],
])('of %j says %s', (change, sentence) => {
  expect(whatIsMissing({ ...full, ...change })).toBe(sentence);
});
