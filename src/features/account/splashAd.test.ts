/*
 * Tests what `checkForAdContent` leaves in storage, with the server, the picture download and the
 * storage replaced. Each test starts with an older advertisement stored, so that replacing it,
 * removing it and leaving it alone can be told apart.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { store } from '#/shell/testShell';
import { checkForAdContent, SPLASH_AD_KEY } from './splashAd';

vi.mock('#/api/client', () => import('#/api/testClient'));

const PATH = '/lumi-server/mini/getSplashScreenAd';
/**
 * Stands in for `fetch`, which `splashAd` uses for the picture alone.
 */
const picture = vi.fn();
vi.stubGlobal('fetch', picture);

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  server.reset();
  server.on(PATH, () => ({ adId: 3, pic: 'https://pictures/3.png' }));
  picture.mockImplementation(async () => new Response(new Blob(['abc'], { type: 'image/png' })));
  store.set(SPLASH_AD_KEY, 'the last one');
});

test('the advertisement is kept with its picture', async () => {
  await checkForAdContent();
  // `YWJj` is the blob's text `abc` in base64, behind the type the blob was given.
  expect(JSON.parse(store.get(SPLASH_AD_KEY)!)).toEqual({
    adId: 3,
    pic: 'https://pictures/3.png',
    cachedImage: 'data:image/png;base64,YWJj',
  });
});

// An answer without a usable advertisement also removes the older one, and a failed download does
// not reject.
test.each<[string, () => void]>([
  ['there is none', () => server.on(PATH, () => null)],
  ['the server refuses', () => server.on(PATH, () => refuse('稍后再试'))],
  ['the picture is gone', () => picture.mockResolvedValue(new Response('', { status: 404 }))],
  ['the picture is lost on the way', () => picture.mockRejectedValue(new Error('offline'))],
])('nothing is kept when %s', async (_name, prepare) => {
  prepare();
  await checkForAdContent();
  expect(store.get(SPLASH_AD_KEY)).toBe('');
});

// Unlike a refusal, a failed request says nothing about the advertisement, so the call rejects
// before storage is touched.
test('the last one stays when the server cannot be asked', async () => {
  server.on(PATH, () => {
    throw new Error('Network Error');
  });
  await expect(checkForAdContent()).rejects.toThrow();
  expect(store.get(SPLASH_AD_KEY)).toBe('the last one');
});
