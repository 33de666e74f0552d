/*
 * Checks what weChatAccount makes of missing, broken and partial JSON. Fields fall back one by
 * one, so a known nickname can stand beside a default avatar.
 */
import { expect, it } from 'vitest';
import { settings } from '#/shell/settings';
import { weChatAccount } from './account';

const unknown = { nickname: '我的名字', avatar: '', joinDay: 0 };
/**
 * Must come out with the download prefix and the same file name.
 */
const stored = `${settings.WX_CLOUD_FILE_PREFIX}a.png`;

it.each([
  [undefined, unknown],
  ['{"userInfo":', unknown],
  ['{"checkResult":2}', unknown],
  ['{"userInfo":{"nickname":"小满","joinDay":3}}', { nickname: '小满', avatar: '', joinDay: 3 }],
  ['{"userInfo":{"avatar":"https://a.cn/a.png"}}', { ...unknown, avatar: 'https://a.cn/a.png' }],
  [
    JSON.stringify({ userInfo: { avatar: stored } }),
    { ...unknown, avatar: `${settings.WX_CLOUD_DOWNLOAD_PREFIX}a.png` },
  ],
])('reads the account behind a WeChat identity: %s', (bindinfo, account) => {
  expect(weChatAccount(bindinfo)).toEqual(account);
});
