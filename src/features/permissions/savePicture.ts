import { getMessage } from '#/lib/messages';
import nativeBridge from '#/shell/nativeBridge';
import { showToast } from '#/shell/toast';
import { Permission } from './permission';

/** Saves a picture to the phone's album, and tells the person how it went: the bridge a success, we the rest. */
export async function savePicture(imageUrl: string, onAllowed?: () => void) {
  if (await Permission.requestPhotoPermissionStateSync()) return 'refused';
  onAllowed?.();
  try {
    await nativeBridge.saveImgToAlbum({ imageUrl });
    return 'saved';
  } catch (error) {
    if (getMessage(error).includes('permission')) Permission.showCustomPermissionAlert('photo');
    else showToast('保存至相册失败');
    return 'failed';
  }
}
