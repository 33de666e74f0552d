import { pressBackKey } from '#/platform/backKey.web';
import { type DeviceRecord, device, storeDevice } from '#/platform/device.web';
import { sandboxOrigin } from '#/platform/origin';
import {
  type PermissionName,
  type PermissionStatus,
  setPermission,
} from '#/platform/permissions.web';
import StorageKeys from '../constants';
import { calls, fixAnswer } from './calls';
import { connected } from './connect';
import { emit } from './events';
import { logLines } from './features/log';
import { writeString } from './store';

/** Starts the application afresh, without the given words in the address: those would win. */
function restart(outdated: string[] = []) {
  const words = new URLSearchParams(location.search);
  for (const word of outdated) words.delete(word);
  location.href = `/${words.size ? `?${words}` : ''}`;
}

/** The logs have a list of their own and would fill this one. */
const logCalls = ['writeLog', 'voiceRoomLog'];

/** `window.phone`: how tests, people and tools drive the phone that this page plays. */
export const phone = {
  os: device.os,

  /** Changes the device record and restarts. */
  set(change: Partial<DeviceRecord>) {
    storeDevice(change);
    restart(Object.keys(change));
  },

  /** Logs a person of the sandbox in and restarts. */
  async login(number: string) {
    const reply = await fetch(`${sandboxOrigin()}/_sandbox/login`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ phone: number }),
    });
    if (!reply.ok) throw new Error(`The sandbox does not log ${number} in: ${await reply.text()}`);
    const { tokenInfo, identity } = await reply.json();
    writeString(StorageKeys.APP_AGREE_KEY, 'agree');
    writeString(StorageKeys.APP_TOKEN_KEY, JSON.stringify(tokenInfo));
    writeString(`${tokenInfo.userId}${StorageKeys.APP_USER_TYPE}`, String(identity));
    restart();
  },

  open: async (route: string, params?: object) => {
    await (await connected).open(route, params);
  },
  invoke: async (key: string, ...args: unknown[]) => (await connected).invoke(key, ...args),
  crash: async () => (await connected).crash(),

  emit,
  back: pressBackKey,
  restart: () => restart(),

  answer: fixAnswer,
  calls: (method?: string) =>
    calls.filter((call) => (method ? call.method === method : !logCalls.includes(call.method))),
  /** The shell's log file, line by line. */
  log: () => [...logLines],

  /** Without a status the person is asked again. */
  permission: (name: PermissionName, status?: PermissionStatus) => setPermission(name, status),
};

declare global {
  interface Window {
    phone: typeof phone;
  }
}
