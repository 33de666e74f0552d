import { alert } from '#/platform/alert';
import { isIos } from '#/platform/device';
import { open } from '#/platform/openUrlSystem';
import { checkPermission, type PermissionName, requestPermission } from '#/platform/permissions';
import { openSettings } from '#/platform/settingsPage';
import { getDeviceBrand } from '#/shell/deviceBrand';
import { getDataSync, removeDataSync, setDataSync } from '#/shell/storage';
import { DialogUtils } from '#/ui/Dialog';

/** The shell may ask for others, which are refused. */
type PermissionType = 'microphone' | 'photo' | 'camera' | (string & {});

interface Kind {
  permission: PermissionName;
  /** Of the mark that a person has been asked once. */
  key: string;
  refused: string;
}

const kinds = new Map<PermissionType, Kind>([
  [
    'microphone',
    {
      permission: 'microphone',
      key: 'FIRST_CLICK_MICROPHONE',
      refused: '检测到您未开启录音权限，无法进行录音，请开启后重试',
    },
  ],
  [
    'photo',
    {
      permission: 'photos',
      key: 'FIRST_CLICK_PHOTO',
      refused: '检测到您未开启相册权限，无法上传或保存图片，请开启后重试',
    },
  ],
  [
    'camera',
    {
      permission: 'camera',
      key: 'FIRST_CLICK_CAMERA',
      refused: '检测到您未开启摄像头权限，无法进行录像，请开启后重试',
    },
  ],
]);

/** Set once a Huawei phone has told why the photos are needed. */
const PHOTOS_EXPLAINED_KEY = 'sdcard_permission';

/** Beside the photos that a person picked, the others stay hidden; for us that is enough. */
const isEnough = (status: string) => status === 'granted' || status === 'limited';

type OnGranted = () => void;
type OnError = () => void;

/**
 * Asks for the microphone, the photos and the camera, where this phone wants it asked. Methods that
 * end in `StateSync` answer whether the caller is held up, all others whether it may go on.
 */
class DevicePermissions {
  private readonly brand = getDeviceBrand();
  private readonly isHuawei = this.brand.includes('huawei');
  private readonly isApple = isIos || this.brand.includes('apple');

  /** Other phones ask for photos and camera by themselves, when they are used. */
  isTargetDevice(type: PermissionType) {
    return (type !== 'photo' && type !== 'camera') || this.isHuawei || this.isApple;
  }

  getPlatformPermission(type: PermissionType) {
    return kinds.get(type)?.permission;
  }

  isFirstClick(type: PermissionType) {
    const key = kinds.get(type)?.key;
    return !key || !getDataSync(key);
  }

  markAsClicked(type: PermissionType) {
    const key = kinds.get(type)?.key;
    if (key) setDataSync(key, 'true');
  }

  /** Without a type, of all of them. */
  resetFirstClickStatus(type?: PermissionType) {
    for (const [name, { key }] of kinds) {
      if (type === undefined || type === name) removeDataSync(key);
    }
  }

  /** Asks the person when the system lets us. Never fails. */
  async checkPermission(type: PermissionType): Promise<boolean> {
    const permission = this.getPlatformPermission(type);
    if (!permission) {
      console.error('不支持的权限类型: ', type);
      return false;
    }
    let step = '检查';
    try {
      const status = await checkPermission(permission);
      this.markAsClicked(type);
      if (isEnough(status)) return true;
      step = '请求';
      return isEnough(await requestPermission(permission));
    } catch (error) {
      console.error(`${step}${type}权限失败:`, error);
      return false;
    }
  }

  async checkPermissionSync(type: PermissionType): Promise<boolean> {
    return !this.isTargetDevice(type) || this.checkPermission(type);
  }

  requestMicrophonePermissionSync = () => this.checkPermissionSync('microphone');
  requestPhotoPermissionSync = () => this.checkPermissionSync('photo');
  requestCameraPermissionSync = () => this.checkPermissionSync('camera');

  /** With a callback nothing is answered, and a refusal is explained to the person. */
  requestMicrophonePermission = this.requester('microphone');
  requestPhotoPermission = this.requester('photo');
  requestCameraPermission = this.requester('camera');

  private requester(type: PermissionType) {
    const request = async (onGranted?: OnGranted, onError?: OnError) => {
      if (!onGranted && !onError) return this.checkPermissionSync(type);
      await this.handlePermissionRequest(type, onGranted, onError);
    };
    return request as {
      (): Promise<boolean>;
      (onGranted?: OnGranted, onError?: OnError): Promise<void>;
    };
  }

  /** A refusal calls neither: the person is told, and may open the settings. */
  async handlePermissionRequest(type: PermissionType, onGranted?: OnGranted, onError?: OnError) {
    if (!this.isTargetDevice(type)) return onGranted?.();
    try {
      if (await this.checkPermission(type)) onGranted?.();
      else this.showCustomPermissionAlert(type);
    } catch (error) {
      console.error(`处理${type}权限请求失败:`, error);
      onError?.();
    }
  }

  /** The same for callers that wait for an answer. */
  async requestPermissionAsync(type: PermissionType) {
    let granted = false;
    await this.handlePermissionRequest(type, () => {
      granted = true;
    });
    return granted;
  }

  /** Tells what does not work without the permission, and offers the settings. */
  showCustomPermissionAlert(type: PermissionType, onCancel?: () => void) {
    this.markAsClicked(type);
    DialogUtils.showDialog({
      title: kinds.get(type)?.refused,
      description: '',
      cancelText: '暂不开启',
      confirmText: '去开启',
      onCancel: () => onCancel?.(),
      // The dialog leaves first.
      onConfirm: () => setTimeout(() => this.openAppSettings(), 500),
    });
  }

  async openAppSettings() {
    try {
      await openSettings().catch((error) => {
        if (isIos) return open('app-settings:');
        throw error;
      });
    } catch (error) {
      console.error('打开设置页面失败:', error);
      alert('提示', '无法打开设置页面，请手动前往设置');
    }
  }

  /** Whether the photos are out of reach; shows no dialog of ours. */
  async judgePhotoPermissionStateSync() {
    return !(await this.requestPhotoPermissionSync());
  }

  /** The same before pictures are picked or saved: Huawei phones explain once, a refusal is explained. */
  async requestPhotoPermissionStateSync(onCancel?: () => void): Promise<boolean> {
    if (!this.isHuawei || getDataSync(PHOTOS_EXPLAINED_KEY)) return this.isPhotoBlocked(onCancel);
    setDataSync(PHOTOS_EXPLAINED_KEY, 'requested');
    return new Promise((resolve) => {
      DialogUtils.showDialog({
        title: '权限请求',
        description: '璐米想要访问您相册中的图片',
        onCancel: () => resolve(true),
        onConfirm: () => resolve(this.isPhotoBlocked(onCancel)),
      });
    });
  }

  private async isPhotoBlocked(onCancel?: () => void) {
    const isFirst = this.isFirstClick('photo');
    const granted = await this.requestPhotoPermissionSync();
    // Whoever has just refused the system's own question need not hear of it again.
    const blocked = !granted && (this.isHuawei || !isFirst);
    if (blocked) this.showCustomPermissionAlert('photo', onCancel);
    return blocked;
  }
}

export const Permission = new DevicePermissions();
