import { beforeEach, expect, it, vi } from 'vitest';
import { open } from '#/platform/openUrlSystem';
import app from '../../app.json';
import { compareAppVersion, getAppMarketScheme, redirectToAppStoreUpdate } from './storePage';
import { mdRNEventEmitter } from './testShell';

vi.mock('#/platform/openUrlSystem', () => ({ open: vi.fn() }));

/** The stores know the application by the id that it is built with. */
const id = app.expo.android.package;
beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

it.each([
  ['HONOR', `appmarket://details?id=${id}`, ''],
  ['OnePlus', `oppomarket://details?packagename=${id}`, ''],
  ['vivo', `vivomarket://details?id=${id}`, '&th_name=need_comment'],
  ['', `market://details?id=${id}`, ''],
])('the market of %s', (brand, update, review) => {
  mdRNEventEmitter.getAppParameter.mockReturnValue({ brand });
  expect(getAppMarketScheme()).toEqual({ update, common: update + review });
});

it('without a market the browser downloads the package', async () => {
  vi.mocked(open).mockRejectedValueOnce(new Error('no market')).mockResolvedValueOnce(true);
  await redirectToAppStoreUpdate();
  expect(open).toHaveBeenLastCalledWith(expect.stringMatching(/\/cglumi-stable-latest\.apk$/));
});

it.each([
  ['3.10.0', '3.9.9', true],
  ['3.2', '3.2.0', false],
  ['3.2.0', '3.2', false],
  ['3.2.1', '3.2', true],
  ['3.beta', '3.1', false],
  ['3.1', '3.beta', true],
])('%s is newer than %s: %s', (a, b, newer) => {
  expect(compareAppVersion(a, b)).toBe(newer);
});
