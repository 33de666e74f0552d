/*
 * Checks maskParams from outside: first addresses in several encodings, where only the secret may
 * change and the encoding must survive, then one record with values of many kinds.
 */
import { expect, test } from 'vitest';
import { maskParams } from './maskParams';

const page = 'https://h5.example/test?from=list&sid=SECRET&userId=7';
const masked = 'https://h5.example/test?from=list&sid=***&userId=7';
const encode = encodeURIComponent;

// An address is split at its marks before anything is decoded, so the %26 in SEC%26RET does not
// end the secret. '100%' holds no encoded equals sign and is returned before decoding could fail
// on it.
test.each([
  ['plain', page, masked],
  ['encoded', encode(page), encode(masked)],
  ['encoded twice', encode(encode(page)), encode(encode(masked))],
  [
    'in the query of another',
    `https://a/b?to=${encode(page)}&id=1`,
    `https://a/b?to=${encode(masked)}&id=1`,
  ],
  ['behind an encoded start', `${encode(page)}&uuid=1`, `${encode(masked)}&uuid=***`],
  ['after a hash', 'https://a/#/b?code=SECRET', 'https://a/#/b?code=***'],
  ['with half an escape', 'https%3A%2F%2Fa%3Fsid%3DSECRET%2', '***'],
  ['with an encoded mark in the session', 'https://a?sid=SEC%26RET&id=1', 'https://a?sid=***&id=1'],
  ['that is none', '100%', '100%'],
])('a page address %s', (_, uri, expected) => {
  expect(maskParams({ uri })).toEqual({ uri: expected });
});

test('of the flat values, texts leave the phone only if they name a thing of the system', () => {
  expect(
    maskParams({
      question: '他会回来吗',
      code: 'wx',
      masterId: '7',
      page_type: 'list',
      enter_from: 'tab',
      title: '',
      count: 0,
      isBack: false,
      // Neither text, number nor flag: this, profile and nothing are left out altogether.
      onDone: () => {},
      profile: { password: '1234' },
      nothing: null,
    }),
  ).toEqual({
    question: '***',
    code: '***',
    masterId: '7',
    page_type: 'list',
    enter_from: 'tab',
    title: '',
    count: 0,
    isBack: false,
  });
});
