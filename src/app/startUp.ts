import { GDTAction, setAnalyticsUser, startAutoTrack } from '#/analytics';
import { getConsultToolsApi } from '#/api/consultTools';
import { uploadDeviceIdNumber } from '#/api/deviceId';
import { clickSplashScreenAdApi } from '#/api/home';
import { checkForAdContent, SPLASH_AD_KEY, type SplashAdInfo } from '#/features/account/splashAd';
import { ImManager } from '#/features/contact/imManager';
import { roomManager } from '#/features/room/roomManager';
import { parseJson } from '#/lib/json';
import { isIos } from '#/platform/device';
import { identityIsCustomer, identityIsTeacher } from '#/session/identity';
import { isLogin } from '#/session/isLogin';
import { getTokenInfo } from '#/session/tokenInfo';
import { initializeSentry } from '#/shell/crashReports';
import { ENV } from '#/shell/environment';
import LogUtils from '#/shell/logUtils';
import nativeBridge from '#/shell/nativeBridge';
import { settings } from '#/shell/settings';
import { getDataSync } from '#/shell/storage';

export { uploadDeviceIdNumber };

/** The application works without any of its kits: a failure is written down, and the start goes on. */
async function attempt(step: string, work: () => unknown) {
  try {
    await work();
  } catch (error) {
    LogUtils.printError('Splash', step, error);
  }
}

/** Starts the kits, all of which need the user's consent. */
export async function startKits() {
  // Held from before this start, a room has no page any more. Later a link may have opened another.
  if (roomManager.roomInfo) void attempt('old room', () => roomManager.exitRoom());
  await attempt('kits', async () => {
    initializeSentry(ENV);
    await nativeBridge.initSdk();
    setAnalyticsUser(getTokenInfo().userId);
  });
  await attempt('automatic tracking', startAutoTrack);
  await attempt('attribution', () => {
    if (isIos) GDTAction.init(settings.IOS_GDT_ACTION_SET_ID, settings.IOS_GDT_SECRET_KEY);
    else GDTAction.init(settings.ANDROID_GDT_ACTION_SET_ID, settings.ANDROID_GDT_SECRET_KEY);
    GDTAction.reportAppLaunch();
  });
  void attempt('voice rooms', () => roomManager.initRtc());
}

export const startIm = () => attempt('im', () => ImManager.initIM());
export const askForNetwork = () => attempt('network', () => nativeBridge.getCurrentNetworkState());

/** Customer-service agents neither post nor ask for help. */
export async function fetchConsultTools() {
  if (!identityIsCustomer()) await attempt('consult tools', getConsultToolsApi);
}

export function firstRoute() {
  if (!isLogin()) return 'Login';
  return identityIsTeacher() ? 'TeacherTabs' : 'TabNavigator';
}

/** The advertisement fetched at an earlier start; the next one is fetched now. None for counsellors. */
export function takeAd(): SplashAdInfo | undefined {
  if (identityIsTeacher()) return undefined;
  const stored = getDataSync(SPLASH_AD_KEY);
  void attempt('next advertisement', checkForAdContent);
  if (!stored || !isLogin()) return undefined;
  // Half a record is none; the next one replaces it.
  const ad = parseJson(stored) as SplashAdInfo | null | undefined;
  return ad?.pic ? ad : undefined;
}

/** The application opens the link as soon as its pages stand. */
export function followAd(adId: SplashAdInfo['adId'], jumpUrl?: string | null) {
  void attempt('advertisement', () => clickSplashScreenAdApi(adId));
  if (!jumpUrl || !isLogin() || identityIsTeacher()) return;
  nativeBridge.handleEvent({ method: 'splashAdNavigation', params: { url: jumpUrl } });
}
