/*
 * Covers the rules around embedded web pages: which headers go along, which addresses leave for
 * Alipay, which origins are trusted, how messages are read and what is withheld from pages. Only
 * the session and the native calls are mocked, both reading from `shell`, so a test breaks a
 * source by changing that object.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { settings } from '#/shell/settings';
import { detourOf } from './alipay';
import { readMessage, withoutCredentials } from './bridgeMessages';
import { getWebViewHeaders, getWebViewHeadersWithAuth } from './headers';
import { isTrusted } from './trust';

/**
 * Hoisted so that the mock factories, which run before the imports are done, can reach it.
 */
const shell = vi.hoisted(() => ({
  token: '{"userId":7}',
  userAgent: (): string => 'Phone/1',
}));
// Parsed at each call, so a text that is no JSON makes the call itself throw, as a broken session
// would.
vi.mock('#/session/tokenInfo', () => ({ getTokenInfo: () => JSON.parse(shell.token) }));
vi.mock('#/shell/nativeCalls', () => ({ nativeSyncMethod: () => shell.userAgent() }));

// One test below breaks both sources; this mends them for the next.
beforeEach(() => {
  shell.token = '{"userId":7}';
  shell.userAgent = () => 'Phone/1';
});

// The user id is the number 7 in the session and text in the header.
it('loads a page with headers that name the application and the user', () => {
  expect(getWebViewHeadersWithAuth('abc')).toMatchObject({
    'lumi-platfrom': 'app',
    'User-Agent': 'Phone/1',
    'lumi-userid': '7',
    Authorization: 'Bearer abc',
  });
});

it('leaves out the headers whose source fails', () => {
  shell.token = 'broken';
  shell.userAgent = () => {
    throw new Error('no such method');
  };
  const headers = getWebViewHeaders();
  expect(headers).toMatchObject({ Accept: '*/*', 'lumi-version': expect.any(String) });
  // A failed source gives empty text, and these two headers are then absent rather than sent
  // empty.
  expect(Object.keys(headers)).not.toContain('lumi-userid');
  expect(Object.keys(headers)).not.toContain('User-Agent');
});

it.each([
  ['alipays://platformapi/startapp', true],
  ['alipay://x', true],
  [`https://${settings.ALIPAY_LINK_HOST}/a`, true],
  [`HTTPS://WWW.${settings.ALIPAY_LINK_HOST}`, true],
  [`https://${settings.ALIPAY_LINK_HOST}.example/a`, false],
  [`https://a.example/${settings.ALIPAY_LINK_HOST}`, false],
  ['https://a.example/?to=alipays://x', false],
])('%s belongs to Alipay: %s', (address, expected) => {
  expect(Boolean(detourOf(address))).toBe(expected);
});

it('trusts an origin only when it is exactly one of ours', () => {
  const { protocol, hostname, port } = location;
  // The trusted pages are expected one port above the tests' own: 3000 gives 3001, and an address
  // without a port counts as 80 and gives 81.
  const pages = `${protocol}//${hostname}:${Number(port || 80) + 1}`;
  expect(isTrusted(pages)).toBe(true);
  // Near misses: the longer port and the closing slash would pass a comparison by beginning, the
  // subdomain one by ending.
  for (const other of [
    '',
    'null',
    location.origin,
    `${pages}0`,
    `${pages}/`,
    `https://a.${hostname}`,
  ])
    expect(isTrusted(other), other).toBe(false);
});

// Objects are taken as they are and text is parsed. Data that is no record becomes an empty one,
// while a message that is no record is dropped whole.
it.each([
  ['{"type":"a","data":{"b":1}}', { type: 'a', data: { b: 1 } }],
  [{ type: 'a' }, { type: 'a', data: {} }],
  ['{"type":"a","data":"text"}', { type: 'a', data: {} }],
  ['{"type":', undefined],
  ['null', undefined],
])('reads %j', (raw, expected) => {
  expect(readMessage(raw)).toEqual(expected);
});

// The nested user loses its tokens too and keeps its id.
it('keeps credentials from pages, also those of the other identities', () => {
  const user = {
    userId: 1,
    imToken: 'x',
    counselorUser: { userId: 2, userToken: 'y', imToken: 'z' },
  };
  expect(withoutCredentials(user)).toEqual({ userId: 1, counselorUser: { userId: 2 } });
});
