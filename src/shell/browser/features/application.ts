import { phoneName } from '#/platform/device.web';
import { open } from '#/platform/openUrlSystem.web';
import { settings } from '../../settings';
import { emit } from '../events';

/** Invented, but always the same for one phone. */
const id = (kind: string) => `${kind}-of-phone-${phoneName}`;

/** The application itself and the device it runs on. */
export const application = {
  getIDFA: () => ({ idfa: id('idfa') }),
  getIDFV: () => ({ idfv: id('idfv') }),
  getCAID: () => ({ caid: id('caid') }),
  getOa: () => ({
    oaid: id('oaid'),
    vaid: id('vaid'),
    aaid: id('aaid'),
    androidId: id('android'),
    uuid: id('uuid'),
  }),
  getImei: () => id('imei'),
  attributionToken: () => id('attribution'),
  getUa: () => navigator.userAgent,

  async openAppStoreForRating() {
    await open(`itms-apps://apps.apple.com/app/id${settings.IOS_APP_STORE_ID}?action=write-review`);
  },

  exitApp() {
    import('#/platform/panels').then((panels) => {
      // Music and sockets end with the application.
      emit('applicationDidEnterBackground');
      panels.showClosed();
    });
    return true;
  },
};
