/*
 * Plays the native side in memory: fixed answers for named calls, a map for stored values and
 * constant application parameters. Asynchronous and synchronous calls share one table of answers,
 * and `shellMethods` decides whether an answer goes back as a value or as JSON text. Stored values
 * live as long as the module, so whatever is written early is there for later reads.
 */
import { Platform } from 'react-native';
import type { ShellModule } from '#/shell/contract';
import { type CallForm, shellMethods } from '#/shell/methods';

/** Every other method answers an empty record, in the form of its call. */
const answers: Record<string, unknown> = {
  getImei: 'imei',
  getUa: '红米 Phone',
  isImLogin: true,
  isInitialized: true,
  isLoggedIn: true,
  oneClickPreGetPhone: { number: '138****0001', protocolName: '认证服务条款', protocolUrl: '' },
};

/**
 * Only reports a wrong name or form and still returns it, so the call goes on and the complaint
 * shows up in `console.error`.
 */
function formOf(name: string, ...allowed: CallForm[]) {
  const form = shellMethods.get(name);
  if (!form || !allowed.includes(form)) console.error(`The shell has no method "${name}" here`);
  return form;
}

const stored = new Map<string, string>();
/**
 * Everything is kept as a string, and the map that `set` returns makes the result true.
 */
const write = (key: string, value: unknown) => Boolean(stored.set(key, String(value)));
/**
 * A missing or empty entry gives the fallback, but a stored '0' is a non-empty string and reads as
 * 0.
 */
const readNumber = (key: string, fallback: number) => Number(stored.get(key) || fallback);

/** The native shell, with kits that agree to everything and never send an event. */
export const shell: ShellModule & Record<'addListener' | 'removeListeners', () => void> = {
  async nativeMethod(name) {
    const answer = answers[name] ?? {};
    const isParsed = formOf(name, 'asked', 'parsed') === 'parsed';
    // Were `getImei` a parsed method, its caller would get the text "imei" with its JSON quotes
    // under `rtcResult`.
    return isParsed ? { rtcResult: JSON.stringify(answer) } : answer;
  },
  syncNativeMethod(name) {
    const isParsed = formOf(name, 'instant', 'instantParsed') === 'instantParsed';
    return { result: isParsed ? JSON.stringify(answers[name] ?? {}) : answers[name] };
  },
  writeString: write,
  readString: (key, fallback) => stored.get(key) || fallback,
  writeInt: write,
  readInt: readNumber,
  writeDouble: write,
  readDouble: readNumber,
  getAppParameter: () => ({
    os: Platform.OS,
    brand: Platform.OS === 'ios' ? 'iphone' : 'xiaomi',
    channelBrand: 'cglumi',
    channelCode: '',
    appVersion: require('../app.json').expo.version,
    buildVersion: 242,
    osVersion: '15',
    model: 'Phone',
    deviceModel: 'Phone',
    name: 'Phone',
  }),
  imSwitchToTabSync() {},
  showToast() {},
  addListener() {},
  removeListeners() {},
};
