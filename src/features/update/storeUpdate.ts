import { type AuditConfig, getVersionConfig } from '#/api/device';
import { waitFor } from '#/lib/timing';
import { identityIsTeacher } from '#/session/identity';
import { isLogin } from '#/session/isLogin';
import { AppUpdate } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { getDataSync, setDataSync } from '#/shell/storage';
import { compareAppVersion, redirectToAppStoreUpdate } from '#/shell/storePage';
import { getVersionInfoSync } from '#/shell/version';

const DAY = 86_400_000;

/** How iPhones are updated: from the store. */
export const Update = {
  visible: false,
  mustUpdate: false,
  contentList: [] as string[],
  version: '',
  /** Between two reminders. */
  day: 0,
  updateBg: '',

  /** Learns of the latest version and fills the fields above. Waits for a login; never fails. */
  async getUpdateStatus(signal?: AbortSignal) {
    while (!isLogin()) {
      if (signal?.aborted) return;
      await waitFor(1000);
    }
    try {
      await check();
    } catch (error) {
      logger.error('getUpdateStatus', error);
    }
  },

  /** Shows the prompt if it is due again; hiding it starts the wait for the next one. */
  setVisibleStatus(visible: boolean) {
    if (!visible) setDataSync(AppUpdate.STORAGE_KEY, Date.now());
    const last = Number(getDataSync(AppUpdate.STORAGE_KEY)) || 0;
    Update.visible = visible && last + DAY * Update.day < Date.now();
  },

  updateBind: redirectToAppStoreUpdate,

  /** The next check may remind at once. */
  resetStorage: () => setDataSync(AppUpdate.STORAGE_KEY, '0'),
};

async function check() {
  const { appVersion, channelBrand } = getVersionInfoSync();
  const { content } = await getVersionConfig(`${channelBrand}_latest`);
  if (!content) return;
  const {
    version = '',
    minVersion,
    teacherMiniVersion,
    updateContent,
    day,
    updateBg,
    isRemind,
  }: AuditConfig = JSON.parse(content);
  if (!version) return;

  if (getDataSync(AppUpdate.APP_VERSION_KEY) !== version) {
    setDataSync(AppUpdate.APP_VERSION_KEY, version);
    Update.resetStorage();
  }
  const isBelow = (least: string) => compareAppVersion(least, appVersion);
  const mustUpdate =
    isBelow(minVersion ?? '') ||
    (identityIsTeacher() && !!teacherMiniVersion && isBelow(teacherMiniVersion));
  if (mustUpdate) Update.resetStorage();

  Object.assign(Update, {
    version,
    mustUpdate,
    day: day || 3,
    contentList: updateContent ?? [],
    updateBg: updateBg ?? '',
  });
  if (isBelow(version) && (isRemind ?? true)) Update.setVisibleStatus(true);
}
