import type { WxBindCheck } from '#/api/login';
import { parseJson } from '#/lib/json';
import { settings } from '#/shell/settings';

const { WX_CLOUD_FILE_PREFIX, WX_CLOUD_DOWNLOAD_PREFIX } = settings;

/** The mini program keeps pictures under ids of its own cloud storage; others are addresses already. */
const pictureAddress = (avatar: string) =>
  avatar.replace(WX_CLOUD_FILE_PREFIX, () => WX_CLOUD_DOWNLOAD_PREFIX);

/** The account behind a WeChat identity, out of the server's answer as JSON text. */
export function weChatAccount(bindinfo?: string) {
  const known = parseJson(bindinfo) as WxBindCheck | null | undefined;
  const { nickname, avatar, joinDay } = known?.userInfo ?? {};
  return {
    nickname: nickname ?? '我的名字',
    avatar: pictureAddress(avatar || ''),
    joinDay: joinDay ?? 0,
  };
}
