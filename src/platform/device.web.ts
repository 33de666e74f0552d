/**
 * The phone that this browser page plays. Its record is read once, before anything else runs,
 * and a change of it reloads the page. Words of the address win: `/?os=ios&brand=iphone&phone=b`.
 */
export interface DeviceRecord {
  os: 'android' | 'ios';
  brand: string;
  channelBrand: string;
  channelCode: string;
  appVersion: string;
  buildVersion: number;
  osVersion: string;
  model: string;
  deviceModel: string;
  name: string;
  /** Phone number of the account that the carrier, WeChat and Apple log in. */
  account: string;
  /** What the shell's recorder claims to have heard. */
  transcript: string;
}

const android: DeviceRecord = {
  os: 'android',
  brand: 'xiaomi',
  channelBrand: 'cglumi',
  channelCode: '',
  appVersion: '4.16.2',
  buildVersion: 242,
  osVersion: '15',
  model: 'Browser',
  deviceModel: 'Browser',
  name: '浏览器手机',
  account: '13800000001',
  transcript: '先别急着要答案，照顾好自己的节奏，事情会慢慢清楚起来。',
};

const words = new URLSearchParams(globalThis.location?.search ?? '');

/** Several phones can live in one browser, each with a storage of its own. */
export const phoneName = words.get('phone') || 'a';

const key = `${phoneName}/device`;
const read = (): Partial<DeviceRecord> => {
  try {
    return JSON.parse(globalThis.localStorage?.getItem(key) || '{}');
  } catch {
    return {};
  }
};

const spoken = Object.fromEntries([...words].filter(([word]) => word in android));
const stored = read();
const os = spoken.os ?? stored.os;

export const device: DeviceRecord = {
  ...android,
  ...(os === 'ios' && { brand: 'iphone', osVersion: '18.1', model: 'iPhone' }),
  ...stored,
  ...spoken,
};

/** Takes effect with the next start of the page. */
export function storeDevice(change: Partial<DeviceRecord>) {
  const { brand, osVersion, model, deviceModel, ...rest } = read();
  // Another system is another device; what was said of the old one would not fit.
  const kept = change.os && change.os !== device.os ? rest : read();
  localStorage.setItem(key, JSON.stringify({ ...kept, ...change }));
}

export const isIos = device.os === 'ios';
export const isAndroid = !isIos;
