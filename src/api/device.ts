import { getMessage } from '#/lib/messages';
import { waitFor } from '#/lib/timing';
import { logger } from '#/shell/logger';
import nativeBridge, { type DeviceIdInfo } from '#/shell/nativeBridge';
import { get, getContent, type Id, post } from './calls';
import { VERSION_UPGRADE_GET } from './paths';
import { handleRequestWithMsg } from './request';

const shellLog = (message: string) => logger.uploadAppLog(message, 1, '');

/**
 * The advertising id of an iPhone, as the text of the server's whole answer; after three failures
 * the text of an empty string. Never fails.
 */
export async function syncGetCAIDParameters() {
  shellLog('*************requeset /caid/get');
  for (let attempt = 1; attempt <= 3; attempt++) {
    if (attempt > 1) await waitFor(1000);
    try {
      return JSON.stringify(await post('/caid/get', await nativeBridge.getCAIDParams()));
    } catch (error) {
      console.error(`No CAID at attempt ${attempt}:`, getMessage(error));
    }
  }
  return JSON.stringify('');
}

export interface DeviceActivationRequest extends DeviceIdInfo {
  caid?: string;
  attributionToken?: string;
  appVersion: string;
  platform: 'ios' | 'android';
  platformType: number;
  brand: string;
  anonymousId: string;
  defaultAdvertisingCode: string;
}

export function uploadDeviceId(device: DeviceActivationRequest) {
  shellLog('*************requeset /api/device/activation');
  return post<{ deviceId: Id }>('/api/device/activation', device);
}

export async function applicationActivation(device: { caid?: string }) {
  device.caid = await syncGetCAIDParameters();
  return post('/api/applicationActivation', device);
}

export function getTarotVisibleStatus(deviceId: Id) {
  shellLog('**************/api/module/show/rn/check');
  return get<{ showTarot: boolean }>('/api/module/show/rn/check', { deviceId });
}

/** The strategy decides which features this device shows. */
export function getCheckV2(deviceId: Id) {
  shellLog('**************getCheckV2');
  return get<{ strategyId?: number }>('/lumi-server/api/module/show/rn/check/v2', { deviceId });
}

/** One record for two readers: switches for one build, or news of the latest one. */
export interface AuditConfig {
  hideForIosIAP?: boolean | null;
  hideFate?: boolean | null;
  hideTools?: boolean | null;
  hideTarotAndAstroOnline?: boolean | null;
  hideTarotAndAstroAndHeal?: boolean | null;
  hideExchange?: boolean | null;
  showContentReportBtn?: boolean | null;
  hideUserLoggedIn?: boolean | null;
  hidePayMethods?: string[] | null;
  hideIm?: boolean | null;

  version?: string | null;
  minVersion?: string | null;
  teacherMiniVersion?: string | null;
  updateContent?: string[] | null;
  /** Between two reminders. */
  day?: number | null;
  updateBg?: string | null;
  isRemind?: boolean | null;
}

/** The content is the JSON text of an `AuditConfig`; an empty text stands for an empty record. */
export async function getVersionConfig(version: string) {
  shellLog('*************requeset /login/audit/config');
  const reply = await get<string>('/login/audit/config', { version });
  logger.debug('**************/login/audit/config', reply);
  return reply;
}

/** The latest package for Android. Without a `versionName` there is nothing to offer. */
export interface UpgradePackage {
  versionCode: number;
  versionName?: string | null;
  downloadUrl: string;
  fileMd5?: string | null;
  /** JSON text. */
  upgradeConfig?: string | null;
  releaseNote?: { bgImgUrl?: string | null; content?: string[] | null } | null;
}

/** Asked again and again until there is an answer, so it never tells the user that there was none. */
export const versionUpgradeGet = (versionCode: number, channelCode: string) =>
  handleRequestWithMsg<UpgradePackage | null>({
    path: VERSION_UPGRADE_GET,
    params: { versionCode, channelCode },
    config: { quiet: true },
  });

export const getUserExperimentGroup = (query: { experimentIdentifier: string }) =>
  getContent<{ experimentGroupType: Id } | null>('/experiment/getUserExperimentGroup', query);

export const wxDisableSearchState = () => get('/audit/state');

/** Tells advertisers where an installation came from. */
export const idfaLogin = (query: object) => get('/api/idfaLogin', query);
export const weiboFeedback = (click: object) => post('/market/weibo/track', { ...click });
