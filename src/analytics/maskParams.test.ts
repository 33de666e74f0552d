import { expect, test } from 'vitest';
import { maskParams } from './maskParams';

const page = 'https://h5.example/test?from=list&sid=SECRET&userId=7';
const masked = 'https://h5.example/test?from=list&sid=***&userId=7';
const encode = encodeURIComponent;

test.each([
  ['plain', page, masked],
  ['encoded', encode(page), encode(masked)],
  ['encoded twice', encode(encode(page)), encode(encode(masked))],
  [
    'in the query of another',
    `https://a/b?to=${encode(page)}&n=1`,
    `https://a/b?to=${encode(masked)}&n=1`,
  ],
  ['behind an encoded start', `${encode(page)}&isBack=1`, `${encode(masked)}&isBack=1`],
  ['after a hash', 'https://a/#/b?code=SECRET', 'https://a/#/b?code=***'],
  ['with half an escape', 'https%3A%2F%2Fa%3Fsid%3DSECRET%2', '***'],
  ['with an encoded mark in the session', 'https://a?sid=SEC%26RET&n=1', 'https://a?sid=***&n=1'],
  [
    'without a secret',
    'https://a/?name=%E5%BC%A0&rate=100%',
    'https://a/?name=%E5%BC%A0&rate=100%',
  ],
])('a page address %s', (_, uri, expected) => {
  expect(maskParams({ uri })).toEqual({ uri: expected });
});

test('only flat values leave the phone, without secrets', () => {
  expect(
    maskParams({
      password: '1234',
      code: 'wx',
      userToken: 'token',
      title: '小满',
      count: 0,
      isBack: false,
      onDone: () => {},
      profile: { password: '1234' },
      nothing: null,
    }),
  ).toEqual({
    password: '***',
    code: '***',
    userToken: '***',
    title: '小满',
    count: 0,
    isBack: false,
  });
});
