import { type UpgradePackage, versionUpgradeGet } from '#/api/device';
import { getMessage } from '#/lib/messages';
import { waitFor } from '#/lib/timing';
import { documentPath } from '#/platform/storedFiles';
import { identityIsTeacher } from '#/session/identity';
import { isLogin } from '#/session/isLogin';
import { AppUpdate } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { getDataSync, setDataSync } from '#/shell/storage';
import { compareAppVersion } from '#/shell/storePage';
import { getVersionInfoSync } from '#/shell/version';
import { FileDownloader } from './fileDownloader';

/** For which builds a package is meant, and how often its prompt returns. */
interface UpgradeConfig {
  /** Builds up to it can't go on without the update. */
  mustUpdateCode?: number | null;
  /** Builds up to it are offered the update. */
  updateCode?: number | null;
  /** Between two reminders; hours win. */
  day?: number;
  hour?: number;
  /** Counsellors below it can't go on without the update. */
  teacherMiniVersion?: string;
}

export interface OfferedPackage extends UpgradePackage {
  isUpdate?: boolean;
  mustUpdate?: boolean;
  visible?: boolean;
}

const HOUR = 3_600_000;

/** How Android phones are updated: with a package of our own. */
export const Update = {
  /**
   * The latest package, marked with what it means for this installation; nothing when the server
   * has none. Waits for a login, and asks again until there is an answer.
   */
  async getUpdateStatus(attempt = 1, signal?: AbortSignal): Promise<OfferedPackage | undefined> {
    for (let next = attempt; !signal?.aborted; ) {
      if (!isLogin()) {
        await waitFor(1000);
        next = 1;
        continue;
      }
      try {
        return await checkPackage();
      } catch (error) {
        logger.info('getUpdateStatus', getMessage(error));
        await waitFor(next * 1000);
        next = Math.min(60, next + 1);
      }
    }
  },

  /** The next check may remind at once. */
  resetStorage: () => setDataSync(AppUpdate.STORAGE_KEY, '0'),
};

async function checkPackage(): Promise<OfferedPackage | undefined> {
  const { appVersion, buildVersion, channelBrand } = getVersionInfoSync();
  const latest = await versionUpgradeGet(buildVersion, channelBrand);
  if (!latest) return undefined;
  if (buildVersion >= latest.versionCode) {
    const path = documentPath(
      FileDownloader.generateFileName(latest.downloadUrl, latest.fileMd5 ?? ''),
    );
    await Promise.all([path, `${path}.temp`].map(FileDownloader.deleteFile));
    return latest;
  }
  if (!latest.versionName) return latest;

  const config: UpgradeConfig = JSON.parse(latest.upgradeConfig ?? '');
  if (getDataSync(AppUpdate.APP_VERSION_CODE_KEY) !== String(latest.versionCode)) {
    setDataSync(AppUpdate.APP_VERSION_CODE_KEY, latest.versionCode);
    Update.resetStorage();
  }
  const isUpTo = (code?: number | null) => typeof code === 'number' && buildVersion <= code;
  const isUpdate = isUpTo(config.updateCode);
  const mustUpdate =
    isUpTo(config.mustUpdateCode) ||
    (identityIsTeacher() &&
      Boolean(config.teacherMiniVersion) &&
      compareAppVersion(config.teacherMiniVersion!, appVersion));
  if (mustUpdate) Update.resetStorage();

  const last = Number(getDataSync(AppUpdate.STORAGE_KEY)) || 0;
  const interval = (config.hour || (config.day || 3) * 24) * HOUR;
  return { ...latest, isUpdate, mustUpdate, visible: isUpdate && last + interval < Date.now() };
}
