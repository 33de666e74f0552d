/*
 * Covers the helpers for versions, file names, texts, failure messages, links and deep comparison.
 * They are plain functions of their arguments, so the cases are mostly tables of input and
 * expected result, and no test depends on another.
 */
import { describe, expect, it } from 'vitest';
import { deepCompare } from './deepCompare';
import { getFileNameAndExtension } from './files';
import { extractParamsFromShortlink, parseUrlParameters } from './links';
import { getMessage, sentenceOf, truncateText } from './messages';
import { obfuscateString, StringUtils } from './texts';
import { compareVersions } from './versions';

// Parts compare as numbers, so 10 comes after 9. "x" becomes NaN, which is neither greater nor
// smaller, so that part counts as equal and the next one decides.
it.each([
  ['4.16', '4.16.0', 0],
  ['4.10.1', '4.9', 1],
  ['4.9', '4.10.1', -1],
  ['4.x.1', '4.2.1', 0],
])('compares version %s with %s', (a, b, expected) => {
  expect(compareVersions(a, b)).toBe(expected);
});

it.each([
  ['/a.b/voice.x.m4a', 'voice.x.m4a', 'voice.x', '.m4a', 'm4a'],
  ['/a.b/voice', 'voice', 'voice', '', ''],
])('takes the file name %s apart', (path, fullFileName, fileName, dotted, plain) => {
  expect(getFileNameAndExtension(path)).toEqual({
    fullFileName,
    fileName,
    extensionWithDot: dotted,
    extensionWithoutDot: plain,
  });
});

// Up to 7 characters stay as they are, since the 3 kept in front and the 4 at the end would
// already cover them.
it.each([
  ['1234567', '1234567'],
  ['13800000001', '138****0001'],
])('hides the middle of %s', (text, expected) => {
  expect(obfuscateString(text)).toBe(expected);
});

// StringUtils.truncate counts its mark within the limit, 6 characters and "…" for 7, while
// truncateText adds three dots on top: 50 + 3 = 53. Each emoji takes two units, so a cut at 3
// would split the second one, and its lone half is dropped.
it('cuts texts without halving a character', () => {
  expect(StringUtils.truncate('一二三四五六七', 7)).toBe('一二三四五六七');
  expect(StringUtils.truncate('一二三四五六七八', 7)).toBe('一二三四五六…');
  expect(truncateText('x'.repeat(60), 50)).toHaveLength(53);
  expect(truncateText('😀😀', 3)).toBe('😀...');
});

// The address fails on ":" and "/", "100%" because decoding it throws, and "plain" because
// decoding changes nothing.
it.each([
  ['https%3A%2F%2Fa.cn%2F%3Fb%3D1', true],
  ['https://a.cn/?b=%E4%BD%A0', false],
  ['100%', false],
  ['plain', false],
])('knows whether %s is encoded', (text, expected) => {
  expect(StringUtils.isEncodedURIComponent(text)).toBe(expected);
});

// A `message` field wins by being present, even when empty, so `errorMsg` is not consulted in the
// second case.
it.each([
  ['text', 'text'],
  [{ message: '', errorMsg: 'refused' }, ''],
  [{ errorMsg: 'refused' }, 'refused'],
  [new Error('broken'), 'broken'],
  [12, '12'],
  [undefined, ''],
])('says %j as a sentence', (value, expected) => {
  expect(getMessage(value)).toBe(expected);
});

// An Error's text is shown only if its name is exactly "Error" and it holds a Chinese character.
// The SyntaxError has such a character but fails on its name.
it.each([
  ['直播已结束', '直播已结束'],
  [{ code: 7, errorMsg: '系统繁忙', message: '系统繁忙' }, '系统繁忙'],
  [new Error('您不在房间中'), '您不在房间中'],
  [{ success: false, errorMsg: null }, '网络请求失败'],
  [new Error('Error status 502'), '网络请求失败'],
  [new SyntaxError('Unexpected token 系'), '网络请求失败'],
  [undefined, '网络请求失败'],
])('tells a person why %j failed', (failure, expected) => {
  expect(sentenceOf(failure)).toBe(expected);
});

describe('links', () => {
  it('reads the parameters of an address', () => {
    // The value of `b` stops at "#", and `c` follows neither "?" nor "&", so it is not read.
    expect(parseUrlParameters('https://a.cn/?a=0&a=1&b=%E4%BD%A0#c=3')).toEqual({
      a: '1',
      b: '你',
    });
    expect(() => parseUrlParameters('?a=%E4')).toThrow();
  });

  // Without a "?" there is no action, and the whole link is one piece without "=", so nothing
  // comes out. In the last case "://" stands only after the "?", where it belongs to a value and
  // names no action.
  it.each([
    ['cglumiAction://jump', {}],
    [
      `cglumiAction://jump?url=${encodeURIComponent('index?routeName=LiveRoom&liveId=7')}`,
      { action: 'jump', url: 'index?routeName=LiveRoom&liveId=7' },
    ],
    ['jump?a=1&b=&c=2=3', { a: '1', c: '2' }],
    ['toast?to=x://y?z', { to: 'x://y?z' }],
  ])('takes %s apart', (link, expected) => {
    expect(extractParamsFromShortlink(link)).toEqual(expected);
  });
});

// Equal field counts are not enough: { a: undefined } and { b: undefined } differ by name only.
// Dates have no fields of their own to list, so they are compared by their time.
it.each([
  [{ a: [1, { b: 2 }] }, { a: [1, { b: 2 }] }, true],
  [{ a: undefined }, { b: undefined }, false],
  [[], {}, false],
  [[1, 2], [2, 1], false],
  [new Date(1), new Date(2), false],
  [null, {}, false],
])('compares %j with %j', (a, b, expected) => {
  expect(deepCompare(a, b)).toBe(expected);
});
