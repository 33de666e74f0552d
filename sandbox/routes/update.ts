import type { UpgradePackage } from '#/api/device';
import { type Area, get } from '../server/area';
import { packageFile } from '../server/package';

declare module '../server/state' {
  interface World {
    /** The latest package for Android. Everybody below it is offered the update. */
    upgrade: {
      versionCode: number;
      versionName: string;
      /** Builds up to it can't go on without the update. */
      mustUpdateCode?: number;
      /** Between two reminders. */
      hour?: number;
    };
  }
}

export const update: Area = {
  world: () => ({ upgrade: { versionCode: 242, versionName: '4.16.2' } }),
  routes: [
    get('/lumi-server/version-upgrade/get', ({ state }): UpgradePackage => {
      const { versionCode, versionName, mustUpdateCode, hour } = state.world.upgrade;
      return {
        versionCode,
        versionName,
        downloadUrl: packageFile.path,
        fileMd5: packageFile.md5,
        upgradeConfig: JSON.stringify({ updateCode: versionCode - 1, mustUpdateCode, hour }),
        releaseNote: { content: ['星图更清晰，放大后也看得清', '修复已知问题'] },
      };
    }),
  ],
};
