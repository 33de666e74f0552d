import { getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio';
import {
  getCameraPermissionsAsync,
  getMediaLibraryPermissionsAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker';

export type PermissionName = 'microphone' | 'photos' | 'camera' | 'notifications';

/**
 * "limited": some photos only. "denied": not given, but a person can still be asked.
 * "blocked": asking shows nothing, only the system settings can change it.
 */
export type PermissionStatus = 'granted' | 'limited' | 'denied' | 'blocked';

interface Answer {
  granted: boolean;
  canAskAgain: boolean;
  accessPrivileges?: 'all' | 'limited' | 'none';
}

function statusOf({ granted, canAskAgain, accessPrivileges }: Answer): PermissionStatus {
  if (accessPrivileges === 'limited') return 'limited';
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

/** An iPhone may deliver notifications quietly at first; those are not refused. */
async function askNotifications(call: 'getPermissionsAsync' | 'requestPermissionsAsync') {
  const notifications = await import('expo-notifications');
  const answer = await notifications[call]();
  const isQuiet = answer.ios?.status === notifications.IosAuthorizationStatus.PROVISIONAL;
  return isQuiet ? 'granted' : statusOf(answer);
}

const system: Record<
  PermissionName,
  { check(): Promise<PermissionStatus>; request(): Promise<PermissionStatus> }
> = {
  microphone: {
    check: async () => statusOf(await getRecordingPermissionsAsync()),
    request: async () => statusOf(await requestRecordingPermissionsAsync()),
  },
  photos: {
    check: async () => statusOf(await getMediaLibraryPermissionsAsync()),
    request: async () => statusOf(await requestMediaLibraryPermissionsAsync()),
  },
  camera: {
    check: async () => statusOf(await getCameraPermissionsAsync()),
    request: async () => statusOf(await requestCameraPermissionsAsync()),
  },
  notifications: {
    check: () => askNotifications('getPermissionsAsync'),
    request: () => askNotifications('requestPermissionsAsync'),
  },
};

/** What holds now. Never shows anything. */
export const checkPermission = (name: PermissionName) => system[name].check();

/** Asks the person when they have not decided yet. */
export const requestPermission = (name: PermissionName) => system[name].request();
