import { uploadImgSimple } from '#/api/uploads';
import { userInfoAudit } from '#/api/users';
import { Permission } from '#/features/permissions/permission';
import { getMessage } from '#/lib/messages';
import { RoomUtils } from '#/navigation/roomUtils';
import { cropSizes, pickPhoto } from '#/platform/croppedPicture';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';

async function pick(failure: string) {
  try {
    const photo = await pickPhoto(cropSizes.square);
    return await photo.cut();
  } catch (error) {
    if (getMessage(error).includes('permission')) Permission.showCustomPermissionAlert('photo');
    else showToast(failure);
    logger.error('Error: ', error);
  }
}

async function uploadAndCheck(path: string, isSameUser: () => boolean) {
  // Of a lost request the client has told the user.
  const reply = await uploadImgSimple(path, 1).catch(() => undefined);
  if (!reply || !isSameUser()) return;
  if (!reply.success || !reply.content) return void showToast('上传失败，请重试');
  try {
    const { hasRisky } = await userInfoAudit({ avatarUrl: reply.content });
    if (!isSameUser()) return;
    if (!hasRisky) return reply.content;
    showToast('您的头像不合规，请重新选择图片');
  } catch (error) {
    RoomUtils.showToast(error);
  }
}

/**
 * From the album to the address of a picture that the moderation has passed; the caller saves it.
 * Without one the person has been told why: `pickFailure` when the album gave none.
 */
export async function chooseAvatar(pickFailure: string, onUpload: () => void) {
  const isSameUser = rememberUser();
  const isHeldUp = await Permission.requestPhotoPermissionStateSync();
  if (isHeldUp) return;
  const photo = await pick(pickFailure);
  if (!photo || !isSameUser()) return;
  onUpload();
  return uploadAndCheck(photo.path, isSameUser);
}
