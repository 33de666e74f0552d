/*
 * Checks the shell's small helpers: text patterns, JSON fields of a record, the music setting, the
 * loading text and where a tap on a person leads. The goToIndex tests hand in their own moves
 * through `provideMoves` and read which one was called, so nothing really navigates. Storage and
 * the loading ref are module state, so the steps inside a test depend on their order.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Utils } from './appUtils';
import { hideToast, LoadingService, showLoading } from './loading';
import { RegexUtils } from './regexUtils';
import { setDataSync } from './storage';
import { provideMoves } from './userPages';

/**
 * `vi.mock` is moved above the imports, so the object it hands out has to be hoisted too. A later
 * test writes its account into this same object.
 */
const environment = vi.hoisted(() => ({ SINGLE_SIGN_ON_ACCOUNT: '' }));
vi.mock('./environment', () => environment);

it.each<[keyof typeof RegexUtils, string[], string[]]>([
  ['isPhoneNumber', ['18000000000'], ['12000000000', '1800000000', '180000000000', '']],
  ['isEmail', ['a.b+c@d-e.cn'], ['a@b', 'a b@c.cn', 'a@b.c']],
  ['isStrongPassword', ['abcdefg1'], ['abcdefgh', '12345678', 'abcdef1', 'abcdefg1!']],
  ['isURL', ['https://a.cn:80/x?y', 'a.cn'], ['', '/x', '://a']],
  ['isIPv4', ['0.0.0.0', '255.249.199.09'], ['256.0.0.1', '1.2.3', '1.2.3.4.', '1.2.3.4.5']],
  ['isIPv6', ['1:2:3:4:5:6:7:aBcD'], ['::1', '1:2:3:4:5:6:7', '1:2:3:4:5:6:7:12345']],
  ['isPostalCode', ['100000 北京'], ['1000000', '010000', '10000']],
  ['isIDCard', ['1'.repeat(15), `${'1'.repeat(17)}x`], ['1'.repeat(16), `${'1'.repeat(14)}X`]],
])('%s', (check, accepted, refused) => {
  // Collects the misjudged texts, so that a failure names them.
  expect(accepted.filter((text) => !RegexUtils[check](text))).toEqual([]);
  expect(refused.filter((text) => RegexUtils[check](text))).toEqual([]);
});

it('takes the review account for a phone number', () => {
  environment.SINGLE_SIGN_ON_ACCOUNT = '10000000000';
  expect(RegexUtils.isPhoneNumber('10000000000')).toBe(true);
});

it('parses fields that hold JSON and leaves the rest', () => {
  // `c` starts like a record but does not parse, `d` starts with a bracket and `e` is no string:
  // all three stay.
  const record = { a: '{"b":1}', c: '{broken', d: '[1]', e: 5 };
  Utils.parseMapValues(record);
  expect(record).toEqual({ a: { b: 1 }, c: '{broken', d: '[1]', e: 5 });
});

it('plays music only when that is stored', () => {
  expect(Utils.isMusicPlay()).toBe(false);
  setDataSync('BACKGROUND_MUSIC', 1);
  expect(Utils.isMusicPlay()).toBe(true);
});

it('ends every loading with one hide', () => {
  let shown = '';
  // No ref is set yet, and this call must not throw.
  showLoading();
  LoadingService.setLoadingRef({
    showLoading: (text) => {
      shown = text;
    },
    hideLoading: () => {
      shown = '';
    },
  });
  showLoading('上传中');
  showLoading();
  expect(shown).toBe('加载中...');
  hideToast();
  expect(shown).toBe('');
});

describe('goToIndex', () => {
  const went = vi.fn();
  let counsellor = false;
  beforeEach(() => {
    // The test reads the first call, and an expected undefined means none: a call left from the
    // row before would spoil both.
    went.mockClear();
    provideMoves({
      viewerIsCounsellor: () => counsellor,
      navigate: (route, params) => went(route, params),
      handleAppMessage: ({ activityName }) => went('link', activityName),
      gotoLiveByUserId: (userId) => went('live', userId),
    });
  });

  const page = { masterUserId: 7 };
  // A user who taps a person of type 2 gets to live 7 with `liveStatus` 1 and to TalentIndex with
  // 0; a counsellor gets nowhere with type 2.
  it.each([
    ['user', { aiUser: 'x://y', userType: 2 }, ['link', 'x://y']],
    ['counsellor', { aiUser: 'x://y', userType: 1 }, undefined],
    ['counsellor', { userType: 1, liveStatus: 1 }, ['CustomerIndex', page]],
    ['counsellor', { userType: 2 }, undefined],
    ['user', { userType: 2, liveStatus: 1 }, ['live', 7]],
    ['user', { userType: 2, liveStatus: 0 }, ['TalentIndex', page]],
    ['user', { userType: 1 }, undefined],
  ])('takes a %s who taps %j to %j', (viewer, person, expected) => {
    counsellor = viewer === 'counsellor';
    Utils.goToIndex({ userId: 7, ...person });
    expect(went.mock.calls[0]).toEqual(expected);
  });
});
