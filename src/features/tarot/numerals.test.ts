/*
 * Checks how Chinese numbers in a text become digits, while the other signs stay as they are.
 */
import { expect, it } from 'vitest';
import { convertChineseNumbersToArabic } from './numerals';

// 十万: 万 sets the unit to 10000, then 十 multiplies it.
it.each([
  ['权杖十', '权杖10'],
  ['圣杯二', '圣杯2'],
  ['愚者', '愚者'],
  ['十二', '12'],
  ['二十一', '21'],
  ['一百零五', '105'],
  ['两百', '200'],
  ['壹佰贰拾叁', '123'],
  ['三万五千', '35000'],
  ['十万', '100000'],
  ['一千零一十', '1010'],
  ['零', '0'],
  ['', ''],
  ['万物', '10000物'],
  ['第一第二', '第1第2'],
])('writes "%s" as "%s"', (text, written) => {
  expect(convertChineseNumbersToArabic(text)).toBe(written);
});
