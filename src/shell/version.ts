import type { AppParameters } from './contract';
import { ENV } from './environment';
import { mdRNEventEmitter } from './nativeModule';

const nothingKnown: AppParameters = {
  appVersion: '',
  channelBrand: '',
  brand: '',
  channelCode: '',
  buildVersion: 0,
  osVersion: '',
  os: '',
  model: '',
  deviceModel: '',
  name: '',
};

/** The installed application and the device, asked of the shell anew each time. Never fails. */
export function getVersionInfoSync(): AppParameters {
  try {
    const known = { ...nothingKnown, ...mdRNEventEmitter.getAppParameter() };
    return { ...known, channelBrand: known.channelBrand || 'cglumi' };
  } catch (error) {
    console.error('获取App版本失败: ', error);
    return { ...nothingKnown };
  }
}

/** Channel, application version and environment in one text, as the backend knows a client. */
export function getVersionEnv(separator = '.') {
  const { channelBrand, brand, appVersion } = getVersionInfoSync();
  return [channelBrand || brand, appVersion, ENV].join(separator);
}

export const isHuaWei = () => getVersionInfoSync().channelBrand === 'huawei';
export const isJuLiang = () => getVersionInfoSync().channelBrand === 'juliang';
