/*
 * Plays a phone's permissions in a browser, with the answers kept in `localStorage` under a key
 * made from `phoneName`. Checking only reads them; requesting shows a panel when nothing is
 * decided yet, then stores what was pressed.
 */
import { isIos, phoneName } from './device.web';
import type { PermissionName, PermissionStatus } from './permissions';

export type { PermissionName, PermissionStatus };

export const permissionLabels: Record<PermissionName, string> = {
  microphone: '麦克风',
  photos: '相册',
  camera: '相机',
  notifications: '通知',
};

const key = `${phoneName}/permissions`;

type Decisions = Partial<Record<PermissionName, PermissionStatus>>;

/** Notifications are on from the start, as on most Android phones. */
const decisions = (): Decisions => ({
  notifications: 'granted',
  ...JSON.parse(localStorage.getItem(key) || '{}'),
});

/** What was decided on this phone; nothing while nobody has been asked. */
export const decided = (name: PermissionName) => decisions()[name];

/**
 * JSON leaves out `undefined`, so passing it forgets the decision; notifications then fall back to
 * 'granted'.
 */
export const setPermission = (name: PermissionName, status: PermissionStatus | undefined) =>
  localStorage.setItem(key, JSON.stringify({ ...decisions(), [name]: status }));

/**
 * Undecided counts as 'denied', the status that can still be asked.
 */
export const checkPermission = async (name: PermissionName): Promise<PermissionStatus> =>
  decided(name) ?? 'denied';

export async function requestPermission(name: PermissionName): Promise<PermissionStatus> {
  const known = decided(name);
  // Any stored status, a refusal too, is the answer without a panel.
  if (known) return known;
  const { ask } = await import('./panels');
  const status = await ask<PermissionStatus>({
    title: `“澄观璐米”想使用您的${permissionLabels[name]}`,
    choices: [
      { text: '拒绝', value: 'blocked', look: 'quiet' },
      ...(name === 'photos' && isIos
        ? [{ text: '部分照片', value: 'limited', look: 'quiet' } as const]
        : []),
      { text: '允许', value: 'granted', look: 'strong' },
    ],
  });
  setPermission(name, status);
  return status;
}
