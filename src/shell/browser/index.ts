import { device, phoneName } from '#/platform/device.web';
import type { ChannelEvent, ShellModule, Subscription } from '../contract';

const keyOf = (key: string) => `${phoneName}/store/${key}`;

const writeString = (key: string, value: string) => {
  if (value === '') localStorage.removeItem(keyOf(key));
  else localStorage.setItem(keyOf(key), value);
  return true;
};
const readString = (key: string, fallback: string) => localStorage.getItem(keyOf(key)) ?? fallback;

/** Plays the native shell in a browser. */
export const mdRNEventEmitter: ShellModule = {
  nativeMethod: async () => ({}),
  syncNativeMethod: () => ({}),
  writeString,
  readString,
  writeInt: (key, value) => writeString(key, String(value)),
  readInt: (key, fallback) => Number(readString(key, String(fallback))),
  writeDouble: (key, value) => writeString(key, String(value)),
  readDouble: (key, fallback) => Number(readString(key, String(fallback))),
  getAppParameter: () => device,
  imSwitchToTabSync: () => {},
  showToast: () => {},
};

export const onChannelEvent = (
  _name: ChannelEvent,
  _listener: (payload: never) => void,
): Subscription => ({ remove: () => {} });
