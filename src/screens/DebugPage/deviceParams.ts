/*
 * Gathers the device's identifiers into one record and turns its values into text for display.
 * Parts that may fail on iOS are fetched one after the other, and a failure leaves a text in that
 * field alone.
 */
import { syncGetCAIDParameters } from '#/api/device';
import { anonymousIdOf } from '#/api/deviceId';
import { isIos } from '#/platform/device';
import { logger } from '#/shell/logger';
import nativeBridge from '#/shell/nativeBridge';
import { nativeSyncMethod } from '#/shell/nativeCalls';
import { getVersionInfoSync } from '#/shell/version';

async function orFailure(ask: () => unknown, failure: string) {
  try {
    // The `await` matters: without it a rejected promise would leave the `try` and miss the catch.
    return await ask();
  } catch (error) {
    logger.error(failure, error);
    return '获取失败';
  }
}

/** What the server is told about this device. */
export async function loadDeviceInfoParams(): Promise<Record<string, unknown>> {
  const { brand } = getVersionInfoSync();
  // These names are first set to undefined, so an identifier that the bridge leaves out still has
  // its row. Later spreads overwrite earlier ones.
  const names = isIos ? ['idfa', 'idfv'] : ['oaid', 'vaid', 'aaid', 'androidId', 'uuid', 'imei'];
  return {
    ...Object.fromEntries(names.map((name) => [name, undefined])),
    ...(await nativeBridge.getDeviceInfo()),
    brand,
    ...(isIos && {
      caid: await orFailure(syncGetCAIDParameters, '获取CAID参数失败:'),
      attributionToken: await orFailure(
        () => nativeSyncMethod('attributionToken'),
        '获取attributionToken失败:',
      ),
    }),
    anonymousId: anonymousIdOf(brand),
  };
}

export function paramText(value: unknown) {
  // Zero and false are real values and get past this check: 0 is shown as "0".
  if (value === undefined || value === null || value === '') return '未获取';
  return typeof value === 'object' ? JSON.stringify(value, null, 2) : String(value);
}
