import { isIos } from '#/platform/device';
import StorageKeys from '#/shell/constants';
import { logger } from '#/shell/logger';
import nativeBridge from '#/shell/nativeBridge';
import { nativeSyncMethod } from '#/shell/nativeCalls';
import { getDataSync, setDataSync } from '#/shell/storage';
import { getVersionEnv, getVersionInfoSync } from '#/shell/version';
import { type DeviceActivationRequest, syncGetCAIDParameters, uploadDeviceId } from './device';

export const anonymousIdOf = (brand: string) =>
  `${brand}-${Date.now()}${Math.floor(Math.random() * 100)}`;

async function describeDevice(): Promise<DeviceActivationRequest> {
  const { brand, channelCode } = getVersionInfoSync();
  return {
    ...(await nativeBridge.getDeviceInfo()),
    ...(isIos && {
      caid: await syncGetCAIDParameters(),
      attributionToken: nativeSyncMethod<string>('attributionToken'),
    }),
    appVersion: getVersionEnv(),
    platform: isIos ? 'ios' : 'android',
    platformType: isIos ? 2 : 1,
    brand,
    anonymousId: anonymousIdOf(brand),
    defaultAdvertisingCode: channelCode,
  };
}

/** The id by which the server knows this device; it is registered when it has none, or by `force`. */
export async function getDeviceIdNumber(force = false) {
  const known = getDataSync(StorageKeys.LM_DEVICE_ID_KEY);
  if (known && !force) return Number.parseInt(known, 10);
  try {
    const { success, content } = await uploadDeviceId(await describeDevice());
    if (!success || !content?.deviceId) throw new Error('deviceId 为空');
    setDataSync(StorageKeys.LM_DEVICE_ID_KEY, content.deviceId);
    return content.deviceId;
  } catch (error) {
    logger.error('获取设备 ID 出错:', error);
    throw error;
  }
}

/** Registers the device anew, and goes on trying until it works, with growing pauses up to a minute. */
export function uploadDeviceIdNumber(attempt = 1) {
  getDeviceIdNumber(true).catch(() => {
    setTimeout(() => uploadDeviceIdNumber(attempt + 1), Math.min(attempt, 60) * 1000);
  });
}
