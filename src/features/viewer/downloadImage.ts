/*
 * Asks for photo permission, has the native side save the picture, and turns the outcome into a
 * toast or a permission alert. A truthy permission result ends the call before the native save.
 */
import { Permission } from '#/features/permissions/permission';
import { getMessage } from '#/lib/messages';
import { logger } from '#/shell/logger';
import { nativeMethod } from '#/shell/nativeCalls';
import { showToast } from '#/shell/toast';

/** Saves a picture to the album. Answers nothing when the person does not let us. */
export async function downloadImage(imageUrl: string) {
  try {
    if (await Permission.requestPhotoPermissionStateSync()) return;
    const answer = await nativeMethod<{ code?: number } | undefined>('saveImg', { imageUrl });
    // An answer with another code, or none, shows no toast and still goes back to the caller.
    if (answer?.code === 0) showToast('已保存至相册～');
    return answer;
  } catch (error) {
    if (getMessage(error).includes('permission')) Permission.showCustomPermissionAlert('photo');
    else showToast('发送失败，请重试');
    // Logged and thrown on, so the caller sees the failure besides the message.
    logger.error('downloadImage', error);
    throw error;
  }
}
